import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  EventEmitter,
  Input,
  Output,
  ViewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { hasImage } from '../../../../util/has-image';
import type { PictureContent } from '../../../../util/picture-address';

/**
 * A card with a picture and a name; a button when somebody listens to `pressed`. Content goes under
 * the name, unless marked `below` (a control of its own) or `end` (a mark or a quantity).
 */
@Component({
  selector: 'app-picture-row',
  imports: [ImgComponent, NgTemplateOutlet, TranslatePipe],
  templateUrl: './picture-row.component.html',
  styleUrl: './picture-row.component.scss',
  host: { '[class.selected]': 'selected', '[class.off]': 'soldOut || dimmed' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PictureRowComponent {
  @Input({ required: true }) name = '';
  /** The record whose picture is drawn. */
  @Input() content?: PictureContent;
  /** Drawn when `content` has no picture. */
  @Input() picture?: string;
  @Input() locale?: string | null;
  /** Null for a row that leads on and has no state. */
  @Input() selected: boolean | null = null;
  /** Labelled, and deaf to taps. */
  @Input() soldOut = false;
  /** Only looks unavailable. */
  @Input() dimmed = false;
  @Output() readonly pressed = new EventEmitter<void>();

  @ViewChild('face') private readonly face?: ElementRef<HTMLElement>;

  protected get hasPicture(): boolean {
    return !!this.picture || hasImage(this.content, 'default');
  }

  focus(): void {
    this.face?.nativeElement.focus({ preventScroll: true });
  }
}
