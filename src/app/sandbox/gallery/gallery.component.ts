import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FooterDirectoryComponent } from '../../shared/footer/footer-directory.component';
import { FooterComponent } from '../../shared/footer/footer.component';
import { ContainerLayoutComponent } from '../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../shared/page/nav-bar/nav-bar.component';
import { BarsSectionComponent } from './bars-section.component';
import { DialogStackSectionComponent } from './dialog-stack-section.component';
import { DialogsSectionComponent } from './dialogs-section.component';
import { FrameSectionComponent } from './frame-section.component';
import { ThemesSectionComponent } from './themes-section.component';

/** For developers: every shared component in its states, on one page. */
@Component({
  selector: 'app-gallery',
  imports: [
    BarsSectionComponent,
    ContainerLayoutComponent,
    DialogStackSectionComponent,
    DialogsSectionComponent,
    FooterComponent,
    FooterDirectoryComponent,
    FrameSectionComponent,
    NavBarComponent,
    ThemesSectionComponent,
  ],
  template: `
    <app-container-layout layout="sticky">
      <app-nav-bar nav title="Gallery" menu user search language favorite refresh />
      <div center>
        <main>
          <app-dialog-stack-section />
          <app-dialogs-section />
          <app-bars-section />
          <app-frame-section />
          <app-themes-section />
        </main>
        <app-footer-directory />
        <app-footer showPaymentIcons />
      </div>
    </app-container-layout>
  `,
  styleUrl: './gallery.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class GalleryComponent {}
