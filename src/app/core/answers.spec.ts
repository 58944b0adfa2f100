import { type Observable, Subject } from 'rxjs';
import { askForPresentSession, latestOnly, sameSession } from './answers';

function record(stream: Observable<string>): unknown[] {
  const seen: unknown[] = [];
  stream.subscribe({ next: (value) => seen.push(value), error: (error) => seen.push(error) });
  return seen;
}

describe('sameSession', () => {
  it.each([
    ['A', ['record', 401]],
    ['B', []],
    [null, []],
  ])('asked under session A and answered under %s gives %j', (later, expected) => {
    let session: string | null = 'A';
    const answers = new Subject<string>();
    const seen = record(answers.pipe(sameSession({ getSessionId: () => session })));
    session = later;
    answers.next('record');
    answers.error(401);
    expect(seen).toEqual(expected);
  });
});

it('asks once more when the session has changed on the way', () => {
  let session: string | null = null;
  const answers = [new Subject<string>(), new Subject<string>()];
  const request = vi.fn().mockReturnValueOnce(answers[0]).mockReturnValueOnce(answers[1]);
  const seen = record(askForPresentSession({ getSessionId: () => session }, request));
  session = 'A';
  answers[0].next('for nobody');
  answers[0].complete();
  answers[1].next('for the guest');
  expect(seen).toEqual(['for the guest']);
});

describe('latestOnly', () => {
  it('drops a slow answer once a newer request is out, in its own series only', () => {
    const [slow, newer, unrelated] = [1, 2, 3].map(() => new Subject<string>());
    const latestSearch = latestOnly();
    const seen = [
      record(slow.pipe(latestSearch)),
      record(newer.pipe(latestSearch)),
      record(unrelated.pipe(latestOnly())),
    ];
    newer.next('tea');
    slow.next('te');
    unrelated.next('price');
    expect(seen).toEqual([[], ['tea'], ['price']]);
  });
});
