/*
 * Shows components that are looked up by theme and key at run time instead of being imported. The
 * section's template places a directive for each sample, and the directive asks the theme service
 * to load the component into its own view container. Buttons appear once per theme, and item cards
 * once per state.
 */
import {
  ChangeDetectionStrategy,
  Component,
  Directive,
  inject,
  Input,
  type OnInit,
  ViewContainerRef,
} from '@angular/core';
import { Data } from '../../model/data';
import { Item } from '../../model/menu/item';
import { ThemeComponentService } from '../../shared/theme/theme-component.service';

/** Stands for what a theme registers under a key. */
@Directive({ selector: '[appThemed]' })
export class ThemedDirective implements OnInit {
  private readonly themes = inject(ThemeComponentService);
  private readonly container = inject(ViewContainerRef);

  @Input({ required: true }) appThemed!: string;
  @Input({ required: true }) theme!: string;
  @Input() inputs?: Record<string, unknown>;

  /**
   * The inputs are not set yet in the constructor, so loading waits for this hook. It runs once: a
   * theme, key or inputs object bound later loads nothing new.
   */
  ngOnInit(): void {
    void this.themes.loadComponent(this.theme, this.appThemed, this, this.inputs, this.container);
  }
}

@Component({
  selector: 'app-themes-section',
  imports: [ThemedDirective],
  template: `
    <h2>Themes</h2>
    <div class="sample padded buttons">
      @for (theme of themes; track theme) {
        <ng-container appThemed="button" [theme]="theme" [inputs]="{ text: theme }" />
      }
    </div>
    <div class="samples">
      @for (state of tileStates; track state) {
        <ng-container appThemed="item-card" theme="kiosk-base" [inputs]="state" />
      }
    </div>
  `,
  styleUrl: './section.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ThemesSectionComponent {
  /**
   * One item serves all tiles, so they differ by state alone. It has to stand above tileStates,
   * which reads it while the fields are initialised.
   */
  private readonly item = Data.toData(Item, {
    id: 1,
    prefix: 'A',
    name: 'Milk tea',
    desc: 'Strong and smooth, hot or on ice.',
    price: 22,
    tags: ['new'],
  });

  protected readonly themes = ['standard', 'flat', 'luxury', 'cute', 'kiosk-base'];
  /**
   * The first tile gets the item alone, the second adds selected: true, and the third soldout:
   * true.
   */
  protected readonly tileStates = [{}, { selected: true }, { soldout: true }].map((state) => ({
    item: this.item,
    ...state,
  }));
}
