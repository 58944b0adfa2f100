export { FocusTrapFactory } from '@angular/cdk/a11y';
export { MatDialog } from '@angular/material/dialog';
