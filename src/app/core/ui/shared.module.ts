import { NgModule } from '@angular/core';
import { ApplyModalStyleDirective } from '../../shared/directives/apply-modal-style.directive';
import { IntersectionObserverDirective } from '../../shared/directives/intersection-observer.directive';
import { ThrottleClickDirective } from '../../shared/directives/throttle-click.directive';
import { CombineOrderStatusPipe } from './pipes/combine-order-status.pipe';
import { DateLocalePipe } from './pipes/date-locale.pipe';
import { FlattenItemPipe } from './pipes/flatten-item.pipe';
import { FormErrorMessagePipe } from './pipes/form-error-message.pipe';
import { FormTranslatePipe } from './pipes/form-translate.pipe';
import { ItemPricePipe } from './pipes/item-price.pipe';
import { NumberDisplayPipe } from './pipes/number-display.pipe';
import { PointDisplayPipe } from './pipes/point-display.pipe';
import { PointToCashPipe } from './pipes/point-to-cash.pipe';
import { PriceDisplayPipe } from './pipes/price-display.pipe';
import { RemoveItemVariationsPipe } from './pipes/remove-item-variations.pipe';
import { ResortOrFilterUnlockItemPipe } from './pipes/resort-or-filter-unlock-item.pipe';
import { SafeHtmlPipe } from './pipes/safe-html.pipe';
import { SanitizePipe } from './pipes/sanitize.pipe';
import { StatusDisplayPipe } from './pipes/status-display.pipe';
import { SubStoreNamePipe } from './pipes/sub-store-name.pipe';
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
