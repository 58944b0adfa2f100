import type { ActivatedRoute, Params } from '@angular/router';
import type { OrderMode } from '../../model/order/order-mode';
import type { AuxInput } from './history/aux-profile';

/** Reads a page's parameters from wherever its opener put them. */
export class NavParams {
  route?: ActivatedRoute;
  /** Path parameters, used when there is no route. */
  params: Params = {};
  /** Query parameters, used when there is no route. */
  querys: Params = {};
  /** The input of the dialog. */
  input: AuxInput = {};

  set(params: Params): void {
    this.params = params;
  }

  /**
   * The first value found in the dialog input, the route, its parent, the query, the fragment and
   * the history state. 0, false and "" are passed over. Values from the address are texts.
   */
  get(name: 'mode'): OrderMode | undefined;
  get<T = string>(name: string): T | undefined;
  get<T = string>(name: string): T | undefined {
    const sources: (Params | null | undefined)[] = [this.input, ...this.addressSources()];
    return sources.find((source) => source?.[name])?.[name] ?? history.state?.[name];
  }

  /**
   * What the opener gave by itself: the dialog's input, or the state of the history entry. Anybody
   * can write a link, so records, and whatever is drawn or opened, are asked for here.
   */
  handedOver<T = string>(name: string): T | undefined {
    return (this.input[name] ?? history.state?.[name]) as T | undefined;
  }

  private addressSources(): (Params | undefined)[] {
    if (!this.route) return [this.params, this.querys];
    const { params, queryParams, fragment } = this.route.snapshot;
    const fragmentParams = Object.fromEntries(new URLSearchParams(fragment ?? ''));
    return [params, this.route.parent?.snapshot.params, queryParams, fragmentParams];
  }
}
