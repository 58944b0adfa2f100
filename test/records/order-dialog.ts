import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { RoutingService } from '../../src/app/platform/navigation/routing.service';
import { overStandIn } from '../over-stand-in';
import { render } from '../render';
import { type BistroOptions, openBistro } from './bistro';

/** The bistro over a stand-in back end, for the small dialogs on the road of an order. */
export function openOrder(options: BistroOptions = {}) {
  const { backend, provider } = overStandIn();
  const bistro = openBistro({ ...options, providers: [provider] });

  /** Draws a dialog as its route would. `answers` collects what its opener hears. */
  function show<T>(type: Type<T>, given: object = {}) {
    const answers: unknown[] = [];
    const input = { ...given, callback: (answer: unknown) => answers.push(answer) };
    vi.spyOn(TestBed.inject(RoutingService), 'getAuxProfile').mockReturnValue({ input });
    const dialog = render(type);
    /** Types into the dialog's fields, from the first on. */
    const fill = (...texts: string[]) =>
      texts.forEach((text, index) => {
        const field = dialog.all<HTMLInputElement>('input')[index];
        field.value = text;
        field.dispatchEvent(new Event('input'));
      });
    return { ...dialog, answers, fill };
  }

  return { ...bistro, backend, show };
}
