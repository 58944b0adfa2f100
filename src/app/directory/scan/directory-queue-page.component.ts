import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogFrameComponent } from '../../ordering';
import { TakeawayComponent } from '../search/takeaway.component';

/** The stores at which one can queue. A tap leads to the store's queue. */
@Component({
  selector: 'app-queue-page',
  imports: [DialogFrameComponent, TakeawayComponent, TranslatePipe],
  template: `
    <app-dialog-frame
      [heading]="'directory.pages.queue-page.title' | translate"
      back
      [close]="false"
    >
      <app-takeaway class="page-body" mode="queue" />
    </app-dialog-frame>
  `,
  styles: ':host { --dialog-ground: var(--ground); }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DirectoryQueuePageComponent {}
