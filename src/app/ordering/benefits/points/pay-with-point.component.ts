import { formatNumber } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  type OnChanges,
  Output,
  type SimpleChanges,
} from '@angular/core';
import { MatSliderModule } from '@angular/material/slider';
import { TranslatePipe } from '@ngx-translate/core';
import { MemberContext } from '../../../core/context/member/member-context';
import { OrderFlowManager } from '../../../engine/selection/order-flow-manager';
import { ThrottleClickDirective } from '../../../shared/directives/throttle-click.directive';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { BaseComponent } from '../../../ui/base.component';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import {
  convertPointToAmount,
  pointRules,
  pointsDigitsInfo,
  roundToPointFactor,
  stepDown,
  stepUp,
} from './point-rules';

/**
 * Pays a part of the order with points. The checkout keeps whether the block is open and confirmed,
 * because an open question holds its pay button back.
 */
@Component({
  selector: 'app-pay-with-point',
  imports: [
    IconComponent,
    MatSliderModule,
    PriceDisplayPipe,
    ThrottleClickDirective,
    TranslatePipe,
  ],
  templateUrl: './pay-with-point.component.html',
  styleUrl: './pay-with-point.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PayWithPointComponent extends BaseComponent implements OnChanges {
  private readonly memberContext = inject(MemberContext);
  private readonly orderFlowManager = inject(OrderFlowManager);

  /** What the member may spend. */
  @Input() usablePoints = 0;
  /** The most that this order accepts. */
  @Input() maxUsablePoints = 0;
  /** The points in the priced order, and what the back end gave for them. */
  @Input() redeemedPoints = 0;
  @Input() redeemedAmount?: number;
  @Input() grandTotal?: number;
  @Input() confirmed = false;
  @Input() expanded = false;
  /** The points to price the order with; 0 ends the redemption. */
  @Output() readonly confirmRedeemPoint = new EventEmitter<number>();
  @Output() readonly confirmChanged = new EventEmitter<boolean>();
  @Output() readonly expandChanged = new EventEmitter<boolean>();

  protected readonly rules = pointRules(this.memberContext.membership, this.context.crm);
  /** The choice on the adjuster. */
  protected redeemPoint = 0;
  /** A lower maximum has forced the choice down. */
  protected reconfirmNeeded = false;
  private isDirty = false;
  /** The checkout has been given points. It keeps them also when their pricing fails. */
  private isHandedOver = false;

  protected get balance(): number {
    return this.usablePoints - (this.confirmed ? this.redeemedPoints : 0);
  }

  protected get redeemAmount(): number {
    return convertPointToAmount(this.redeemPoint, this.grandTotal ?? 0, this.rules);
  }

  private get orderMax(): number {
    return roundToPointFactor(this.maxUsablePoints || 0, this.rules);
  }

  ngOnChanges({ maxUsablePoints, redeemedPoints }: SimpleChanges): void {
    if (!maxUsablePoints?.currentValue) return;
    // The answer that lowers the maximum has lowered its own redemption too.
    const redeemedBefore = redeemedPoints ? redeemedPoints.previousValue : this.redeemedPoints;
    if (!(redeemedBefore > this.orderMax)) return;
    this.redeemPoint = this.orderMax;
    this.reconfirmNeeded = true;
    // Not now: the checkout, which takes these, is being drawn.
    queueMicrotask(() => {
      this.confirmChanged.emit(false);
      this.expandChanged.emit(true);
    });
  }

  /** Raw points as the member knows them. */
  protected readonly shown = (points: number): string =>
    formatNumber(points / this.rules.unit, 'en-US', pointsDigitsInfo(this.rules));

  protected getOrderUseableMax(): number {
    return Math.min(roundToPointFactor(this.usablePoints, this.rules), this.orderMax);
  }

  protected isPointValid(): boolean {
    return this.rules.min <= this.redeemPoint && this.redeemPoint <= this.orderMax;
  }

  protected showRedeemAdjuster(): void {
    if (this.memberContext.isLimitedMember())
      return this.orderFlowManager.displayFillProfileAlert();
    if (this.confirmed) return;
    if (!this.expanded) {
      this.redeemPoint = Math.min(this.orderMax, this.usablePoints);
      this.isDirty = false;
      this.expandChanged.emit(true);
    } else if (this.isDirty || this.reconfirmNeeded) {
      this.deleteRedeemedPoint();
    } else {
      this.expandChanged.emit(false);
    }
  }

  protected plusRedeemedPoint(): void {
    this.choose(stepUp(this.redeemPoint, this.getOrderUseableMax(), this.rules));
  }

  protected minusRedeemPoint(): void {
    this.choose(stepDown(this.redeemPoint, this.rules));
  }

  protected choose(points: number): void {
    this.redeemPoint = points;
    this.isDirty = true;
  }

  protected confirmClicked(): void {
    this.reconfirmNeeded = false;
    this.isHandedOver = true;
    this.confirmRedeemPoint.emit(this.redeemPoint);
    this.confirmChanged.emit(true);
  }

  protected editRedeemedPoint(): void {
    // A tablet that is turned draws the block anew, without its choice.
    this.redeemPoint ||= this.redeemedPoints;
    this.isDirty = true;
    this.confirmChanged.emit(false);
  }

  protected deleteRedeemedPoint(): void {
    const title = this.t.instant('byod.components.pay-with-point.confirmation');
    const text = this.t.instant('byod.components.pay-with-point.remove-redemption-confirmation');
    this.dialogService
      .showConfirm(title, text, { okText: this.t.instant('buttons.remove') })
      .subscribe((answer) => answer === 'confirm' && this.removeRedemption());
  }

  private removeRedemption(): void {
    this.redeemPoint = 0;
    this.reconfirmNeeded = false;
    this.confirmChanged.emit(false);
    this.expandChanged.emit(false);
    if (this.redeemedPoints > 0 || this.isHandedOver) this.confirmRedeemPoint.emit(0);
    this.isHandedOver = false;
  }
}
