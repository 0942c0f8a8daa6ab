import { toMarkdown } from './markup.ts';
import type { Page, Sentence } from './page.ts';

const MAX_NEIGHBOUR_LENGTH = 250;
const MOST_POINTS = 8;
const LEADS_IN = /[:：]$/;

type Text = Pick<Page, 'sentences'>;

/** The list that a sentence leads in. */
function pointsBehind({ text, position, heading }: Sentence, { sentences }: Text) {
  if (!LEADS_IN.test(text)) return [];
  const rest = sentences.slice(position + 1, position + 1 + MOST_POINTS);
  const end = rest.findIndex((next) => next.heading !== heading || !(next.isPoint || next.pair));
  return rest.slice(0, end < 0 ? undefined : end);
}

/** "The causes are:", where what it leads in has been left out. */
export const leadsNowhere = (sentence: Sentence, text: Text) =>
  LEADS_IN.test(sentence.text) && pointsBehind(sentence, text).length === 0;

/** A sentence with those beside it in its paragraph, so that an explanation says more than the item did. */
export function passageAround(sentence: Sentence, text: Text, leftOut?: ReadonlySet<Sentence>) {
  const neighbour = (step: number) => {
    const other = text.sentences[sentence.position + step];
    if (other?.block !== sentence.block || leftOut?.has(other)) return '';
    return other.text.length <= MAX_NEIGHBOUR_LENGTH && !LEADS_IN.test(other.text) ? other.text : '';
  };
  const { pair } = sentence;
  if (pair?.points)
    return [toMarkdown(`${pair.term}:`), ...pair.points.map((point) => `- ${toMarkdown(point)}`)].join('\n');
  const own = pair?.isQuestion ? pair.meaning : sentence.text;
  const passage = toMarkdown([neighbour(-1), own, neighbour(1)].join(' ').trim());
  return [passage, ...pointsBehind(sentence, text).map((point) => `- ${toMarkdown(point.text)}`)].join('\n');
}
