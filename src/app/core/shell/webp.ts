/** A picture of one pixel for each kind of WebP. */
const TEST_PICTURES = {
  lossy: 'UklGRiIAAABXRUJQVlA4IBYAAAAwAQCdASoBAAEADsD+JaQAA3AAAAAA',
  lossless: 'UklGRhoAAABXRUJQVlA4TA0AAAAvAAAAEAcQERGIiP4HAA==',
  alpha:
    'UklGRkoAAABXRUJQVlA4WAoAAAAQAAAAAAAAAAAAQUxQSAwAAAARBxAR/Q9ERP8DAABWUDggGAAAABQBAJ0BKgEAAQAAAP4AAA3AAP7mtQAAAA==',
  animation:
    'UklGRlIAAABXRUJQVlA4WAoAAAASAAAAAAAAAAAAQU5JTQYAAAD/////AABBTk1GJgAAAAAAAAAAAAAAAAAAAGQAAABWUDhMDQAAAC8AAAAQBxAREYiI/gcA',
};

export type WebpKind = keyof typeof TEST_PICTURES;

/** Tries whether the browser decodes that kind of WebP picture. */
export function tryWebp(kind: WebpKind, answer: (supported: boolean) => void): void {
  const picture = new Image();
  picture.onload = () => answer(true);
  picture.onerror = () => answer(false);
  picture.src = `data:image/webp;base64,${TEST_PICTURES[kind]}`;
}
