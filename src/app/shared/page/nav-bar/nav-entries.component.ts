import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { NavItem } from '../../../platform/navigation/menus/nav-item';
import { NavigationMenuService } from '../../../platform/navigation/menus/navigation-menu.service';
import { expandTrigger } from '../../animations/shared-animation-triggers';
import { IconComponent } from '../../pictures/icon.component';

/** The side menu's entries as a row of the desktop header, each with its list of children. */
@Component({
  selector: 'app-nav-entries',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './nav-entries.component.html',
  styleUrl: './nav-entries.component.scss',
  host: { '(keydown.escape)': 'fold()' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NavEntriesComponent {
  private readonly t = inject(TranslateService);
  private readonly navigationMenuService = inject(NavigationMenuService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  @Input() items: NavItem[] = [];
  /** The entry that leads to this address is left out. */
  @Input() currentUrl = '';
  /** The position of the entry whose children show. */
  @Input() expanded = -1;
  /** A child has the position -1. */
  @Output() readonly chosen = new EventEmitter<{ item: NavItem; position: number }>();
  @Output() readonly folded = new EventEmitter<void>();

  protected readonly expand = expandTrigger;

  protected isCurrent(item: NavItem): boolean {
    return this.navigationMenuService.hasRouteMatch(item, this.currentUrl);
  }

  /** Where a visit begins with a menu, the bar's texts come later than the page, or never. */
  protected isKey(text: string): boolean {
    return /^[a-z][\w-]*(\.[\w-]+)+$/.test(text);
  }

  /** By its words, since a brand may give its own entry the same ones. */
  protected isOrdering({ title }: NavItem): boolean {
    const ordering = this.t.instant('directory.components.side-menu.ordering');
    return !!title && this.t.instant(title) === ordering;
  }

  protected chooseChild(item: NavItem): void {
    this.focusOpenEntry();
    this.chosen.emit({ item, position: -1 });
  }

  protected fold(): void {
    this.focusOpenEntry();
    this.folded.emit();
  }

  private focusOpenEntry(): void {
    this.host.querySelector<HTMLElement>('[aria-expanded="true"]')?.focus();
  }
}
