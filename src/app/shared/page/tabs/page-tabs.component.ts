import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ArrowKeysDirective } from '../../directives/arrow-keys.directive';

export interface PageTab<Key = string> {
  key: Key;
  /** A text key. */
  text: string;
}

/** A few tabs above a list: `[(current)]`. The page brings their style with `UsesPatterns`. */
@Component({
  selector: 'app-page-tabs',
  imports: [ArrowKeysDirective, TranslatePipe],
  template: `
    <div class="page-tabs" role="tablist" appArrowKeys>
      @for (tab of tabs; track tab.key) {
        <button
          type="button"
          role="tab"
          [attr.aria-selected]="tab.key === current"
          (click)="currentChange.emit(tab.key)"
        >
          {{ tab.text | translate }}
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PageTabsComponent<Key = string> {
  @Input({ required: true }) tabs: readonly PageTab<Key>[] = [];
  @Input({ required: true }) current!: Key;
  @Output() readonly currentChange = new EventEmitter<Key>();
}
