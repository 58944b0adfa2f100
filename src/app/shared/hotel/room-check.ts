import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormRecord, Validators } from '@angular/forms';
import { catchError, EMPTY, type Observable, of, tap } from 'rxjs';
import { DataService } from '../../core/backend/data.service';
import { MainContext } from '../../core/context/main-context';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { readFailure } from '../../ui/failure';
import type { CheckRoomField } from '../../util/forms/form-definitions';
import { emailValidator } from '../../util/forms/validators';

/** What the guest has entered, by the names of the fields. */
export type RoomDetails = Record<string, string | null>;

/** The questions by which a hotel knows its guest, and the request that has the answers checked. */
export class RoomCheck {
  private readonly dataService = inject(DataService);
  private readonly dialogService = inject(DialogService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly configured = inject(MainContext).form?.checkRoomFields;

  /** False for a brand that has not said what to ask. An empty list counts as said. */
  readonly isDefined = !!this.configured;
  readonly fields = [...(this.configured ?? [])];
  readonly form = new FormRecord(
    Object.fromEntries(this.fields.map((field) => [field.name, controlFor(field)])),
  );

  get isValid(): boolean {
    return this.isDefined && this.form.valid;
  }

  get details(): RoomDetails {
    return this.form.getRawValue();
  }

  /** Takes the record's members that are named like a field. */
  fillFrom(record: Record<string, unknown>): void {
    for (const { name } of this.fields) {
      this.form.controls[name].setValue(String(record[name] ?? ''));
    }
  }

  /** Meant for whoever sets up the brand, hence in English. */
  tellUndefined(): void {
    this.dialogService.showAlert('', 'checkRoomFields not defined. Please define it!');
  }

  /** Asks the hotel, under the loading overlay. A screen that is gone by then hears nothing. */
  send<Answer>(params: object): Observable<Answer | null | undefined> {
    const endOverlay = () => this.dialogService.superloading(false);
    this.dialogService.superloading(true);
    return this.dataService
      .postWithParams<Answer>('/api/v1/pms/checkroomdetails.json', params)
      .pipe(
        tap({ next: endOverlay, error: endOverlay, unsubscribe: endOverlay }),
        takeUntilDestroyed(this.destroyRef),
      );
  }

  /** The same, with null for a refusal. A broken connection says nothing of the details, and is told here. */
  verify<Answer>(params: object): Observable<Answer | null | undefined> {
    return this.send<Answer>(params).pipe(
      catchError((error: unknown) => {
        if (readFailure(error).status) return of(null);
        this.dialogService.showError(error);
        return EMPTY;
      }),
    );
  }
}

function controlFor({ required, input }: CheckRoomField): FormControl<string | null> {
  const checks = [required && Validators.required, input === 'email' && emailValidator];
  return new FormControl(
    '',
    checks.filter((check) => !!check),
  );
}
