import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-embed-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EmbedPageComponent {}
