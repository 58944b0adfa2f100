/*
 * Draws each agreement as a button with its title and puts the separators between them. It opens
 * nothing itself: a click emits the agreement, and the parent decides what follows.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { MainContext } from '../../../../core/context/main-context';
import type { Agreement } from '../../../../model/member/agreement';
import { localized } from '../../../../util/localized';

/** The titles of agreements as links in a sentence: "A , B & C". */
@Component({
  selector: 'app-agreement-titles',
  template: `
    @for (agreement of agreements; track agreement) {
      @let left = $count - $index - 1;
      <button type="button" (click)="opened.emit(agreement)">{{ titleOf(agreement) }}</button>
      {{ left > 1 ? ',' : left ? '&' : '' }}
    }
  `,
  styles: `
    button {
      font: inherit;
      font-weight: 600;
      color: var(--brand-ink);
      text-decoration: underline;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AgreementTitlesComponent {
  private readonly context = inject(MainContext);

  /**
   * For three agreements `left` runs 2, 1, 0, which gives a comma, an ampersand and nothing. A
   * single one stands without a separator.
   */
  @Input({ required: true }) agreements: readonly Agreement[] = [];
  /** The user wants to read one. */
  @Output() readonly opened = new EventEmitter<Agreement>();

  protected titleOf(agreement: Agreement): string {
    // The language is read at each call, so titles follow a change of it.
    return localized(agreement, this.context.userLang, 'title');
  }
}
