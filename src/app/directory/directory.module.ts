import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { SideMenuPlaceholderComponent } from './side-menu-placeholder.component';

/** The store directory and the choice of mode. So far it has placeholders only. */
@NgModule({
  imports: [RouterModule.forChild([{ path: 'menu', component: SideMenuPlaceholderComponent }])],
})
export class DirectoryModule {}
