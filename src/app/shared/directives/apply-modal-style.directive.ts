import { Directive, ElementRef, inject, type OnInit } from '@angular/core';
import { PlatformService } from '../../core/shell/platform.service';

const WHOLE_SCREEN = { width: '100%', height: '100vh', minHeight: '100vh', maxHeight: '100%' };
const BOX = {
  width: '700px',
  height: '700px',
  minHeight: 'initial',
  maxHeight: 'initial',
  minWidth: 'initial',
  maxWidth: 'initial',
};

/** Sizes a page that is shown as a dialog: the whole screen of a phone, a box elsewhere. */
@Directive({ selector: '[applyModalStyle]' })
export class ApplyModalStyleDirective implements OnInit {
  readonly el = inject<ElementRef<HTMLElement>>(ElementRef);
  readonly platformService = inject(PlatformService);

  ngOnInit(): void {
    this.setModalStyle();
  }

  setModalStyle(): void {
    const size = this.platformService.isMobile() ? WHOLE_SCREEN : BOX;
    Object.assign(this.el.nativeElement.style, size, { background: 'var(--card)' });
  }
}
