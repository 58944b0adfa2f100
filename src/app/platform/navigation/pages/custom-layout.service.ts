import { inject, Injectable } from '@angular/core';
import type { OrderMode } from '../../../model/order/order-mode';
import { NavigationMenuService } from '../menus/navigation-menu.service';

/** A brand's wish for something to show on a page. An absent or empty list means "all". */
export interface LayoutRule {
  page?: string;
  channels?: string[];
  modes?: OrderMode[];
  component?: string;
}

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
