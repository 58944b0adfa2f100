import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { ItemGroupListBase } from '../item-group-list-base';
import { ChoiceLabelComponent } from '../parts/choice-label.component';
import { NoNeedComponent } from '../parts/no-need.component';
import { RequestButtonComponent } from '../parts/request-button.component';

/** A group of a set as cards with pictures, one under the other. */
@Component({
  selector: 'app-mg-item-list-with-img',
  imports: [
    ChoiceLabelComponent,
    IconComponent,
    ImgComponent,
    LocaleStringPipe,
    NoNeedComponent,
    RequestButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './mg-item-list-with-img.component.html',
  styleUrl: './mg-item-list-with-img.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MgItemListWithImgComponent extends ItemGroupListBase {}
