import assert from 'node:assert/strict';
import { globSync, readFileSync } from 'node:fs';
import { test } from 'node:test';
import { isContractProcedure, type AnyContractRouter } from '@orpc/contract';
import ts from 'typescript';
import { apiContract } from '../../../src/contract/apiContract.ts';
import { isBuilt } from './apiRouter.ts';

function proceduresOf(contract: AnyContractRouter, path: string[] = []): string[][] {
  if (isContractProcedure(contract)) return [path];
  return Object.entries(contract).flatMap(([name, part]) => proceduresOf(part, [...path, name]));
}

/** How far each use of `api` is spelt out: `api.studyMethods[method].list` gives ["studyMethods", "*", "list"]. */
function usesIn(file: string) {
  const code = readFileSync(file, 'utf8');
  if (!code.includes("'@/service/api'")) return [];

  const uses: string[][] = [];
  function visit(node: ts.Node) {
    if (ts.isImportDeclaration(node) || ts.isTypeNode(node)) return;
    if (ts.isIdentifier(node) && node.text === 'api') uses.push(...pathsFrom(node));
    node.forEachChild(visit);
  }
  visit(ts.createSourceFile(file, code, ts.ScriptTarget.Latest, true));
  return uses;
}

function pathsFrom({ parent }: ts.Node): string[][] {
  const through = (name: string) => pathsFrom(parent).map((rest) => [name, ...rest]);
  if (ts.isPropertyAccessExpression(parent)) return through(parent.name.text);
  if (ts.isElementAccessExpression(parent)) return through('*');
  if (ts.isVariableDeclaration(parent) && ts.isObjectBindingPattern(parent.name)) {
    return parent.name.elements.map(({ propertyName, name }) => [(propertyName ?? name).getText()]);
  }
  return [[]];
}

test('the service has every procedure that the app calls', () => {
  const uses = globSync('src/**/*.{ts,tsx}', { exclude: ['**/*.test.*', '**/testing/**', '**/__mocks__/**'] }).flatMap(
    usesIn,
  );
  // Code that takes hold of a whole group may call any procedure in it.
  const called = proceduresOf(apiContract).filter((path) =>
    uses.some((use) => use.every((name, at) => name === '*' || name === path[at])),
  );

  assert.ok(
    called.some((path) => path.join('.') === 'solve.history'),
    'the calls were not found',
  );
  assert.deepEqual(
    called.filter((path) => !isBuilt(path)).map((path) => path.join('.')),
    [],
  );
});
