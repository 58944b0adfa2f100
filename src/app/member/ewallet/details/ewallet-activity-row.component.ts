import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { MemberContext } from '../../../core/context/member/member-context';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { DateLocalePipe } from '../../../ui/pipes/date-locale.pipe';
import { toBrandClock } from '../../../util/time/time-zone';

/** What has come into the wallet, or gone out of it. */
export interface EwalletActivity {
  /** In ms. */
  create: number;
  /** "add" has come in; anything else went out. */
  subtype: string;
  /** As a rule, the name of a payment method. */
  details?: string;
  currencySign?: string;
  /** Without its sign. */
  amount: number;
}

@Component({
  selector: 'app-ewallet-activity-row',
  imports: [DateLocalePipe, IconComponent, TranslatePipe],
  template: `
    @let details = getMembeActivityDetailsTranslations();
    <span class="row-sign" [class]="isCredit ? 'gain' : 'loss'">
      <app-icon source="mat" size="20" [name]="isCredit ? 'north_east' : 'south_east'" />
    </span>
    <span class="grow">
      <b>{{ 'crm.ewallet.ewallet-detail-page.' + record.subtype | translate }}</b>
      <small>
        <span>{{ time | dateLocale: 'en' : 'dd/MM/yyyy' }}</span>
        <span>{{ time | dateLocale: 'en' : 'h:mm a' }}{{ details && ' - ' + details }}</span>
      </small>
    </span>
    <b class="row-end money" [class]="isCredit ? 'gain' : 'loss'">
      {{ isCredit ? '+' : '-' }} {{ record.currencySign || context.currencySign }}
      {{ record.amount }}
    </b>
  `,
  styles: `
    :host {
      /* A long list costs no layout where nobody looks. */
      content-visibility: auto;
      contain-intrinsic-height: auto 66px;
    }

    small {
      display: flex;
      flex-wrap: wrap;
      column-gap: var(--gap-close);
    }

    .row-end.gain {
      color: var(--good);
    }

    .row-end.loss {
      color: var(--due);
    }
  `,
  host: { class: 'list-row', role: 'listitem' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EwalletActivityRowComponent {
  private readonly t = inject(TranslateService);
  protected readonly context = inject(MemberContext);

  @Input({ required: true }) record!: EwalletActivity;

  /** On the brand's clock, as in the list of transactions. */
  protected get time(): number {
    return toBrandClock(this.record.create);
  }

  protected get isCredit(): boolean {
    return this.record.subtype === 'add';
  }

  /** The method's name or, where we know none of that name, the text itself. */
  protected getMembeActivityDetailsTranslations(): string {
    const { details = '' } = this.record;
    const name: string = this.t.instant(`payments.${details}`);
    return name.includes('payments.') ? details : name;
  }
}
