import {
  afterNextRender,
  Directive,
  type ElementRef,
  inject,
  Injector,
  type QueryList,
  ViewChild,
  ViewChildren,
} from '@angular/core';
import { MethodPipe } from '../../../util/caching/method-pipe';
import { localized } from '../../../util/localized';
import { choicesOf } from '../../../engine/cart/group-choices';
import { shallowCopy } from '../../../engine/menu/copy-records';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import { ModifierService } from '../../menu/rules/modifier.service';
import { ItemDialogBase } from '../base/item-dialog-base';
import type { DialogFrameComponent } from '../parts/dialog-frame.component';
import { type Step, Stepper, stepsOf } from './steps';

/** The steps of the multi-step dialog. Heading, marks and button all read the list in `stepper`. */
@Directive()
export abstract class SetStepsBase extends ItemDialogBase {
  readonly modifierService = inject(ModifierService);
  private readonly injector = inject(Injector);

  @ViewChild('ScrollContent') content?: DialogFrameComponent;
  @ViewChildren('page') private readonly pages?: QueryList<ElementRef<HTMLElement>>;

  stepper = this.createStepper();
  /** The steps whose content is built: the selected one and its neighbours. */
  visibleStepIndices = [0, 1];
  currentActiveGroupName?: string;
  /** The main item's entry in the builder, which carries its modifiers. */
  mainItem_builder?: Item;

  abstract isSoldout(item: Item): boolean;

  // Which steps there are

  calculateVisibleSteps(index: number): number[] {
    return [index - 1, index, index + 1].filter((at) => this.stepper.steps[at]);
  }

  shouldShowStep(index: number): boolean {
    return this.visibleStepIndices.includes(index);
  }

  /** The step of the modifier group at this position; -1 for one without items. */
  getMGroupStepIndex(position: number): number {
    return this.indexOfStep('modifiers', position);
  }

  /** The step of the group at this position of `displayGroups`. */
  getSubGroupStepIndex(position: number): number {
    return this.indexOfStep('choices', position);
  }

  /** The selected step's position in `displayGroups`; negative on the steps before them. */
  getCurrenActiveSubGroupIndex(): number {
    const { selectedIndex, steps } = this.stepper;
    return selectedIndex - (steps.length - this.displayGroups.length);
  }

  /** How many of the first `index` groups of the set are filled without a step. */
  numberOfAutoPickupStepBeforeCurrentStep(index: number): number {
    return this.groups.slice(0, index).filter((group) => this.isAutopickupGroup(group)).length;
  }

  @MethodPipe()
  isShowMainItemModifierStep(): boolean {
    return this.stepper.steps.some(({ kind }) => kind === 'modifiers');
  }

  isShowSubGroupSteps(): boolean {
    return this.displayGroups.length > 0;
  }

  isShowStepHeader(): boolean {
    return this.isShowMainItemModifierStep() || this.isShowSubGroupSteps();
  }

  isShowBackIcon(): boolean {
    return this.stepper.selectedIndex > 0;
  }

  // Moving

  selectedIndexChange({ selectedIndex = 0 }: { selectedIndex?: number }): void {
    this.visibleStepIndices = this.calculateVisibleSteps(selectedIndex);
    this.changeStep();
    this.stepContentScrollToTop();
    // The button that led here is now disabled or gone, and cannot keep the focus.
    const focusPage = () =>
      this.pages?.get(selectedIndex)?.nativeElement.focus({ preventScroll: true });
    afterNextRender(focusPage, { injector: this.injector });
  }

  stepperBacked(): void {
    this.stepper.previous();
  }

  changeStep(): void {
    this.initCurrentActiveGroupName();
  }

  /** A group of the set goes by its own name, every other step by the main item's. */
  initCurrentActiveGroupName(): void {
    const named = this.displayGroups[this.getCurrenActiveSubGroupIndex()] ?? this.mainItem;
    this.currentActiveGroupName = localized(named, this.context.userLang);
  }

  stepContentScrollToTop(): void {
    if (this.content) this.content.body.nativeElement.scrollTop = 0;
  }

  // Completion

  /** Whether the guest may go on. Nothing leads on from a variation that is sold out. */
  isCurrentStepCompleted(): boolean {
    return this.stepper.isCompleted(0) && this.stepper.isCompleted(this.stepper.selectedIndex);
  }

  /** For the group at this position of `displayGroups`. */
  isStepCompleted(_group: ItemGroup, position: number): boolean {
    return this.stepper.isCompleted(this.getSubGroupStepIndex(position));
  }

  /** Whether the guest is through all modifier steps. */
  isMainItemModStepCompleted(): boolean {
    const { stepper } = this;
    return stepper.steps.every(
      ({ kind }, index) => kind !== 'modifiers' || stepper.isCompleted(index),
    );
  }

  /** The group has its choices, and they have their required modifiers. */
  @MethodPipe()
  isGroupCompleted_currentSubGroup(group?: ItemGroup): boolean {
    return !group || this.isAllCompletedByCurrentGroup(group);
  }

  /** Whether `entry`, the item's copy in the line, completes every modifier group of the item. */
  isGroupCompleted_itemMgroups(item: Item, entry?: Item): boolean {
    return (item.mgroups ?? []).every((group) => this.hasModifiersOf(group, entry));
  }

  /** Starts over, with the steps of the present main item. */
  protected resetSteps(): void {
    this.stepper = this.createStepper();
    this.visibleStepIndices = [0, 1];
    this.orderItemBuilder.orderItemBuilderChange();
  }

  private createStepper(): Stepper {
    return new Stepper(
      stepsOf(this.mainItem, this.displayGroups),
      (step) => this.isSatisfied(step),
      (event) => this.selectedIndexChange(event),
    );
  }

  private isSatisfied({ kind, group }: Step): boolean {
    if (kind === 'variation') return !!this.orderItemBuilder && !this.isSoldout(this.mainItem);
    if (kind === 'modifiers') return this.hasModifiersOf(group, this.mainItem_builder);
    return this.isGroupCompleted_currentSubGroup(group);
  }

  private hasModifiersOf(group: ItemGroup, entry?: Item): boolean {
    const builder = this.modifierBuilder;
    // The dialog's copy of the group has folded variations under their parents; they count too.
    const offered = Object.assign(shallowCopy(group), { items: choicesOf(group) });
    return !!builder && !!entry && this.modifierService.isMGroupCompleted(builder, entry, offered);
  }

  private indexOfStep(kind: Step['kind'], position: number): number {
    return this.stepper.steps.findIndex((step) => step.kind === kind && step.position === position);
  }
}
