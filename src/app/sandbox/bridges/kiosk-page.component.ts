/*
 * Shows the shared facts, the last response and the echo button, all inherited from
 * `NativeTestPage`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BridgeViewComponent } from './bridge-view.component';
import { NativeTestPage } from './native-test-page';

@Component({
  selector: 'app-kiosk-page',
  imports: [BridgeViewComponent],
  template: `<app-bridge-view heading="Kiosk Test Page" [lines]="lines" [buttons]="buttons" />`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class KioskPageComponent extends NativeTestPage {
  /**
   * Needs the base class's fields, which are set before this initialiser runs.
   */
  protected readonly lines = [...this.facts, ...this.outcome];
  protected readonly buttons = [this.echo];
}
