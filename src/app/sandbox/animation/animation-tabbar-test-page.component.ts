/*
 * Draws one button per entry of `tabs`, with a still icon while the tab is unselected and a Lottie
 * player while it is selected. Each player hands itself over through `animationCreated` and is
 * kept in `animationMap` under its tab's name, where a click finds it and plays it from the start.
 */
import { ChangeDetectionStrategy, Component, inject, NgZone } from '@angular/core';
import { MatRipple } from '@angular/material/core';
import type { AnimationItem } from 'lottie-web';
import { LottieDirective } from 'ngx-lottie';
import { ContainerLayoutComponent } from '../../shared/page/layout/container-layout.component';
import { ImgComponent } from '../../shared/pictures/img.component';
import { AnimationModule } from './animation.module';

/** A tab bar whose chosen tab plays its icon. */
@Component({
  selector: 'app-animation-tabbar-test-page',
  imports: [AnimationModule, ContainerLayoutComponent, ImgComponent, LottieDirective, MatRipple],
  template: `
    <app-container-layout subLayout="order-kiosk">
      <p center>animation-tabbar-test-page works!</p>
      <nav action>
        @for (tab of tabs; track tab.name) {
          @let isSelected = tab.name === selectedTab;
          <button
            type="button"
            matRipple
            [attr.aria-current]="isSelected ? 'page' : null"
            (click)="select(tab.name)"
          >
            <app-img alt="" [src]="tab.icon" [hidden]="isSelected" />
            <div
              lottie
              [options]="tab.options"
              [hidden]="!isSelected"
              (animationCreated)="animationMap.set(tab.name, $event)"
            ></div>
            {{ tab.title }}
          </button>
        }
      </nav>
    </app-container-layout>
  `,
  styleUrl: './animation-tabbar-test-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AnimationTabbarTestPageComponent {
  private readonly zone = inject(NgZone);

  selectedTab = 'home';
  readonly animationMap = new Map<string, AnimationItem>();

  /**
   * The lowercase title is the key to everything: 'Member' gives the name 'member',
   * `assets/images/test-member.svg` and `assets/lottie/member.json`. Built once, so a player's
   * `options` stay the same object between checks.
   */
  protected readonly tabs = ['Home', 'Member', 'Ordering', 'Reward'].map((title) => {
    const name = title.toLowerCase();
    return {
      name,
      title,
      icon: `assets/images/test-${name}.svg`,
      options: { path: `assets/lottie/${name}.json`, loop: false },
    };
  });

  protected select(name: string): void {
    this.selectedTab = name;
    // The second argument makes 0 a frame number. The player runs outside the zone so that its
    // frames start no change detection. A tab whose player has not been created yet is merely
    // selected.
    this.zone.runOutsideAngular(() => this.animationMap.get(name)?.goToAndPlay(0, true));
  }
}
