/** The carousel's library. It is large: load this file on first use only. */
import Swiper from 'swiper';
import { A11y, Autoplay } from 'swiper/modules';

interface Options {
  perView: number;
  step?: number;
  gap: number;
  first: number;
  tabList?: string;
  loop: boolean;
  autoplay: number;
}

export function startSwiper(element: HTMLElement, options: Options): Swiper {
  const { perView, step, gap, first, tabList, loop, autoplay } = options;
  const turns = autoplay > 0 && !matchMedia('(prefers-reduced-motion: reduce)').matches;
  const swiper = new Swiper(element, {
    // The first brings a slide into view when the keyboard reaches it.
    modules: [A11y, Autoplay],
    // A list of tabs has no groups in it.
    a11y: tabList ? { slideRole: 'presentation', slideLabelMessage: '' } : {},
    watchSlidesProgress: true,
    slidesPerView: perView,
    slidesPerGroup: step ?? Math.max(1, Math.floor(perView)),
    spaceBetween: gap,
    initialSlide: Math.max(0, first),
    loop,
    autoplay: turns && {
      delay: autoplay,
      disableOnInteraction: false,
      pauseOnMouseEnter: true,
    },
  });
  if (!loop) showInFull(swiper, element);
  if (turns) restWhileUnwatched(swiper, element);
  return swiper;
}

/** The library leaves a slide as it is that is half in view. One in use is shown in full. */
function showInFull(swiper: Swiper, element: HTMLElement): void {
  const show = ({ target }: Event) => {
    const slide = (target as HTMLElement).closest<HTMLElement>('.swiper-slide');
    const isCut = slide && !slide.classList.contains('swiper-slide-fully-visible');
    if (isCut) swiper.slideTo(swiper.slides.indexOf(slide));
  };
  element.addEventListener('click', show);
  element.addEventListener('focusin', (event) => {
    // Under a finger it must not move.
    if ((event.target as HTMLElement).matches(':focus-visible')) show(event);
  });
}

/** A kept page is out of sight, but lives on; and nobody reads a slide that turns away. */
function restWhileUnwatched(swiper: Swiper, element: HTMLElement): void {
  let isSeen = true;
  const follow = () => {
    if (isSeen && !element.contains(document.activeElement)) swiper.autoplay.start();
    else swiper.autoplay.stop();
  };
  const observer = new IntersectionObserver(([{ isIntersecting }]) => {
    isSeen = isIntersecting;
    follow();
  });
  observer.observe(element);
  element.addEventListener('focusin', follow);
  element.addEventListener('focusout', () => setTimeout(follow));
  swiper.on('destroy', () => observer.disconnect());
}
