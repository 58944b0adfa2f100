import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, type Type } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { RoutingService } from '../../platform/navigation/routing.service';

/** A drawer over the page, around the menu that its route names. */
@Component({
  selector: 'app-side-menu-page',
  imports: [NgComponentOutlet],
  template: `
    <div class="beside" aria-hidden="true" [class.leaving]="isLeaving" (click)="close()"></div>
    <div class="drawer" [class.leaving]="isLeaving" (animationend)="openedChange($event)">
      <ng-container *ngComponentOutlet="menu" />
    </div>
  `,
  styleUrl: './side-menu-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SideMenuPageComponent {
  private readonly routingService = inject(RoutingService);

  protected readonly menu: Type<unknown> = inject(ActivatedRoute).snapshot.data['menu'];
  protected isLeaving = false;

  /** Lets the drawer slide out; its route goes when it is out of sight. */
  protected close(): void {
    this.isLeaving = true;
  }

  protected openedChange({ target, currentTarget }: Event): void {
    if (this.isLeaving && target === currentTarget) this.routingService.navigateCloseAllModal();
  }
}
