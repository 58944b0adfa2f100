import {
  type AfterViewInit,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { timer } from 'rxjs';
import { LocalStorageService } from '../../../core/backend/storage/local-storage.service';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { DELAYS } from '../../../util/delays';
import { IconComponent } from '../../pictures/icon.component';
import { languagesOf } from '../languages';
import { DropdownComponent } from './dropdown.component';

/** The language button: a direct switch between two languages, a menu for more. */
@Component({
  selector: 'app-language-select',
  imports: [DropdownComponent, IconComponent, TranslatePipe],
  templateUrl: './language-select.component.html',
  styleUrls: ['./bar-button.scss', './language-select.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LanguageSelectComponent implements AfterViewInit {
  readonly subscribeService = inject(SubscribeService);
  readonly context = this.subscribeService;
  private readonly destroyRef = inject(DestroyRef);

  /** Shows the button on phones too. */
  @Input({ transform: booleanAttribute }) mobileShowLanguage = false;
  @Output() readonly changed = new EventEmitter<string>();

  showDropdown = false;
  /** The language that the shortcut offers. */
  lang?: string;

  get languages(): string[] {
    return languagesOf(this.context);
  }

  protected get hasMenu(): boolean {
    return this.languages.length > 2;
  }

  constructor() {
    // Not set at the tap: a language whose texts do not arrive is taken back.
    this.subscribeService
      .getObservable('language')
      .pipe(takeUntilDestroyed())
      .subscribe((chosen) => (this.lang &&= this.languages.find((other) => other !== chosen)));
  }

  ngAfterViewInit(): void {
    timer(DELAYS.languageShortcut)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        this.lang = this.otherLanguage();
      });
  }

  selectClicked(): void {
    const other = this.otherLanguage();
    if (this.hasMenu) {
      this.showDropdown = !this.showDropdown;
    } else if (other && this.languages.length === 2) {
      this.languageClicked(other);
    }
  }

  languageClicked(language: string): void {
    this.showDropdown = false;
    this.subscribeService.next('language', language);
    this.changed.emit(language);
  }

  dismissClicked(): void {
    this.showDropdown = false;
  }

  /** The language kept on this device. */
  getLocale(): string | null {
    return LocalStorageService.getLocal<string>('locale');
  }

  private otherLanguage(): string | undefined {
    return this.languages.find((language) => language !== this.context.userLang);
  }
}
