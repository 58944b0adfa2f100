/*
 * Shows a brand's name and logo with a button that makes the browser's offer to install.
 * `ngOnInit` asks for the context of the brand named in the navigation parameters; `init` then
 * takes the brand from that context and sets the manifest, without which there would be no offer
 * to hold.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { Data } from '../../model/data';
import { Brand } from '../../model/store/brand';
import { BasePage } from '../../ui/base-page';
import { LocaleStringPipe } from '../../ui/pipes/locale-string.pipe';
import { PwaService } from './pwa.service';

/** Puts the brand's pages on the home screen. */
@Component({
  selector: 'app-pwa-page',
  imports: [LocaleStringPipe],
  template: `
    @if (inited) {
      <main>
        <h1>{{ brand | i18n: 'name' }}</h1>
        <img [src]="getImage(brand, 'logo')" alt="" />
        <button type="button" class="button secondary" (click)="pwaService.promptHome()">
          ADD HOME PAGE
        </button>
      </main>
    }
  `,
  styleUrl: './pwa-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PwaPageComponent extends BasePage implements OnInit {
  protected readonly pwaService = inject(PwaService);

  /**
   * Keeps the template empty until `init` has filled `brand`, which the heading and logo read.
   */
  protected inited = false;

  override ngOnInit(): void {
    super.ngOnInit();
    this.autoContext(undefined, { brandId: this.navParams.get('brandId') });
  }

  override init(): void {
    this.inited = true;
    this.brand = Data.toData(Brand, this.context.brand);
    this.pwaService.setWebManifest();
  }
}
