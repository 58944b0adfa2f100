import { HttpErrorResponse, type HttpInterceptorFn } from '@angular/common/http';
import { catchError, from, switchMap, throwError } from 'rxjs';
import { whenStaying } from '../../util/page/leaving';

/** Tells of a request that got no answer only to who stays on the page: leaving it may have broken it off. */
export const holdBrokenOff: HttpInterceptorFn = (request, next) =>
  next(request).pipe(
    catchError((error: unknown) => {
      const failure = throwError(() => error);
      const isAnswered = !(error instanceof HttpErrorResponse) || error.status > 0;
      return isAnswered ? failure : from(whenStaying()).pipe(switchMap(() => failure));
    }),
  );
