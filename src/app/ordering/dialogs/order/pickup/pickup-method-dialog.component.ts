/*
 * Leads the guest through up to three stages of one dialog: the list of methods, a notice when the
 * chosen payment does not serve the method, and the vehicle form for curbside. A tap stores the
 * method and either stops at the notice or goes straight on; both ways meet in
 * `comfirmChangePayment`, which asks for the vehicle or answers at once. The stored method is what
 * `answer` later submits, so it has to be set before any stage that can answer.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { OrderContext } from '../../../../core/context/order/order-context';
import { ThrottleClickDirective } from '../../../../shared/directives/throttle-click.directive';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../../ui/base-page';
import { DialogFrameComponent } from '../../parts/frame/dialog-frame.component';
import { PickupChoicesComponent } from './pickup-choices.component';

interface PickupMethod {
  /** The key of its name. */
  label: string;
  code: string;
}

/**
 * The keys come from the `name`s in `VEHICLE_FIELDS`, so a field added there widens this type, but
 * its form control must be added by hand.
 */
type Vehicle = Partial<Record<(typeof VEHICLE_FIELDS)[number]['name'], string | null>>;

interface PickupMethodInput {
  pickupMethod?: { method?: PickupMethod; info?: Vehicle | null } | null;
  /** The chosen payment; one that names no pickup methods serves all. */
  selectedConfig?: { pickupMethod?: string[] } | null;
  stage?: number;
}

/**
 * A caller may pass one of these numbers as `stage`, so changing them changes what such a caller
 * opens.
 */
const STAGE = { methods: 1, vehicle: 2, paymentNotice: 3 };

const VEHICLE_FIELDS = [
  { name: 'vehicle', label: 'byod.pages.checkout-page.vehicle-model' },
  { name: 'plate', label: 'byod.pages.checkout-page.license-plate' },
  { name: 'vehicleColor', label: 'byod.pages.checkout-page.vehicle-color' },
  { name: 'note', label: 'byod.pages.checkout-page.remarks' },
] as const;

/** Asks how the order is handed over, and answers `{ action: 'ok', result: { method, info } }`. */
@Component({
  selector: 'app-pickup-method-dialog',
  imports: [
    DialogFrameComponent,
    PickupChoicesComponent,
    ReactiveFormsModule,
    ThrottleClickDirective,
    TranslatePipe,
  ],
  hostDirectives: [UsesPatterns],
  templateUrl: './pickup-method-dialog.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PickupMethodDialogComponent extends BasePage {
  private readonly orderContext = inject(OrderContext);
  private readonly input = this.navParams.input as PickupMethodInput;

  protected readonly STAGE = STAGE;
  protected readonly fields = VEHICLE_FIELDS;
  /**
   * Built once, when the dialog opens: `chosen` marks the method of the input and does not follow
   * later taps. Without a store or location the list is empty.
   */
  protected readonly methods = (this.orderContext.store?.location?.pickupMethod ?? []).map(
    (code) => {
      const label = `byod.pickup-method.${code}`;
      const chosen = code === this.input.pickupMethod?.method?.code;
      return { icon: code, text: this.t.instant(label) as string, value: { label, code }, chosen };
    },
  );
  protected readonly form = new FormGroup({
    vehicle: new FormControl<string | null>(null, Validators.required),
    plate: new FormControl<string | null>(null, Validators.required),
    vehicleColor: new FormControl<string | null>(null, Validators.required),
    note: new FormControl<string | null>(null),
  });
  protected stage = this.input.stage ?? STAGE.methods;
  /**
   * Starts as the method of the input, so that an edit opened at the vehicle stage can answer
   * without a tap in the list.
   */
  private method = this.input.pickupMethod?.method;

  constructor() {
    super();
    // Fills only the fields that the earlier vehicle has. With no `info` the controls stay null,
    // which leaves the three required ones invalid.
    this.form.patchValue(this.input.pickupMethod?.info ?? {});
  }

  protected pickupMethodClicked(method: PickupMethod): void {
    this.method = method;
    const served = this.input.selectedConfig?.pickupMethod;
    // An absent or empty list serves every method. With `['counter']`, a tap on curbside gives
    // stage 3, while a tap on the counter goes on.
    if (served?.length && !served.includes(method.code)) this.stage = STAGE.paymentNotice;
    else this.comfirmChangePayment();
  }

  /** Goes on with the method. Where the payment does not serve it, the checkout asks for another. */
  protected comfirmChangePayment(): void {
    // Only curbside needs a vehicle. Any other method answers with null, which also drops a
    // vehicle entered earlier.
    if (this.method?.code === 'curbside') this.stage = STAGE.vehicle;
    else this.answer(null);
  }

  protected answer(info: Vehicle | null): void {
    // The spread comes first, so that other keys of the input survive while the new method and
    // `info` replace the old ones.
    const result = { ...this.input.pickupMethod, method: this.method, info };
    this.dialogService.submitAuxDialog({ action: 'ok', result });
  }
}
