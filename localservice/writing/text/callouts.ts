// Notes set definitions into coloured boxes: "> [!definition] Osmosis" or '!!! note "Osmosis"' stands above what the box holds.
import { wordsOf } from '../../language/words.ts';
import { isDefinitionLabel } from './definitionTitles.ts';
import { BELOW } from './nestedPoints.ts';
import { asksQuestion, endsInStop } from './sentences.ts';

const OPENS_BOX =
  /^\s*(?:(?:> ?)+\[!(?<kind>[\p{L}-]+)\][-+]? *(?<title>.*)|(?:!!!|\?{3}\+?) ?(?<kind>[\p{L}-]+)[^"]*(?:"(?<title>[^"]*)"\s*)?)$/u;
/** "::: {.callout-note title="Osmosis"}", ":::tip Osmosis", ":::note[Osmosis]", ":::{admonition} Osmosis" */
const COLON_BOX = /^\s*:{3,} ?\{?[.#]?(?:callout-|prf:)?(?<kind>\p{L}+)[^\s[}]{0,60}(?<rest>.{0,300})$/u;
const TITLE_IN_BOX = /title="([^"]*)"|^[^[{]{0,20}\[([^\]]+)\]\s*$|^\}?\s+([^\s.#={}][^={}]*)$/;
const COLONS = /^\s*:{3,}/;
const QUOTE = /^\s*(?:> ?)+/;
const SET_IN = /^(?: {2,}|\t)|^$/;
/** "Definition 1 (Curve)", "Definition: Curve", "Definition - Curve" */
const NAMED_DEFINITION = /^(\p{L}+)(?: \d[\d.]*)?(?: ?[:–-] | ?(?=\())(.+)$/u;
/** Boxes that say what their title is. A warning or a proof tells something else. */
const EXPLAINS = /^(?:abstract|concept|details|important|info|note|summary|term)$/i;
/** "Show answer" */
const REVEALS = /answer|correct|corrig|hin(?:t|weis)|indice|lösung|pista|répon|respuesta|soluci|solution|tipp|zeigen/i;
/** A list, a formula or another box says no meaning. */
const IS_TOLD = /^(?!\[!)(?:\*\*|==)?[\p{L}"“(]/u;
const MOST_WORDS_OF_NAME = 5;
const FEWEST_WORDS_OF_REMARK = 7;

/** The name alone, without the link to its source and the mark by which others link to it. */
const nameIn = (title: string) =>
  title
    .replace(/\[\^[^\]]*\]| \^[\w-]+$/g, '')
    .replace(/\*\*|==/g, '')
    .trim();

const isName = (name: string) =>
  /\p{L}{2}/u.test(name) && wordsOf(name).length <= MOST_WORDS_OF_NAME && !/[.,:;!?=]|^\p{Ll}/u.test(name);

function boxOpenedBy(line: string) {
  const { kind, rest = '' } = COLON_BOX.exec(line)?.groups ?? {};
  if (!kind) return OPENS_BOX.exec(line)?.groups ?? {};
  const [, ...titles] = TITLE_IN_BOX.exec(rest) ?? [];
  return { kind: kind === 'admonition' ? 'note' : kind, title: titles.find(Boolean) ?? '' };
}

/** What the box says, as a line of its own with the name of what it defines. */
function opened(kind: string, title: string, told: string) {
  const [, label = '', name = ''] = NAMED_DEFINITION.exec(title) ?? [];
  if (isDefinitionLabel(title.replace(/ \d[\d.]*$/, '')) || (!title && isDefinitionLabel(kind)))
    return `Definition: ${told}`;
  const defined = isDefinitionLabel(label) ? name : isDefinitionLabel(kind) ? title : '';
  if (defined) return `**Definition (${defined.replace(/^\((.*)\)$/, '$1')}).** ${told}`;
  const isLabel = title.toLowerCase() === kind.toLowerCase() || (kind === 'details' && REVEALS.test(title));
  return EXPLAINS.test(kind) && !isLabel && isName(title) ? `- **${title}** ${BELOW} ${told}` : undefined;
}

/** Ties the title of a box to its first sentence where that may say what it is. */
export function withCallouts(lines: string[]): string[] {
  const read = [...lines];
  for (const [index, line] of lines.entries()) {
    const { kind = '', title: named = '' } = boxOpenedBy(line);
    if (!kind) continue;
    const title = nameIn(named);
    const next = lines.findIndex((each, place) => place > index && each.replace(QUOTE, '').trim());
    const told = (lines[next] ?? '')
      .replace(QUOTE, '')
      .trim()
      .replace(/^<p\b[^<>]{0,100}>/, '');
    const frame = QUOTE.test(line) ? QUOTE : SET_IN;
    const isInside = COLONS.test(line)
      ? !COLONS.test(told)
      : lines.slice(index + 1, next + 1).every((each) => frame.test(each));
    const whole = isInside && IS_TOLD.test(told) ? opened(kind, title, told) : undefined;
    // Below the heading "Definition", the box needs no label of its own.
    const isTitled = isDefinitionLabel(
      (lines.slice(0, index).findLast((each) => each.trim()) ?? '').replace(/^#+ /, ''),
    );
    if (whole) read[next] = isTitled ? whole.replace(/^Definition: /, '') : whole;
    // "> [!info] Salt lowers the freezing point of water." has no more to say, and a question stands above its answer.
    const isRemark = !whole && endsInStop(title) && wordsOf(title).length >= FEWEST_WORDS_OF_REMARK;
    read[index] = isRemark || asksQuestion(title) ? title : '';
  }
  return read;
}
