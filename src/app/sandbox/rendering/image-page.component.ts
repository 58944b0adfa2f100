/*
 * Renders one picture per sample: an ad with its own images, then an ad without images under two
 * kinds of fallback. A plain address shown as a background closes the page. The samples are built
 * once, during construction, from the ads in the inherited context, so a list of ads set there
 * afterwards does not reach them.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ImgComponent } from '../../shared/pictures/img.component';
import { BasePage } from '../../ui/base-page';
import { TEST_SETTINGS } from '../test-settings';

/** The shared picture with what it shows in a picture's place, and as a background. */
@Component({
  selector: 'app-image-page',
  imports: [ImgComponent],
  template: `
    <main>
      <h1>Image DEMO</h1>
      @for (sample of samples; track sample.caption) {
        <p>{{ sample.caption }}</p>
        <app-img
          icon="image"
          animate
          background="#e4e4e4"
          [content]="sample.content"
          [fallback]="sample.fallback"
          [ratio]="16 / 9"
        />
      }
      <p>Img BG:</p>
      <app-img class="ground" type="background" alt="" [src]="sampleImage" />
    </main>
  `,
  styleUrls: ['../tool-page.scss', './image-page.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ImagePageComponent extends BasePage {
  private readonly first = this.context.ads?.[0];
  private readonly second = this.context.ads?.[1];
  /**
   * A copy, so the ad in the context keeps its images. With fewer than two ads this is undefined,
   * and both fallback samples then have no content.
   */
  private readonly unpictured = this.second && { ...this.second, images: null };

  protected readonly sampleImage = TEST_SETTINGS.sampleImage;
  protected readonly samples = [
    { caption: 'Nomral Image:', content: this.first, fallback: '' },
    { caption: 'Fallback with name:', content: this.unpictured, fallback: 'name' },
    { caption: 'Fallback with first letter:', content: this.unpictured, fallback: 'prefix' },
  ];
}
