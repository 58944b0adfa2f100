/*
 * Lays out the invitation and reports the member's answer, without navigating or closing anything
 * itself. The host supplies the texts as inputs, projects its picture through ng-content, and acts
 * on the two outputs. Because closeOnWide uses booleanAttribute, the bare attribute in a host's
 * template counts as true.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  Input,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { SafeHtmlPipe } from '../../../ui/pipes/safe-html.pipe';

/** Asks a member to complete the profile. The picture beside the words is the host's. */
@Component({
  selector: 'app-profile-invitation',
  imports: [IconComponent, SafeHtmlPipe, TranslatePipe],
  template: `
    <button
      type="button"
      class="icon-button close"
      [class.wide-only]="closeOnWide"
      [attr.aria-label]="'a11y.close' | translate"
      (click)="skipped.emit()"
    >
      <app-icon name="close" source="mat" size="24" />
    </button>
    <div class="words">
      <app-icon name="rdvohk-member-hat" size="48" />
      <h1 [innerHTML]="heading | safeHtml"></h1>
      <div class="message" [innerHTML]="message | safeHtml"></div>
      <div class="rich-text benefits" [innerHTML]="benefits | safeHtml"></div>
      <button type="button" class="button primary wide" (click)="accepted.emit()">
        {{ 'crm.news.popup-page.completeProfilePopup-fill-profile' | translate }}
      </button>
      <button type="button" class="link" (click)="skipped.emit()">
        {{ 'crm.news.popup-page.completeProfilePopup-skip' | translate }}
        <app-icon name="arrow_forward" source="mat" size="20" />
      </button>
    </div>
    <ng-content />
  `,
  styleUrls: ['../../../shared/styles/rich-text.scss', './profile-invitation.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ProfileInvitationComponent {
  /** This and the next two are markup. */
  @Input({ required: true }) heading = '';
  /**
   * Left out, it is an empty string, and its container is still rendered, just without content.
   */
  @Input() message = '';
  @Input() benefits = '';
  /** Elsewhere the button to skip it and the veil around it are enough. */
  @Input({ transform: booleanAttribute }) closeOnWide = false;
  /**
   * Emitted by the primary button alone.
   */
  @Output() readonly accepted = new EventEmitter<void>();
  /**
   * Emitted by both the close button and the link below the primary one, so a host can't tell
   * which of them was pressed.
   */
  @Output() readonly skipped = new EventEmitter<void>();
}
