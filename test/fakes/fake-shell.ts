type Listener = (event: unknown) => void;

/** Names an operation of the shell by plugin and method, such as "core.openBrowser". */
type AnyOperation = `${string}.${string}`;

/**
 * Answers as the native shell and keeps every call. An operation without an answer gives `{}`.
 * Unit tests connect it to the application as a `FakePhone`, journeys with `installShell`.
 */
export class FakeShell<Operation extends AnyOperation = AnyOperation> {
  /** With "web" the calls are still kept, but the page does not count as native. */
  platform: 'ios' | 'android' | 'web';
  /** What `Preferences` holds. */
  readonly stored = new Map<string, string>();
  readonly calls: { operation: string; argument: unknown }[] = [];

  private readonly listeners = new Set<{ event: string; listener: Listener }>();
  private readonly answers = new Map<string, unknown>(
    Object.entries({
      'app.getInfo': { name: 'Demo', id: 'com.example.demo', version: '1.2.3' },
      'device.getInfo': () => ({ platform: this.platform, osVersion: '17.0' }),
      'device.getId': { identifier: 'phone-1' },
      'core.getFinishData': () => new Promise(() => undefined),
      ...preferencesIn(this.stored),
    }),
  );

  constructor(platform: FakeShell['platform'] = 'ios') {
    this.platform = platform;
  }

  /** Sets an operation's answer: a value, an error to reject with, or a function of the argument. */
  answer(operation: Operation, answer: unknown): this {
    this.answers.set(operation, answer);
    return this;
  }

  /** The argument of each call of the operation so far. */
  callsOf(operation: Operation): unknown[] {
    return this.calls.filter((call) => call.operation === operation).map((call) => call.argument);
  }

  /** Delivers an event of the shell, such as "appUrlOpen". */
  emit(event: string, data: unknown = {}): void {
    for (const entry of this.listeners) if (entry.event === event) entry.listener(data);
  }

  // The application's side

  async call(operation: string, argument: unknown): Promise<unknown> {
    this.calls.push({ operation, argument });
    const answer = this.answers.has(operation) ? this.answers.get(operation) : {};
    if (answer instanceof Error) throw answer;
    return typeof answer === 'function' ? answer(argument) : answer;
  }

  listen(event: string, listener: Listener): { remove(): Promise<void> } {
    const entry = { event, listener };
    this.listeners.add(entry);
    return { remove: async () => void this.listeners.delete(entry) };
  }
}

function preferencesIn(stored: Map<string, string>) {
  type Entry = { key: string; value: string };
  return {
    'preferences.get': ({ key }: Entry) => ({ value: stored.get(key) ?? null }),
    'preferences.set': ({ key, value }: Entry) => void stored.set(key, value),
    'preferences.remove': ({ key }: Entry) => void stored.delete(key),
    'preferences.keys': () => ({ keys: [...stored.keys()] }),
  };
}
