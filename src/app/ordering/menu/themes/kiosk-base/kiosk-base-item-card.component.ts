import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { PriceDisplayPipe } from '../../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { DishPictureComponent } from '../../grid/card/dish-picture.component';
import { ThemeItemCard } from '../theme-item-card';

/** A tile that is always drawn and has one button: no quantities, favourites or member marks. */
@Component({
  selector: 'app-item-card',
  imports: [
    DishPictureComponent,
    IconComponent,
    ImgComponent,
    LocaleStringPipe,
    PriceDisplayPipe,
    TranslatePipe,
  ],
  templateUrl: './kiosk-base-item-card.component.html',
  styleUrl: './kiosk-base-item-card.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KioskBaseItemCardComponent extends ThemeItemCard {}
