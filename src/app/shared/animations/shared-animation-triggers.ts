/**
 * How things come and go, the same everywhere. A component takes the classes with
 * `@use '…/animations/animations'` in its styles, and binds a trigger's two members:
 *
 *     <div [animate.enter]="expand.enter" [animate.leave]="expand.leave">
 */
export interface AnimationTrigger {
  readonly enter: string;
  readonly leave: string;
}

const trigger = (name: string): AnimationTrigger => ({
  enter: `${name}-enter`,
  leave: `${name}-leave`,
});

/** Grows to its height while it fades in. */
export const expandTrigger = trigger('expand');

export { DivFadeInDirective as divFadeIn } from './div-fade-in.directive';
