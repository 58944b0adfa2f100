/*
 * Has the Angular compiler examine the application and reports its diagnostics: for the whole
 * repository at once, otherwise file by file for the compiler's root files in scope.
 */
import {
  formatDiagnostics,
  NgtscProgram,
  OptimizeFor,
  readConfiguration,
} from '@angular/compiler-cli';
import { resolve } from 'node:path';
import ts from 'typescript';
import { report, Scope } from './scope.ts';

const scope = new Scope(process.argv.slice(2));
const { options, rootNames } = readConfiguration('tsconfig.app.json');
/**
 * A template stands for the component beside it: `cart.html` and `cart.ts` both become the path of
 * `cart.ts`, which the set holds once.
 */
const components = new Set(
  scope.files('.ts', '.html').map((file) => resolve(file.replace(/\.html$/, '.ts'))),
);
const asked = rootNames.filter((file) => components.has(file));

if (asked.length > 0) {
  const { compiler } = new NgtscProgram(rootNames, options, ts.createCompilerHost(options));
  // Asking file by file keeps somebody else's broken file from hiding the errors of these.
  const problems = scope.isEverything
    ? compiler.getDiagnostics()
    : asked.flatMap((file) => {
        const source = compiler.getCurrentProgram().getSourceFile(file)!;
        // In a scoped run, a file without such a decorator is skipped and adds no problems.
        const hasTemplate = /@(Component|Directive|NgModule|Pipe)\(/.test(source.text);
        return hasTemplate ? compiler.getDiagnosticsForFile(source, OptimizeFor.WholeProgram) : [];
      });
  report(problems.map((problem) => formatDiagnostics([problem]).trim()));
}
