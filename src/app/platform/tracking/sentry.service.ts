import { inject, Injectable, NgZone } from '@angular/core';
import { excludedErrors, isExcludedError } from '../errors/excluded-errors';
import type { CrashClient, CrashEvent, CrashMember } from './clients/crash-client';
import { maskSessions } from './records/mask-sessions';

/** A piece of work for the crash-reporting client. */
export type CrashReport = (client: CrashClient) => void;

/**
 * Crash reporting through a client that the host page put on the window. Without one it does
 * nothing, and no failure of the client reaches a caller.
 */
@Injectable({ providedIn: 'root' })
export class SentryService {
  static isInitedOnWeb = false;

  protected readonly zone = inject(NgZone);

  /** Whether the client's own failures are written to the console. */
  logError = false;
  private _Sentry: CrashClient | null = null;

  /** Starts the page's client, which knows its project address itself. */
  init(dsn?: string): void | Promise<void>;
  init(): void {
    this._Sentry ??= window.Sentry ?? null;
    this.guarded(() => {
      if (!this._Sentry) return;
      this._Sentry.init(this.eventFilters());
      SentryService.isInitedOnWeb = true;
    });
  }

  /** Drops an event that is known noise by answering null. */
  beforeSendHandler<Event extends CrashEvent>(event: Event): Event | null {
    const text = [event.exception?.values?.[0]?.value, event.title, event.message].join('');
    return isExcludedError(text) ? null : event;
  }

  /** Takes what the client throws. Silent unless `logError` is set. */
  log(...details: unknown[]): void {
    if (this.logError) console.warn(...details);
  }

  /** Leaves an analytics event as a breadcrumb for the next crash. */
  track(message: string, data?: object): void {
    const crumb = {
      type: 'user',
      category: 'event',
      message,
      data: { ...data },
      level: 'info',
    } as const;
    this.reportSoon((client) => client.addBreadcrumb(crumb));
  }

  captureException(error: unknown): void {
    this.reportSoon((client) => client.captureException(error));
  }

  setTag(key: string, value: string | number | boolean | null | undefined): void {
    this.reportSoon((client) => client.setTag(key, value));
  }

  /** Names the member in the reports that follow. */
  setMember(member: CrashMember | null | undefined): void {
    if (!member) return this.removeMember();
    const { id, name, email } = member;
    const user = { id: id ?? undefined, ...(name && { username: name }), ...(email && { email }) };
    this.reportSoon((client) => client.setUser(user));
  }

  removeMember(): void {
    // In turn, not at once: a `setMember` that still waits must not bring the member back.
    this.reportSoon((client) => client.setUser(null));
  }

  setContext(name: string, record: Record<string, unknown> | null): void {
    this.report((client) => client.setContext(name, record));
  }

  /** The client's settings that keep known noise and the member's session out. */
  protected eventFilters() {
    return {
      beforeSend: <Event extends CrashEvent>(event: Event) =>
        this.beforeSendHandler(event) && withoutSessions(event),
      ignoreErrors: excludedErrors(),
    };
  }

  protected report(work: CrashReport): void {
    if (!SentryService.isInitedOnWeb) void this.init();
    this.guarded(() => this._Sentry && work(this._Sentry));
  }

  /** Reports once the caller's own work is done. */
  protected reportSoon(work: CrashReport): void {
    this.zone.runOutsideAngular(() => setTimeout(() => this.report(work)));
  }

  /** Runs the client outside the zone, so that its timers redraw nothing, and silences it. */
  protected guarded(action: () => unknown): void {
    try {
      this.zone.runOutsideAngular(action);
    } catch (error) {
      this.log(error);
    }
  }
}

/** The client notes the page's addresses and its console by itself, and a link can hold a session. */
function withoutSessions<Event extends CrashEvent>(event: Event): Event {
  const { exception, message, request, tags, extra, breadcrumbs } = event;
  const noted = { exception, message, request, tags, extra, breadcrumbs };
  return { ...event, ...JSON.parse(JSON.stringify(noted, maskSessions)) };
}
