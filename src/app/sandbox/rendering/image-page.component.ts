import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-image-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ImagePageComponent {}
