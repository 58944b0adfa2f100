/*
 * Holds crash reports back until their client can take them. The fields `client` and `waiting`
 * together are the state: `report` runs the work on the client if there is one, queues it if there
 * is a list, and otherwise lets it go. `init` moves between these states, and a failed start
 * leaves both fields empty again.
 */
import { inject, Injectable } from '@angular/core';
import { ConfigService } from '../../core/backend/profile/config.service';
import { injectLater } from '../../core/inject-later';
import { ShellBridge } from '../../core/shell/shell-bridge';
import { type CrashClient, LOAD_CRASH_CLIENT } from './clients/crash-client';
import { type CrashReport, SentryService } from './sentry.service';

/**
 * Crash reporting in the phone app. `init` loads the client; what is reported while it loads is kept
 * and sent, what came before `init` is dropped.
 */
@Injectable({ providedIn: 'root' })
export class NativeSentryService extends SentryService {
  static isInited = false;

  private readonly bridge = inject(ShellBridge);
  private readonly loadClient = inject(LOAD_CRASH_CLIENT);
  private readonly configService = injectLater(ConfigService);

  private client?: CrashClient;
  /** Exists only while the client loads. */
  private waiting?: CrashReport[];

  override async init(dsn?: string): Promise<void> {
    if (!dsn) return;
    // A second `init` during loading joins the same list. Since `splice(0)` empties it on sending,
    // no report goes out twice.
    const waiting = (this.waiting ??= []);
    try {
      // Both are needed to start: if either fails, the error is logged and the client is not
      // initialised.
      const [client, release] = await Promise.all([this.loadClient(), this.release()]);
      this.zone.runOutsideAngular(() =>
        client.init({ dsn, debug: false, ...release, ...this.eventFilters() }),
      );
      // Must be set before the queue is sent: without a client, `report` would push the work back
      // into `waiting`, which is cleared below. No `await` stands between, so a newer report
      // cannot overtake the queued ones.
      this.client = client;
      NativeSentryService.isInited = true;
      waiting.splice(0).forEach((work) => this.report(work));
    } catch (error) {
      this.log(error);
    } finally {
      this.waiting = undefined;
    }
  }

  protected override report(work: CrashReport): void {
    const { client } = this;
    if (client) this.guarded(() => work(client));
    else this.waiting?.push(work);
  }

  /**
   * Needs no delay of its own, as the queue in `report` covers the time until the client is ready.
   */
  protected override reportSoon(work: CrashReport): void {
    this.report(work);
  }

  /** Names the build, such as "Demo@2.3.1"; outside production "Demo@u2.3.1". */
  private async release(): Promise<{ release: string; dist: string }> {
    // Outside the shell there is no app info, so name and version come from the page. An empty
    // name or version falls through in the same way.
    const app = this.bridge.isNativePlatform() ? await this.bridge.app.getInfo() : undefined;
    const name = app?.name || window.tessaly?.context?.brand?.name || 'tessaly';
    const version = app?.version || window.tessaly?.version || '';
    return {
      release: `${name}@${this.configService().isPrd() ? '' : 'u'}${version}`,
      dist: version,
    };
  }
}
