import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';

/** One page of the dialog. `position` is the modifier group's place among the item's. */
export type Step =
  | { kind: 'variation'; group?: undefined }
  | { kind: 'modifiers'; group: ItemGroup; position: number }
  | { kind: 'choices'; group: ItemGroup };

/** The variation, then each of its modifier groups that has items, then the groups of the set. */
export function stepsOf(mainItem?: Item, displayGroups: readonly ItemGroup[] = []): Step[] {
  const modifierSteps = (mainItem?.mgroups ?? [])
    .map((group, position): Step => ({ kind: 'modifiers', group, position }))
    .filter(({ group }) => group?.items.length);
  return [
    { kind: 'variation' },
    ...modifierSteps,
    ...displayGroups.map((group): Step => ({ kind: 'choices', group })),
  ];
}

/** The guest's way through the steps. It is linear: a step opens once all before it are complete. */
export class Stepper {
  selectedIndex = 0;
  private furthestIndex = 0;

  constructor(
    readonly steps: readonly Step[],
    /** Whether the step's own choice is made. */
    private readonly isSatisfied: (step: Step) => boolean,
    private readonly onSelect: () => void,
  ) {}

  /** The group of the set that the selected step is about; none on the steps before those. */
  get setGroup(): ItemGroup | undefined {
    const { group, kind } = this.steps[this.selectedIndex];
    return kind === 'choices' ? group : undefined;
  }

  get isOnLastStep(): boolean {
    return this.selectedIndex === this.steps.length - 1;
  }

  /** Whether the main button is on. */
  get canGoOn(): boolean {
    return this.isCompleted(0) && this.isCompleted(this.selectedIndex);
  }

  /** Only the selected step and its neighbours are built. */
  isNear(index: number): boolean {
    return Math.abs(index - this.selectedIndex) <= 1;
  }

  /** A step that asks for nothing still has to be seen. */
  isCompleted(index: number): boolean {
    return index >= 0 && index <= this.furthestIndex && this.isSatisfied(this.steps[index]);
  }

  canSelect(index: number): boolean {
    if (!this.steps[index]) return false;
    const earlier = this.steps.slice(0, index);
    return index <= this.selectedIndex || earlier.every((_, at) => this.isCompleted(at));
  }

  select(index: number): void {
    if (index === this.selectedIndex || !this.canSelect(index)) return;
    this.selectedIndex = index;
    this.furthestIndex = Math.max(this.furthestIndex, index);
    this.onSelect();
  }

  /** Leads back to a step whose choice has sold out since. */
  selectUnsatisfied(): void {
    this.select(this.steps.findIndex((step) => !this.isSatisfied(step)));
  }

  next(): void {
    this.select(this.selectedIndex + 1);
  }

  previous(): void {
    this.select(this.selectedIndex - 1);
  }
}
