/*
 * Presents one store and reports two kinds of tap, on the store and on its heart. It decides
 * nothing itself: whether the store is open, can be marked or is marked comes from the parent,
 * which also acts on both events.
 */
import { DecimalPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MemberContext } from '../../../core/context/member/member-context';
import type { Store } from '../../../model/store/store';
import { ThrottleClickDirective } from '../../../shared/directives/throttle-click.directive';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';

/** A store in the locator's list. Its name is the button; the heart lies above it. */
@Component({
  selector: 'app-locator-store-row',
  imports: [DecimalPipe, IconComponent, LocaleStringPipe, ThrottleClickDirective, TranslatePipe],
  templateUrl: './locator-store-row.component.html',
  styleUrls: ['../../cards/store-card.component.scss', './locator-store-row.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LocatorStoreRowComponent {
  protected readonly context = inject(MemberContext);

  @Input({ required: true }) store!: Store;
  @Input() isOpen = false;
  /** A tap leads somewhere, also when the store is closed. */
  @Input() hasDetails = false;
  @Input() canMark = false;
  @Input() isMarked = false;
  @Input() showDistance = false;
  /**
   * Carries no store, since the parent that has bound the row knows which one it is.
   */
  @Output() readonly chosen = new EventEmitter<void>();
  /**
   * Passes the DOM event on, because the list's favouriteClicked has to stop its propagation.
   */
  @Output() readonly marked = new EventEmitter<Event>();

  /**
   * An open store can be ordered from, and one with details can at least be looked at. Only a
   * closed store without details leads nowhere.
   */
  protected get leadsOn(): boolean {
    return this.isOpen || this.hasDetails;
  }
}
