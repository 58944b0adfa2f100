/*
 * Shows one reward of a stamp card in a dialog, with its picture, name and description. The reward
 * comes in as dialog data from the stamp card and is unpacked once, when the dialog is built. The
 * template reads both texts from it in the member's language and takes the picture through a
 * getter. Closing passes no result back.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { MemberContext } from '../../../core/context/member/member-context';
import { DialogNameDirective } from '../../../shared/directives/dialog-name.directive';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { isPhotograph } from '../../../util/picture-address';
import type { StampReward } from './stamp-cells';

/** What a position of a stamp card gives. */
@Component({
  selector: 'app-item-dialog',
  imports: [DialogNameDirective, IconComponent, ImgComponent, LocaleStringPipe, TranslatePipe],
  template: `
    <button
      type="button"
      class="icon-button"
      [attr.aria-label]="'a11y.close' | translate"
      (click)="dialogRef.close()"
    >
      <app-icon name="close" source="mat" size="24" />
    </button>
    @if (picture) {
      <app-img
        alt=""
        [src]="picture"
        [ratio]="4 / 3"
        [constrain]="isPhotograph(picture) ? 'cover' : 'contain'"
      />
    }
    <h2 appDialogName>{{ reward | i18n: context.userLang }}</h2>
    <p>{{ reward | i18n: context.userLang : 'desc' }}</p>
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      gap: var(--gap-close);
      padding: var(--gap-wide);
      text-align: center;
    }

    .icon-button {
      position: absolute;
      z-index: 1;
      top: var(--gap-close);
      right: var(--gap-close);
    }

    app-img {
      overflow: hidden;
      border-radius: var(--round-control);
      background: var(--plate);
    }

    h2 {
      margin-top: var(--gap-close);
      font: var(--type-headline);
    }

    p {
      color: var(--ink-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StampItemDialogComponent {
  protected readonly dialogRef = inject(MatDialogRef);
  protected readonly context = inject(MemberContext);
  /**
   * Two levels carry the same name: the data holds the StampReward of the position, and its own
   * `reward` holds the texts and pictures. Either may be missing and then gives undefined, but the
   * data object itself has to be there.
   */
  protected readonly reward = inject<{ reward?: StampReward }>(MAT_DIALOG_DATA).reward?.reward;

  /**
   * A field, so that the template can call it: a photograph gets "cover" in the 4:3 frame, any
   * other picture "contain".
   */
  protected readonly isPhotograph = isPhotograph;

  /**
   * The `popup` picture goes before the `default` one, which is renamed because `default` is a
   * reserved word. Without a reward or pictures the result is undefined, and the template leaves
   * the image out.
   */
  protected get picture(): string | undefined {
    const { popup, default: plain } = this.reward?.images ?? {};
    return (popup ?? plain)?.source;
  }
}
