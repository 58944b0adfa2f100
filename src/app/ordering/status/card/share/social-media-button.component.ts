/*
 * Draws one share button and, when it is pressed, opens the service's address with the link at its
 * end. The name in `type` is looked up in SHARE_KINDS, and the template passes the entry found on
 * to the click handler.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Copier } from '../../../../shared/dialogs/copier';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { SHARE_KINDS, type ShareKind } from './share-kinds';

/** Hands a link to one service, or copies it. */
@Component({
  selector: 'app-social-media-button',
  imports: [IconComponent, TranslatePipe],
  template: `
    @if (kind; as kind) {
      <button type="button" (click)="share(kind)">
        <span class="sign" aria-hidden="true" [style.background]="kind.color">
          @if (kind.icon) {
            <app-icon source="mat" size="26" [name]="kind.icon" />
          } @else {
            {{ kind.letters }}
          }
        </span>
        <span [class.screen-reader-only]="!showText">{{ kind.label | translate }}</span>
      </button>
    }
  `,
  styleUrl: './social-media-button.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SocialMediaButtonComponent {
  private readonly copier = inject(Copier);

  @Input() url = '';
  /** The name of a share kind. */
  @Input() type = '';
  /**
   * When false, the label is only hidden from view: the sign is aria-hidden, so the label is still
   * needed to name the button.
   */
  @Input() showText = true;

  /**
   * Looked up anew at each check, so it follows `type`. An unknown name gives undefined, and then
   * no button is drawn.
   */
  protected get kind(): ShareKind | undefined {
    return SHARE_KINDS[this.type];
  }

  protected share({ address }: ShareKind): void {
    if (!address) return this.copier.copy(this.url);
    // The address of another app would leave an empty window behind.
    const target = address.startsWith('https:') ? '_blank' : '_self';
    // Encoded, or an & within the link would end it early: it has to arrive as %26.
    window.open(address + encodeURIComponent(this.url), target, 'noopener');
  }
}
