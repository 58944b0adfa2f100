/*
 * Holds the form controls and sample data with which the shared frame is tried out. Each input of
 * the frame that can be varied has a control here, and two lists of numbers serve as filling. The
 * only outside influence is the "layout" navigation parameter, read once during construction.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl } from '@angular/forms';
import { SelectFieldComponent } from '../../shared/forms/select-field.component';
import { SwitchFieldComponent } from '../../shared/forms/switch-field.component';
import { ContainerLayoutComponent } from '../../shared/page/layout/container-layout.component';
import { BasePage } from '../../ui/base-page';

const choicesOf = (...values: string[]) => values.map((value) => ({ value, label: value }));
/**
 * A function, as each switch needs a control of its own. Being non-nullable, a reset returns it to
 * false and not to null.
 */
const flag = () => new FormControl(false, { nonNullable: true });
const choice = (value: string) => new FormControl(value, { nonNullable: true });

/** The shared frame with something in each of its slots, and controls for its inputs. */
@Component({
  selector: 'app-layout-page',
  imports: [ContainerLayoutComponent, SelectFieldComponent, SwitchFieldComponent],
  templateUrl: './layout-page.component.html',
  styleUrl: './layout-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LayoutPageComponent extends BasePage {
  /**
   * Any value but "sticky", and a missing one too, gives "default".
   */
  readonly layout = choice(this.navParams.get('layout') === 'sticky' ? 'sticky' : 'default');
  readonly sub = choice('order-default');
  readonly over = flag();
  readonly empty = flag();
  readonly loading = flag();

  protected readonly layouts = choicesOf('default', 'sticky');
  protected readonly subLayouts = choicesOf('order-default', 'order-sidecat', 'order-kiosk');
  protected readonly numbers = Array.from({ length: 250 }, (_, index) => index);
  /**
   * The numbers 0 to 99 of 0 to 249. Field initializers run in order, so this must stay below the
   * full list.
   */
  protected readonly fewNumbers = this.numbers.slice(0, 100);

  constructor() {
    super();
    console.log('LAYOUT PAGE CONSTRUCTOR');
  }
}
