/*
 * Bundles display pipes and directives so that a template gets them through a single import. Two
 * lists, one for pipes and one for directives, are both imported and exported. The module has no
 * providers, so importing it supplies the template names and does not by itself make a pipe
 * injectable into a class.
 */
import { NgModule } from '@angular/core';
import { ItemPricePipe } from '../../ui/pipes/amounts/item-price.pipe';
import { NumberDisplayPipe } from '../../ui/pipes/amounts/number-display.pipe';
import { PointDisplayPipe } from '../../ui/pipes/amounts/point-display.pipe';
import { PointToCashPipe } from '../../ui/pipes/amounts/point-to-cash.pipe';
import { PriceDisplayPipe } from '../../ui/pipes/amounts/price-display.pipe';
import { DateLocalePipe } from '../../ui/pipes/date-locale.pipe';
import { FormErrorMessagePipe } from '../../ui/pipes/form-error-message.pipe';
import { FormTranslatePipe } from '../../ui/pipes/form-translate.pipe';
import { CombineOrderStatusPipe } from '../../ui/pipes/order/combine-order-status.pipe';
import { FlattenItemPipe } from '../../ui/pipes/order/flatten-item.pipe';
import { RemoveItemVariationsPipe } from '../../ui/pipes/order/remove-item-variations.pipe';
import { ResortOrFilterUnlockItemPipe } from '../../ui/pipes/order/resort-or-filter-unlock-item.pipe';
import { StatusDisplayPipe } from '../../ui/pipes/order/status-display.pipe';
import { SubStoreNamePipe } from '../../ui/pipes/order/sub-store-name.pipe';
import { SafeHtmlPipe } from '../../ui/pipes/safe-html.pipe';
import { SanitizePipe } from '../../ui/pipes/sanitize.pipe';
import { TimeStringLabelPipe } from '../../ui/pipes/time-string-label.pipe';
import { ApplyModalStyleDirective } from '../directives/apply-modal-style.directive';
import { IntersectionObserverDirective } from '../directives/intersection-observer.directive';
import { ThrottleClickDirective } from '../directives/throttle-click.directive';

/**
 * The module names this list as a nested array, which Angular flattens. A pipe has to be
 * standalone to stand here, since the module declares nothing itself. Adding one takes just an
 * entry in this list, because imports and exports read the same constant.
 */
const PIPES = [
  CombineOrderStatusPipe,
  DateLocalePipe,
  FlattenItemPipe,
  FormErrorMessagePipe,
  FormTranslatePipe,
  ItemPricePipe,
  NumberDisplayPipe,
  PointDisplayPipe,
  PointToCashPipe,
  PriceDisplayPipe,
  RemoveItemVariationsPipe,
  ResortOrFilterUnlockItemPipe,
  SafeHtmlPipe,
  SanitizePipe,
  StatusDisplayPipe,
  SubStoreNamePipe,
  TimeStringLabelPipe,
];

/**
 * ThrottleClickDirective is listed by CrmSharedModule too. That is allowed because it is
 * standalone; a directive declared by a module could belong to just one.
 */
const DIRECTIVES = [
  ApplyModalStyleDirective,
  IntersectionObserverDirective,
  ThrottleClickDirective,
];

/** The display pipes and shared directives in one import, for a screen that uses many of them. */
@NgModule({ imports: [PIPES, DIRECTIVES], exports: [PIPES, DIRECTIVES] })
export class SharedModule {}
