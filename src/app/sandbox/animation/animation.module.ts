import { NgModule } from '@angular/core';
import { provideCacheableAnimationLoader, provideLottieOptions } from 'ngx-lottie';
import { AnimationComponent } from './animation.component';
import { playerFactory } from './player-factory';

/** An animation with its player, which keeps what it has loaded. */
@NgModule({
  imports: [AnimationComponent],
  exports: [AnimationComponent],
  providers: [provideLottieOptions({ player: playerFactory }), provideCacheableAnimationLoader()],
})
export class AnimationModule {}
