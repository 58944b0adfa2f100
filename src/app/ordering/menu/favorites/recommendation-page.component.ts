/*
 * Shows how many recommendations the guest's profile yields. The page subscribes to the behaviour
 * in the order context, and each value that arrives is turned into a fresh list by the
 * recommendation manager. The template draws just the length of that list.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import type { Behavior } from '../../../core/context/order/order-session';
import { RecommendationManager } from '../../../engine/loading/recommendation-manager';
import { ItemSelectionPage } from '../../../engine/selection/item-selection-page';
import type { Recommendation } from '../../../model/menu/recommendation';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';

/** How many items are recommended for this guest. */
@Component({
  selector: 'app-recommendation-page',
  imports: [ContainerLayoutComponent, NavBarComponent],
  template: `
    <app-container-layout>
      <app-nav-bar nav back language title="Recommendations" />
      <div center class="empty">
        <h3>GENERAL</h3>
        <p>{{ general.length }} Recommendations</p>
      </div>
    </app-container-layout>
  `,
  styleUrl: './page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RecommendationPageComponent extends ItemSelectionPage implements OnInit {
  private readonly recommendationManager = inject(RecommendationManager);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * Empty until a behaviour arrives, so the page starts at 0. Each result replaces the whole list.
   */
  general: Recommendation[] = [];

  override ngOnInit(): void {
    super.ngOnInit();
    this.getUserBehavior();
  }

  /** Follows the guest's profile while the page is open. */
  getUserBehavior(): void {
    // An empty behaviour is skipped and leaves the last count standing. The destroyRef is passed
    // explicitly because ngOnInit runs outside an injection context, where takeUntilDestroyed
    // could not find it by itself.
    this.orderContext
      .listen('behavior')
      .pipe(filter(Boolean), takeUntilDestroyed(this.destroyRef))
      .subscribe((behavior) => this.makeRecommendations(behavior));
  }

  makeRecommendations({ food }: Behavior): void {
    // Menu and member are read when a behaviour arrives. A change in either does not cause a new
    // count on its own.
    const { menu } = this.orderContext;
    this.general = this.recommendationManager.makeRecommendations(menu, this.context.member, food);
  }

  checkoutClicked(): void {
    // This page has no cart.
  }

  mobileCartClicked(): void {
    // Nor a cart button.
  }
}
