/*
 * Checks the answer filters with hand-driven subjects in place of real requests. A test subscribes
 * first, then changes the session or place, and emits afterwards, so the order of these steps
 * decides what gets through. The outcome is collected by `record` and compared as a list.
 */
import { type Observable, Subject } from 'rxjs';
import {
  askForPresentSession,
  ChangingRecord,
  latestOnly,
  onlyWhile,
  sameSession,
  unchanged,
} from './answers';

/**
 * Values and errors land in the same list, so ['record', 401] means one answer and then a failure.
 * A stream that merely completes leaves no trace.
 */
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
    // `sameSession` reads the session while the pipe is being built, so this has to come before
    // `session = later`.
    const seen = record(answers.pipe(sameSession({ getSessionId: () => session })));
    session = later;
    answers.next('record');
    answers.error(401);
    expect(seen).toEqual(expected);
  });
});

it.each([
  ['/order', ['order', 500]],
  ['/home', []],
])('an answer to a guest at /order, who is at %s by then, gives %j', (later, expected) => {
  let place = '/order';
  const answers = new Subject<string>();
  const seen = record(answers.pipe(onlyWhile(unchanged(() => place))));
  place = later;
  answers.next('order');
  answers.error(500);
  expect(seen).toEqual(expected);
});

describe('ChangingRecord', () => {
  /** The requests in the order in which they were made, to be answered in any. */
  function start() {
    const asked: Subject<string>[] = [];
    const hearts = new ChangingRecord();
    const ask = () => {
      asked.push(new Subject());
      return asked[asked.length - 1];
    };
    return { asked, hearts, seen: record(hearts.ask(ask)) };
  }

  it('asks anew after the last change, and takes no answer from before', () => {
    const { asked, hearts, seen } = start();
    const [first, second] = [new Subject<string>(), new Subject<string>()];
    // Both changes run at once, so the count stands at 2 and the first question has been let go.
    // The refusal lowers it to 1, which still asks nothing; the completion of the second brings 0,
    // and `asked[1]` appears.
    const told = [record(hearts.change(first)), record(hearts.change(second))];
    asked[0].next('old');
    first.error('refused');
    expect(asked).toHaveLength(1);
    second.next('saved');
    second.complete();
    asked[1].next('new');
    expect({ seen, told }).toEqual({ seen: ['new'], told: [['refused'], ['saved']] });
  });

  // A dropped question completes empty. `ask` turns that into an empty list, which satisfies
  // `take(1)` like an answer, so `seen` stays [] and the stream ends.
  it.each(['answered', 'refused', 'dropped'])('a question that was %s is not repeated', (end) => {
    const { asked, hearts, seen } = start();
    if (end === 'answered') asked[0].next(end);
    else if (end === 'refused') asked[0].error(end);
    else asked[0].complete();
    hearts.change(new Subject()).subscribe();
    expect([asked.length, seen]).toEqual([1, end === 'dropped' ? [] : [end]]);
  });
});

it('asks once more when the session has changed on the way', () => {
  let session: string | null = null;
  const answers = [new Subject<string>(), new Subject<string>()];
  const request = vi.fn().mockReturnValueOnce(answers[0]).mockReturnValueOnce(answers[1]);
  const seen = record(askForPresentSession({ getSessionId: () => session }, request));
  session = 'A';
  answers[0].next('for nobody');
  // `repeat` acts on completion, so without this line the second request would not go out. Its
  // filter is built anew and remembers 'A', which lets the second answer pass.
  answers[0].complete();
  answers[1].next('for the guest');
  expect(seen).toEqual(['for the guest']);
});

describe('latestOnly', () => {
  it('drops a slow answer once a newer request is out, in its own series only', () => {
    const [slow, newer, unrelated] = [1, 2, 3].map(() => new Subject<string>());
    const latestSearch = latestOnly();
    // Subscribing to `newer` ends `slow`, as both share one operator. `unrelated` has an operator
    // of its own and neither ends another nor is ended.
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
