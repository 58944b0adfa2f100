import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { RoutingService } from '../../platform/navigation/routing.service';

/** Holds the landing pages. Each of them may be the first page of a visit. */
@Component({
  selector: 'app-root',
  imports: [RouterOutlet],
  template: `<router-outlet />`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LandingRootComponent implements OnInit {
  private readonly routingService = inject(RoutingService);

  ngOnInit(): void {
    this.routingService.dismissPreLoader();
  }
}
