/*
 * Serves several dialog routes with one component: the route's data says which dialog it is, and
 * the input handed over by the opener is printed as JSON. Buttons open the other sample dialogs
 * with this one's name as their input, while Answer submits an object that goes back to whoever
 * opened it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { RoutingService } from '../../platform/navigation/routing.service';
import { SubBarComponent } from '../../shared/page/sub-bar/sub-bar.component';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { SAMPLE_DIALOGS } from './sample-dialogs';

/** A dialog route that shows its input, and opens its siblings above itself. */
@Component({
  selector: 'app-sample-dialog',
  imports: [SubBarComponent],
  template: `
    <app-sub-bar [title]="'Dialog ' + name" />
    <div class="small-dialog">
      <p>Input: {{ input }}</p>
      <div class="actions">
        @for (sibling of siblings; track sibling.name) {
          <button type="button" class="button secondary" (click)="open(sibling.path)">
            Open {{ sibling.name }}
          </button>
        }
        <button type="button" class="button primary" (click)="answer()">Answer</button>
      </div>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SampleDialogComponent {
  private readonly dialogService = inject(DialogService);

  /**
   * Comes from the route's data, so each route using this component has to set a name there.
   */
  protected readonly name: string = inject(ActivatedRoute).snapshot.data['name'];
  /**
   * Read once at creation, so the text stays that of this opening even when another dialog is
   * opened with its own input.
   */
  protected readonly input = JSON.stringify(inject(RoutingService).getAuxInput());
  /**
   * Needs name, and so must stay below it. Dialog A gets buttons for B and C.
   */
  protected readonly siblings = SAMPLE_DIALOGS.filter(({ name }) => name !== this.name);

  protected open(path: string): void {
    this.dialogService.openAux(`test/${path}`, { openedBy: this.name });
  }

  protected answer(): void {
    this.dialogService.submitAuxDialog({ answeredBy: this.name });
  }
}
