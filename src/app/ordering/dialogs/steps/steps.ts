import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';

/** One page of the dialog. `position` is its group's place among the item's groups of that kind. */
export type Step =
  | { kind: 'variation'; group?: undefined; position?: undefined }
  | { kind: 'modifiers' | 'choices'; group: ItemGroup; position: number };

/** The variation, then each of its modifier groups that has items, then the groups of the set. */
export function stepsOf(mainItem?: Item, displayGroups: readonly ItemGroup[] = []): Step[] {
  const modifierSteps = (mainItem?.mgroups ?? [])
    .map((group, position): Step => ({ kind: 'modifiers', group, position }))
    .filter(({ group }) => group?.items.length);
  return [
    { kind: 'variation' },
    ...modifierSteps,
    ...displayGroups.map((group, position): Step => ({ kind: 'choices', group, position })),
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
    private readonly onSelect: (event: { selectedIndex: number }) => void,
  ) {}

  get selected(): Step {
    return this.steps[this.selectedIndex];
  }

  get isOnLastStep(): boolean {
    return this.selectedIndex === this.steps.length - 1;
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
    this.onSelect({ selectedIndex: index });
  }

  next(): void {
    this.select(this.selectedIndex + 1);
  }

  previous(): void {
    this.select(this.selectedIndex - 1);
  }
}
