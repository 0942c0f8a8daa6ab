import assert from 'node:assert/strict';
import { test } from 'node:test';
import { withPrintedAccents } from './accents.ts';

test('an accent that was printed before its letter joins it, and the parts of its word', () => {
  for (const [printed, read] of [
    ['Codificaci´on', 'Codificación'],
    ['Les r`egles', 'Les règles'],
    ['il Dasein non `e l`ı', 'il Dasein non è lì'],
    ['Die Aufkl ¨arung f ¨ur alle', 'Die Aufklärung für alle'],
    ['das ¨ubrige, das Maxwell ¨uber Felder sagte', 'das übrige, das Maxwell über Felder sagte'],
    ['gegen ¨uber', 'gegenüber'],
    ['les ´ecoles et la m ´ethode', 'les écoles et la méthode'],
  ] as const)
    assert.equal(withPrintedAccents(printed), read);
});
