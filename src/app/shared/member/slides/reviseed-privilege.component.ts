import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../../ui/base-page';
import { AdSlidesComponent } from './ad-slides.component';

/** What members enjoy, as a dialog. */
@Component({
  selector: 'app-reviseed-privilege',
  imports: [AdSlidesComponent],
  template: `
    <app-ad-slides
      loop
      fit="cover"
      [slides]="slides"
      [ratio]="100 / 36"
      [pw]="1000"
      [closable]="slides.length > 0"
      (closed)="closeClicked()"
    />
  `,
  styles: `
    :host {
      display: block;
      width: 62.5rem;
      max-width: 100%;
      height: 38rem;

      @media (width <= 1024px) {
        width: 40rem;
        height: 24rem;
      }

      @media (width <= 375px) {
        width: 20rem;
        height: 33rem;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ReviseedPrivilegeComponent extends BasePage {
  protected readonly slides = this.adService.filterAds(this.context.ads, 'tooltip');

  /** A dialog beneath this one closes too. */
  protected closeClicked(): void {
    this.dialogService.closeAll();
  }
}
