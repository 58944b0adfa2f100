import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  NgZone,
  type OnChanges,
  Output,
  type SimpleChanges,
} from '@angular/core';
import type { AnimationItem } from 'lottie-web';
import { type AnimationOptions, LottieDirective } from 'ngx-lottie';
import { ImgComponent } from '../../shared/pictures/img.component';

/**
 * A JSON animation, with a picture in its place until it can play. The player's component would do as
 * its directive does, but bring `NgStyle` and `NgClass` into the first load.
 */
@Component({
  selector: 'app-animation',
  imports: [ImgComponent, LottieDirective],
  template: `
    @if (fallbackImgSrc && !loaded) {
      <app-img [src]="fallbackImgSrc" [ratio]="width / height" alt="" />
    }
    <div
      lottie
      [hidden]="!loaded"
      [options]="playerOptions"
      (animationCreated)="animationCreated.emit($event)"
      (dataReady)="show()"
      (domLoaded)="show()"
    ></div>
  `,
  host: { '[style.width.px]': 'width', '[style.height.px]': 'height' },
  styles: `
    :host {
      display: block;
      max-width: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AnimationComponent implements OnChanges {
  private readonly zone = inject(NgZone);

  /** The address of the animation. */
  @Input() src?: string;
  /** The animation itself, instead of an address. */
  @Input() animationData?: unknown;
  /** Further options of the player. */
  @Input() options?: AnimationOptions;
  @Input() fallbackImgSrc = '';
  @Input() height = 500;
  @Input() width = 500;
  @Output() readonly animationCreated = new EventEmitter<AnimationItem>();

  loaded = false;
  protected playerOptions: AnimationOptions = {};

  /** The player starts anew with every new record, so it gets one only for a real change. */
  ngOnChanges({ src, animationData, options }: SimpleChanges): void {
    if (!src && !animationData && !options) return;
    this.playerOptions = { ...this.options, path: this.src, animationData: this.animationData };
  }

  /** The player calls from outside the zone. With data that it kept, only its last event is heard. */
  protected show(): void {
    if (!this.loaded) this.zone.run(() => (this.loaded = true));
  }
}
