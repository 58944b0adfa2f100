/*
 * Lets the member replace the picture where the device offers a photo service. A tap asks that
 * service for a picture as a data address, which is turned into bytes and posted; meanwhile the
 * address is kept as a preview and the events of the request drive the progress. The stored
 * address becomes the new picture only with the final response, and the parent is told then.
 */
import { HttpEventType } from '@angular/common/http';
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatProgressSpinner } from '@angular/material/progress-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { sameSession } from '../../../../core/answers';
import { PhotoService } from '../../../../platform/device/photo/photo.service';
import { CrmBaseComponent } from '../../../../shared/member/base/crm-base.component';
import { IconComponent } from '../../../../shared/pictures/icon.component';

interface StoredPicture {
  data?: { url?: string };
}

/** The member's picture. Inside the app a new one can be taken, or chosen from the library. */
@Component({
  selector: 'app-user-icon',
  imports: [IconComponent, MatProgressSpinner, TranslatePipe],
  templateUrl: './user-icon.component.html',
  styleUrl: './user-icon.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class UserIconComponent extends CrmBaseComponent {
  private readonly photoService = inject(PhotoService);

  @Input() profilePic?: string;
  @Output() readonly uploadFinished = new EventEmitter<void>();

  /**
   * Asked once, when the component is made.
   */
  protected readonly canUpload = this.photoService.isAvailable();
  protected isUploading = false;
  /** In percent. */
  protected progress = 0;
  /** The picture on its way, as a data address. */
  protected tempImgSrc = '';

  protected async upload(): Promise<void> {
    if (!this.canUpload) return;
    const { dataUrl } = await this.photoService.getPhoto({
      header: this.t.instant('crm.membership.membership-page.upload-propic'),
      cancel: this.t.instant('buttons.cancel'),
      fromPhoto: this.t.instant('crm.membership.membership-page.select-photo'),
      takePicture: this.t.instant('crm.membership.membership-page.take-picture'),
    });
    // No picture came back, so nothing is sent and the present one stays.
    if (dataUrl) this.send(dataUrl);
  }

  private send(dataUrl: string): void {
    this.tempImgSrc = dataUrl;
    this.isUploading = true;
    // Starts at 1 so that the ring has something to show before the first progress event.
    this.progress = 1;
    this.dataService
      .postFile<StoredPicture>('/api/v1/crm/image.json', bytesOf(dataUrl), {
        brandId: this.context.brandId,
      })
      .pipe(sameSession(this.configService), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (event) => {
          // The total can be unknown, and without it there is no percentage to work out; the last
          // value then stays.
          if (event.type === HttpEventType.UploadProgress && event.total) {
            this.progress = Math.round((event.loaded * 100) / event.total);
          } else if (event.type === HttpEventType.Response) {
            // Ends the preview in the same step in which the stored address takes its place.
            this.isUploading = false;
            this.profilePic = event.body?.data?.url;
            this.uploadFinished.emit();
          }
        },
        error: (error) => {
          // The picture input has not been touched, so ending the upload brings the old one back.
          // The parent hears nothing of a failure.
          this.isUploading = false;
          this.showError(error);
        },
      });
  }
}

/**
 * Splits at the comma: for "data:image/png;base64,AAAA" the type is "image/png" and "AAAA" is
 * decoded. The decoded string has one character per byte, each with a code from 0 to 255, which
 * fits the array. Text that is not base64 makes atob throw.
 */
function bytesOf(dataUrl: string): Blob {
  const [head = '', text = ''] = dataUrl.split(',');
  const type = /^data:([^;]*)/.exec(head)?.[1];
  return new Blob([Uint8Array.from(atob(text), (sign) => sign.charCodeAt(0))], { type });
}
