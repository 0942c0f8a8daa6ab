// Without a language model, an explanation quotes what the material says besides the answer. It needs no word of its own.
import { foldText } from '../../library/foldText.ts';
import { digestOf, type Digest } from '../../writing/digest.ts';
import { quote, toMarkdown } from '../../writing/page/markup.ts';
import type { Sentence } from '../../writing/page/page.ts';
import { distinctBy, fullTerm } from '../../writing/terms/fact.ts';
import { withoutOpener } from '../../writing/terms/leaning.ts';
import { passagesBeyond, type Asked } from './passagesBeyond.ts';

/** A student has just read the meanings among the options, and needs only to find them again. */
const MOST_WORDS = { read: 12, new: 18 };

const point = (term: string, told: string) =>
  `- **${toMarkdown(term)}${/[?？؟:]$/.test(term) ? '' : ':'}** ${toMarkdown(told)}`;

function shortened(text: string, most: number) {
  const words = text.split(' ');
  return words.length > most + 3 ? `${words.slice(0, most).join(' ')} …` : text;
}

const keyOf = (markdown: string) => foldText(markdown).replace(/\.$/, '');

/** What an option is: a term has a meaning, and a meaning belongs to a term. */
function onOption(option: string, { facts }: Digest) {
  const isOption = (text: string) => keyOf(toMarkdown(text)) === keyOf(option);
  for (const fact of facts) {
    if (fact.kind === 'missing') continue;
    const isDefinition = fact.kind === 'definition';
    const [term, told] = isDefinition ? [fullTerm(fact), fact.meaning] : [fact.about ?? fact.term, fact.answer];
    const isTerm = isDefinition && isOption(fact.term);
    if (isTerm || isOption(told))
      return { text: point(term, shortened(told, isTerm ? MOST_WORDS.new : MOST_WORDS.read)), sentence: fact.sentence };
  }
  return undefined;
}

/** A term with its meaning is a point of a list, and anything else a quote. */
function inMarkdown([first, ...others]: Sentence[], { facts, language }: Digest) {
  const { pair, text } = first!;
  const fact = facts.filter((each) => each.kind === 'definition').find(({ sentence }) => sentence === first);
  const rest = others.map((sentence) => sentence.text);
  if (pair) return point(fact ? fullTerm(fact) : pair.term, [pair.meaning, ...rest].join(' '));
  if (fact && rest.length === 0) return point(fact.term, fact.meaning);
  return quote(toMarkdown([withoutOpener(text, language), ...rest].join(' ')));
}

export function quoteMaterial(material: string, asked: Asked) {
  const digest = digestOf({ name: '', text: material });
  // "Income elasticity; Cross-price elasticity" names terms, too.
  const parts = asked.answer.split('; ');
  const named = parts.length > 1 ? [...parts, ...asked.wrong] : asked.wrong;
  const options = distinctBy(
    named.flatMap((option) => onOption(option, digest) ?? []),
    ({ text }) => text,
  );
  const told = options.map(({ sentence }) => sentence);
  const passages = passagesBeyond(asked, digest, told).map((passage) => inMarkdown(passage, digest));
  const points = [...passages.filter((each) => each.startsWith('- ')), ...options.map(({ text }) => text)];
  const quotes = passages.filter((each) => !each.startsWith('- '));
  if (points.length + quotes.length === 0) return asked.source ? quote(asked.source) : `**${asked.answer}**`;
  return [...quotes, points.join('\n')].join('\n\n').trim();
}
