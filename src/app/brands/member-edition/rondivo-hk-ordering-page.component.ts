import { ChangeDetectionStrategy, Component } from '@angular/core';
import { UsesPatterns } from '../../shared/styles/patterns/uses-patterns.directive';
import {
  ORDERING_PAGE_PARTS,
  OrderingPageBase,
} from '../standard/pages/ordering/ordering-page-base';

/** Where an order at Rondivo begins, for guests and members alike. */
@Component({
  selector: 'app-ordering-page',
  imports: ORDERING_PAGE_PARTS,
  hostDirectives: [UsesPatterns],
  templateUrl: '../standard/pages/ordering/ordering-page.html',
  styleUrl: '../standard/pages/ordering/ordering-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RondivoHkOrderingPageComponent extends OrderingPageBase {}
