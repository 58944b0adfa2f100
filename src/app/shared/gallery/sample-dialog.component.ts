/*
 * Builds one dialog route for each name in a short list, all showing the same component with a
 * different name in the route data. A dialog prints the input it was opened with, can open the
 * others with its own name as their input, and can submit an answer that carries that name.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute, type Routes } from '@angular/router';
import { DialogService } from '../../core/ui/dialog.service';
import { RoutingService } from '../../platform/navigation/routing.service';
import { SubBarComponent } from '../page/sub-bar/sub-bar.component';

const NAMES = ['A', 'B', 'C'];
/**
 * "A" gives "dialog-a". Both the routes and `open` use this, so the paths stay in step.
 */
const pathOf = (name: string) => `dialog-${name.toLowerCase()}`;

/** A dialog route that shows its input, and opens its siblings above itself. */
@Component({
  selector: 'app-sample-dialog',
  imports: [SubBarComponent],
  template: `
    <app-sub-bar [title]="'Dialog ' + name" />
    <div class="small-dialog">
      <p>Input: {{ input }}</p>
      <div class="actions">
        @for (sibling of siblings; track sibling) {
          <button type="button" class="button secondary" (click)="open(sibling)">
            Open {{ sibling }}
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

  protected readonly name: string = inject(ActivatedRoute).snapshot.data['name'];
  protected readonly input = JSON.stringify(inject(RoutingService).getAuxInput());
  /**
   * Reads `name`, so it must stay declared below it. Dialog "A" is left with "B" and "C".
   */
  protected readonly siblings = NAMES.filter((name) => name !== this.name);

  protected open(name: string): void {
    this.dialogService.openAux(`test/${pathOf(name)}`, { openedBy: this.name });
  }

  protected answer(): void {
    this.dialogService.submitAuxDialog({ answeredBy: this.name });
  }
}

/** Belong below `test` in the `modal` outlet. */
export const SAMPLE_DIALOG_ROUTES: Routes = NAMES.map((name) => ({
  path: pathOf(name),
  component: SampleDialogComponent,
  data: { name },
}));
