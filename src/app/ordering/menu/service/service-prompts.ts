/*
 * Turns a no-service code into a question for the guest and registers it with `MenuPrompts` under
 * the key `member` or `time`. Answers flow back into the shared menu and service state. A chosen
 * time also clears every trace of the request for one.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { PageQuery } from '../../../platform/navigation/page-query';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { Questions } from '../actions/questions';
import { MenuPrompts } from '../page/state/menu-prompts';
import { MenuState } from '../page/state/menu-state';
import { ServiceState } from './service-state';

/** Asks for what would open a menu that is shut: a sign-in, or another time. */
@Injectable()
export class ServicePrompts {
  private readonly t = inject(TranslateService);
  private readonly routingService = inject(RoutingService);
  private readonly pageQuery = inject(PageQuery);
  private readonly state = inject(MenuState);
  private readonly service = inject(ServiceState);
  private readonly prompts = inject(MenuPrompts);
  private readonly questions = new Questions();

  /**
   * Each code other than `needLogin` and `closed` ends in the service's own time prompt, so
   * callers must pass a code just when a prompt is wanted.
   */
  promptFor(code: string): void {
    const { state, service, prompts } = this;
    if (code === 'needLogin') prompts.add('member', () => this.askToSignIn());
    else if (code === 'closed') this.askForTime();
    else prompts.add('time', () => service.promptForTime(state.resetsTime));
  }

  askForTime(): void {
    // `resetsTime` is read now, when the prompt is added, whereas `promptFor` reads it when its
    // callback runs.
    const { address, resetsTime } = this.state;
    if (address.fromPartner) return;
    this.prompts.add('time', () =>
      this.questions.askForTime((answer) => this.completeTimeSelection(answer), resetsTime),
    );
  }

  /** The wish to choose a time is fulfilled, and must not come back with a reload. */
  completeTimeSelection({ userSelectTime }: { userSelectTime?: number } = {}): void {
    // An answer without a numeric time leaves the wish in place. Zero counts as a time.
    if (typeof userSelectTime !== 'number') return;
    this.state.address.selectTime = this.state.resetsTime = false;
    this.prompts.drop('time');
    void this.pageQuery.remove('selectTime');
  }

  private async askToSignIn(): Promise<void> {
    const agreed = await this.questions.confirm(
      this.t.instant('byod.components.no-service.need-login'),
      this.t.instant('byod.components.no-service.need-login-message'),
    );
    // Waits for the answer but applies to both, so declining also ends the loading state.
    this.service.loadingMenuReload = false;
    if (agreed) this.routingService.goLogin();
  }
}
