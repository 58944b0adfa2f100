import { ChangeDetectionStrategy, Component, type OnInit } from '@angular/core';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { LandingBasePage } from '../base/landing-base-page';

/** The brand's public address. It sends the browser on to the member home. */
@Component({
  selector: 'app-brand-page',
  imports: [ContainerLayoutComponent, LocaleStringPipe, NavBarComponent],
  template: `
    <app-container-layout>
      <app-nav-bar
        nav
        menu
        user
        homePage
        favorite
        [title]="context.brand | i18n: context.userLang"
        [language]="showLanguageButton"
        [fullWidth]="false"
      />
    </app-container-layout>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BrandPageComponent extends LandingBasePage implements OnInit {
  readonly brand = this.context.brand ?? this.context.court;
  readonly showLanguageButton = this.offersLanguages('brand-home-page');

  ngOnInit(): void {
    if (!this.brand) return this.routingService.goHome();
    // A fresh start, so that the member home begins a visit of its own.
    location.replace(`/crm/brand/${this.brand.id}/home`);
  }
}
