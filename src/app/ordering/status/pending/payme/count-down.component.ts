import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  EventEmitter,
  inject,
  Input,
  type OnInit,
  Output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { secondsLeft } from '../seconds-left';

/** Minutes and seconds that run out. The label shows from the first second until the last. */
@Component({
  selector: 'app-count-down',
  template: `
    @if (duration > 0) {
      <span class="badge wait money" role="timer">{{ durationLabel }}</span>
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CountDownComponent implements OnInit {
  private readonly t = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);

  /** In minutes. */
  @Input({ required: true }) time!: number;
  @Output() readonly stop = new EventEmitter<void>();

  /** The seconds that are left. */
  protected duration = 0;

  protected get durationLabel(): string {
    const [minutes, seconds] = [Math.floor(this.duration / 60), this.duration % 60];
    return `${minutes}${this.t.instant('global.m')}: ${seconds}${this.t.instant('global.s')}`;
  }

  ngOnInit(): void {
    // One more, so that the first tick shows the whole time.
    secondsLeft(Math.round(this.time * 60) + 1)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((left) => {
        this.duration = left;
        if (left === 0) this.stop.emit();
      });
  }
}
