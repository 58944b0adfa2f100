/*
 * Lets a tester switch the theme, override style variables and load components on use. Choosing a
 * theme goes from the select field's control to the theme service, which the sample button below
 * follows on its own. The lazily fetched form and the themed card share one container under the
 * buttons. The card needs a featured dish, so its button is missing when the context has none.
 */
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  ViewChild,
  ViewContainerRef,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { Data } from '../../model/data';
import { Item } from '../../model/menu/item';
import { SelectFieldComponent } from '../../shared/forms/select-field.component';
import { NavBarComponent } from '../../shared/page/nav-bar/nav-bar.component';
import { ThemeComponentService } from '../../shared/theme/theme-component.service';
import { BasePage } from '../../ui/base-page';
import { ThemeButtonComponent } from './theme-button.component';
import { ThemeTokenService } from './theme-token.service';

/** Switches the theme of the whole application, and shows its button. */
@Component({
  selector: 'app-theme-page',
  imports: [NavBarComponent, SelectFieldComponent, ThemeButtonComponent],
  template: `
    <app-nav-bar title="THEME DEMO" language />
    <main>
      <app-select-field label="Theme" [control]="activeTheme" [choices]="themes" />
      <div class="buttons">
        <button type="button" class="button primary" (click)="injectCss()">
          Inject Dynamic CSS
        </button>
        <button type="button" class="button secondary" (click)="loadForm()">Load Form</button>
        @if (item) {
          <button type="button" class="button secondary" (click)="loadCard()">Load Card</button>
        }
      </div>
      <section>
        <p>--BUTTON--</p>
        <theme-button text="HELLO" (click)="buttonClicked()" />
        <p>--------------------</p>
      </section>
      <div><ng-container #formComponent /></div>
    </main>
  `,
  styleUrls: ['../tool-page.scss', './theme-page.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ThemePageComponent extends BasePage {
  private readonly themeComponentService = inject(ThemeComponentService);
  private readonly themeTokenService = inject(ThemeTokenService);

  readonly themes = [
    { label: 'Standard', value: 'standard' },
    { label: 'Base', value: 'base' },
    { label: 'Flat', value: 'flat' },
    { label: 'Cute', value: 'cute' },
    { label: 'Luxury', value: 'luxury' },
  ];
  /**
   * Opening the page sets no theme: valueChanges does not emit this first value, only later
   * choices.
   */
  readonly activeTheme = new FormControl('standard', { nonNullable: true });
  /** The first dish that the brand features. */
  readonly item = this.context.featuredItems?.[0];

  /** Where what is loaded on use shows. */
  @ViewChild('formComponent', { read: ViewContainerRef })
  private readonly formComponent!: ViewContainerRef;

  constructor() {
    super();
    // Without an argument takeUntilDestroyed needs an injection context, so this must stay in the
    // constructor.
    this.activeTheme.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe((theme) => this.themeChanged(theme));
  }

  protected themeChanged(theme: string): void {
    this.themeComponentService.setTheme(theme);
  }

  /**
   * Names come without the leading "--", so this sets --button-color and --font-size. They become
   * inline styles of the document element and outrank what ordinary style sheet rules declare
   * there.
   */
  protected injectCss(): void {
    this.themeTokenService.setCssVars({ 'button-color': '#ee2222', 'font-size': '20px' });
  }

  /**
   * The theme button has no output named click. This hears the DOM event that bubbles up from
   * whatever button was loaded inside it.
   */
  protected buttonClicked(): void {
    this.dialogService.showToast(`Clicked:${this.themeComponentService.theme}`);
  }

  protected async loadForm(): Promise<void> {
    const { LazyFormComponent } = await import('./lazy-form.component');
    // Clearing comes after the import, directly before creating. Were it done before the wait, two
    // quick clicks could both clear first and then leave two forms.
    this.formComponent.clear();
    // The input is set by name, as no template binds it, and replaces the default title "Submit".
    this.formComponent.createComponent(LazyFormComponent).setInput('buttonTitle', 'Contact Us');
  }

  /**
   * Loads the card of the "flat" theme whichever theme is chosen. The item is not checked here, as
   * the template offers the button only when there is one.
   */
  protected loadCard(): void {
    const inputs = { item: Data.toData(Item, this.item) };
    void this.themeComponentService.loadComponent(
      'flat',
      'item-card',
      this,
      inputs,
      this.formComponent,
    );
  }
}
