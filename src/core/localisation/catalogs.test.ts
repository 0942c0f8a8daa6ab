import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { IntlMessageFormat } from 'intl-messageformat';
import { AVAILABLE_MOBILE_LOCALES } from '@/core/localisation/i18n';
import english from '@/core/localisation/locales/en.json';

const FOLDER = join(__dirname, 'locales');

type Elements = ReturnType<IntlMessageFormat['getAst']>;

/** A message's placeholders, plural and select arms and tags: what a translation must keep. */
function skeleton(message: string): string[] {
  const walk = (elements: Elements, path: string): string[] =>
    elements.flatMap((element) => {
      if ('options' in element) {
        const arms = Object.entries(element.options);
        return arms.flatMap(([arm, { value }]) => [`${element.value}.${arm}`, ...walk(value, `${arm}:`)]);
      }
      if (!('value' in element)) return [`${path}#`];
      const isLiteral = Number(element.type) === 0;
      return isLiteral ? [] : [path + element.value];
    });
  const parsed = new IntlMessageFormat(message.replaceAll("'", "''"), 'en', undefined, { ignoreTag: true });
  return [...walk(parsed.getAst(), ''), ...(message.match(/<\/?\w+>|^ | $/g) ?? [])].sort();
}

test('the index lists exactly the catalogs that exist', () => {
  expect(AVAILABLE_MOBILE_LOCALES.map((locale) => `${locale}.json`).sort()).toEqual(readdirSync(FOLDER).sort());
});

test('English maps every text to itself, which is why it is never fetched', () => {
  expect(Object.values(english)).toEqual(Object.keys(english));
});

test.each(AVAILABLE_MOBILE_LOCALES)('%s translates only known texts and keeps their placeholders', (locale) => {
  const catalog = JSON.parse(readFileSync(join(FOLDER, `${locale}.json`), 'utf8')) as Record<string, string>;
  const faulty = Object.entries(catalog).filter(
    ([key, text]) => !(key in english) || !text || skeleton(text).join() !== skeleton(key).join(),
  );
  expect(faulty).toEqual([]);
});
