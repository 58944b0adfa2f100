/*
 * Shows the brand's share services as a carousel of buttons, all for the one link that the opener
 * passed in. The link comes through the dialog data, the services from a brand setting, and each
 * button then does its sharing alone. Choosing a service does not close the dialog; the bar's
 * close button does.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { SettingManager } from '../../../../core/context/setting-manager';
import { SubBarComponent } from '../../../../shared/page/sub-bar/sub-bar.component';
import { CarouselComponent } from '../../../../shared/pictures/carousel/carousel.component';
import { shareKindsOf } from './share-kinds';
import { SocialMediaButtonComponent } from './social-media-button.component';

/** Stands in where the device has no share sheet. */
@Component({
  selector: 'app-social-media-share-dialog',
  imports: [CarouselComponent, SocialMediaButtonComponent, SubBarComponent, TranslatePipe],
  template: `
    <app-sub-bar
      closeBackBehaviour
      [title]="'byod.components.order-card.share' | translate"
      [back]="false"
      (backed)="closeClicked()"
    />
    <app-carousel arrows [slides]="buttonList" [perView]="5" [gap]="5">
      <ng-template let-kind><app-social-media-button [url]="url" [type]="kind" /></ng-template>
    </app-carousel>
  `,
  styles: 'app-carousel { margin: var(--gap) var(--gap-close) var(--gap-section); }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SocialMediaShareDialogComponent {
  private readonly dialogRef = inject(MatDialogRef);

  /**
   * The opener must pass an object with `url`, as reading it from null would throw while the
   * dialog is being built.
   */
  protected readonly url = inject<{ url: string }>(MAT_DIALOG_DATA).url;
  /**
   * Read once, when the dialog opens. A setting of ['vk', 'fax', 'sms'] leaves vk and sms; one
   * without a known kind gives copy, email and whatsapp.
   */
  protected readonly buttonList = shareKindsOf(inject(SettingManager).get('desktopShareOption'));

  closeClicked(): void {
    this.dialogRef.close({ action: 'close' });
  }
}
