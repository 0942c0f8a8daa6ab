// Without a language model, an explanation quotes the material: what says the answer, what it says besides, and what the
// other options are. It needs no word of its own.
import { foldText } from '../../../ground/language/foldText.ts';
import { digestOf, type Digest } from '../../../skills/writing/digest.ts';
import { filledIn } from '../../../skills/writing/page/blanks.ts';
import { quote, toMarkdown } from '../../../skills/writing/page/markup.ts';
import type { Sentence } from '../../../skills/writing/page/page.ts';
import { distinctBy, fullTerm } from '../../../skills/writing/terms/fact.ts';
import { withoutOpener } from '../../../skills/writing/terms/leaning.ts';
import { passagesAbout, type Asked } from './passagesAbout.ts';

/** A student has just read the meanings among the options, and needs only to find them again. */
const MOST_WORDS = { read: 12, new: 18 };

function named(term: string, told: string) {
  const whole = filledIn(term, told);
  return whole ? toMarkdown(whole) : `**${toMarkdown(term)}${/[?？؟:.]$/.test(term) ? '' : ':'}** ${toMarkdown(told)}`;
}
const point = (term: string, told: string) => `- ${named(term, told)}`;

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

const definitionIn = (sentence: Sentence | undefined, { facts }: Digest) =>
  facts.filter((fact) => fact.kind === 'definition').find((fact) => fact.sentence === sentence);

function quoted([first, ...others]: Sentence[], digest: Digest) {
  const { pair, text } = first!;
  const rest = others.map((sentence) => sentence.text);
  if (!pair) return quote(toMarkdown([withoutOpener(text, digest.language), ...rest].join(' ')));
  const definition = definitionIn(first, digest);
  return quote(named(definition ? fullTerm(definition) : pair.term, [pair.meaning, ...rest].join(' ')));
}

/** A term with its meaning is a point of a list, and anything else a quote. */
function inMarkdown(passage: Sentence[], digest: Digest) {
  const definition = passage.length === 1 && definitionIn(passage[0], digest);
  return definition ? point(fullTerm(definition), definition.meaning) : quoted(passage, digest);
}

export function quoteMaterial(material: string, asked: Asked) {
  const digest = digestOf({ name: '', text: material });
  const toldOf = (options: string[]) => options.flatMap((option) => onOption(option, digest) ?? []);
  // "Income elasticity; Cross-price elasticity" names terms, too.
  const parts = asked.answer.split('; ');
  const ofParts = parts.length > 1 ? toldOf(parts) : [];
  const options = distinctBy([...ofParts, ...toldOf(asked.wrong)], ({ text }) => text);
  const told = options.map(({ sentence }) => sentence);
  const { opening, more } = passagesAbout(asked, digest, told);

  const source = asked.source ? quote(asked.source) : `**${asked.answer}**`;
  // What the text's writer says of the answer says most.
  const isExplained = digest.asked.some(({ sentence: { text } }) => text && toMarkdown(text) === asked.source);
  const right = opening.length > 0 && !isExplained ? quoted(opening, digest) : source;
  const passages = more.map((passage) => inMarkdown(passage, digest));
  const isPoint = (markdown: string) => markdown.startsWith('- ');
  const points = [...passages.filter(isPoint), ...options.map(({ text }) => text)];
  return [ofParts.length === parts.length ? '' : right, ...passages.filter((each) => !isPoint(each)), points.join('\n')]
    .filter(Boolean)
    .join('\n\n');
}
