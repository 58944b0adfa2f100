import { ChangeDetectionStrategy, Component } from '@angular/core';
import { OAuthLoginButtonBase } from './oauth-login-button-base';

/** Signs in through a hotel group's member programme, whose names are the same in every language. */
@Component({
  selector: 'app-halcyra-login-button',
  template: `
    <button type="button" class="button secondary wide" (click)="buttonClicked()">
      Halcyra Member / Halcyra Plus Member Login
    </button>
    <div class="or-line">or</div>
  `,
  styleUrl: '../kit/other-ways.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HalcyraLoginButtonComponent extends OAuthLoginButtonBase {}
