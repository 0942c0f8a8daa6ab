// Runs in a child process, as all reading of other people's pages does.
import { z } from 'zod';
import { languageOfCode } from '../../../ground/language/languageOf.ts';
import { baseForm, fold, wordsOf } from '../../../ground/language/words.ts';
import type { Material } from '../../writing/material.ts';
import { heading, joinBlocks } from '../blocks.ts';
import { htmlBlocks } from '../documents/html.ts';
import { download, SiteFailure } from '../web/download.ts';

/** `link` is its address, since its licence asks for the source to be named. */
export type Article = Material & { link: string };

/** The star stands for the language. */
const WIKIPEDIA = 'https://*.wikipedia.org';
const SECONDS = 8;
const WORDS = { least: 100, most: 2000 };
/** The forms of a word share as many: "Erster Weltkrieg", "des Ersten Weltkriegs". */
const LETTERS_OF_STEM = 5;

const answer = z.object({
  error: z.undefined().optional(),
  query: z
    .object({
      pages: z.array(
        z.object({
          title: z.string(),
          extract: z.string().default(''),
          pageprops: z.object({ disambiguation: z.string().optional() }).optional(),
        }),
      ),
    })
    .optional(),
});

type Place = { language: string; /** A test names another one. */ site?: string };

/**
 * What Wikipedia's article on the topic begins with. For "causes of diabetes" that may be the one on diabetes, whose section on
 * causes then comes first. Nothing, if it has none.
 */
export async function findArticle(topic: string, { language, site = WIKIPEDIA }: Place): Promise<Article | undefined> {
  const own = site.replace('*', subdomainOf(language));
  const asked = stemsOf(topic, language);
  const named = await search('nearmatch', topic, { own, language });
  const page = named ?? (await search('text', topic, { own, language }));
  if (!page || page.pageprops?.disambiguation !== undefined) return undefined;
  const side = asked.difference(stemsOf(page.title, language));
  // The search finds something for whatever is asked.
  if (!named && side.size > asked.size / 2) return undefined;

  const opening = openingOf(page.extract, (title) => !side.isDisjointFrom(stemsOf(title, language)));
  if (wordsOf(opening.join(' ')).length < WORDS.least) return undefined;
  return {
    name: page.title,
    text: joinBlocks([heading(1, page.title), ...opening]),
    link: `${own}/wiki/${encodeURIComponent(page.title.replaceAll(' ', '_'))}`,
  };
}

function stemsOf(text: string, language: string) {
  const { smallWords } = languageOfCode(language);
  const words = wordsOf(text).filter((word) => !smallWords.has(fold(word)));
  return new Set(words.map((word) => baseForm(word).slice(0, LETTERS_OF_STEM)));
}

/**
 * "nearmatch" finds a title in any spelling of its capitals and accents, or by another name that leads to it, and "text" whatever
 * speaks of the topic.
 */
function search(how: 'nearmatch' | 'text', topic: string, { own, language }: { own: string; language: string }) {
  const question = new URLSearchParams({
    ...{ action: 'query', format: 'json', formatversion: '2', redirects: '1' },
    ...{ generator: 'search', gsrsearch: topic, gsrwhat: how, gsrlimit: '1' },
    ...{ prop: 'extracts|pageprops', exlimit: '1', ppprop: 'disambiguation' },
    ...(language.startsWith('zh') && { variant: language === 'zh-Hant' ? 'zh-hant' : 'zh-hans' }),
  });
  return ask(new URL(`${own}/w/api.php?${question}`));
}

async function ask(url: URL) {
  try {
    const { bytes } = await download(url.href, (_address, { origin }) => origin === url.origin, SECONDS);
    return answer.parse(JSON.parse(String(bytes))).query?.pages[0];
  } catch (error) {
    const reason = error instanceof SiteFailure ? error.message : 'Its answer makes no sense.';
    throw new Error(`Wikipedia could not be asked about it. ${reason}`);
  }
}

function subdomainOf(language: string) {
  const [base = ''] = language.split('-');
  return base === 'fil' ? 'tl' : base;
}

/** What is wanted comes right behind the introduction. An article ends in lists of works and links, and so after its last paragraph. */
function openingOf(html: string, isWanted: (title: string) => boolean) {
  const blocks = htmlBlocks(html)
    .filter((block) => !IS_PLACE.test(block))
    .map(withoutSounds);
  const starts = blocks.flatMap((block, at) => (block.startsWith('## ') ? at : []));
  const sections = starts.map((start, at) => blocks.slice(start, starts[at + 1]));
  const inOrder = sections.toSorted(([a = ''], [b = '']) => Number(isWanted(b)) - Number(isWanted(a)));
  let count = 0;
  const opening = [blocks.slice(0, starts[0]), ...inOrder]
    .flat()
    .filter((block) => (count += wordsOf(block).length) <= WORDS.most);
  return opening.slice(0, opening.findLastIndex((block) => !/^(?:#| *- )/.test(block)) + 1);
}

/** "Coordinates: 42°S 174°E", which an article on a place may begin with */
const IS_PLACE = /^\p{L}+: ?\d{1,2}°/u;

/** The signs of the phonetic alphabet */
const SPOKEN = /[\u0250-\u02af\u02c8\u02cc\u02d0]/;

/** "A cell (/ˈsɛl/; Latin: cella) is", and "A cell () is", which is left where a site has removed the sounds itself */
const withoutSounds = (text: string) =>
  text.replace(/ \(([^()]*)\)/g, (bracket, inside: string) => {
    const parts = inside.split(';');
    const told = parts.filter((part) => part.trim() && !SPOKEN.test(part));
    if (told.length === parts.length) return bracket;
    return told.length > 0 ? ` (${told.join(';').trim()})` : '';
  });
