import type { HttpEvent } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { ApiAnswer } from '../../../core/backend/api-answer';
import { DataService } from '../../../core/backend/data.service';
import { copyMembers } from '../../../core/context/copy-members';
import type { ContextData } from '../../../core/context/init/init-document';
import { MainContext } from '../../../core/context/main-context';
import { readContext } from '../../../core/context/read-context';
import type { Id } from '../../../model/id';
import { globalContext } from '../../../util/tessaly';

type ContextCallback = (context: MainContext | null) => void;

const dataOf = <T>() => map((answer: ApiAnswer | null) => answer?.data as T);

/** The member pages' calls. Unless said, each carries the session and yields the answer's `data`. */
@Injectable({ providedIn: 'root' })
export class CrmDataService {
  private readonly dataService = inject(DataService);
  readonly context = inject(MainContext);

  get<T = unknown>(url: string, params: object = {}): Observable<T> {
    return this.getRaw(url, params, true).pipe(dataOf<T>());
  }

  /** Yields the whole answer, and sends the session only when asked to. */
  getRaw<T = ApiAnswer>(url: string, params: object = {}, withSession = false): Observable<T> {
    return this.dataService.getRaw(url, params, withSession);
  }

  postWithBody<T = unknown>(url: string, body: unknown): Observable<T> {
    return this.dataService.postWithBody(url, body).pipe(dataOf<T>());
  }

  postWithParams<T = unknown>(url: string, params: object): Observable<T> {
    return this.dataService.postWithParams(url, params);
  }

  /** Yields the upload's progress, then the response, whose body is the whole answer. */
  postFile<T = ApiAnswer>(url: string, file: Blob, params: object = {}): Observable<HttpEvent<T>> {
    return this.dataService.postFile(url, file, params);
  }

  put<T = unknown>(url: string, body: unknown): Observable<T> {
    return this.dataService.put(url, body);
  }

  putWithParams<T = unknown>(url: string, params: object): Observable<T> {
    return this.dataService.putWithParams(url, params);
  }

  deleteWithParams<T = unknown>(url: string, params: object): Observable<T> {
    return this.dataService.deleteWithParams(url, params);
  }

  haveAllFields(fields: readonly string[], have?: readonly string[]): boolean {
    return !!have && fields.every((name) => have.includes(name));
  }

  /** Loads the context only when the held one lacks one of the fields. */
  autoContext(fields: readonly string[], callback: ContextCallback): void {
    const { brandId, storeId } = globalContext();
    if (this.haveAllFields(fields, this.context.fields)) callback(this.context);
    else if (brandId) this.loadContext(fields, brandId, storeId, false, callback);
    else callback(null);
  }

  loadContext(
    fields: readonly string[] | null | undefined,
    brandId: Id,
    storeId: Id | null | undefined,
    _unused: boolean,
    callback: ContextCallback,
  ): void {
    const params = { brandId, locale: this.context.userLang, storeId, fields: fields?.join(',') };
    this.get<ContextData | undefined>('/api/v1/store/context.json', params).subscribe({
      next: (answer) => {
        this.setContextData(answer);
        callback(this.context);
      },
      error: () => callback(null),
    });
  }

  /** Lays a brand's context over the main one. */
  setContextData(answer: ContextData | null | undefined): void {
    if (!answer?.brand) return;
    copyMembers(this.context, readContext(answer));
    this.context.contentLang = answer.language;
    this.context.brandId = answer.brand.id;
    void this.context.save();
  }
}
