/*
 * Checks which options reach the Lottie player and when the fallback picture gives way to the
 * animation. A fake player takes the place of the real one, records what it is asked to load and
 * lets a test fire the player's events by name.
 */
import { TestBed } from '@angular/core/testing';
import { render } from '@test/render';
import { provideLottieOptions } from 'ngx-lottie';
import { AnimationComponent } from './animation.component';

/** Stands for the player, which needs a real browser to draw. */
function fakePlayer() {
  const listeners = new Map<string, () => void>();
  const animation = {
    // Holds one listener per event name; a later one for the same name replaces it.
    addEventListener: (name: string, listener: () => void) => listeners.set(name, listener),
    destroy: vi.fn(),
  };
  const loadAnimation = vi.fn((_options: object) => animation);
  const player = () => ({ loadAnimation }) as never;
  TestBed.configureTestingModule({ providers: [provideLottieOptions({ player })] });
  return { loadAnimation, fire: (name: string) => listeners.get(name)?.() };
}

const OPTIONS = { loop: false, path: 'other.json' };

describe('AnimationComponent', () => {
  // Whichever input comes last, `src` wins over the path in `options`: 'walk.json' replaces
  // 'other.json', while `loop: false` survives.
  it.each([
    [{ src: 'walk.json' }, { options: OPTIONS }],
    [{ options: OPTIONS }, { src: 'walk.json' }],
  ])('plays the same with %j before %j', async (first, second) => {
    const { loadAnimation } = fakePlayer();
    render(AnimationComponent, first).set(second);
    await vi.waitFor(() =>
      expect(loadAnimation.mock.lastCall?.[0]).toMatchObject({ loop: false, path: 'walk.json' }),
    );
  });

  it('shows the picture until the animation has its data', async () => {
    const { loadAnimation, fire } = fakePlayer();
    const { all } = render(AnimationComponent, { src: 'walk.json', fallbackImgSrc: 'walk.png' });
    await vi.waitFor(() => expect(loadAnimation).toHaveBeenCalled());
    expect(all('app-img')).toHaveLength(1);
    expect(all('[lottie]')[0]?.hidden).toBe(true);

    // Loading alone changes nothing on the page; this event swaps the two.
    fire('data_ready');
    expect(all('app-img')).toHaveLength(0);
    expect(all('[lottie]')[0]?.hidden).toBe(false);
  });
});
