/** @jest-environment node */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { IntlMessageFormat } from 'intl-messageformat';
import { APP_LOCALES, type AppLocale } from '@/contract/locales';
import { loadCatalog } from '@/core/localisation/catalogs';
import { formatMessage, plainText } from '@/core/localisation/formatMessage';
import { AVAILABLE_MOBILE_LOCALES } from '@/core/localisation/i18n';
import english from '@/core/localisation/locales/en.json';

const KEYS = Object.keys(english).sort();
const ITEM_TYPES = ['studySet', 'flashcard', 'question', 'writtenTest', 'folder', 'other'];
const LEGAL_LINE = "By continuing, you accept Kestova's ";

/** Every other language is written in Latin letters. */
const SCRIPTS: Record<string, AppLocale[]> = {
  Arabic: ['ar', 'fa', 'ur'],
  Armenian: ['hy'],
  Bengali: ['bn'],
  Cyrillic: ['bg', 'kk', 'mk', 'mn', 'ru', 'uk'],
  Devanagari: ['hi'],
  Georgian: ['ka'],
  Greek: ['el'],
  Gujarati: ['gu'],
  Han: ['ja', 'zh', 'zh-Hant'],
  Hangul: ['ko'],
  Hiragana: ['ja'],
  Katakana: ['ja'],
  Malayalam: ['ml'],
  Tamil: ['ta'],
  Thai: ['th'],
};

/** What may stay in Latin letters in any script. */
const NAMES =
  /https:\S+|https?|Kestova|App Store|Google|Drive|Apple|ChatGPT|Instagram|PowerPoint|TikTok|Word|YouTube|[Pp]odcast|STAGING|AI|EPUB|MB|PDF|pdf|URL|3D|2x/g;

/** These keep English's two arms, and word the second to fit any number. */
const TWO_ARMS: AppLocale[] = ['ar', 'cy'];

/** Here "one" also serves numbers such as 21, so a singular that shows no number needs an arm of its own. */
const ONE_IS_NOT_ONLY_1: AppLocale[] = ['fil', 'hr', 'is', 'lt', 'lv', 'mk', 'ru', 'sl', 'sr', 'uk'];

type Elements = ReturnType<IntlMessageFormat['getAst']>;

const parse = (text: string) =>
  new IntlMessageFormat(text.replaceAll("'", "''"), 'en', undefined, { ignoreTag: true }).getAst();

function choicesIn(elements: Elements, name: string): string[][] {
  return elements.flatMap((element) => {
    if (!('options' in element)) return [];
    const nested = Object.values(element.options).flatMap(({ value }) => choicesIn(value, name));
    return element.value === name ? [Object.keys(element.options), ...nested] : nested;
  });
}

/** The text as it shows, with each placeholder's name between marks. */
function show(text: string, locale: string, key: string, count = 5, type = 'other') {
  const names = [...key.matchAll(/\{(\w+)\}/g)].map(([, name = '']) => [name, `⟦${name}⟧`] as const);
  return plainText(formatMessage(text, locale, { ...Object.fromEntries(names), count, type }));
}

function everyForm(text: string, locale: string, key: string) {
  const counts = key.includes('{count') ? [1, 2, 5, 21] : [5];
  const types = key.includes('{type') ? ITEM_TYPES : ['other'];
  return counts.flatMap((count) =>
    types.map((type) => ({
      count,
      own: show(text, locale, key, count, type),
      english: show(key, 'en', key, count, type),
    })),
  );
}

function pluralArmsOf(locale: AppLocale) {
  if (TWO_ARMS.includes(locale)) return ['one', 'other'];
  const rules = new Intl.PluralRules(locale);
  return [...new Set(['other', ...Array.from({ length: 1001 }, (_, count) => rules.select(count))])];
}

const marks = (text: string, pattern: RegExp) => (text.match(pattern) ?? []).sort().join();

/** What is wrong with one translation, by the name of the rule. */
function checker(locale: AppLocale) {
  const scripts = Object.keys(SCRIPTS).filter((script) => SCRIPTS[script]?.includes(locale));
  const isForeign = (letters: string, allowed: string[]) =>
    new RegExp(`(?![${['Common', ...allowed].map((script) => `\\p{scx=${script}}`).join('')}ʼー])\\p{L}`, 'u').test(
      letters,
    );
  const pluralArms = pluralArmsOf(locale);
  const allowedArms = [...new Intl.PluralRules(locale).resolvedOptions().pluralCategories, '=1'] as string[];

  return (key: string, text: string) => {
    const forms = everyForm(text, locale, key);
    const words = forms.map(({ own }) => own.replace(/⟦\w+⟧/g, ' ').replace(NAMES, ' '));
    const plurals = choicesIn(parse(text), 'count');
    const selects = choicesIn(parse(text), 'type');
    const hasBareSingular = key.includes('plural') && !/\b1\b/.test(show(key, 'en', key, 1));
    const isLatin = scripts.length === 0;

    const rules = {
      'not empty': text.trim() !== '',
      NFC: text === text.normalize('NFC'),
      'no direction marks': !/[\u200e\u200f\u202a-\u202e\u2066-\u2069]/.test(text),
      'no doubled apostrophe': !text.includes("''"),
      placeholders: forms.every(({ own, english }) => marks(own, /⟦\w+⟧/g) === marks(english, /⟦\w+⟧/g)),
      'shows the count': forms.every(
        ({ count, own, english }) => count < 5 || !english.includes(String(count)) || /\p{Nd}/u.test(own),
      ),
      tags: marks(text, /<\/?\w+>/g) === marks(key, /<\/?\w+>/g),
      'select arms':
        selects.length > 0 === key.includes('select,') &&
        selects.every((arms) => [...arms].sort().join() === [...ITEM_TYPES].sort().join()),
      'plural arms':
        plurals.length > 0 === key.includes('plural,') &&
        plurals.every(
          (arms) => pluralArms.every((arm) => arms.includes(arm)) && arms.every((arm) => allowedArms.includes(arm)),
        ),
      'an arm for exactly 1':
        !hasBareSingular || !ONE_IS_NOT_ONLY_1.includes(locale) || plurals.every((arms) => arms.includes('=1')),
      'end spaces':
        (locale === 'ja' && key === LEGAL_LINE) ||
        (key.startsWith(' ') === text.startsWith(' ') && key.endsWith(' ') === text.endsWith(' ')),
      // Filipino would put the owner after the links, so its legal line names nobody.
      'kept as it stands':
        (locale === 'fil' && key === LEGAL_LINE) ||
        ['…', '...', 'Kestova', 'Kestova AI'].every((kept) => !key.includes(kept) || text.includes(kept)),
      // Macedonian is commonly written with the Latin è.
      script: words.every(
        (each) => !isForeign(locale === 'mk' ? each.replaceAll('è', '') : each, isLatin ? ['Latin'] : scripts),
      ),
      'no sentence left in English': text !== key || !/\w+ \w+ \w+/.test(words[0] ?? ''),
    };
    return Object.entries(rules).flatMap(([rule, holds]) => (holds ? [] : [`${rule}: "${key}" → "${text}"`]));
  };
}

test('the index lists every language, and exactly the catalogs that exist', () => {
  expect(AVAILABLE_MOBILE_LOCALES).toEqual(APP_LOCALES);
  const files = readdirSync(join(__dirname, 'locales'));
  expect(AVAILABLE_MOBILE_LOCALES.map((locale) => `${locale}.json`).sort()).toEqual(files.sort());
});

test('English maps every text to itself, which is why it is never fetched', () => {
  expect(Object.values(english)).toEqual(Object.keys(english));
});

const TRANSLATED = AVAILABLE_MOBILE_LOCALES.filter((locale) => locale !== 'en');

test.each(TRANSLATED)('%s is whole and well formed', async (locale) => {
  const entries = Object.entries(await loadCatalog(locale));
  expect(entries.map(([key]) => key).sort()).toEqual(KEYS);

  const faultsOf = checker(locale);
  const faults = entries.flatMap(([key, text]) => {
    try {
      return faultsOf(key, text);
    } catch (error) {
      return [`${String(error)}: "${key}" → "${text}"`];
    }
  });
  expect(faults).toEqual([]);

  const hasOwnScript = Object.values(SCRIPTS).flat().includes(locale);
  const mostInEnglish = hasOwnScript ? 0.02 : locale === 'fil' ? 0.12 : 0.06;
  expect(entries.filter(([key, text]) => key === text).length / entries.length).toBeLessThanOrEqual(mostInEnglish);
});

// Schools count in many ways, and two classes of one name could not be told apart.
test.each([
  [1, 8],
  [9, 12],
])('the classes from %i to %i have a name each in every language', async (first, last) => {
  const years = Array.from({ length: last - first + 1 }, (_, offset) => first + offset);
  for (const locale of TRANSLATED) {
    const text = (await loadCatalog(locale))['Grade {grade}']!;
    const names = years.map((grade) => plainText(formatMessage(text, locale, { grade })));
    expect([locale, new Set(names).size]).toEqual([locale, years.length]);
  }
});
