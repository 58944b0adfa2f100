import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { StorageService } from '../../../core/backend/storage/storage.service';
import { AdSlidesComponent } from '../../../shared/member/slides/ad-slides.component';
import { BasePage } from '../../../ui/base-page';

/** Whether the guest has seen the last slide, for the home page that opens this one. */
const FINISHED = 'onboarding';

/** How many slides have room from a width on, the widest first. */
const PER_VIEW = [
  { from: 1440, slides: 4 },
  { from: 960, slides: 3.5 },
  { from: 640, slides: 2 },
];

/** Introduces the app to a newcomer. */
@Component({
  selector: 'app-onboarding-page',
  imports: [AdSlidesComponent, TranslatePipe],
  template: `
    <app-ad-slides
      [slides]="onboardings"
      [ratio]="platformService.isMobile() ? 700 / 1167 : 128 / 79"
      [perView]="perView"
      [closable]="showCloseBtn"
      [lastButton]="'app.onboarding.skip' | translate"
      (closed)="closeClicked()"
      (finished)="skipOnboarding()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OnboardingPageComponent extends BasePage {
  private readonly storage = inject(StorageService);

  @Input() showCloseBtn = true;

  protected readonly onboardings = this.adService.filterAds(this.context.ads, 'app-onboarding');
  /** No more than there are: a few fill the dialog, too. */
  protected readonly perView = Math.min(
    PER_VIEW.find(({ from }) => innerWidth >= from)?.slides ?? 1,
    this.onboardings.length,
  );

  override ngOnInit(): void {
    super.ngOnInit();
    if (this.onboardings.length) this.remember(false);
  }

  protected closeClicked(): void {
    this.routingService.leave();
  }

  protected skipOnboarding(): void {
    this.remember(true);
    this.routingService.navigate(`app/home/brand/${this.context.brandId}`);
  }

  private remember(isFinished: boolean): void {
    this.storage.setLocal(FINISHED, isFinished);
  }
}
