import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  Input,
  ViewChild,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { MainContext } from '../../../../core/context/main-context';
import { SettingManager } from '../../../../core/context/setting-manager';
import { ContainerLayoutComponent } from '../../../../shared/page/layout/container-layout.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { DELAYS } from '../../../../util/delays';
import { signInLogo } from './sign-in-logo';

/** How far below the logo the page stands once its user types, and what a password adds. */
const BELOW_LOGO = 50;
const PASSWORD_EXTRA = 30;

/**
 * The frame of the sign-in pages. A page marks its parts with the name of a slot:
 * `<app-sub-bar bar />`, `header` for what stands above the columns, `<div foot class="foot-bar">`
 * for a button that stays in view. All else is the content, in one column.
 */
@Component({
  selector: 'app-sign-in-frame',
  imports: [ContainerLayoutComponent],
  templateUrl: './sign-in-frame.component.html',
  styleUrl: './sign-in-frame.component.scss',
  host: { '(focusin)': 'showField($event.target)' },
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SignInFrameComponent {
  /** Shows the brand's logo above the content, below desktop width. */
  @Input({ transform: booleanAttribute }) logo = false;
  /** Shows the banner beside the content, at desktop width. */
  @Input({ transform: booleanAttribute }) banner = false;

  @ViewChild('logoPicture') private logoPicture?: ElementRef<HTMLElement>;

  private readonly route = inject(ActivatedRoute);
  protected readonly logoUrl = signInLogo(inject(MainContext));
  /** On the brand's colour: a setting, which a route can override. */
  protected readonly isReversed: boolean =
    this.route.snapshot.data['options']?.inputPageUsePrimaryColorBackground ??
    inject(SettingManager).get('crm.inputPageUsePrimaryColorBackground');

  private scrolling?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.scrolling));
  }

  /** Moves the logo out of the way of the keyboard, once that stands. */
  protected showField(field: EventTarget | null): void {
    clearTimeout(this.scrolling);
    if (!(field instanceof HTMLInputElement) || field.type === 'checkbox') return;
    if (field.autocomplete === 'one-time-code') return;
    this.scrolling = setTimeout(() => {
      const logo = this.logoPicture?.nativeElement;
      if (!logo?.offsetHeight) return;
      const extra = field.type === 'password' ? PASSWORD_EXTRA : 0;
      const top = logo.offsetHeight + BELOW_LOGO + extra;
      logo.closest('.center-column')?.scrollTo({ top, behavior: 'smooth' });
    }, DELAYS.fieldScroll);
  }
}
