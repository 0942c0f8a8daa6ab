import assert from 'node:assert/strict';
import { test } from 'node:test';
import { closestLanguage } from '../../../ground/language/closestLanguage.ts';
import { ownWords } from '../../../ground/language/languages/known.ts';
import { foreignLetterIn, isLatin, SPOKEN_LANGUAGES } from '../spokenLanguages.ts';
import { SPEAKERS } from '../voices.ts';
import { linesIn } from './lines.ts';

const ENGLISH = linesIn('en');
const gapsIn = (line = '') =>
  line
    .match(/\{\w*\}/g)
    ?.sort()
    .join();

for (const language of SPOKEN_LANGUAGES) {
  test(`what is said in "${language}" is complete, and in its own letters`, () => {
    const { quoted, names = {}, podcast, live, ...others } = linesIn(language);
    assert.deepEqual(others, {});
    assert.ok(language === 'en' || ownWords(language).powers, 'says what a square metre is');
    assert.match(quoted, /^\D{1,2}\{term\}\D{1,2}$/);
    assert.deepEqual(Object.keys(podcast).sort(), Object.keys(ENGLISH.podcast).sort());
    assert.deepEqual(Object.keys(live).sort(), Object.keys(ENGLISH.live).sort());
    assert.deepEqual(Object.keys(names).sort(), isLatin(language) ? [] : SPEAKERS.toSorted());
    assert.equal(podcast.whichTerm.length, 3);

    const foreign = foreignLetterIn(language, { mayBeLatin: false });
    const english: Record<string, string | string[]> = { ...ENGLISH.podcast, ...ENGLISH.live };
    for (const [key, lines] of Object.entries<string | string[]>({ ...podcast, ...live })) {
      assert.ok(lines.length > 0 && Array.isArray(lines) === Array.isArray(english[key]), key);
      for (const line of [lines].flat()) {
        assert.equal(gapsIn(line), gapsIn([english[key] ?? ''].flat()[0]), `the gaps of "${line}"`);
        assert.match(line, /[.!?;。！？؟।)）]$/, 'ends in a stop');
        assert.doesNotMatch(line.replace(/\{\w+\}/g, ' '), foreign);
      }
    }
    assert.doesNotMatch(Object.values(names).join(' '), foreign);
    if (!/ar|ja/.test(language)) assert.equal(closestLanguage(Object.values(podcast).flat().join(' ')), language);
  });
}
