import { type ErrorHandler, Injectable } from '@angular/core';
import { ConfigService } from '../../core/backend/profile/config.service';
import { injectLater } from '../../core/inject-later';
import { SentryService } from '../tracking/sentry.service';
import { isDebugConsoleLeftover } from './debug/console-leftover';
import { isExcludedError } from './excluded-errors';
import { type ErrorRecord, toErrorRecord } from './typed-error';

/** How many distinct errors are remembered, so that a page left open does not grow without end. */
const REMEMBERED_ERRORS = 500;

/** Takes every error that nobody caught, and reports those that are neither noise nor repeats. */
@Injectable({ providedIn: 'root' })
export class GlobalErrorHandler implements ErrorHandler {
  /** The texts of the errors reported in this run. */
  static lastErrors: string[] = [];

  // The framework makes its error handler before any other service.
  private readonly configService = injectLater(ConfigService);
  private readonly sentryService = injectLater(SentryService);

  handleError(error: unknown): void {
    const record = toErrorRecord(error);
    if (isDebugConsoleLeftover(record)) return;
    this.safely(error, () => {
      if (!record.layout && !this.configService().isPrd()) console.error(error);
      if (isNews(errorText(record))) this.sentryService().captureException(error);
    });
  }

  /** A failure while handling must neither come back here nor hide the error that was handled. */
  protected safely(error: unknown, handle: () => void): void {
    try {
      handle();
    } catch (failure) {
      console.error(error, failure);
    }
  }
}

function errorText({ message, name, error, title }: ErrorRecord): string {
  return [message, name || error, title].join('');
}

/** Whether an error is worth a report. Errors without a text cannot be told apart: each one is. */
function isNews(text: string): boolean {
  if (!text) return true;
  const { lastErrors } = GlobalErrorHandler;
  if (lastErrors.includes(text) || isExcludedError(text)) return false;
  if (lastErrors.push(text) > REMEMBERED_ERRORS) lastErrors.shift();
  return true;
}
