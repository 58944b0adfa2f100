/*
 * Keeps the order's cutlery and its list of programmes in step with the customer's tick and with
 * what is known of their membership. News from the member context, the tick and the answer of the
 * details page all end in one method, which writes both order fields and the block's own flag
 * together. Membership is acted on only when it changes, so a refresh does not overrule the
 * customer.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { distinctUntilChanged, map, merge } from 'rxjs';
import { MemberContext } from '../../../core/context/member/member-context';
import { OrderManager } from '../../../engine/order/order-manager';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { DialogService } from '../../../ui/dialogs/dialog.service';

const PROGRAMME = 'ecolune';

/** What the programme's details page answers. */
interface GreenChoice {
  join?: boolean;
  noCutlery?: boolean;
}

const PANELS = {
  invited: { title: 'byod.components.ecolune-member.ecolune-title', text: '' },
  joining: {
    title: 'byod.components.ecolune-member.will-join-ecolune-title',
    text: 'byod.components.ecolune-member.will-join-ecolune-desc',
  },
  member: {
    title: 'byod.components.ecolune-member.joined-ecolune-title',
    text: 'byod.components.ecolune-member.join-ecolune-desc',
  },
};

/** Decides the order's cutlery. Who declines it may join the green programme with the order. */
@Component({
  selector: 'app-ecolune-member',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './ecolune-member.component.html',
  styleUrl: './ecolune-member.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EcoluneMemberComponent {
  protected readonly orderManager = inject(OrderManager);
  private readonly memberContext = inject(MemberContext);
  private readonly dialogService = inject(DialogService);

  protected expanded = true;
  /** The customer belongs to the programme already. */
  protected memberJoined = false;
  /** This order counts for the programme. */
  private joined = false;

  constructor() {
    const { memberContext } = this;
    // Both speak at once, and again after a sign-in, a refresh, or the look-up of a guest's phone.
    merge(memberContext.listen('gm'), memberContext.listen('member'))
      .pipe(
        map(() => this.isInProgramme()),
        // Without news, what the customer has decided meanwhile stands.
        distinctUntilChanged(),
        takeUntilDestroyed(),
      )
      .subscribe((isMember) => this.processMember(isMember));
  }

  /**
   * A member who asks for cutlery sees the invitation again, since this order then no longer
   * counts.
   */
  protected get panel(): { title: string; text: string } {
    if (!this.joined) return PANELS.invited;
    return this.memberJoined ? PANELS.member : PANELS.joining;
  }

  /**
   * Asking for cutlery ends the joining, but declining it does not start one: that takes the
   * details page. The order is written first, so it is already without cutlery while that page is
   * open.
   */
  protected cutleryChanged(noCutlery: boolean): void {
    this.decide({ join: this.joined && noCutlery, noCutlery });
    if (noCutlery && !this.joined) this.openDetails();
  }

  protected openDetails(): void {
    this.dialogService.openAux<GreenChoice>('directory/ecolune-details', {}, {}, (choice) => {
      this.expanded = true;
      this.decide(choice);
    });
  }

  /**
   * Both the id and the programme's code are needed; without a member or a green record this is
   * false.
   */
  private isInProgramme(): boolean {
    const gm = this.memberContext.member?.gm;
    return !!gm?.id && !!gm.programs?.includes(PROGRAMME);
  }

  private processMember(isMember: boolean): void {
    // Must be read before memberJoined is overwritten. When a membership is lost, the old true
    // makes this false and the order is reset; the new false would pass for a join by choice and
    // keep the programme.
    const joinsByChoice = this.joined && !this.memberJoined;
    this.memberJoined = isMember;
    if (isMember) this.decide({ join: true, noCutlery: true });
    else if (!joinsByChoice) this.decide({ join: false, noCutlery: false });
  }

  /**
   * A choice that leaves out join does not join, and one that leaves out noCutlery brings cutlery.
   */
  private decide({ join = false, noCutlery }: GreenChoice): void {
    const { orderManager } = this;
    // Taking the code out first keeps it from being listed twice, and leaves other programmes in
    // their order.
    const others = orderManager.programs.filter((code) => code !== PROGRAMME);
    orderManager.programs = join ? [...others, PROGRAMME] : others;
    orderManager.cutlery = !noCutlery;
    this.joined = join;
  }
}
