/*
 * Reuses the class, template and styles of the standard side menu, and in the class changes only
 * the picture of the mark. The edition's own style sheet comes second in the list, so at equal
 * specificity its rules win over the standard ones.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';
import { StandardSideMenuComponent } from '../../../shared/side-menu/menus/standard-side-menu.component';
import { SideMenuEntriesComponent } from '../../../shared/side-menu/side-menu-entries.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';

/** The side menu of Quorel: the usual one under the brand's mark. */
@Component({
  selector: 'app-side-menu',
  imports: [LocaleStringPipe, SideMenuEntriesComponent, SubBarComponent],
  templateUrl: '../../../shared/side-menu/menus/standard-side-menu.component.html',
  styleUrls: [
    '../../../shared/side-menu/menus/standard-side-menu.component.scss',
    './quorel-side-menu.component.scss',
  ],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QuorelSideMenuComponent extends StandardSideMenuComponent {
  /**
   * The inherited template is shared, so the picture is swapped through this field.
   */
  protected override readonly mark = 'assets/images/quorel-zero-side-logo.png';
}
