import { DestroyRef, inject, NgZone } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ConfigService } from '../../../../core/backend/profile/config.service';
import type { PaymentConfig } from '../../../../core/context/init/init-document';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { BUILD_SETTINGS } from '../../../../util/build-settings';
import { DELAYS } from '../../../../util/delays';
import { type SessionUpdate, updateAlert, wrongField } from './session-update';

declare global {
  interface Window {
    /** One for the whole page: the script that was loaded last defines it. */
    PaymentSession?: {
      configure(configuration: object): void;
      updateSessionFromForm(scope: 'card'): void;
      setFocus?(field: string): void;
    };
  }
}

/** Which fields the page has besides number and expiry. */
export interface HostedFields {
  securityCode: boolean;
  nameOnCard: boolean;
}

function sessionScript(config: PaymentConfig, merchantId = config.merchantId): string {
  const host = config.APIHost || BUILD_SETTINGS.mpgsHost;
  return `${host}/form/version/${config.version || '48'}/merchant/${merchantId}/session.js`;
}

/**
 * The Mastercard gateway's fields in the place of those of `HostedFieldsComponent`. A component
 * makes it in a field, then calls `load`, `configure` and, at each press, `update`.
 */
export class HostedSession {
  private readonly t = inject(TranslateService);
  private readonly configService = inject(ConfigService);
  private readonly dialogService = inject(DialogService);
  private readonly zone = inject(NgZone);
  private readonly destroyRef = inject(DestroyRef);

  /** Fields that were given up may still come. */
  isReady = false;
  private answerPress?: (sessionId: string | undefined) => void;

  /** Fetches the merchant's script afresh. Rejects when it does not load. */
  async load(config: PaymentConfig, merchantId = config.merchantId): Promise<void> {
    window.PaymentSession = undefined;
    for (const merchant of [config.merchantId, config.merchantId2]) {
      this.configService.removeJavaScriptJs(sessionScript(config, merchant));
    }
    const id = `${config.gateway}${config.method}`;
    const script = sessionScript(config, merchantId);
    await this.configService.loadLibrary(script, () => window.PaymentSession, { id });
  }

  /**
   * Ends when the fields are ready, and rejects when they do not come. Without a `session` the
   * script opens one itself.
   */
  configure({ securityCode, nameOnCard }: HostedFields, session?: string): Promise<void> {
    const card = {
      number: '#card-number',
      expiryMonth: '#expiry-month',
      expiryYear: '#expiry-year',
      ...(securityCode && { securityCode: '#security-code' }),
      ...(nameOnCard && { nameOnCard: '#cardholder-name' }),
    };
    return new Promise((ready, giveUp) => {
      // The same ids may be another component's fields by now.
      if (this.destroyRef.destroyed) return;
      if (!window.PaymentSession) throw new Error('The gateway has defined no session');
      const limit = setTimeout(giveUp, DELAYS.hostedFieldsLimit);
      this.destroyRef.onDestroy(() => clearTimeout(limit));
      window.PaymentSession.configure({
        fields: { card },
        ...(session && { session }),
        formatCard: true,
        frameEmbeddingMitigation: ['javascript'],
        interaction: { displayControl: { formatCard: 'EMBOSSED' } },
        callbacks: {
          initialized: (start?: { status?: string }) =>
            this.zone.run(() => {
              clearTimeout(limit);
              // Older versions of the script call back only when all is well, and say nothing.
              this.isReady = (start?.status ?? 'ok') === 'ok';
              if (this.isReady) ready();
              else giveUp();
            }),
          formSessionUpdate: (update: SessionUpdate) => this.zone.run(() => this.take(update)),
        },
      });
    });
  }

  /**
   * Has the gateway take the card, ends the overlay, and answers the session's id. Without one the
   * guest has been told why. Of several presses only the last is answered.
   */
  update(): Promise<string | undefined> {
    return new Promise((answer) => {
      this.answerPress = answer;
      if (this.isReady && window.PaymentSession)
        window.PaymentSession.updateSessionFromForm('card');
      else this.end(undefined, this.t.instant('payments.form-missing'));
    });
  }

  private take(update: SessionUpdate): void {
    const alert = updateAlert(update, (key) => this.t.instant(key));
    this.end(update.status === 'ok' ? update.session?.id : undefined, alert, wrongField(update));
  }

  private end(sessionId: string | undefined, alert?: string, field?: string): void {
    this.dialogService.superloading(false);
    if (this.destroyRef.destroyed) return;
    if (alert) this.dialogService.showAlert('', alert, () => field && this.goTo(field));
    this.answerPress?.(sessionId);
  }

  private goTo(field: string): void {
    if (this.destroyRef.destroyed) return;
    // The field's own element has given way to the gateway's frame.
    document.querySelector('app-hosted-fields')?.scrollIntoView({ block: 'center' });
    window.PaymentSession?.setFocus?.(field);
  }
}
