/* What registration is opened with. */
import type { ContactType } from '../../../../engine/login/login-records';
import type { FormDefinitions } from '../../../../util/forms/form-definitions';
import type { VerifiedContact } from '../staged/sign-in-setup';

/** 0: which contact, and whether to send a code. 1: the code. 2: the password. */
export type RegisterStage = 0 | 1 | 2;

export type SocialIds = { facebookId?: string; googleId?: string; appleId?: string };

/** The navigation state that sign-in leaves. */
export interface RegisterState extends SocialIds {
  countryCode?: string | null;
  phone?: string | null;
  email?: string | null;
  autoFillGender?: boolean;
  /** A code that was right on the sign-in page. */
  verifiedData?: VerifiedContact;
}

/** The dialog's input, from the checkout. */
export interface RegisterInput {
  stage?: RegisterStage;
  countryCode?: string;
  phone?: string;
}

export interface Opening {
  /** The contact that the programme verifies, or that has been verified already. */
  type: ContactType;
  /** What is known of the new member, by the names of the fields. */
  values: Record<string, unknown>;
  verified?: VerifiedContact;
  socialIds: SocialIds;
  stage: RegisterStage;
}

export function readOpening(
  state: RegisterState,
  input: RegisterInput,
  form: FormDefinitions | null | undefined,
  verificationType?: ContactType | null,
): Opening {
  const { facebookId, googleId, appleId, autoFillGender, verifiedData } = state;
  const verified = verifiedData?.member ? verifiedData : undefined;
  return {
    type: verified?.otpType ?? (verificationType || 'phone'),
    values: {
      countryCode: state.countryCode || input.countryCode || form?.countryCode || '',
      phone: state.phone || input.phone || '',
      email: state.email || '',
      ...(autoFillGender && { gender: 'O' }),
      ...verified?.member,
    },
    verified,
    socialIds: { facebookId, googleId, appleId },
    stage: verified ? 2 : (input.stage ?? 0),
  };
}
