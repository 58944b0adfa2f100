import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import type { Stepper } from '../steps';

/** The row of numbered marks: where the guest is, what is done, and a way to every open step. */
@Component({
  selector: 'app-step-marks',
  imports: [IconComponent, LocaleStringPipe, TranslatePipe],
  templateUrl: './step-marks.component.html',
  styleUrl: './step-marks.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StepMarksComponent {
  protected readonly context = inject(MainContext);

  @Input({ required: true }) stepper!: Stepper;
}
