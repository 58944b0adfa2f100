// Fetched through this file, only the snack bar's service is bundled and not all of its module.
export { MatSnackBar } from '@angular/material/snack-bar';
