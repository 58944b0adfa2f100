/** Mouse and keyboard, as WebKit offers them to WebDriver. */
import type { ConnectOverCDPTransport, Page } from 'playwright-core';

interface Answer {
  id?: number;
  result?: Record<string, unknown>;
  error?: { message: string };
}

export class Automation {
  readonly #target: ConnectOverCDPTransport;
  readonly #waiting = new Map<number, (answer: Answer) => void>();
  readonly #windows = new Set<unknown>();
  #count = 0;
  #last: Promise<unknown> = Promise.resolve();

  constructor(target: ConnectOverCDPTransport) {
    this.#target = target;
    target.onmessage = (answer: Answer) => this.#waiting.get(answer.id ?? 0)?.(answer);
    target.onclose = () => {
      const error = { message: 'The browser has ended.' };
      for (const answer of this.#waiting.values()) answer({ error });
    };
    target.open?.();
  }

  /** The handle of the window for which nobody has asked yet. */
  async newWindow(): Promise<unknown> {
    const { contexts } = await this.send('getBrowsingContexts');
    const handles = (contexts as { handle: unknown }[]).map(({ handle }) => handle);
    const added = handles.find((handle) => !this.#windows.has(handle));
    this.#windows.add(added);
    return added;
  }

  /** One after the other: WebKit gives up an input when the next one comes. */
  send(command: string, params: object = {}): Promise<Record<string, unknown>> {
    const answer = this.#last.then(() => this.#ask(command, params));
    this.#last = answer.catch(() => {});
    return answer;
  }

  async #ask(command: string, params: object): Promise<Record<string, unknown>> {
    const id = ++this.#count;
    const answered = new Promise<Answer>((done) => this.#waiting.set(id, done));
    this.#target.send({ id, method: `Automation.${command}`, params });
    const { result = {}, error } = await answered;
    this.#waiting.delete(id);
    if (error) throw new Error(`WebKit refuses ${command}: ${error.message}`);
    return result;
  }
}

/** A key as Playwright describes it. */
interface Key {
  key: string;
}

/** What Playwright calls for every press, whoever asks for it. The first argument is its own. */
interface RawInput {
  rawMouse: Record<
    'move' | 'down' | 'up',
    (progress: unknown, x: number, y: number, button: string) => Promise<void>
  >;
  rawKeyboard: Record<
    'keydown' | 'keyup',
    (progress: unknown, modifiers: unknown, name: string, key: Key) => Promise<void>
  > & { sendText(progress: unknown, text: string): Promise<void> };
}

/** WebKit's names for keys that pages know by another one. */
const KEY_NAMES: Record<string, string> = {
  Enter: 'Return',
  Alt: 'Alternate',
  ArrowUp: 'UpArrow',
  ArrowDown: 'DownArrow',
  ArrowLeft: 'LeftArrow',
  ArrowRight: 'RightArrow',
};

/**
 * By itself, Playwright would have scripts tell this page of a press. So the engine gets a true one: it
 * finds what lies under the finger, moves the focus and edits the text, as on a phone.
 */
export function pressTruly(page: Page, automation: Automation, handle: unknown): void {
  const press =
    (interaction: string) =>
    async (_progress: unknown, x: number, y: number, button: string): Promise<void> => {
      await automation.send('performMouseInteraction', {
        handle,
        interaction,
        position: { x: Math.round(x), y: Math.round(y) },
        button: button[0].toUpperCase() + button.slice(1),
        modifiers: [],
      });
    };
  const type = async (interaction: object): Promise<void> => {
    await automation.send('performKeyboardInteractions', { handle, interactions: [interaction] });
  };
  const insert = (text: string) => type({ type: 'InsertByKey', text });

  const { rawMouse, rawKeyboard } = rawInputOf(page);
  Object.assign(rawMouse, {
    move: press('Move'),
    down: press('Down'),
    up: press('Up'),
  } satisfies RawInput['rawMouse']);
  Object.assign(rawKeyboard, {
    keydown: (_progress, _modifiers, _name, { key }) =>
      key.length === 1 ? insert(key) : type({ type: 'KeyPress', key: KEY_NAMES[key] ?? key }),
    // A letter is let go at once.
    async keyup(_progress, _modifiers, _name, { key }) {
      if (key.length > 1) await type({ type: 'KeyRelease', key: KEY_NAMES[key] ?? key });
    },
    sendText: (_progress, text) => insert(text),
  } satisfies RawInput['rawKeyboard']);
}

/** The one private part of Playwright that journeys rely on. An update may move it. */
function rawInputOf(page: Page): RawInput {
  const { _connection } = page as unknown as {
    _connection?: { toImpl?(page: Page): { delegate?: RawInput } };
  };
  const input = _connection?.toImpl?.(page).delegate;
  if (!input?.rawMouse?.down || !input.rawKeyboard?.keydown) {
    throw new Error('This Playwright keeps mouse and keyboard elsewhere: mend rawInputOf().');
  }
  return input;
}
