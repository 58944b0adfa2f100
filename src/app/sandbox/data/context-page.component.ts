import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../ui/base-page';

/** Saves and reads the main context by hand. */
@Component({
  selector: 'app-context-page',
  template: `
    <main>
      <p>CONEXT TEST</p>
      <div class="buttons">
        <button type="button" class="button secondary" (click)="context.save()">Save</button>
        <button type="button" class="button secondary" (click)="context.restore()">Restore</button>
      </div>
    </main>
  `,
  styleUrl: '../tool-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ContextPageComponent extends BasePage {}
