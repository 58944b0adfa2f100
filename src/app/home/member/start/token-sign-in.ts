import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { filter, firstValueFrom, map } from 'rxjs';
import { MainContext } from '../../../core/context/main-context';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { CoreLoginService } from '../../../engine/login/core-login.service';
import { LinkMember } from '../../../engine/login/link-member';
import { CrmDialogService } from '../../../shared/member/dialogs/crm-dialog.service';

/** Signs in whom the address names by a token, as the till's links do. */
@Injectable({ providedIn: 'root' })
export class TokenSignIn {
  private readonly t = inject(TranslateService);
  private readonly mainContext = inject(MainContext);
  private readonly loginService = inject(CoreLoginService);
  private readonly linkMember = inject(LinkMember);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly dialogService = inject(CrmDialogService);

  /** False after a refusal, which ends with the tab. */
  async signIn(token: string): Promise<boolean> {
    const code = normalizeToken(token);
    if (!code) return true;
    try {
      const answers = this.loginService.loginWithMemberId(code, this.mainContext.brandId).pipe(
        filter(Boolean),
        map((member) => ({ ...member, extra: { ...member.extra } })),
      );
      await firstValueFrom(this.linkMember.signIn(answers), { defaultValue: null });
      return true;
    } catch {
      const title = this.t.instant('crm.home-page.invalid-login');
      const message = this.t.instant('crm.home-page.invalid-login-msg');
      // In Safari, a closed tab no longer reaches what is stored.
      const end = () => this.memberContextManager.signOut().then(closeTab);
      this.dialogService.showAlert(title, message, () => void end());
      return false;
    }
  }
}

/** Mends what an address does to Base64: plus signs arrive as blanks, and the padding gets lost. */
export function normalizeToken(token: string): string {
  const code = token.replace(/ /g, '+').replace(/[^A-Za-z\d+/=]/g, '');
  return code.padEnd(Math.ceil(code.length / 4) * 4, '=');
}

/** Some browsers close only what a script has opened, and some refuse even that. */
function closeTab(): void {
  window.close();
  if (!window.closed) window.open('', '_self')?.close();
  if (!window.closed) location.replace('about:blank');
}
