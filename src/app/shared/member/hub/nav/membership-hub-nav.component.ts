import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BasePage } from '../../../../ui/base-page';
import { DropdownComponent } from '../../../page/buttons/dropdown.component';
import { type MemberTarget, MemberTargets } from '../member-target';
import { TargetPictureComponent } from '../target-picture.component';
import { HOME, TABS } from './nav-targets';

/** How many tabs stand beside the home cell; the others are in a menu. */
const SHOWN = 4;

/** The shortcuts in the hub's band: the way between the member pages on a desktop. */
@Component({
  selector: 'app-membership-hub-nav',
  imports: [DropdownComponent, TargetPictureComponent, TranslatePipe],
  templateUrl: './membership-hub-nav.component.html',
  styleUrl: './membership-hub-nav.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MembershipHubNavComponent extends BasePage {
  protected readonly targets = inject(MemberTargets);

  /** The key of the cell to mark: "home" or a tab. */
  @Input() activeRoute?: string;

  /** A key without a cell still takes its place. */
  readonly tabs = this.settingManager.get('membership-hub-nav', this.defaultTabs());
  protected readonly home = HOME;
  protected readonly cells = cellsOf(this.getSliceTab(0, SHOWN));
  protected readonly more = cellsOf(this.getSliceTab(SHOWN, this.tabs.length));
  protected isMoreOpen = false;

  protected get marksMore(): boolean {
    return this.more.some(({ key }) => key === this.activeRoute);
  }

  getSliceTab(start: number, end: number): string[] {
    return this.tabs.slice(start, end);
  }

  protected open(target: MemberTarget): void {
    this.isMoreOpen = false;
    this.targets.open(target);
  }

  private defaultTabs(): string[] {
    const hasEstamps = this.settingManager.get('crm.enableEstamps');
    return TABS.map(({ key }) => key).filter((key) => hasEstamps || key !== 'estamps');
  }
}

function cellsOf(keys: readonly string[]): MemberTarget[] {
  return keys.flatMap((key) => TABS.find((tab) => tab.key === key) ?? []);
}
