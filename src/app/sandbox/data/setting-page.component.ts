/*
 * Prints the values of a few setting paths as JSON, and can load a store's menu to show what that
 * changes. The template calls settingText again whenever the view is checked, so no value is kept
 * here and a setting that a loaded menu changes needs no further step to appear. The store id
 * comes from the navigation parameters.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { catchError, EMPTY } from 'rxjs';
import { OrderContextManager } from '../../engine/loading/order-context-manager';
import { BasePage } from '../../ui/base-page';

/** Shows a few settings as they are in force, with those of a store's menu once it is loaded. */
@Component({
  selector: 'app-setting-page',
  template: `
    <main>
      <div class="buttons">
        <button type="button" class="button secondary" (click)="menuClicked()">
          Get Menu {{ storeId }}
        </button>
        <button type="button" class="button secondary" (click)="testClicked()">
          DEBUG Merged Settings
        </button>
      </div>
      <p class="due">
        <strong>
          Call getSetting(pathname, defaultValue (optional)) to get setting of any kind.
          Alternatively you can call SettingManager.get().
        </strong>
      </p>
      <p>Examples:</p>
      <p>PATH : VALUE</p>
      @for (entry of entries; track entry.path) {
        <p>{{ entry.path }} : {{ settingText(entry.path) }}</p>
      }
      <p>fake.path : {{ settingText('fake.path', 'defaultValueString') }}</p>
    </main>
  `,
  styleUrl: '../tool-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SettingPageComponent extends BasePage {
  private readonly orderContextManager = inject(OrderContextManager);

  /**
   * Empty when the parameters name no store; menuClicked still asks then, with the empty id.
   */
  readonly storeId = this.navParams.get('storeId') ?? '';
  readonly entries = [
    { path: 'brand.features' },
    { path: 'basic.email' },
    { path: 'basic.callNoFormat' },
    { path: 'form.searchFields[0].input' },
    { path: 'menu.catLayout' },
  ];

  /** Also makes this store's menu the one that the ordering pages use. */
  protected menuClicked(): void {
    // A failed load ends quietly: EMPTY completes without a value, so the log line is missing and
    // the page stays as it was.
    this.orderContextManager
      .getMenu(this.storeId, 'takeaway')
      .pipe(catchError(() => EMPTY))
      .subscribe(() => console.log('DONE FETCH MENU'));
  }

  protected testClicked(): void {
    console.log('test');
  }

  /**
   * JSON keeps the kinds apart: a text shows in quotes, so "5" differs from 5, and an object shows
   * its content.
   */
  protected settingText(path: string, fallback: unknown = null): string {
    return JSON.stringify(this.getSetting(path, fallback));
  }
}
