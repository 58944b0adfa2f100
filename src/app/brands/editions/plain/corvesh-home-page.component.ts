/*
 * Puts one button into the plain home page, which shows it below its heading, and opens the
 * brand's directory page as a bottom popup on a click.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { HomePageBase } from '../../shared/home/home-page-base';
import { PlainHomeComponent } from './plain-home.component';

@Component({
  selector: 'app-home-page',
  imports: [PlainHomeComponent],
  template: `
    <app-plain-home>
      <button type="button" class="button secondary" (click)="openBottomBar()">
        Pop bottom bar
      </button>
    </app-plain-home>
  `,
  styles: `
    .button {
      display: flex;
      margin-inline: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CorveshHomePageComponent extends HomePageBase {
  openBottomBar(): void {
    // Without a brand id the path ends in 'directory/brand/' instead of the word 'undefined'.
    this.routingService.navigateBottomPopup(`directory/brand/${this.context.brandId ?? ''}`);
  }
}
