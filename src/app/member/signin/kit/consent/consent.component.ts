/*
 * Draws the opt-ins first, then a box for each agreement to tick, then one sentence that links the
 * agreements only to be read. It keeps no state of its own, as the boxes are bound to controls
 * that belong to the objects passed in. A click on a title goes to `consent.read`, which opens
 * that agreement without asking for acceptance.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CheckFieldComponent } from '../../../../shared/forms/check-field.component';
import { AgreementTitlesComponent } from './agreement-titles.component';
import type { Consent, OptIn } from './consent';

/** The opt-in boxes, the agreements to tick, and the line of those to read. */
@Component({
  selector: 'app-consent',
  imports: [AgreementTitlesComponent, CheckFieldComponent, TranslatePipe],
  template: `
    @for (optIn of optIns; track optIn) {
      <app-check-field [control]="optIn.control">
        {{ optIn.label }}
        @if (optIn.emphasis) {
          <b>{{ optIn.emphasis }}</b> {{ optIn.rest }}
        }
      </app-check-field>
    }
    @for (tick of consent.ticks; track tick) {
      <app-check-field [control]="tick.control">
        {{ 'crm.login.register-page.tick-agreement' | translate }}
        <app-agreement-titles [agreements]="[tick.agreement]" (opened)="consent.read($event)" />
      </app-check-field>
    }
    @if (consent.passive.length) {
      <p>
        {{ 'crm.login.register-page.tnc-message' | translate }}
        <app-agreement-titles [agreements]="consent.passive" (opened)="consent.read($event)" />
      </p>
    }
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: var(--gap-close);
    }

    p {
      padding: var(--gap-close) 0;
      font: var(--type-small);
      color: var(--ink-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ConsentComponent {
  /**
   * The tick controls have no validator, so an empty box makes no form invalid; whoever submits
   * has to ask `isTicked`.
   */
  @Input({ required: true }) consent!: Consent;
  /**
   * `isTicked` leaves these out. The `rest` of a text shows only together with an `emphasis`.
   */
  @Input() optIns: readonly OptIn[] = [];
}
