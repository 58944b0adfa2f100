import { NgModule } from '@angular/core';
import { ApplyModalStyleDirective } from '../../shared/directives/apply-modal-style.directive';
import { IntersectionObserverDirective } from '../../shared/directives/intersection-observer.directive';
import { ThrottleClickDirective } from '../../shared/directives/throttle-click.directive';
import { CombineOrderStatusPipe } from './pipes/order/combine-order-status.pipe';
import { DateLocalePipe } from './pipes/date-locale.pipe';
import { FlattenItemPipe } from './pipes/order/flatten-item.pipe';
import { FormErrorMessagePipe } from './pipes/form-error-message.pipe';
import { FormTranslatePipe } from './pipes/form-translate.pipe';
import { ItemPricePipe } from './pipes/amounts/item-price.pipe';
import { NumberDisplayPipe } from './pipes/amounts/number-display.pipe';
import { PointDisplayPipe } from './pipes/amounts/point-display.pipe';
import { PointToCashPipe } from './pipes/amounts/point-to-cash.pipe';
import { PriceDisplayPipe } from './pipes/amounts/price-display.pipe';
import { RemoveItemVariationsPipe } from './pipes/order/remove-item-variations.pipe';
import { ResortOrFilterUnlockItemPipe } from './pipes/order/resort-or-filter-unlock-item.pipe';
import { SafeHtmlPipe } from './pipes/safe-html.pipe';
import { SanitizePipe } from './pipes/sanitize.pipe';
import { StatusDisplayPipe } from './pipes/order/status-display.pipe';
import { SubStoreNamePipe } from './pipes/order/sub-store-name.pipe';
import { TimeStringLabelPipe } from './pipes/time-string-label.pipe';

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

const DIRECTIVES = [
  ApplyModalStyleDirective,
  IntersectionObserverDirective,
  ThrottleClickDirective,
];

/** The display pipes and shared directives in one import, for a screen that uses many of them. */
@NgModule({ imports: [PIPES, DIRECTIVES], exports: [PIPES, DIRECTIVES] })
export class SharedModule {}
