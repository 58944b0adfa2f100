import { map, Observable, switchMap, take } from 'rxjs';

/** A token, or an authentication of one. */
interface XenditAnswer {
  id?: string;
  status?: string;
  payer_authentication_url?: string;
}

type Answered = (error: { message?: string } | null, answer: XenditAnswer) => void;

export interface Xendit {
  setPublishableKey(key?: string): void;
  card: Record<'createToken' | 'createAuthentication', (data: object, answered: Answered) => void>;
}

declare global {
  interface Window {
    Xendit?: Xendit;
  }
}

/** How the check of a card stands. Xendit reports it several times: in review, and at its end. */
export interface CardCheck {
  status?: string;
  issuerUrl?: string;
  ids: { tokenId?: string; authenticationId?: string };
}

/** The token of a card that is kept is not bound to an amount, so each payment is authenticated. */
export function checkSavedCard(
  xendit: Xendit,
  tokenId: string | undefined,
  amount: number,
): Observable<CardCheck> {
  return ask(xendit, 'createAuthentication', { amount, token_id: tokenId }).pipe(
    map((answer) => checkOf(answer, { tokenId, authenticationId: answer.id })),
  );
}

export function checkNewCard(
  xendit: Xendit,
  tokenData: { amount: number; is_multiple_use: boolean },
): Observable<CardCheck> {
  const tokens = ask(xendit, 'createToken', tokenData);
  if (!tokenData.is_multiple_use) {
    return tokens.pipe(map((token) => checkOf(token, { tokenId: token.id })));
  }
  return tokens.pipe(
    take(1),
    switchMap((token) =>
      token.id ? checkSavedCard(xendit, token.id, tokenData.amount) : [checkOf(token, {})],
    ),
  );
}

function checkOf(answer: XenditAnswer, ids: CardCheck['ids']): CardCheck {
  return { status: answer.status, issuerUrl: answer.payer_authentication_url, ids };
}

function ask(xendit: Xendit, call: keyof Xendit['card'], data: object): Observable<XenditAnswer> {
  return new Observable((observer) => {
    xendit.card[call](data, (error, answer) =>
      error ? observer.error(error) : observer.next(answer),
    );
  });
}
