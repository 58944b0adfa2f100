/*
 * Shows one fixed logo, and a second one only when a flag in the context's configuration data is
 * truthy. Each step to that flag is optional, so without a configuration just the first logo
 * appears.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { SubscribeService } from '../../core/context/bus/subscribe.service';

/** The marks of those who make the application. */
@Component({
  selector: 'app-powered-by',
  template: `
    Powered by
    <img src="assets/images/tessaly_logo.svg" alt="Tessaly" height="18" />
    @if (context.config?.data?.['displayPentavioLogo']) {
      <img src="assets/images/pos/pentavio-footer.svg" alt="Pentavio" height="18" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      column-gap: var(--gap-close);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PoweredByComponent {
  protected readonly context = inject(SubscribeService);
}
