/*
 * Shows the gifts a member has taken, sorted by status into those still to be picked up and those
 * used. It changes nothing itself: its two buttons emit the gift, and the parent asks, sends and
 * hands in a new list. Both lists are derived from the one input whenever the template is checked,
 * so there is no second state to keep in step.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MemberContext } from '../../../core/context/member/member-context';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { DateLocalePipe } from '../../../ui/pipes/date-locale.pipe';
import type { RedeemedGift } from './estamps.service';

/**
 * A gift with any other status, or with none, appears in neither list. Of four gifts with 1, 2, 1
 * and no status, two are ready, one is used and one is not drawn.
 */
const READY = 1;
const USED = 2;

/** What the member has taken for e-stamps: gifts to pick up, then those that are used. */
@Component({
  selector: 'app-redeemed-gifts',
  imports: [DateLocalePipe, IconComponent, ImgComponent, TranslatePipe],
  template: `
    <h2 class="list-title">{{ 'crm.estamp.estamp-redeemed' | translate }}</h2>
    @for (gift of normalEstampsGifts; track gift) {
      <section class="page-card">
        <app-img alt="" [src]="gift.imageUrl" [ratio]="16 / 9" constrain="contain" />
        <h3>{{ gift.name }}</h3>
        <p class="hint">{{ gift.description }}</p>
        <p class="hint">{{ 'crm.estamp.estamp-expiry-date' | translate }}</p>
        <div class="button-pair">
          <button type="button" class="button secondary" (click)="reversed.emit(gift)">
            {{ 'crm.estamp.estamp-reverse' | translate }}
          </button>
          <button type="button" class="button primary" (click)="shown.emit(gift)">
            <app-icon name="qr_code" source="mat" size="28" />
            {{ 'crm.estamp.use-at-counter' | translate }}
          </button>
        </div>
      </section>
    }
    <h2 class="list-title">{{ 'crm.reward.used' | translate }}</h2>
    @for (gift of usedEstampsGifts; track gift) {
      <section class="page-card used">
        <app-img alt="" [src]="gift.imageUrl" [ratio]="16 / 9" constrain="contain" />
        <h3>{{ gift.name }}</h3>
        <p class="hint">{{ gift.description }}</p>
        @if (gift.UsedDate) {
          <p class="hint">
            {{ 'crm.estamp.estamp-used-date' | translate }}:
            {{
              gift.UsedDate | dateLocale: context.userLang : 'mediumDate' : context.brand?.timezone
            }}
          </p>
        }
      </section>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--gap);
    }

    app-img {
      overflow: hidden;
      border-radius: var(--round-control);
      background: var(--plate);
    }

    h3 {
      margin-top: var(--gap);
      font: var(--type-name);
    }

    .button-pair {
      margin-top: var(--gap);
    }

    .used {
      filter: grayscale(1);
      opacity: 0.7;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RedeemedGiftsComponent {
  /**
   * Protected, not private, because the template reads it: the used date is written in the
   * member's language and the brand's time zone, not the device's.
   */
  protected readonly context = inject(MemberContext);

  @Input({ required: true }) gifts: RedeemedGift[] = [];
  /** The member wants the code for the counter. */
  @Output() readonly shown = new EventEmitter<RedeemedGift>();
  /** The member wants the e-stamps back. */
  @Output() readonly reversed = new EventEmitter<RedeemedGift>();

  /**
   * Makes a new array at every check, but the gifts in it stay the same objects. The template
   * tracks by the gift itself, so cards are kept until the parent hands in new objects, as it does
   * after each load.
   */
  protected get normalEstampsGifts(): RedeemedGift[] {
    return this.gifts.filter(({ status }) => status === READY);
  }

  /**
   * Used gifts get no buttons in the template, so `shown` and `reversed` can only carry a gift
   * that is ready.
   */
  protected get usedEstampsGifts(): RedeemedGift[] {
    return this.gifts.filter(({ status }) => status === USED);
  }
}
