/*
 * Shows a web page in an iframe below a close button, inside a Material bottom sheet. The address
 * comes from the aboutApp link of the brand in the inherited context. Angular rejects a plain
 * string bound to an iframe's src, hence the pipe in the template.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatBottomSheetRef } from '@angular/material/bottom-sheet';
import { TranslatePipe } from '@ngx-translate/core';
import { CrmBaseComponent } from '../../../shared/member/base/crm-base.component';
import { SafePipe } from '../../../shared/member/pipes/safe.pipe';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';

/** A bottom sheet with the brand's own guide to its rewards. */
@Component({
  selector: 'app-how-to-use',
  imports: [IconComponent, SafePipe, TranslatePipe],
  template: `
    <div class="sheet-head">
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'a11y.close' | translate"
        (click)="sheetRef.dismiss()"
      >
        <app-icon name="close" source="mat" size="24" />
      </button>
    </div>
    <iframe [src]="url | safe" [title]="'crm.reward.instruction' | translate"></iframe>
  `,
  styles: 'iframe { display: block; width: 100%; height: 300px; border: 0; }',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HowToUseComponent extends CrmBaseComponent {
  protected readonly sheetRef = inject(MatBottomSheetRef);
  /**
   * Read once, when the sheet is created, so a brand that changes later does not alter the frame.
   * Without a brand or such a link it is an empty string.
   */
  readonly url = this.context.brand?.links?.['aboutApp']?.url ?? '';
}
