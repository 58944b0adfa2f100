import { afterNextRender, Directive, ElementRef, inject, Injector } from '@angular/core';

/** Brings the first wrong field of a long form into view when it is submitted. */
@Directive({ selector: 'form[appShowsFirstError]', host: { '(submit)': 'showFirstError()' } })
export class ShowsFirstError {
  private readonly form: HTMLElement = inject(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  showFirstError(): void {
    const show = () => this.form.querySelector('.field.wrong')?.scrollIntoView({ block: 'center' });
    afterNextRender({ read: show }, { injector: this.injector });
  }
}
