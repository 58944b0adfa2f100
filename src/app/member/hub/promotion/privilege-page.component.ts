import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { AdSlidesComponent } from '../../../shared/member/slides/ad-slides.component';
import { BasePage } from '../../../ui/base-page';

/** What members enjoy, one picture at a time. */
@Component({
  selector: 'app-privilege-page',
  imports: [AdSlidesComponent],
  template: `
    @let isDesktop = platformService.isDesktop();
    <app-ad-slides
      loop
      [slides]="slides"
      [ratio]="isDesktop ? 128 / 79 : 700 / 1167"
      [arrows]="isDesktop"
      [closable]="showCloseBtn"
      (closed)="closeClicked()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PrivilegePageComponent extends BasePage {
  @Input() showCloseBtn = true;

  protected readonly slides = this.adService.filterAds(this.context.ads, 'tooltip');

  /** It can stand on a page as well as in a dialog. */
  protected closeClicked(): void {
    this.routingService.leave();
  }
}
