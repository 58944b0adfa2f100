/** The player of JSON animations, fetched when the first one is shown. */
export const playerFactory = () => import('lottie-web/build/player/lottie_light');
