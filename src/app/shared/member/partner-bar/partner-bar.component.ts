import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../pictures/icon.component';
import { ImgComponent } from '../../pictures/img.component';

/** The partner programme's card, or the way to link one. A tap unfolds what its host shows below. */
@Component({
  selector: 'app-partner-bar',
  imports: [IconComponent, ImgComponent, TranslatePipe],
  template: `
    <button type="button" [attr.aria-expanded]="expanded" (click)="toggled.emit()">
      <app-img
        alt=""
        ratio="4"
        constrain="contain"
        src="assets/images/rdvohk/rdvohk-logo-kavrilo-white.png"
      />
      <span class="grow">
        @if (cardNo) {
          <b class="money">{{ cardNo }}</b>
        } @else {
          <b>{{ 'crm.membership.preview-profile-page.bind-kavrilo' | translate }}</b>
        }
        <ng-content />
      </span>
      @if (cardNo) {
        <app-icon source="mat" name="link" size="20" />
      } @else {
        <app-icon class="arrow" source="mat" name="expand_more" size="24" />
      }
    </button>
  `,
  styleUrl: './partner-bar.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PartnerBarComponent {
  /** The linked card. */
  @Input() cardNo?: string;
  @Input() expanded = false;
  @Output() readonly toggled = new EventEmitter<void>();
}
