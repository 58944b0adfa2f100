import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { expandTrigger } from '../../animations/shared-animation-triggers';
import { IconComponent } from '../../pictures/icon.component';
import { ImgComponent } from '../../pictures/img.component';

const NOTES = [
  'crm.membership.preview-profile-page.kavrilo-msg-1',
  'crm.membership.preview-profile-page.kavrilo-msg-2',
  'crm.membership.preview-profile-page.kavrilo-msg-3',
  'crm.membership.preview-profile-page.kavrilo-msg-4',
];

/**
 * The card of the partner's programme. A tap unfolds the question whether to unlink it, or, where no
 * card is linked, the host's `form` to link one.
 */
@Component({
  selector: 'app-partner-bar',
  imports: [IconComponent, ImgComponent, TranslatePipe],
  templateUrl: './partner-bar.component.html',
  styleUrl: './partner-bar.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PartnerBarComponent {
  /** The linked card. */
  @Input() cardNo?: string;
  @Input() expanded = false;
  @Output() readonly toggled = new EventEmitter<void>();
  @Output() readonly unlinked = new EventEmitter<void>();

  protected readonly expand = expandTrigger;
  protected readonly notes = NOTES;
}
