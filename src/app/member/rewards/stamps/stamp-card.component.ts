/*
 * Prepares one stamp card for its template. When the component starts, stampCells turns the card
 * into cells and finds how far plain stamps are shaded, and the card's template is kept for its
 * pictures. Each cell then gets its picture through pictureOf, and a click on a reward opens a
 * dialog about it.
 */
import { ChangeDetectionStrategy, Component, Input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CrmBaseComponent } from '../../../shared/member/base/crm-base.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { DateLocalePipe } from '../../../ui/pipes/date-locale.pipe';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import {
  cellPicture,
  isReward,
  type StampCard,
  stampCells,
  type StampCell,
  type StampTemplate,
} from './stamp-cells';
import { StampItemDialogComponent } from './stamp-item-dialog.component';

/** A stamp card with its positions. */
@Component({
  selector: 'app-stamp-card',
  imports: [DateLocalePipe, IconComponent, ImgComponent, LocaleStringPipe, TranslatePipe],
  templateUrl: './stamp-card.component.html',
  styleUrl: './stamp-card.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StampCardComponent extends CrmBaseComponent implements OnInit {
  /** Read once. */
  @Input({ required: true }) card!: StampCard;
  /** Without a picture for reached rewards, plain positions show the default mark, too. */
  @Input() stampNeedsRewardPicture = false;

  protected template?: StampTemplate;
  protected stampCard: StampCell[] = [];
  /**
   * 0 shades nothing, since the cells count from 1.
   */
  protected shadeIndex = 0;
  /**
   * A template reaches only members of its component, so the imported function needs a field.
   */
  protected readonly isReward = isReward;

  /**
   * The cells are made here because inputs are not set yet in field initializers. Another `card`
   * given later does not rebuild them.
   */
  ngOnInit(): void {
    this.generateStampData();
    this.template = this.card.template;
  }

  protected generateStampData(): void {
    const { cells, shadeIndex } = stampCells(this.card);
    this.stampCard = cells;
    this.shadeIndex = shadeIndex;
  }

  /**
   * The default mark also appears when cellPicture holds the card's own stamp back because of
   * `stampNeedsRewardPicture`.
   */
  protected pictureOf(cell: StampCell): string {
    const own = cellPicture(cell, this.template?.images, this.stampNeedsRewardPicture);
    return own ?? 'assets/images/got-stamp.png';
  }

  /**
   * Shows the first reward of the position only. Without one the dialog gets `reward: undefined`,
   * which it accepts.
   */
  protected rewardClick({ slot }: StampCell): void {
    this.dialogService.openDialog(
      StampItemDialogComponent,
      { reward: slot?.stampRewards?.[0] },
      { panelClass: 'stamp-reward-item-dialog' },
    );
  }
}
