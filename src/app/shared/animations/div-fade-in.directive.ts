import {
  Directive,
  ElementRef,
  inject,
  Input,
  type OnChanges,
  type SimpleChanges,
} from '@angular/core';

const TIMING = { duration: 250, easing: 'ease-in-out' };

/** Slides its element in when a page or step number changes: from the right when that goes up. */
@Directive({ selector: '[appDivFadeIn]' })
export class DivFadeInDirective implements OnChanges {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  @Input({ required: true }) appDivFadeIn = 0;

  ngOnChanges({ appDivFadeIn: change }: SimpleChanges): void {
    const direction = Math.sign(change.currentValue - change.previousValue);
    if (!direction || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    const from = { offset: 0, opacity: 0, transform: `translateX(${direction * 50}%)` };
    this.element.animate([from], TIMING);
  }
}
