import { inject, Injectable } from '@angular/core';
import type { LayoutRule } from '../../../core/context/settings';
import { NavigationMenuService } from '../menus/navigation-menu.service';

export interface LayoutPlace {
  page: string;
  channel?: string | null;
  currentUrl: string;
}

/** Picks the brand's layout rules that hold where the user is. */
@Injectable({ providedIn: 'root' })
export class CustomLayoutService {
  private readonly navigationMenuService = inject(NavigationMenuService);

  /** The rules that hold, the last one first. Of several for one component only the last stays. */
  filterCustomLayout<Rule extends LayoutRule>(
    rules: readonly Rule[] | null | undefined,
    { page, channel, currentUrl }: LayoutPlace,
  ): Rule[] {
    const mode = this.navigationMenuService.getNavParams(currentUrl, 'mode');
    return (rules ?? [])
      .filter((rule) => rule.page === page && allows(rule.channels, channel))
      .filter((rule) => !mode || allows(rule.modes, mode))
      .reverse()
      .filter(
        ({ component }, index, all) =>
          !component || all.findIndex((other) => other.component === component) === index,
      );
  }
}

function allows(list: string[] | undefined, value: string | null | undefined): boolean {
  return !list?.length || list.includes(value ?? '');
}
