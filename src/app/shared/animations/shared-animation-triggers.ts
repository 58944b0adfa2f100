/**
 * How things come and go, the same everywhere. A component takes a trigger's classes from a style
 * sheet of this folder, and binds its two members:
 *
 *     <div [animate.enter]="expand.enter" [animate.leave]="expand.leave">
 */
export interface AnimationTrigger {
  readonly enter: string;
  readonly leave: string;
}

/** Grows to its height while it fades in. With `@use '…/animations/animations'`. */
export const expandTrigger: AnimationTrigger = { enter: 'expand-enter', leave: 'expand-leave' };

/** The same, dropping in from a little above. With `@use '…/animations/fades'`. */
export const fadeInTrigger: AnimationTrigger = { enter: 'fade-in-enter', leave: 'fade-in-leave' };

/** Fades in slowly, and collapses as slowly. With `@use '…/animations/fades'`. */
export const expandDelay: AnimationTrigger = {
  enter: 'expand-delay-enter',
  leave: 'expand-delay-leave',
};

export { DivFadeInDirective as divFadeIn } from './div-fade-in.directive';
