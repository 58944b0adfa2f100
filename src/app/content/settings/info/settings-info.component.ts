/*
 * Shows one text, title and body, taken from the first source that has it. A record handed over by
 * the navigation is used as it is and costs no request. Otherwise the type and trigger parameters
 * decide: an agreement is looked up in the context at once, an article is fetched and then looked
 * up. Until a record is found, the template renders with an undefined item.
 */
import { ChangeDetectionStrategy, Component, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { underOverlay } from '../../../member';
import { AgreementComponent } from '../../../shared/agreements/agreement.component';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { type ContentRecord, findByTrigger } from '../parts/about-us';

/** One of the brand's texts. The settings hand it over; opened by its address, the page finds it. */
@Component({
  selector: 'app-settings-info',
  imports: [AgreementComponent, ContainerLayoutComponent, LocaleStringPipe, NavBarComponent],
  template: `
    <app-container-layout>
      <app-nav-bar nav [title]="item | i18n: coreContext.userLang : 'title'" [back]="canBack()" />
      <app-agreement center [tncData]="item" />
    </app-container-layout>
  `,
  styleUrl: './settings-info.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SettingsInfoComponent extends CrmBasePage implements OnInit {
  item?: ContentRecord;

  override ngOnInit(): void {
    super.ngOnInit();
    const given = this.navParams.handedOver<ContentRecord>('item');
    if (given) this.item = given;
    else this.fetchItem(this.navParams.get('type'), this.navParams.get('trigger'));
  }

  /**
   * A type other than "agreement" or "article" leaves the item unset and sends no request.
   */
  fetchItem(type = '', trigger = ''): void {
    if (type === 'agreement') this.item = findByTrigger(this.coreContext.agreements, trigger);
    if (type !== 'article') return;
    const { brandId } = this.context;
    // Called from ngOnInit, outside an injection context, so takeUntilDestroyed needs the
    // destroyRef passed to it. An answer that comes after the page is gone is dropped.
    this.dataService
      .get<ContentRecord[]>('/api/v1/store/article.json', { brandId })
      .pipe(underOverlay(this), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (articles) => (this.item = findByTrigger(articles, trigger)),
        // Handling the error here keeps RxJS from reporting it as unhandled; the item stays unset.
        error: () => undefined,
      });
  }
}
