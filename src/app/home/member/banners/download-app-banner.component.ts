/*
 * Shows a translated invitation with two buttons, and passes the platform of the tapped one, 'ios'
 * or 'android', to a shared function that leads to the app's store. The heading is bound as HTML
 * so that its translation can carry markup, while the line below it is plain text.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { goToStore } from '../../../shared/dialogs/download-app/app-store';
import { SafeHtmlPipe } from '../../../ui/pipes/safe-html.pipe';

/** Invites the guest to install the brand's app. */
@Component({
  selector: 'app-download-app-banner',
  imports: [SafeHtmlPipe, TranslatePipe],
  template: `
    <div class="words">
      <h2
        [innerHTML]="'home.components.download-app-banner.have-you-got' | translate | safeHtml"
      ></h2>
      <p>{{ 'home.components.download-app-banner.get-yours-now' | translate }}</p>
      <div class="stores">
        <button type="button" (click)="goToStore('ios')">
          <img src="assets/images/home-banner/app-store.png" alt="App Store" />
        </button>
        <button type="button" (click)="goToStore('android')">
          <img src="assets/images/home-banner/google-play.png" alt="Google Play" />
        </button>
      </div>
    </div>
    <img class="phone" src="assets/images/home-banner/phone_cover.png" alt="" />
  `,
  styleUrl: './download-app-banner.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DownloadAppBannerComponent {
  /**
   * A template reaches only members of its class, so the imported function needs this field to be
   * callable from the buttons.
   */
  protected readonly goToStore = goToStore;
}
