import { map, type OperatorFunction } from 'rxjs';

/** The programme may answer a wrong code with nothing at all. That counts as a refusal. */
export function requiredAnswer<T>(): OperatorFunction<T, NonNullable<T>> {
  return map((answer) => {
    if (answer) return answer;
    throw Object.assign(new Error('An empty answer confirms no code'), { status: 422 });
  });
}
