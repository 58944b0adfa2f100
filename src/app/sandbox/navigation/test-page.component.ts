/*
 * Lets a developer mark a place in the history, add entries after it and return to before the
 * mark. The page marks itself when it starts, so the way back works without a click on "Mark"
 * first. PAGES and SECOND_ROOT_PAGE both load this one component, so a change here affects both
 * addresses.
 */
import { ChangeDetectionStrategy, Component, type OnInit } from '@angular/core';
import { pathOf } from '../../platform/navigation/address';
import { NavBarComponent } from '../../shared/page/nav-bar/nav-bar.component';
import { BasePage } from '../../ui/base-page';
import { TEST_SETTINGS } from '../test-settings';

/**
 * `id` is the order's id here, not the store's as in the launcher's rows.
 */
const { storeId, id } = TEST_SETTINGS.placedOrder;
const ORDER_PAGE = `/order/store/${storeId}/order/${id}`;

/** Tries marks in the browser's history, and ways back to them. */
@Component({
  selector: 'app-test-page',
  imports: [NavBarComponent],
  template: `
    <app-nav-bar title="HELLO" menu language user />
    <main>
      <p>History length: {{ history.length }}</p>
      <p>Marker marker: {{ marker }}</p>
      <p>param1: {{ param1 }}</p>
      <p>param2: {{ param2 }}</p>
      <div class="buttons">
        <button type="button" class="button secondary" (click)="testClicked()">Test</button>
        <button type="button" class="button secondary" (click)="markClicked()">Mark</button>
        <button type="button" class="button secondary" (click)="forwardClicked()">Forward</button>
        <button type="button" class="button secondary" (click)="goClicked()">
          Back to page before marked
        </button>
      </div>
    </main>
  `,
  styleUrl: '../tool-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TestPageComponent extends BasePage implements OnInit {
  param1?: string;
  param2?: string;
  /** The length of the history when the page was last marked. */
  marker?: number;

  /**
   * Templates see only members of the component, so the browser's global needs a field to be read
   * there.
   */
  protected readonly history = history;

  constructor() {
    super();
    console.log('TestPageComponent construct');
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.param1 = this.navParams.get('param1');
    this.param2 = this.navParams.get('param2');
    this.markClicked();
  }

  /** Asks for two ways back at once. */
  protected testClicked(): void {
    console.log('test');
    this.routingService.navigateBackAndForward(2, ORDER_PAGE);
    this.routingService.navigateBackRootAndForward(ORDER_PAGE);
  }

  protected markClicked(): void {
    // A further mark replaces the earlier one; only the last is remembered.
    this.marker = this.routingService.mark();
  }

  /** Opens the same page once more, as a further entry of the history. */
  protected forwardClicked(): void {
    const path = pathOf(this.routingService.getPrimaryPath());
    // The time makes each address different. By default the router ignores a navigation to the
    // address it already shows, so without it a click would add no entry.
    this.routingService.navigate(path, { queryParams: { ts: String(Date.now()) } });
  }

  protected goClicked(): void {
    // Marked at a length of 5, this asks for 4, the entry before the marked page. Without a marker
    // nothing happens.
    if (this.marker) this.routingService.backTo(this.marker - 1);
  }
}
