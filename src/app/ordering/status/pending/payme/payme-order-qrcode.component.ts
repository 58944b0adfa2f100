import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  Input,
  type OnInit,
  ViewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OrderContext } from '../../../../core/context/order/order-context';
import type { PlacedOrder } from '../../../../model/order/placed-order';
import { amountDue, type PostedCharge } from '../../../../payment';
import { QrCodeComponent } from '../../../../shared/qr/qr-code.component';
import { BaseComponent } from '../../../../ui/base.component';
import { CountDownComponent } from './count-down.component';
import { payCodeOf } from './pay-code';

const DRAWING_SCRIPT = 'assets/paycode.js';
const MARGIN = 7;

/** PayMe's own record of the charge. */
interface PaymentRequest {
  /** For how many seconds the code is valid. */
  effectiveDuration?: number;
  businessLogos?: { normal?: string };
}

/** PayMe's branded code, for the app on the guest's phone. It is covered when its time is up. */
@Component({
  selector: 'app-payme-order-qrcode',
  imports: [CountDownComponent, QrCodeComponent, TranslatePipe],
  templateUrl: './payme-order-qrcode.component.html',
  styleUrls: ['../code-card.scss', './payme-order-qrcode.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PaymeOrderQrcodeComponent extends BaseComponent implements OnInit {
  private readonly orderContext = inject(OrderContext);
  protected readonly amountDue = amountDue;

  @Input() qrData?: string;
  @Input() order?: PlacedOrder;
  @Input() charge?: PostedCharge;
  @Input() secondsGone = 0;

  @ViewChild('canvas') private canvas?: ElementRef<HTMLCanvasElement>;
  @ViewChild('logo', { static: true }) private logo!: ElementRef<HTMLImageElement>;

  /** In minutes; 0 until there is a code to see. */
  protected paymeQrcodeDurationTime = 0;
  protected qrcodeExpired = false;
  /** Without the script the guest gets a plain code: the order is posted and must be payable. */
  protected isPlain = false;
  protected centreLogo = 'assets/images/payments/icon_payme.png';

  protected get request(): PaymentRequest {
    return this.charge?.paymentInfo?.['charge'] ?? {};
  }

  ngOnInit(): void {
    void this.configService
      .loadLibrary(DRAWING_SCRIPT, () => window.drawPayCode)
      .catch(console.warn)
      .then(() => this.showCode());
  }

  protected draw(): void {
    const canvas = this.canvas?.nativeElement;
    if (!canvas || !this.qrData || !window.drawPayCode) return;
    const pen = canvas.getContext('2d');
    pen?.resetTransform();
    pen?.clearRect(0, 0, canvas.width, canvas.height);
    window.drawPayCode(payCodeOf(this.qrData), canvas, MARGIN, this.logo.nativeElement, false);
  }

  private showCode(): void {
    const seconds = this.request.effectiveDuration;
    const minutes = seconds ? seconds / 60 : this.settingManager.get('paymeQrcodeDurationTime', 10);
    this.paymeQrcodeDurationTime = Math.max(0, minutes - this.secondsGone / 60);
    this.qrcodeExpired = this.paymeQrcodeDurationTime === 0;
    this.isPlain = !window.drawPayCode;
    this.draw();
    // The code is drawn again when this has loaded, and stays as it is when it does not.
    this.centreLogo =
      this.getImage(this.context.brand, 'logo') ??
      this.getImage(this.orderContext.store, 'logo') ??
      this.centreLogo;
  }
}
