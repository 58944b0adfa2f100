/*
 * Lets the guest configure one item step by step and adds the result to the order. Starting a
 * variation fills the shared dialog state and the choices, and then builds a new Stepper from
 * them. The Stepper keeps the position and calls back into this class, to ask whether a step is
 * satisfied and to reset the page after a move. The main button runs through nextStepper, which
 * adds the line only when it is tapped on the last step and the choices are complete.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  Injector,
  type OnInit,
  type QueryList,
  ViewChild,
  ViewChildren,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ITEM_DIALOGS } from '../../../engine/cart/dialog-routes';
import { Data } from '../../../model/data';
import type { Item } from '../../../model/menu/item';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { afterFirstFrame } from '../../../util/page/later-frames';
import { RequestButtonComponent } from '../groups/parts/request-button.component';
import { ITEM_DIALOG_PROVIDERS, ItemDialogBase } from '../kit/item-dialog-base';
import { workingCopyOf } from '../kit/set-groups';
import { MainItemModifiersComponent } from '../modifiers/main-item-modifiers.component';
import { AddRowComponent } from '../parts/foot/add-row.component';
import { QuantityStepperComponent } from '../parts/foot/quantity-stepper.component';
import { DialogFrameComponent } from '../parts/frame/dialog-frame.component';
import { MemberExclusiveTagComponent } from '../parts/item/member-exclusive-tag.component';
import { PictureRowComponent } from '../parts/item/picture-row.component';
import { ChoicesStepComponent } from './choices/choices-step.component';
import { StepChoices } from './choices/step-choices';
import { LineModifiers } from './line-modifiers';
import { StepMarksComponent } from './marks/step-marks.component';
import { type Step, Stepper, stepsOf } from './steps';
import { VariationStock } from './variation-stock';

/** An item configured step by step: its variation, its modifier groups, then the groups of its set. */
@Component({
  selector: 'app-multi-steps-page-item-dialog',
  imports: [
    AddRowComponent,
    ChoicesStepComponent,
    DialogFrameComponent,
    IconComponent,
    ImgComponent,
    LocaleStringPipe,
    MainItemModifiersComponent,
    MemberExclusiveTagComponent,
    PictureRowComponent,
    PriceDisplayPipe,
    QuantityStepperComponent,
    RequestButtonComponent,
    StepMarksComponent,
    TranslatePipe,
  ],
  providers: [ITEM_DIALOG_PROVIDERS, VariationStock, LineModifiers, StepChoices],
  templateUrl: './multi-steps-page-item-dialog.component.html',
  styleUrl: './multi-steps-page-item-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MultiStepsPageItemDialogComponent extends ItemDialogBase implements OnInit {
  private readonly injector = inject(Injector);
  protected readonly stock = inject(VariationStock);
  protected readonly modifiers = inject(LineModifiers);
  private readonly stepChoices = inject(StepChoices);

  @ViewChild('ScrollContent') private readonly content?: DialogFrameComponent;
  @ViewChildren('page') private readonly pages?: QueryList<ElementRef<HTMLElement>>;

  /** The item that was tapped. */
  readonly baseItem = this.state.input.baseItem;
  readonly variationsItems = this.state.input.variationsItems ?? [];
  /** Heading, marks and button all read its list of steps. */
  stepper = this.createStepper();
  /** The hidden step beside the first is built only once the dialog is on screen. */
  protected hasAppeared = false;

  constructor() {
    super();
    afterFirstFrame(() => (this.hasAppeared = true));
  }

  protected get basePicture(): string | undefined {
    return Data.getImage(this.baseItem, 'default', 360, true) ?? this.getItemUrl(500);
  }

  override ngOnInit(): void {
    // An absent list counts as empty, so with 0 or 1 variations the tapped item is started at
    // once. With 2 or more, nothing is started until clickVariationsItem runs.
    if (this.variationsItems.length <= 1) this.startWith(this.baseItem);
  }

  /** Another variation drops all that was chosen for the former. */
  clickVariationsItem(item: Item): void {
    // Tapping the present variation again is ignored, since startWith would begin the choices
    // anew.
    if (item.id !== this.state.mainItem?.id) this.startWith(item);
  }

  modifierClicked(): void {
    this.trackAction('click_modifier');
    const input = { store: this.state.store, orderItem: this.currentOi, edit: false };
    this.openAbove(ITEM_DIALOGS.modifiers, input, () => this.modifiers.renew());
  }

  /** The main button: goes one step on, and on the last one adds the item. */
  nextStepper(): void {
    const { choices, stepper } = this;
    if (!stepper.canGoOn) return;
    // Read before next() moves on. With 3 steps and index 1 selected, next() selects index 2, and
    // asking afterwards would take this tap for one on the last step. On index 2 itself next()
    // changes nothing, as there is no index 3.
    const wasOnLastStep = stepper.isOnLastStep;
    stepper.next();
    if (this.state.isUnlockItem && !this.quantity.validWeighting(true)) return;

    this.modifiers.updateMdBuilder();
    if (!wasOnLastStep) return;
    if (choices.isCompleted()) this.toOrder.addLine();
    else if (!choices.isAllAutoPickupModifierCompleted()) this.modifierClicked();
    else stepper.selectUnsatisfied();
  }

  /** Before a variation is chosen, the only step is the last. */
  isCanAddToCart(): boolean {
    const { choices, state, stepper } = this;
    // Also true on the last step while there is no builder, so it does not by itself mean that the
    // item can be added. nextStepper still stops at canGoOn then, because the variation step needs
    // a builder.
    return stepper.isOnLastStep && (!state.orderItemBuilder || choices.isCompleted());
  }

  /** A coupon pays for one unit of the main item. */
  getTotal(): number {
    const line = this.currentOi;
    const covered = this.state.input.isCoupon ? (line?.items[0]?.price ?? 0) : 0;
    // The coupon is taken off once, after the quantity is applied: a line total of 12, a main item
    // price of 10 and a quantity of 2 give 12 * 2 - 10 = 14. Without a line both parts are 0.
    return (line?.total ?? 0) * this.quantity.totalQty - covered;
  }

  protected getItemImg(item: Item): string | undefined {
    return Data.getImage(item, 'default', 200) ?? this.getItemUrl(500);
  }

  private startWith(variation?: Item): void {
    const { choices, modifiers, stock } = this;
    // If the start is refused, the dialog closes and none of the steps below run.
    if (!choices.start(workingCopyOf(variation), (group) => stock.isOffered(group))) {
      return this.closeItself();
    }
    this.quantity.start();
    modifiers.renew();
    choices.chooseForGuest(this.stepChoices);
    this.state.orderItemBuilder.orderItemBuilderChange();
    // Comes last because stepsOf reads the main item and the display groups only once, here. The
    // new Stepper begins at index 0, so earlier progress is forgotten.
    this.stepper = this.createStepper();
  }

  private createStepper(): Stepper {
    // The list of steps is fixed from here on, while the callbacks read the present state at each
    // call. A main item with 2 modifier groups, one of them without items, and 3 display groups
    // gives 1 + 1 + 3 = 5 steps.
    return new Stepper(
      stepsOf(this.state.mainItem, this.choices.displayGroups),
      (step) => this.isSatisfied(step),
      () => this.showStep(),
    );
  }

  /** Nothing leads on from a variation that is sold out. */
  private isSatisfied({ kind, group }: Step): boolean {
    const { mainItem, orderItemBuilder } = this.state;
    if (kind === 'variation') return !!orderItemBuilder && !this.stock.isSoldout(mainItem);
    if (kind === 'modifiers') return this.modifiers.isMainItemCompleted(group);
    return this.choices.isAllCompletedByCurrentGroup(group);
  }

  private showStep(): void {
    if (this.content) this.content.body.nativeElement.scrollTop = 0;
    // The button that led here is now disabled or gone, and cannot keep the focus.
    const focusPage = () =>
      this.pages?.get(this.stepper.selectedIndex)?.nativeElement.focus({ preventScroll: true });
    // The pages are looked up by step index, so the template needs one per step, in the same
    // order. preventScroll keeps the focus from undoing the scroll to the top. The injector is
    // passed because a tap runs outside an injection context, which afterNextRender otherwise
    // requires.
    afterNextRender(focusPage, { injector: this.injector });
  }
}
