import {
  ChangeDetectionStrategy,
  Component,
  Input,
  numberAttribute,
  type OnChanges,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { drawQrCode, pngOf, type QrLevel } from './qr-picture';

/** A QR code, drawn as an image. */
@Component({
  selector: 'app-qr-code',
  imports: [TranslatePipe],
  template: `
    @if (picture) {
      <img class="code" [src]="picture" [alt]="'a11y.qr-code' | translate" />
      @if (centerImage) {
        <img class="centre" [src]="centerImage" alt="" />
      }
    }
  `,
  styleUrl: './qr-code.component.scss',
  host: { '[style.width.px]': 'width' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QrCodeComponent implements OnChanges {
  @Input() value?: string | null;
  /** In pixels, with the blank border that scanners need. */
  @Input({ transform: numberAttribute }) width = 200;
  /** How much damage the code survives. Take "Q" or "H" with a centre picture. */
  @Input() level: QrLevel = 'M';
  /** The address of a small picture that lies over the middle of the code. */
  @Input() centerImage?: string | null;

  protected picture = '';

  ngOnChanges(): void {
    this.picture = this.value ? drawQrCode(this.value, this.level, this.width) : '';
  }

  /** The bytes of the code, without the centre picture; nothing while there is no value. */
  toPng(): Blob | undefined {
    return this.picture ? pngOf(this.picture) : undefined;
  }
}
