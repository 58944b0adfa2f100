import { Directive, EventEmitter, Output } from '@angular/core';
import { runsScript } from '../../core/shell/outside-links';

declare global {
  interface Window {
    /** The host's way to open an address outside the app. */
    openLink?(address: string): void;
  }
}

/** The addresses that the host can open; one with a query stays an ordinary link. */
const PLAIN_ADDRESS = /^[\w:/.]+$/;

/** Leaves the links in outside HTML to the host, where it offers that. */
@Directive({ selector: '[appHostLinks]', host: { '(click)': 'linkClicked($event)' } })
export class HostLinksDirective {
  @Output() readonly handedOver = new EventEmitter<void>();

  protected linkClicked(event: Event): void {
    const link = event.target instanceof Element && event.target.closest('a');
    const address = (link && link.getAttribute('href')) || '';
    if (!window.openLink || !PLAIN_ADDRESS.test(address)) return;
    event.preventDefault();
    if (runsScript(address) || /^file:/i.test(address)) return;
    this.handedOver.emit();
    window.openLink(address);
  }
}
