import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-tokens-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TokensPageComponent {}
