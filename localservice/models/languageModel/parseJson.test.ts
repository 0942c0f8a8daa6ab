/*
 * Gives parseJson text with single backslashes, as a model often writes it, and expects either the
 * formula untouched or exactly what JSON.parse makes of real line breaks.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { parseJson } from './parseJson.ts';

const { raw } = String;

test('formulas keep their backslashes, which models often forget to double, and lines their breaks', () => {
  const unchanged = [
    raw`$\frac{1}{2} \times \sqrt{4}$`,
    raw`$E = h\nu$ and $x\ne 0$, $\nu_0 \to \nu$`,
    raw`$$\nabla \cdot E = \rho, \quad \beta \neq \theta$$`,
    raw`$\text{if } \Nu \in \R$ \$5`,
    raw`E = h\nu`,
    raw`x \ne 0`,
    raw`\tan x \right)`,
  ];
  // JSON.parse alone would throw at `\sqrt` and read `\nu` as a line break and "u".
  for (const formula of unchanged) assert.deepEqual(parseJson(`{"said":"${formula}"}`), { said: formula });

  const broken = [
    raw`Given:\nu = 5 m/s\nv = 10 m/s`,
    raw`Given: \nu = 5 m/s`,
    raw`Era buio\ne pioveva, e.g.\ne.g.\ni.e.`,
    raw`It costs $5.\nUnder that, nobody sells it.\nnot one\r\n\tend`,
    raw`$a$\nu = 1 and \"\u00fc\" \/`,
  ];
  // These are valid JSON already, so mending must change nothing, even where "\nu" or "\ne" looks
  // like a command.
  for (const lines of broken) assert.deepEqual(parseJson(`["${lines}"]`), JSON.parse(`["${lines}"]`));
  assert.deepEqual(parseJson(raw`["$\\frac{1}{2} \\nu \\\\ \\ne$", "a\nb"]`), [raw`$\frac{1}{2} \nu \\ \ne$`, 'a\nb']);
  assert.equal(parseJson('Well, it depends.'), undefined);
});
