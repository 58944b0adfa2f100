import { DestroyRef, inject } from '@angular/core';
import { from, Subscription } from 'rxjs';
import { MainContext } from '../../../../core/context/main-context';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { NO_CONNECTION } from '../../../../ui/failure';
import { MapScriptService } from '../../../map/map-script.service';
import type { FoundPlace } from './address-entry';
import { type PlaceSuggestion, suggestPlaces } from './place-suggestions';
import { TypedSearch } from './typed-search';

/**
 * Finds a place of the map service while the guest types. Where the service cannot be had, it suggests
 * nothing, without a word. Make one where `inject()` works.
 */
export class PlaceSearch {
  private readonly context = inject(MainContext);
  private readonly mapScript = inject(MapScriptService);
  private readonly dialogService = inject(DialogService);
  private readonly typed = new TypedSearch<PlaceSuggestion[]>({
    ask: (text) => from(this.suggest(text)),
    answered: (suggestions) => (this.suggestions = suggestions),
    failed: () => (this.suggestions = null),
  });
  private session?: google.maps.places.AutocompleteSessionToken;
  private loading = Subscription.EMPTY;

  /** Nothing while there is no list. */
  suggestions: PlaceSuggestion[] | null = null;

  constructor(private readonly found: (place: FoundPlace) => void) {
    inject(DestroyRef).onDestroy(() => this.forget());
  }

  get inProgress(): boolean {
    return this.typed.inProgress || !this.loading.closed;
  }

  /** The list stays until there is one for the new text. */
  push(text: string): void {
    this.loading.unsubscribe();
    if (text) this.typed.push(text);
    else this.forget();
  }

  take(suggestion: PlaceSuggestion): void {
    this.forget();
    this.session = undefined;
    this.loading = from(suggestion.load()).subscribe({
      next: (place) => this.found(place),
      error: () => this.dialogService.showError(NO_CONNECTION),
    });
  }

  forget(): void {
    this.typed.forget();
    this.loading.unsubscribe();
    this.suggestions = null;
  }

  private async suggest(text: string): Promise<PlaceSuggestion[]> {
    const { places } = await this.mapScript.load();
    this.session ??= new places.AutocompleteSessionToken();
    const { country } = this.context;
    return suggestPlaces(places, { text, country, session: this.session });
  }
}
