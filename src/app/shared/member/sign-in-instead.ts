import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, take } from 'rxjs';
import { MemberContext } from '../../core/context/member/member-context';
import { RoutingService } from '../../platform/navigation/routing.service';
import { brandOrGroup } from '../../platform/navigation/targets/home';

/** Opens sign-in in place of a page that a guard has refused. */
@Injectable({ providedIn: 'root' })
export class SignInInstead {
  private readonly router = inject(Router);
  private readonly routingService = inject(RoutingService);
  private readonly memberContext = inject(MemberContext);

  /** @param state What sign-in is told, such as the address to go back to. */
  open(state: object): void {
    // Sign-in lies above a page. As the first address of a visit, this one has none below it.
    if (this.router.url !== '/') this.openSignIn(state);
    else this.showHome(() => this.openSignIn(state));
  }

  private openSignIn(state: object): void {
    const path = `auth/login/${brandOrGroup(this.memberContext)}`;
    this.routingService.navigateModal(path, {}, { state, skipLocationChange: false });
  }

  private showHome(then: () => void): void {
    const shown = this.router.events.pipe(filter((event) => event instanceof NavigationEnd));
    shown.pipe(take(1)).subscribe(then);
    this.routingService.goHome('', { replaceUrl: true });
  }
}
