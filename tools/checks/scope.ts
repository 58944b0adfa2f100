import { globSync, statSync } from 'node:fs';
import { relative } from 'node:path';

/** The files and folders that a check is asked about; none means the whole repository. */
export class Scope {
  readonly paths: string[];

  constructor(paths: string[]) {
    this.paths = paths.map((path) => relative('.', path)).filter(Boolean);
  }

  get isEverything(): boolean {
    return this.paths.length === 0;
  }

  has(file: string): boolean {
    const own = relative('.', file);
    return this.isEverything || this.paths.some((p) => own === p || own.startsWith(`${p}/`));
  }

  /** The files with one of the given endings. */
  files(...endings: string[]): string[] {
    const roots = this.isEverything ? EVERYTHING : this.paths;
    return roots
      .flatMap((path) => (statSync(path).isDirectory() ? globSync(`${path}/**/*.*`) : [path]))
      .filter((file) => endings.some((ending) => file.endsWith(ending)));
  }
}

const EVERYTHING = globSync(['{src,test,backend,e2e,bench,tools}', '*.{ts,mjs,md}', '.*.mjs']);

/** Ends a check's own process: one line or paragraph for each problem. */
export function report(problems: string[]): void {
  if (problems.length > 0) console.log(problems.join('\n'));
  process.exitCode = problems.length > 0 ? 1 : 0;
}
