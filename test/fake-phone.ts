import type { Provider } from '@angular/core';
import { ShellBridge } from '../src/app/platform/shell/shell-bridge';

type PluginName = Exclude<
  keyof ShellBridge,
  'isNativePlatform' | 'getPlatform' | 'isPluginAvailable'
>;

/** An operation of the shell, such as "core.openBrowser". */
export type Operation = { [P in PluginName]: `${P}.${string & keyof ShellBridge[P]}` }[PluginName];

type Listener = (event: unknown) => void;

/**
 * Answers as the native shell and keeps every call. An operation without an answer gives `{}`.
 *
 *     const phone = new FakePhone().answer('core.getMember', { member: { id: 1 } });
 *     TestBed.configureTestingModule({ providers: [phone.provider] });
 *     expect(phone.callsOf('core.finish')).toEqual([{ closedData: {} }]);
 */
export class FakePhone {
  readonly provider: Provider = { provide: ShellBridge, useFactory: () => this.makeBridge() };
  /** What `Preferences` holds. */
  readonly stored = new Map<string, string>();
  /** Names of plugins that this shell lacks, such as "FirebaseAnalytics". */
  readonly missingPlugins = new Set<string>();
  readonly calls: { operation: string; argument: unknown }[] = [];

  private readonly answers = new Map<string, unknown>();
  private readonly listeners: { event: string; listener: Listener }[] = [];

  /** With "web" the calls are still kept, but the page does not count as native. */
  constructor(public platform: 'ios' | 'android' | 'web' = 'ios') {
    const { stored } = this;
    type Entry = { key: string; value: string };
    this.answer('app.getInfo', { name: 'Demo', id: 'com.example.demo', version: '1.2.3' })
      .answer('device.getInfo', () => ({ platform: this.platform, osVersion: '17.0' }))
      .answer('device.getId', { identifier: 'phone-1' })
      .answer('core.getFinishData', () => new Promise(() => undefined))
      .answer('preferences.get', ({ key }: Entry) => ({ value: stored.get(key) ?? null }))
      .answer('preferences.set', ({ key, value }: Entry) => void stored.set(key, value))
      .answer('preferences.remove', ({ key }: Entry) => void stored.delete(key))
      .answer('preferences.keys', () => ({ keys: [...stored.keys()] }));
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

  private makeBridge(): object {
    const plugins = Object.keys(new ShellBridge()).map((plugin) => [
      plugin,
      this.makePlugin(plugin),
    ]);
    return {
      ...Object.fromEntries(plugins),
      isNativePlatform: () => this.platform !== 'web',
      getPlatform: () => this.platform,
      isPluginAvailable: (name: string) => !this.missingPlugins.has(name),
    };
  }

  private makePlugin(plugin: string): object {
    const operationOf = (name: string) =>
      name === 'addListener'
        ? async (event: string, listener: Listener) => this.listen(event, listener)
        : (argument: unknown) => this.call(`${plugin}.${name}`, argument);
    return new Proxy({}, { get: (_, name) => operationOf(String(name)) });
  }

  private listen(event: string, listener: Listener) {
    const entry = { event, listener };
    this.listeners.push(entry);
    return { remove: async () => void this.listeners.splice(this.listeners.indexOf(entry), 1) };
  }

  private async call(operation: string, argument: unknown): Promise<unknown> {
    this.calls.push({ operation, argument });
    const answer = this.answers.has(operation) ? this.answers.get(operation) : {};
    if (answer instanceof Error) throw answer;
    return typeof answer === 'function' ? answer(argument) : answer;
  }
}
