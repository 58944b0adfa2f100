import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-swiper-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SwiperPageComponent {}
