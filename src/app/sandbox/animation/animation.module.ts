import { NgModule } from '@angular/core';
import {
  provideCacheableAnimationLoader,
  provideLottieOptions,
  ɵCacheableAnimationLoader as CacheableAnimationLoader,
} from 'ngx-lottie';
import { AnimationComponent } from './animation.component';
import { playerFactory } from './player-factory';

/** An animation with its player, which keeps what it has loaded. */
@NgModule({
  imports: [AnimationComponent],
  exports: [AnimationComponent],
  providers: [
    provideLottieOptions({ player: playerFactory }),
    provideCacheableAnimationLoader(),
    // Left to the root injector, the loader would not find the options above.
    CacheableAnimationLoader,
  ],
})
export class AnimationModule {}
