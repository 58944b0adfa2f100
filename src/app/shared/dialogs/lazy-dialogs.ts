export { DownloadAppDialogComponent } from './download-app/download-app-dialog.component';
export { SeasonalProgressDialogComponent } from './loading/seasonal-progress-dialog.component';
export { LoginAlertDialogComponent } from './login/login-alert-dialog.component';
export { LoginConfirmDialogComponent } from './login/login-confirm-dialog.component';
