/*
 * Has the theme service load the button component of a theme into the place that the host
 * directive marks. A button with a theme of its own loads once; one without follows the theme in
 * force and loads again at each change, if the service is dynamic.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  Input,
  type OnInit,
  ViewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import { ThemeComponentService } from '../../shared/theme/theme-component.service';
import { ThemableHostDirective } from './themable-host.directive';

/** The button of a theme, or of the one in force. */
@Component({
  selector: 'theme-button',
  imports: [ThemableHostDirective],
  template: `<ng-template themableHost />`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ThemeButtonComponent implements OnInit {
  private readonly themeComponentService = inject(ThemeComponentService);
  private readonly destroyRef = inject(DestroyRef);

  @Input() text = '';
  @Input() i18n?: string;
  @Input() theme?: string;

  /**
   * Static, because ngOnInit already loads into it, before the first check of the view would
   * resolve a non-static query.
   */
  @ViewChild(ThemableHostDirective, { static: true }) private readonly host!: ThemableHostDirective;

  ngOnInit(): void {
    this.loadComponent();
    const { dynamic, theme$ } = this.themeComponentService;
    if (!dynamic || this.theme) return;
    theme$
      .pipe(filter(Boolean), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.loadComponent());
  }

  /**
   * Text and key are read at the moment of loading. An empty theme counts as none and gives way to
   * the one in force.
   */
  loadComponent(): void {
    const { text, i18n, theme } = this;
    const service = this.themeComponentService;
    const inputs = { text, i18n, theme };
    const container = this.host.viewContainerRef;
    void service.loadComponent(theme || service.theme, 'button', this, inputs, container);
  }
}
