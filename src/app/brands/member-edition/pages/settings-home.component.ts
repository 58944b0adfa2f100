/*
 * Adds to the shared settings page a choice of region, the texts for the choice of language and
 * the clearing of the cache. A change of region is left to `RegionChange`, and the page only
 * follows its outcome. Clearing the cache sets a mark in the native routing once the guest has
 * agreed.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  AboutUsGroupComponent,
  NotificationRowComponent,
  SettingsHomeBase,
} from '../../../content';
import type { Region } from '../../../core/context/init/init-address';
import { NativeRoutingService } from '../../../platform/container/native/native-routing.service';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { ChoiceRowComponent } from './settings/choice-row.component';
import { RegionChange } from './settings/region-change.service';

const REGIONS: { value: Region; text: string }[] = [
  { value: 'HK', text: 'crm.settings.country.hk' },
  { value: 'MO', text: 'crm.settings.country.mo' },
];

/** The settings, with the region to order in. */
@Component({
  selector: 'app-settings-home',
  imports: [
    AboutUsGroupComponent,
    ChoiceRowComponent,
    ContainerLayoutComponent,
    IconComponent,
    NavBarComponent,
    NotificationRowComponent,
    TranslatePipe,
  ],
  templateUrl: './settings-home.component.html',
  styleUrl: './settings-home.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RondivoHkSettingsHomeComponent extends SettingsHomeBase {
  private readonly regionChange = inject(RegionChange);

  /**
   * Read once when the page is built; after that only `countryChanged` alters it.
   */
  selectedCountry = this.regionChange.current;
  readonly showClearCache = this.settingManager.get('app.showClearCache');
  protected readonly regions = REGIONS;
  /**
   * The language 'en', for example, gets the text key 'lang.en'. The base class has to set
   * `languages` by the end of its constructor, as this field is filled right after it.
   */
  protected readonly languageChoices = this.languages.map((value) => ({
    value,
    text: `lang.${value}`,
  }));

  /**
   * Shows the new region at once and puts the former one back if the change fails. With 'HK' on
   * show and 'MO' chosen, a document that cannot be loaded brings 'HK' back.
   */
  async countryChanged(region: Region): Promise<void> {
    const former = this.selectedCountry;
    this.selectedCountry = region;
    if (!(await this.regionChange.changeTo(region))) this.selectedCountry = former;
  }

  /** The browser that the phone app orders in empties its cache when it opens next. */
  clearCache(): void {
    const question = this.t.instant('crm.settings.clear-cache-confirm');
    // Any answer other than 'confirm' leaves the cache as it is.
    const answered = (answer: string) => {
      if (answer === 'confirm') NativeRoutingService.setClearCache(true);
    };
    this.dialogService.showAlert(question, '', answered, true);
  }
}
