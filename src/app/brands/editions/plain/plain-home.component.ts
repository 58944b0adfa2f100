import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';

/** The home page of a brand that has not designed one yet. */
@Component({
  selector: 'app-plain-home',
  imports: [ContainerLayoutComponent, NavBarComponent],
  hostDirectives: [UsesPatterns],
  template: `
    <app-container-layout>
      <app-nav-bar nav title="Home" />
      <main center class="page-body">
        <h1>Home Page!</h1>
        <ng-content />
      </main>
    </app-container-layout>
  `,
  styles: `
    h1 {
      margin: var(--gap-section) 0 var(--gap);
      font: var(--type-headline);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PlainHomeComponent {}
