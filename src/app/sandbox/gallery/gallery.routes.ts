/*
 * Maps the empty path to the gallery, as a default export that loadChildren can take directly.
 */
import type { Routes } from '@angular/router';
import { GalleryComponent } from './gallery.component';

export default [{ path: '', component: GalleryComponent }] satisfies Routes;
