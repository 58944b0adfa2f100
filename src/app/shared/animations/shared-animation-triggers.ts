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

/** The same, dropping in from a little above. */
export const fadeInTrigger = trigger('fade-in');

/** Fades in slowly, and collapses as slowly. */
export const expandDelay = trigger('expand-delay');

export { DivFadeInDirective as divFadeIn } from './div-fade-in.directive';
