import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { map, type Observable, throwError } from 'rxjs';
import type { ApiAnswer } from '../../../core/backend/api-answer';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { isSignIn } from '../../../engine/login/login-records';
import { paramsToObject, pathOf } from '../../../platform/navigation/address';
import { BasePage } from '../../../ui/base-page';
import { hasMembership } from '../shell/signed-out.guard';

/** Signs in whom an outside programme sends back, and goes on to the page where they set out. */
@Component({
  selector: 'app-verify-page',
  template: `
    @if (isLost) {
      <h1>OAuth Error</h1>
    }
  `,
  styles: `
    h1 {
      padding: var(--gap-section);
      font: var(--type-headline);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class VerifyPageComponent extends BasePage implements OnInit {
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly page = this.navParams.get('page');
  protected isLost = false;

  override ngOnInit(): void {
    super.ngOnInit();
    // Only guests set out from here. A stranger's link would have a member order on another account.
    if (hasMembership(this.context)) return this.leave();
    this.fetchMember().subscribe({
      next: (member) => {
        if (isSignIn(member)) this.memberContextManager.setMemberData(member);
        this.leave();
      },
      error: () => this.leave(),
    });
  }

  private fetchMember(): Observable<MemberRecord> {
    const [sid, code, brandId, groupId] = ['sid', 'code', 'brandId', 'groupId'].map((name) =>
      this.navParams.get(name),
    );
    if (this.page && sid) return this.memberOfSession(sid);
    if (this.page && code && (brandId || groupId)) {
      const owner = brandId ? { brandId } : { groupId };
      return this.dataService.get('/api/v1/crm/login.json', { type: 'code', code, ...owner });
    }
    return throwError(() => new Error('The address signs nobody in.'));
  }

  /** The session of an address counts only once the back end knows it. */
  private memberOfSession(sid: string): Observable<MemberRecord> {
    const { brand, brandId, group, groupId } = this.context;
    const params = brand ? { brandId } : { groupId: group && groupId };
    return this.dataService
      .getRawWithHeaders<ApiAnswer>('/api/v1/crm/member.json', params, true, { sid })
      .pipe(map(({ data }) => ({ ...(data as MemberRecord), sessionId: sid })));
  }

  /** Replaces this entry, so that neither the browser's history nor its back button has the session. */
  private leave(): void {
    this.dialogService.dismissPreLoader();
    if (!this.page) {
      this.isLost = true;
      return;
    }
    const queryParams = { ...paramsToObject(this.page), sid: null, code: null, page: null };
    this.routingService.navigate(pathOf(this.page), { queryParams, replaceUrl: true });
  }
}
