import { NgModule } from '@angular/core';
import { StandardCrmModule } from '../../../member';

/** The member area of Dantoro. */
@NgModule({ imports: [StandardCrmModule] })
export class DantoroCrmModule {}
