import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  EventEmitter,
  inject,
  Input,
  Output,
  ViewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, fromEvent, map, take } from 'rxjs';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { parseUrl } from '../../../core/backend/profile/own-hosts';
import { runsScript } from '../../../core/shell/outside-links';
import { PaymentExit } from '../base/payment-exit';

export type Verdict = 'success' | 'failed';

/** Shows a card issuer's 3-D Secure step and tells, once, how it has ended. It fills its parent. */
@Component({
  selector: 'app-verdict-frame',
  imports: [TranslatePipe],
  template: `<iframe #secureFrame [title]="'payments.secure-verify' | translate"></iframe>`,
  styles: `
    :host,
    iframe {
      display: block;
      width: 100%;
      height: 100%;
      border: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class VerdictFrameComponent implements AfterViewInit {
  private readonly configService = inject(ConfigService);
  private readonly exit = inject(PaymentExit);
  private readonly destroyRef = inject(DestroyRef);

  /** The issuer's HTML. Its scripts run, so it must come from the back end, never from an address. */
  @Input() body?: string | null;
  /** The issuer's page, when there is no `body`. */
  @Input() url?: string | null;
  @Output() readonly verdict = new EventEmitter<Verdict>();

  @ViewChild('secureFrame', { static: true }) private secureFrame!: ElementRef<HTMLIFrameElement>;

  ngAfterViewInit(): void {
    const frame = this.secureFrame.nativeElement;
    if (this.body) {
      this.listen([]);
      frame.contentDocument?.write(this.body);
      frame.contentDocument?.close();
    } else if (this.url && runsScript(this.url)) {
      queueMicrotask(() => this.refuse());
    } else if (this.url) {
      this.listen([this.url]);
      frame.src = this.url;
    }
  }

  /** Any window can send a message. Only these pages, and our close pages, are believed. */
  private listen(pages: string[]): void {
    const origins = [...pages, this.configService.getApi()].map(
      (address) => parseUrl(address, location.origin)?.origin,
    );
    fromEvent<MessageEvent<unknown>>(window, 'message')
      .pipe(
        filter(({ origin }) => origin !== 'null' && origins.includes(origin)),
        map(({ data }) => data),
        filter((data) => data === 'success' || data === 'failed'),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((verdict) => this.verdict.emit(verdict));
  }

  private refuse(): void {
    this.verdict.emit('failed');
    this.exit.fail();
  }
}
