/*
 * Shows a group as tiles in a set number of columns, with selection, limits and taps all coming
 * from the base class. The host bindings hand the column count and tile ratio to the stylesheet as
 * custom properties.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { ItemGroupListBase } from '../item-group-list-base';
import { ChoiceLabelComponent } from '../parts/choice-label.component';
import { RequestButtonComponent } from '../parts/request-button.component';

/** A group of a set as picture tiles. */
@Component({
  selector: 'app-mg-item-grid',
  imports: [
    ChoiceLabelComponent,
    IconComponent,
    ImgComponent,
    LocaleStringPipe,
    RequestButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './mg-item-grid.component.html',
  styleUrl: './mg-item-grid.component.scss',
  host: {
    '[class.grid3-layout-container]': 'cols === 3',
    '[style.--columns]': 'cols',
    '[style.--tile-ratio]': "getRowHeight().replace(':', '/')",
  },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MgItemGridComponent extends ItemGroupListBase {
  @Input() cols = 2;

  /** The ratio of a tile's width to its height. */
  getRowHeight(): string {
    // The host binding swaps the colon for a slash, so keep the `width:height` form. A tile 200
    // wide is 320 high at `5:8` and 350 at `4:7`; three columns off the desktop also get `4:7`.
    return this.cols === 3 && this.platformService.isDesktop() ? '5:8' : '4:7';
  }
}
