/*
 * Draws a store icon and the store's name in the guest's current language.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { MainContext } from '../../../core/context/main-context';
import type { Store } from '../../../model/store/store';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';

/** In a food court: the store that the items below come from. */
@Component({
  selector: 'app-store-heading',
  imports: [IconComponent, LocaleStringPipe],
  template: `
    <app-icon source="mat" name="store" size="16" />
    <h2>{{ store | i18n: context.userLang }}</h2>
  `,
  styleUrl: './store-heading.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreHeadingComponent {
  /**
   * Protected rather than private, because the template reads the language from it. The name
   * follows when the language changes, as the binding is read again at each check.
   */
  protected readonly context = inject(MainContext);

  @Input({ required: true }) store!: Store;
}
