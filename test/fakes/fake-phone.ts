import type { Provider } from '@angular/core';
import { ShellBridge } from '../../src/app/core/shell/shell-bridge';
import { FakeShell } from './fake-shell';

type PluginName = Exclude<
  keyof ShellBridge,
  'isNativePlatform' | 'getPlatform' | 'isPluginAvailable'
>;

/** An operation of the shell, such as "core.openBrowser". */
export type Operation = { [P in PluginName]: `${P}.${string & keyof ShellBridge[P]}` }[PluginName];

/**
 * The fake shell of unit tests: it takes the place of the application's bridge.
 *
 *     const phone = new FakePhone().answer('core.getMember', { member: { id: 1 } });
 *     TestBed.configureTestingModule({ providers: [phone.provider] });
 *     expect(phone.callsOf('core.finish')).toEqual([{ closedData: {} }]);
 */
export class FakePhone extends FakeShell<Operation> {
  readonly provider: Provider = { provide: ShellBridge, useFactory: () => this.makeBridge() };
  /** Names of plugins that this shell lacks, such as "FirebaseAnalytics". */
  readonly missingPlugins = new Set<string>();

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
        ? async (event: string, listener: () => void) => this.listen(event, listener)
        : (argument: unknown) => this.call(`${plugin}.${name}`, argument);
    return new Proxy({}, { get: (_, name) => operationOf(String(name)) });
  }
}
