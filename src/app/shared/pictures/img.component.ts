import {
  booleanAttribute,
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  type DoCheck,
  ElementRef,
  inject,
  Input,
  NgZone,
  numberAttribute,
  type OnInit,
} from '@angular/core';
import { DELAYS } from '../../util/delays';
import { localized } from '../../util/localized';
import { cssUrl } from '../../util/page/css-url';
import {
  findPicture,
  overwriteUrl,
  patchUrl,
  type PictureContent,
  pictureUrl,
} from '../../util/picture-address';
import { IconComponent } from './icon.component';

/** The one picture element. Its box has its size before the picture arrives, so nothing jumps. */
@Component({
  selector: 'app-img',
  imports: [IconComponent],
  templateUrl: './img.component.html',
  styleUrl: './img.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ImgComponent implements OnInit, DoCheck {
  static readonly patchUrl = patchUrl;

  private readonly cd = inject(ChangeDetectorRef);

  /** Drawn when `content` has no picture. */
  @Input() src?: string | null;
  /** The record whose picture is drawn. Hand in a new one: changes in place are not seen. */
  @Input() content?: PictureContent | PictureContent[] | null;
  @Input() imgName = 'default';
  /** The alternative text; the record's name unless given. Empty where the name stands beside it. */
  @Input() alt?: string | null;
  /** Width divided by height. */
  @Input({ transform: numberAttribute }) ratio = 1;
  /** The width asked of a resizing host; 0 for the full size. */
  @Input({ transform: numberAttribute }) pw = 500;
  @Input({ transform: booleanAttribute }) animate = false;
  /** Classes for the picture itself. Written as an attribute, they land on the host too. */
  @Input() class = '';
  /** What shows without a picture: `icon` (empty), the record's "name", or its "prefix". */
  @Input() fallback = '';
  @Input() icon = '';
  @Input() background = 'transparent';
  /** "background" fills the host's height with the picture, whatever the ratio. */
  @Input() type = '';
  /** How the picture fits its box: "cover" or "contain". */
  @Input() constrain = 'cover';
  /** Without a picture, draw not even the box. */
  @Input({ transform: booleanAttribute }) hideEmpty = false;
  @Input({ transform: booleanAttribute }) useSource = false;
  /** Accepted without effect: the host's width decides. */
  @Input() size?: number | string;

  @Input()
  get locale(): string | null | undefined {
    return this.currentLocale;
  }
  set locale(locale: string | null | undefined) {
    if (locale === this.currentLocale) return;
    this.currentLocale = locale;
    this.initData();
  }

  /** The address that is drawn; `src` stays as it was bound. */
  currentSrc = '';
  currentContent?: PictureContent | PictureContent[] | null;
  useAnimate = false;
  loaded = false;
  readonly startTime = Date.now();
  loadedTime?: number;

  /** The address that the picture element has last finished with, loaded or broken. */
  private settledSrc?: string;
  private selectedSrc?: string | null;
  private currentLocale?: string | null;

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Outside the zone: a picture that arrives must not have the whole page checked.
    inject(NgZone).runOutsideAngular(() => {
      for (const type of ['load', 'error']) {
        host.addEventListener(type, () => this.settle(type === 'load'), { capture: true });
      }
    });
  }

  get height(): string {
    return this.isBackground ? '100%' : '';
  }

  protected get isBackground(): boolean {
    return this.type === 'background' && !!this.currentSrc;
  }

  protected get boxBackground(): string {
    if (!this.isBackground) return this.background;
    return `no-repeat center / cover ${cssUrl(this.currentSrc)}`;
  }

  /** A browser goes on showing the former picture until the next one is there. */
  protected get isWaiting(): boolean {
    const showsFormer = !!this.settledSrc && this.settledSrc !== this.currentSrc;
    return showsFormer || (this.useAnimate && !this.loaded);
  }

  protected get name(): string {
    return localized(Array.isArray(this.content) ? this.content[0] : this.content, this.locale);
  }

  protected get initial(): string {
    return [...this.name][0] ?? '';
  }

  protected get label(): string {
    return this.alt ?? this.name;
  }

  ngOnInit(): void {
    this.useAnimate = this.animate;
    this.initData();
  }

  ngDoCheck(): void {
    if (this.content !== this.currentContent || this.src !== this.selectedSrc) this.initData();
  }

  /** Chooses the address to draw. */
  initData(): void {
    const picture = findPicture(this.content, this.imgName);
    const url = picture ? pictureUrl(picture, this.locale, this.useSource) : this.src;
    this.currentSrc = patchUrl(url, this.pw) ?? '';
    this.currentContent = this.content;
    this.selectedSrc = this.src;
    this.cd.markForCheck();
  }

  onload(): void {
    this.loaded = true;
    this.loadedTime = Date.now();
    this.settledSrc = this.currentSrc;
    if (this.loadedTime - this.startTime < DELAYS.imageFadeThreshold) this.useAnimate = false;
  }

  /** The brand's replacement for the address, else the address. */
  getUrl(url: string): string {
    return this.getOverwriteUrl(url) || url;
  }

  getOverwriteUrl(url: string): string | undefined {
    return overwriteUrl(url);
  }

  private settle(hasLoaded: boolean): void {
    const wasWaiting = this.isWaiting;
    if (hasLoaded) this.onload();
    else this.settledSrc = this.currentSrc;
    if (wasWaiting) this.cd.detectChanges();
  }
}
