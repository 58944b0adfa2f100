/*
 * Turns the back end's JSON for a context, alone or inside an init document, into one whose main
 * parts are model instances, after passing each level through `withoutSession`.
 */
import { Data } from '../../model/data';
import { Brand } from '../../model/store/brand';
import { Court } from '../../model/store/court';
import { Crm } from '../../model/store/crm';
import { Store } from '../../model/store/store';
import { withoutSession } from '../answers';
import type { ContextData, InitJson } from './init/init-document';

/** A copy of a context from the back end in which brand, court, store and programme are models. */
export function readContext(json: ContextData): ContextData {
  const context = withoutSession(json);
  // Each part is converted only if present, so a context without a court gains no `court` key
  // here.
  if (json.brand) context.brand = Data.toData(Brand, json.brand);
  if (json.court) context.court = Data.toData(Court, json.court);
  if (json.store) context.store = Data.toData(Store, json.store);
  if (json.crm) context.crm = Data.toData(Crm, json.crm);
  return context;
}

export function readInitDocument(json: InitJson): InitJson {
  const document = withoutSession(json);
  // A document without a context passes through with no models made.
  if (json.context) document.context = readContext(json.context);
  return document;
}
