import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { nearScreen } from '../scrolling/near-screen.directive';
import { CategoryBannerComponent } from './category-banner.component';
import type { Section } from './sections';

/** Further than its cells look ahead, so that they exist when their turn comes. */
const NEAR = 1200;

/** A category's heading above the place for its tiles. It has its full height with or without them. */
@Component({
  selector: 'app-category-section',
  imports: [CategoryBannerComponent, LocaleStringPipe],
  templateUrl: './category-section.component.html',
  styleUrl: './category-section.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategorySectionComponent {
  @Input({ required: true }) section!: Section;
  @Input() lang?: string;
  /** The height of the title bar; there is none without it. */
  @Input() titleHeight?: number;
  @Input() showDescription = false;

  /** Whether the section is close enough to the window for its tiles to be worth making. */
  readonly near = nearScreen(NEAR);
}
