/*
 * Groups the unlocked single items by store and rebuilds the groups after each pricing result. The
 * rows come from `itemList`, a snapshot taken by buildItemList, while the heading depends on the
 * base class's `unlockOrderItems`. Store names are shown only when the order manager is in `multi`
 * mode.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  Input,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import type { OrderItem } from '../../../model/order/order-item';
import type { Store } from '../../../model/store/store';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { CARD_RULES, standsOn } from './card-rules';
import { UnlockCardBase } from './unlock-card-base';
import { UnlockLineComponent } from './unlock-line.component';

/** The single items that discounts have put into the order, store by store. */
@Component({
  selector: 'app-benefits-unlock-item-card',
  imports: [IconComponent, LocaleStringPipe, TranslatePipe, UnlockLineComponent],
  template: `
    @if (unlockOrderItems.length) {
      <div class="list-row">
        <app-icon source="mat" name="lock_open" size="24" />
        <h3>{{ 'byod.dialogs.unlock-dialog.unlocked-item' | translate }}</h3>
      </div>
      @for (group of itemList; track group.store.id) {
        <div class="group">
          @if (orderManager.multi) {
            <h4 class="hint">{{ group.store | i18n: context.userLang }}</h4>
          }
          @for (line of group.orderItems; track line) {
            <app-unlock-line [line]="line" [rule]="rule" (edited)="unlockOiEditHandle(line)" />
          }
        </div>
      }
    }
  `,
  styleUrl: './unlock-card.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BenefitsUnlockItemCardComponent extends UnlockCardBase implements OnInit {
  private readonly destroyRef = inject(DestroyRef);

  /** The checkout's pricing results. The rows follow them, and so agree with the total. */
  @Input() calculateSubject?: Observable<unknown>;

  /**
   * Takes 'unlockItem' lines from the sources 'others' and 'promoCode'. Items paid for by a reward
   * are left out, as the reward card lists those.
   */
  protected readonly rule = CARD_RULES.item;
  protected itemList: { store: Store; orderItems: OrderItem[] }[] = [];

  ngOnInit(): void {
    // Built once straight away, so the rows do not have to wait for the first result. Without
    // `calculateSubject` the list stays as it was built here.
    this.buildItemList();
    this.calculateSubject
      ?.pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.buildItemList());
  }

  private buildItemList(): void {
    // Returning an empty array makes flatMap leave the store out, so no group is drawn without
    // lines. If one store has two matching lines and another has none, the result is a single
    // group of two.
    this.itemList = this.orderManager.getManagers().flatMap(({ store, order }) => {
      // A manager without an order yields undefined here, and the fallback turns that into no
      // lines.
      const orderItems = order?.orderitems.filter((line) => standsOn(this.rule, line)) ?? [];
      return orderItems.length ? { store, orderItems } : [];
    });
  }
}
