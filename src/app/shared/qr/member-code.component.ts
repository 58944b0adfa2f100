import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MemberContext } from '../../core/context/member/member-context';
import { DialogNameDirective } from '../directives/dialog-name.directive';
import { IconComponent } from '../pictures/icon.component';
import { QrCodeComponent } from './qr-code.component';

/** What the member's QR sheets have in common. Each puts its own buttons into the foot. */
@Component({
  selector: 'app-member-code',
  imports: [DialogNameDirective, IconComponent, QrCodeComponent, TranslatePipe],
  templateUrl: './member-code.component.html',
  styleUrl: './member-code.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MemberCodeComponent {
  protected readonly memberContext = inject(MemberContext);

  /** Stands under the QR code, for staff to type in. */
  @Input({ required: true }) code = '';
  @Output() readonly closed = new EventEmitter<void>();
}
