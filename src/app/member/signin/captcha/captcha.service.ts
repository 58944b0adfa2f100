import { type DestroyRef, inject, Injectable, NgZone } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { DataService } from '../../../core/backend/data.service';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { RoutingService } from '../../../platform/navigation/routing.service';
import type { AlertAnswer } from '../../../ui/dialogs/dialog-data';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { BUILD_SETTINGS } from '../../../util/build-settings';
import { DELAYS } from '../../../util/delays';
import { wait } from '../../../util/time/wait';
import { underOverlay } from '../kit/under-overlay';

/** What a page guards, and where its widget stands. */
export interface Challenge {
  /** The id of an element of the page. */
  container: string;
  action: 'password_reset' | 'signup';
  /** Runs once the back end has accepted the token. */
  callback: (token: string) => void;
}

/** One page's way to the captcha. */
export interface CaptchaWidget {
  /** Runs the invisible challenge, which calls back when it is passed. */
  triggerReCaptcha(): void;
}

/** A lower score is a robot's. */
const HUMAN_SCORE = 0.7;
/** Each challenge sends a message, so a page gets no more than these. */
const CHALLENGES_OF_A_PAGE = 6;

/** The invisible captcha before a code or a reset link is sent. */
@Injectable({ providedIn: 'root' })
export class CaptchaService {
  private readonly zone = inject(NgZone);
  private readonly t = inject(TranslateService);
  private readonly configService = inject(ConfigService);
  private readonly dataService = inject(DataService);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);

  /** Call it once the page's view stands. The widget ends with the page. */
  init(challenge: Challenge, page: DestroyRef): CaptchaWidget {
    let widget: number | undefined;
    let count = 0;

    const draw = () => {
      const element = document.getElementById(challenge.container);
      if (page.destroyed || !element || widget !== undefined) return;
      widget = grecaptcha.enterprise.render(element, {
        sitekey: this.getSiteKey(),
        action: challenge.action,
        size: 'invisible',
        callback: (token) => {
          grecaptcha.enterprise.reset(widget);
          this.zone.run(() => this.verifyCaptcha(token, challenge, page));
        },
      });
    };
    const load = async () => {
      const { enterprise } = await this.configService.loadLibrary(
        BUILD_SETTINGS.captchaScript,
        () => globalThis.grecaptcha,
      );
      await new Promise<void>((resolve) => enterprise.ready(resolve));
      draw();
    };
    const triggerReCaptcha = async () => {
      if (count === CHALLENGES_OF_A_PAGE) return this.turnAway();
      if (widget === undefined) {
        this.dialogService.superloading(true);
        await Promise.race([load(), wait(DELAYS.captchaScript)]).catch(() => undefined);
        this.dialogService.superloading(false);
      }
      if (page.destroyed) return;
      if (widget === undefined) return this.showProblem();
      count++;
      void grecaptcha.enterprise.execute(widget);
    };

    // When it fails, the first tap tries again.
    load().catch(() => undefined);
    return { triggerReCaptcha: () => void triggerReCaptcha() };
  }

  private getSiteKey(): string {
    const { production, test } = BUILD_SETTINGS.captchaSiteKeys;
    return this.configService.isPrd() ? production : test;
  }

  /** Has the back end score the token. An answer without a score counts as passed. */
  private verifyCaptcha(token: string, { action, callback }: Challenge, page: DestroyRef): void {
    this.dataService
      .postWithBody<{ score?: number | null }>('/api/v1/store/recaptcha.json', { token, action })
      .pipe(underOverlay(this.dialogService), takeUntilDestroyed(page))
      .subscribe({
        next: ({ score }) =>
          score === undefined || Number(score) >= HUMAN_SCORE ? callback(token) : this.turnAway(),
        error: () => this.turnAway(),
      });
  }

  private turnAway(): void {
    this.showProblem((answer) => answer === 'confirm' && this.routingService.back());
  }

  private showProblem(callback?: (answer: AlertAnswer) => void): void {
    this.dialogService.showAlert('', this.t.instant('recaptcha.error'), callback);
  }
}
