import { inputBinding, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LineEditor } from '../../src/app/engine/cart/line-editor';
import { linesOf } from '../../src/app/engine/cart/order-lines';
import { InventoryService } from '../../src/app/engine/menu/inventory.service';
import { variationListOf } from '../../src/app/engine/selection/variations';
import type { Id } from '../../src/app/model/id';
import { RoutingService } from '../../src/app/platform/navigation/routing.service';
import { CacheMapService } from '../../src/app/util/caching/cache-map.service';
import { type BistroOptions, openBistro } from './bistro';
import { type ItemSketch, storeJson } from './store';

/** The bistro with these items, and a way to draw the dialogs that configure them. */
export function openSetMenu(items: ItemSketch[], options: BistroOptions = {}) {
  const bistro = openBistro({ ...options, menu: storeJson({ items })['menu'] as object });
  return {
    ...bistro,
    /** Changes the stock, and tells those who listen. */
    setStock(stock: Record<string, number>) {
      bistro.setStock(stock);
      CacheMapService.clearAllMap();
      TestBed.inject(InventoryService).invChange$.next(stock);
    },
    /** Draws the dialog as after a tap on the item. */
    tapItem<T>(dialog: Type<T>, itemId: Id, more: object = {}) {
      const { category, itemgroup, item } = bistro.place(itemId);
      const place = { category, mainItemGroup: itemgroup };
      const subject = { mainItem: item, baseItem: item, variationsItems: variationListOf(item) };
      return drawDialog(dialog, { ...place, ...subject, ...more });
    },
    /** Draws the dialog with the input that the cart gives it for its first line. */
    editLine<T>(dialog: Type<T>) {
      TestBed.inject(LineEditor).editHandle(linesOf(bistro.orders.order)[0]);
      return drawDialog(dialog, bistro.opened.at(-1)!.input);
    },
    /** The cart as "2 lunch soup". */
    lines: () =>
      linesOf(bistro.orders.order).map((line) =>
        [line.quantity, ...line.items.map(({ id }) => id)].join(' '),
      ),
  };
}

/** Draws a dialog as its route would, with this input; or a part of one, with these inputs. */
export function drawDialog<T>(dialog: Type<T>, input: object, inputs: object = {}) {
  vi.spyOn(TestBed.inject(RoutingService), 'getAuxInput').mockReturnValue({ ...input });
  const bindings = Object.entries(inputs).map(([name, value]) => inputBinding(name, () => value));
  const fixture = TestBed.createComponent(dialog, { bindings });
  const element: HTMLElement = fixture.nativeElement;

  const all = (selector: string) => {
    fixture.detectChanges();
    const found = Array.from(element.querySelectorAll<HTMLElement>(selector));
    return found.filter((part) => !part.closest('[hidden], .folded'));
  };
  fixture.detectChanges();

  return {
    dialog: fixture.componentInstance,
    all,
    /** The texts of what is in view. */
    texts: (selector: string) => all(selector).map(textOf),
    /** Presses, in turn, the buttons whose names start so. */
    press(...names: string[]) {
      for (const name of names) {
        const button = all('button').find((part) =>
          (part.getAttribute('aria-label') ?? textOf(part)).startsWith(name),
        );
        if (!button) throw new Error(`No button "${name}" is in view.`);
        button.click();
      }
    },
  };
}

/** The words of an element, without the names of its icons. */
function textOf(part: Node): string {
  if (part.nodeName === 'APP-ICON' || part instanceof Comment) return '';
  const text = part instanceof Text ? part.data : Array.from(part.childNodes, textOf).join(' ');
  return text.replace(/\s+/g, ' ').trim();
}
