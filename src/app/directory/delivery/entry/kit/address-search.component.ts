import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  EventEmitter,
  inject,
  Injector,
  Input,
  type OnChanges,
  Output,
  type SimpleChanges,
  ViewChild,
} from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatAutocompleteModule, MatAutocompleteTrigger } from '@angular/material/autocomplete';
import { TranslatePipe } from '@ngx-translate/core';
import type { DeliveryAddress } from '../../../../core/context/directory/directory-state';
import { MainContext } from '../../../../core/context/main-context';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { FormTranslatePipe } from '../../../../ui/pipes/form-translate.pipe';
import type { NamedField } from '../../rules/address-fields';
import type { FoundPlace } from './address-entry';
import { PlaceSearch } from './place-search';

/** Who finds the address: the map service while the guest types, the postal code, or a search. */
export type SearchKind = 'place' | 'postal' | 'keyword';

/** The addresses that a search has found. While it runs there is no list yet. */
export type Suggestions = DeliveryAddress[] | 'loading';

/** One text box that finds an address, with a way to empty it and one to begin with where one is. */
@Component({
  selector: 'app-address-search',
  imports: [
    FormTranslatePipe,
    IconComponent,
    MatAutocompleteModule,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './address-search.component.html',
  styleUrl: './address-search.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AddressSearchComponent implements OnChanges {
  protected readonly context = inject(MainContext);
  private readonly injector = inject(Injector);

  @Input({ required: true }) field!: NamedField;
  @Input({ required: true }) control!: FormControl<string>;
  @Input({ required: true }) kind!: SearchKind;
  /** Of a search by keyword. New ones open the list. */
  @Input() suggestions?: Suggestions | null;
  @Input() canLocate = false;

  /** The digits of the postal code, as they are typed. */
  @Output() readonly postalTyped = new EventEmitter<string>();
  @Output() readonly placePicked = new EventEmitter<FoundPlace>();
  @Output() readonly suggestionPicked = new EventEmitter<DeliveryAddress>();
  /** The suggestions are about another text now. */
  @Output() readonly retyped = new EventEmitter<void>();
  @Output() readonly cleared = new EventEmitter<void>();
  @Output() readonly located = new EventEmitter<void>();

  @ViewChild(MatAutocompleteTrigger) private list?: MatAutocompleteTrigger;

  @ViewChild('typed') private typed?: ElementRef<HTMLInputElement>;

  /** Its list opens by itself, as the guest types. */
  protected readonly places = new PlaceSearch((place) => {
    this.placePicked.emit(place);
    this.showStart();
  });

  ngOnChanges({ suggestions }: SimpleChanges<AddressSearchComponent>): void {
    if (!suggestions) return;
    const { injector } = this;
    afterNextRender(() => this.list?.[this.suggestions ? 'openPanel' : 'closePanel'](), {
      injector,
    });
  }

  protected get found(): DeliveryAddress[] {
    return Array.isArray(this.suggestions) ? this.suggestions : [];
  }

  protected textOf({ full, Title }: DeliveryAddress): string {
    return full || Title || '';
  }

  /** A long address has its cursor, and so what is in view, at the end. It is told by its beginning. */
  protected showStart(): void {
    const input = this.typed?.nativeElement;
    input?.setSelectionRange(0, 0);
    if (input) input.scrollLeft = 0;
  }

  protected textTyped(): void {
    this.retyped.emit();
    if (this.kind === 'place') this.places.push(this.control.value.trim());
  }

  /** Not a number: that has no leading 0. */
  protected postalCodeTyped(): void {
    const digits = this.control.value.replace(/\D/g, '');
    if (digits !== this.control.value) this.control.setValue(digits);
    this.postalTyped.emit(digits);
  }

  protected clear(): void {
    this.places.forget();
    this.control.setValue('');
    this.cleared.emit();
  }

  protected locate(): void {
    this.places.forget();
    this.located.emit();
  }
}
