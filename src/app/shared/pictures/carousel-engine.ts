/** The carousel's library. It is large: load this file on first use only. */
import Swiper from 'swiper';
import { A11y, Autoplay } from 'swiper/modules';

interface Options {
  perView: number;
  gap: number;
  first: number;
  loop: boolean;
  autoplay: number;
}

export function startSwiper(element: HTMLElement, options: Options): Swiper {
  const { perView, gap, first, loop, autoplay } = options;
  const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches;
  return new Swiper(element, {
    // The first brings a slide into view when the keyboard reaches it.
    modules: [A11y, Autoplay],
    slidesPerView: perView,
    slidesPerGroup: perView,
    spaceBetween: gap,
    initialSlide: Math.max(0, first),
    loop,
    autoplay: autoplay > 0 && !isCalm && { delay: autoplay, disableOnInteraction: false },
  });
}
