import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, take, timer } from 'rxjs';
import { ShellBridge } from '../../../core/shell/shell-bridge';
import { ChatService } from '../../../shared/chat/chat.service';
import { DELAYS } from '../../../util/delays';
import { LandingBasePage } from '../base/landing-base-page';

/** The page of the live chat inside the phone app. The widget draws itself over it. */
@Component({
  selector: 'app-chatbot-page',
  template: `<p>loading...</p>`,
  styles: `
    :host {
      display: grid;
      place-items: center;
      height: 100%;
      color: var(--ink-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ChatbotPageComponent extends LandingBasePage implements OnInit {
  private readonly chatService = inject(ChatService);
  private readonly bridge = inject(ShellBridge);

  ngOnInit(): void {
    timer(DELAYS.chatStart)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.chatService.openHere());
    this.listen();
  }

  /** Closing the widget closes the page. Its control is there once the widget has drawn itself. */
  listen(): void {
    timer(0, DELAYS.chatCloseSearch)
      .pipe(
        filter(() => this.isShown),
        filter(() => this.chatService.listenClose(() => void this.bridge.core.dismiss({}))),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe();
  }
}
