/* How strong a new password is: a rule is met or not, and all that are on count the same. */

export interface PasswordRules {
  enableLengthRule: boolean;
  enableLowerCaseLetterRule: boolean;
  enableUpperCaseLetterRule: boolean;
  enableDigitRule: boolean;
  enableSpecialCharRule: boolean;
  enableNoWhiteSpaceRule: boolean;
  /** The shortest password, for the length rule. */
  min: number;
  /** A pattern of the host's own; with it the custom rule is on. */
  customValidator?: RegExp | string | null;
}

interface Rule {
  isOn(rules: PasswordRules): boolean;
  isMet(password: string, rules: PasswordRules): boolean;
}

/** By the flag that says whether the rule is met. */
const RULES = {
  containAtLeastMinChars: {
    isOn: (rules) => rules.enableLengthRule,
    isMet: (password, { min }) => password.length >= min,
  },
  containAtLeastOneLowerCaseLetter: {
    isOn: (rules) => rules.enableLowerCaseLetterRule,
    isMet: (password) => /[a-z]/.test(password),
  },
  containAtLeastOneUpperCaseLetter: {
    isOn: (rules) => rules.enableUpperCaseLetterRule,
    isMet: (password) => /[A-Z]/.test(password),
  },
  containAtLeastOneDigit: {
    isOn: (rules) => rules.enableDigitRule,
    isMet: (password) => /[0-9]/.test(password),
  },
  containAtLeastOneSpecialChar: {
    isOn: (rules) => rules.enableSpecialCharRule,
    // What is printable in ASCII and neither letter nor digit; the backslash has never counted.
    isMet: (password) => /[ -/:-@[\]-`{-~]/.test(password),
  },
  noWhiteSpaceChars: {
    isOn: (rules) => rules.enableNoWhiteSpaceRule,
    isMet: (password) => !/\s/.test(password),
  },
  containAtCustomChars: {
    isOn: (rules) => !!rules.customValidator,
    isMet: (password, { customValidator }) => new RegExp(customValidator ?? '').test(password),
  },
} satisfies Record<string, Rule>;

export type PasswordFlag = keyof typeof RULES;

export interface PasswordScore {
  /** From 0 to 100, which says that every rule is met. */
  strength: number;
  met: ReadonlySet<PasswordFlag>;
}

export function isRuleOn(flag: PasswordFlag, rules: PasswordRules): boolean {
  return RULES[flag].isOn(rules);
}

/** No password meets no rule. */
export function scorePassword(password: string, rules: PasswordRules): PasswordScore {
  const flags = (Object.keys(RULES) as PasswordFlag[]).filter((flag) => isRuleOn(flag, rules));
  const met = password ? flags.filter((flag) => RULES[flag].isMet(password, rules)) : [];
  // The quotient first: only so do all the rules together make exactly 100, whatever their number.
  return { strength: met.length * (100 / flags.length) || 0, met: new Set(met) };
}
