import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-animation-tabbar-test-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AnimationTabbarTestPageComponent {}
