import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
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
    // The stream speaks at once, and again when a guest's phone number has been looked up.
    this.memberContext
      .listen('gm')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.processMember());
  }

  protected get panel(): { title: string; text: string } {
    if (!this.joined) return PANELS.invited;
    return this.memberJoined ? PANELS.member : PANELS.joining;
  }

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

  private processMember(): void {
    const gm = this.memberContext.member?.gm;
    this.memberJoined = !!gm?.id && !!gm.programs?.includes(PROGRAMME);
    if (this.memberJoined) this.decide({ join: true, noCutlery: true });
    else if (!this.joined) this.decide({ join: false, noCutlery: false });
  }

  private decide({ join = false, noCutlery }: GreenChoice): void {
    const { orderManager } = this;
    const others = orderManager.programs.filter((code) => code !== PROGRAMME);
    orderManager.programs = join ? [...others, PROGRAMME] : others;
    orderManager.cutlery = !noCutlery;
    this.joined = join;
  }
}
