/*
 * Loads Google's script, has it draw a button in the placeholder, and signs in with the credential
 * that Google returns. The credential goes to the back end through the shared social sign-in
 * together with the consent, and the parent hears of a success only.
 */
import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  EventEmitter,
  inject,
  Input,
  NgZone,
  Output,
  ViewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { MainContext } from '../../../core/context/main-context';
import { BUILD_SETTINGS } from '../../../util/build-settings';
import type { Consent } from '../kit/consent/consent';
import { MemberService } from './member.service';
import { SocialSignIn } from './social-sign-in';
import { subjectOf } from './subject-of';

/** Google's own button, which Google draws and answers. */
@Component({
  selector: 'app-google-login-button',
  template: '<div #place id="googleLoginBtn"></div>',
  styles: `
    div {
      display: grid;
      justify-content: center;
      min-height: var(--touch);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class GoogleLoginButtonComponent implements AfterViewInit {
  private readonly zone = inject(NgZone);
  private readonly destroyRef = inject(DestroyRef);
  private readonly context = inject(MainContext);
  private readonly configService = inject(ConfigService);
  private readonly memberService = inject(MemberService);
  private readonly socialSignIn = inject(SocialSignIn);

  /** What a new member must accept. */
  @Input({ required: true }) consent!: Consent;
  @Output() readonly successLogin = new EventEmitter<boolean>();

  @ViewChild('place') private place!: ElementRef<HTMLElement>;

  /**
   * The placeholder can be reached only from here on, and the button is drawn into it.
   */
  ngAfterViewInit(): void {
    // Loading takes time, so the component may be gone when it ends, and then nothing is drawn. If
    // loading fails, the console gets a warning and the place stays empty.
    this.configService
      .loadLibrary(BUILD_SETTINGS.googleSignInScript, () => globalThis.google?.accounts)
      .then(() => this.destroyRef.destroyed || this.draw(), console.warn);
  }

  private draw(): void {
    const { id } = google.accounts;
    // Has to come before `renderButton`, which uses the client and the callback given here.
    id.initialize({
      client_id: this.context.crm?.googleClientId ?? '',
      // Google's script may call back outside Angular's zone. Without `run`, the page might not
      // update after the sign-in.
      callback: ({ credential }) => this.zone.run(() => this.signIn(credential)),
    });
    id.renderButton(this.place.nativeElement, {
      type: 'standard',
      theme: 'filled_blue',
      size: 'medium',
      width: 200,
      locale: this.context.userLang,
    });
  }

  /** The back end checks the credential. It is only read here for whom it is about. */
  private signIn(credential: string): void {
    // A credential from which no subject can be read ends the attempt before a request is made.
    const googleId = subjectOf(credential);
    if (!googleId) return;
    // The subject and the whole credential are sent together. If the component is destroyed
    // meanwhile, the subscription ends and `successLogin` does not fire.
    this.socialSignIn
      .complete(this.memberService.googleLogin(googleId, credential), this.consent)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.successLogin.emit(true));
  }
}
