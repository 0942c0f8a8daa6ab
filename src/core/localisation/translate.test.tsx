import { act, render } from '@testing-library/react';
import { setLanguage } from '@/core/localisation/language';
import german from '@/core/localisation/locales/de.json';
import { LocalisationProvider } from '@/core/localisation/LocalisationProvider';
import { translate } from '@/core/localisation/translate';
import { TranslatedText } from '@/core/localisation/TranslatedText';
import { useTranslate } from '@/core/localisation/useTranslate';

const SETS = '{count, plural, one {# study set} other {# study sets}}';
const TRUSTED = 'Trusted by <strong>{count}+</strong> students';

beforeEach(() => setLanguage('en', {}));

test('plurals and numbers follow the language in force', () => {
  expect([0, 1].map((count) => translate(SETS, { count }))).toEqual(['0 study sets', '1 study set']);
  setLanguage('de', german);
  expect(translate(SETS, { count: 1200 })).toBe('1.200 Lernsets');
  setLanguage('fr', { [SETS]: '{count, plural, one {# série} other {# séries}}' });
  expect(translate(SETS, { count: 0 })).toBe('0 série');
});

test.each([
  ['missing', undefined, 'Hey <b>{A}</b> & "B"'],
  ['empty', '', 'Hey <b>{A}</b> & "B"'],
  ['faulty', 'Salut {nom}', 'Hey <b>{A}</b> & "B"'],
  ['with an apostrophe before a brace', "C'est l'{name}", `C'est l'<b>{A}</b> & "B"`],
])('a translation that is %s', (_, translation, shown) => {
  jest.spyOn(console, 'warn').mockImplementation();
  setLanguage('fr', { 'Hey {name}': translation });
  expect(translate('Hey {name}', { name: '<b>{A}</b> & "B"' })).toBe(shown);
});

test.each([
  ['Arabic that begins with a Latin name', '{name}، أهلًا', 'Mina', '\u200fMina، أهلًا'],
  ['Arabic that begins with an Arabic name', '{name}، أهلًا', 'مينا', 'مينا، أهلًا'],
  ['a Latin name in Arabic, marks and digits included', 'أهلًا {name}!', '2. C++', 'أهلًا \u20662. C++\u2069!'],
  ['file names in Arabic', 'درس 4.pdf {name}', 'درس 5.pdf', 'درس \u20664.pdf\u2069 درس \u20665.pdf\u2069'],
  ['a text left in English', undefined, 'مينا', 'Hey مينا'],
])('keeps the direction of %s', (_, translation, name, shown) => {
  setLanguage('ar', { 'Hey {name}': translation });
  expect(translate('Hey {name}', { name })).toBe(shown);
});

test('a change of language redraws texts, tagged texts and the language of the page', () => {
  const Title = () => <h1>{useTranslate()('Settings')}</h1>;
  const { container } = render(
    <LocalisationProvider>
      <Title />
      <TranslatedText>
        <i>Retry</i>
      </TranslatedText>
      <TranslatedText message={TRUSTED} values={{ count: '1M' }} components={{ strong: <b /> }} />
    </LocalisationProvider>,
  );
  expect(container.innerHTML).toBe('<h1>Settings</h1><i>Retry</i>Trusted by <b>1M+</b> students');

  act(() => setLanguage('de', german));
  expect(container.innerHTML).toBe('<h1>Einstellungen</h1><i>Erneut versuchen</i><b>1M+</b> Lernende vertrauen uns');
  expect(document.documentElement.lang).toBe('de');
});
