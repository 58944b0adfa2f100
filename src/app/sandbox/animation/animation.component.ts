import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import type { AnimationItem } from 'lottie-web';
import type { AnimationOptions } from 'ngx-lottie';

@Component({
  selector: 'app-animation',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AnimationComponent {
  @Input() src?: string;
  @Input() animationData?: unknown;
  @Input() options?: AnimationOptions;
  @Input() fallbackImgSrc = '';
  @Input() height = 500;
  @Input() width = 500;
  @Output() readonly animationCreated = new EventEmitter<AnimationItem>();
}
