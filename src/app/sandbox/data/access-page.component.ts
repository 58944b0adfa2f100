/*
 * Sends one request to each host of a fixed set and shows whether an answer came. The cases are
 * built as fields, in one group that should be out of reach and one that should answer. ngOnInit
 * then sends the requests, and each outcome is written into the case object itself, which the
 * template reads through the lists. The image case sends no request from here: the reader judges
 * by whether the picture appears.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ImgComponent } from '../../shared/pictures/img.component';
import { BasePage } from '../../ui/base-page';
import { BUILD_SETTINGS } from '../../util/build-settings';
import { globalTessaly } from '../../util/tessaly';
import { addressOn, TEST_SETTINGS } from '../test-settings';

interface AccessTestCase {
  name: string;
  /** Asked for an answer. */
  url?: string;
  image?: string;
  /**
   * Stays 'unknown' until an outcome comes, and for a case without a url. 'see img' hides the
   * status line.
   */
  status: 'unknown' | 'success' | 'failed' | 'see img';
}

/** Shows which hosts can be reached from the guest's network. */
@Component({
  selector: 'app-access-page',
  imports: [ImgComponent],
  template: `
    <main>
      <h1 class="due">NETWORK: {{ network }}</h1>
      @for (list of lists; track list.heading) {
        <h1 [class]="list.tone">{{ list.heading }}</h1>
        @for (test of list.cases; track $index) {
          <p>TEST: {{ test.name }}</p>
          @if (test.image) {
            <app-img [src]="test.image" alt="" />
          }
          @if (test.status !== 'see img') {
            <p [class.good]="test.status === 'success'" [class.due]="test.status === 'failed'">
              STATUS: {{ test.status }}
            </p>
          }
        }
      }
    </main>
  `,
  styleUrls: ['../tool-page.scss', './access-page.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AccessPageComponent extends BasePage implements OnInit {
  /**
   * Passed on by hand because takeUntilDestroyed is called from ngOnInit, outside an injection
   * context, where it cannot find one itself.
   */
  private readonly destroyRef = inject(DestroyRef);

  readonly network = this.platformService.network;
  readonly failTestCases = [
    statusOf(TEST_SETTINGS.backendHost),
    statusOf(BUILD_SETTINGS.initHosts.production),
    profileHost('PROFILE API', globalTessaly().profile?.api),
  ];
  readonly testCases: AccessTestCase[] = [
    statusOf(BUILD_SETTINGS.initHosts.test),
    statusOf(TEST_SETTINGS.secondHost),
    { name: 'PROXY GOOGLE IMG', image: TEST_SETTINGS.proxiedImage, status: 'see img' },
    profileHost('PROFILE API2', globalTessaly().profile?.api2),
  ];

  /**
   * Must come after both arrays, since fields are initialised in order. It holds the arrays
   * themselves, so a changed status shows without rebuilding it.
   */
  protected readonly lists = [
    { heading: 'THESE CASES SHOULD FAIL', tone: 'due', cases: this.failTestCases },
    { heading: 'THESE CASES SHOULD PASS', tone: 'good', cases: this.testCases },
  ];

  override ngOnInit(): void {
    super.ngOnInit();
    for (const test of [...this.testCases, ...this.failTestCases]) this.ask(test);
  }

  private ask(test: AccessTestCase): void {
    if (!test.url) return;
    this.dataService
      .getRaw<unknown>(test.url)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        // An empty answer is neither a success nor a failure: the status stays 'unknown'.
        next: (answer) => {
          if (answer) test.status = 'success';
        },
        error: () => (test.status = 'failed'),
      });
  }
}

function statusOf(host: string): AccessTestCase {
  const url = addressOn(host, '/api/v1/status.json');
  // The name keeps the origin and drops the path. new URL throws on an address without a scheme,
  // so addressOn has to give a complete one.
  return { name: new URL(url).origin, url, status: 'unknown' };
}

/** A host that the init document does not name is not asked. */
function profileHost(label: string, host?: string): AccessTestCase {
  // Without a host the url is falsy, so ask skips the case, and its name reads 'PROFILE API ()'.
  const url = host && addressOn(host, '/p/doNothing');
  return { name: `${label} (${host ?? ''})`, url, status: 'unknown' };
}
