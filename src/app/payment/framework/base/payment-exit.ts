import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { filter, fromEvent } from 'rxjs';
import { parseUrl } from '../../../core/backend/profile/own-hosts';
import { OrderContext } from '../../../core/context/order/order-context';
import { runsScript } from '../../../core/shell/outside-links';
import { NativeAppListenerService } from '../../../platform/container/native/native-app-listener.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { DELAYS } from '../../../util/delays';
import { isObject } from '../../../util/is-object';
import { parseJson } from '../../../util/parse-json';
import { type Finish, type HiddenForm, PAYMENT_FAILED } from './finish';
import type { PaymentScope } from './payment-scope';

/** The one way in which a payment leaves its page. What cannot be used ends in the failure alert. */
@Injectable({ providedIn: 'root' })
export class PaymentExit {
  private readonly t = inject(TranslateService);
  private readonly dialogService = inject(DialogService);
  private readonly orderContext = inject(OrderContext);

  isLeaving = false;

  constructor() {
    // Back from the provider, a browser may show this very page again, overlay and all.
    fromEvent(window, 'pageshow')
      .pipe(
        filter(() => this.isLeaving),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.stay());
    // The phone's own browser has shown the provider's page, and this one has never gone.
    inject(NativeAppListenerService).setAppLinkListener({
      onAappStateChange: ({ isActive }) => {
        if (isActive && this.isLeaving) setTimeout(() => this.stay(), DELAYS.backInApp);
      },
    });
  }

  carryOut(finish: Finish, scope: PaymentScope): void {
    if ('goTo' in finish) {
      if (!this.goTo(finish.goTo)) this.fail();
    } else if ('post' in finish) {
      if (!this.post(finish.post)) this.fail();
    } else if ('handOver' in finish) {
      this.stay();
      scope.handOver(finish.handOver);
    } else {
      this.fail(finish.fail);
    }
  }

  /** Ends the overlay and says that nothing was paid. The cart stays. */
  fail({ title, message } = PAYMENT_FAILED.fail): void {
    this.stay();
    this.dialogService.showAlert(this.t.instant(title), this.t.instant(message));
  }

  private goTo(address: string): boolean {
    if (!isUsable(address)) return false;
    this.isLeaving = true;
    // A wallet app opens above the page, and no event tells when the guest has given up there.
    this.dialogService.superloading(isWebPage(address));
    location.assign(address);
    return true;
  }

  private post({ action, fields, id, bare }: HiddenForm): boolean {
    const values = typeof fields === 'string' ? parseJson(fields) : fields;
    if (!action || !isUsable(action) || !isObject(values) || Array.isArray(values)) return false;
    this.isLeaving = true;
    this.dialogService.superloading(true);
    this.orderContext.submitingRedirectForm = true;
    setTimeout(() => (this.orderContext.submitingRedirectForm = false), DELAYS.formPostLock);

    const form = element('form', { method: 'post', action, hidden: true, ...(id && { id }) });
    const inputs = Object.entries(values).map(([name, value]) =>
      element('input', { type: 'hidden', name, value: String(value ?? '') }),
    );
    const button = element('input', { type: 'submit' });
    if (!bare) Object.assign(button, { name: 'submit', value: 'Confirm' });
    form.append(...inputs, button);
    document.body.append(form);
    // A field named "submit" hides the form's own operation of that name.
    button.click();
    return true;
  }

  private stay(): void {
    this.isLeaving = false;
    this.dialogService.superloading(false);
  }
}

export function isUsable(address: string): boolean {
  return !!address && !!parseUrl(address, location.href) && !runsScript(address);
}

function isWebPage(address: string): boolean {
  return new URL(address, location.href).protocol.startsWith('http');
}

function element<Tag extends 'form' | 'input'>(
  tag: Tag,
  members: Partial<HTMLElementTagNameMap[Tag]>,
): HTMLElementTagNameMap[Tag] {
  return Object.assign(document.createElement(tag), members);
}
