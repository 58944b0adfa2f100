import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  type OnDestroy,
  type OnInit,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MemberContext } from '../../../../core/context/member/member-context';
import { DialogNameDirective } from '../../../../shared/directives/dialog-name.directive';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { QrCodeComponent } from '../../../../shared/qr/qr-code.component';

/** What has a code for the counter: a coupon, or a gift for e-stamps. */
export interface CodeOwner {
  qrcode?: string;
  giftCode?: string;
  name?: string;
  reward?: { name?: string };
}

export interface RewardCode {
  /** Without it the member's own code shows. */
  offer?: CodeOwner;
  /** Writes the code below the picture, too. */
  showCouponId?: boolean;
  /** Translated. */
  reminderMsg?: string;
  /** Only whether there is one counts. */
  expiryDate?: unknown;
}

function getQRCode({ qrcode, giftCode }: CodeOwner): string {
  return qrcode || giftCode || '';
}

/** A code to be scanned at the counter. The screen is brighter while it shows. */
@Component({
  selector: 'app-reward-code',
  imports: [DialogNameDirective, IconComponent, QrCodeComponent, TranslatePipe],
  templateUrl: './reward-code.component.html',
  styleUrl: './reward-code.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RewardCodeComponent implements OnInit, OnDestroy {
  protected readonly context = inject(MemberContext);

  @Input({ required: true }) code!: RewardCode;
  /** Stands after the name. */
  @Input() unit = '';
  @Output() readonly closed = new EventEmitter<void>();

  protected get title(): string {
    const { offer } = this.code;
    return [offer?.reward?.name || offer?.name, this.unit].filter(Boolean).join(' ');
  }

  protected get value(): string | undefined {
    const { offer } = this.code;
    return offer ? getQRCode(offer) : this.context.member?.membership?.qrcode;
  }

  ngOnInit(): void {
    this.context.app?.externalService?.turnOnBrightness?.();
  }

  ngOnDestroy(): void {
    this.context.app?.externalService?.turnOffBrightness?.();
  }
}
