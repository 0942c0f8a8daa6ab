import type { ProgressMethod } from '../../../src/contract/constants.ts';
import { foldText } from '../../library/foldText.ts';
import { quote } from '../../writing/page/markup.ts';
import { ITEM_KINDS, wrongOptionsOf, type FieldsOf } from '../itemKinds.ts';
import type { Place } from '../methods.ts';
import { passageOn } from './passages.ts';

/** What the answer's own words are in a passage, in bold. The rest of its markdown stays. */
function withAnswerMarked(passage: string, answer: string) {
  const at = answer && !passage.includes('**') ? foldText(passage).indexOf(foldText(answer)) : -1;
  const isPlain = foldText(passage).length === passage.length && !/[$`]/.test(passage);
  if (at < 0 || !isPlain) return undefined;
  return `${passage.slice(0, at)}**${passage.slice(at, at + answer.length)}**${passage.slice(at + answer.length)}`;
}

function passageWith(answer: string, source: string | undefined) {
  if (!source) return `**${answer}**`;
  const marked = withAnswerMarked(source, answer);
  return marked ? quote(marked) : `**${answer}**\n\n${quote(source)}`;
}

/** The right answer in its passage, and what the material says of the other options. It needs no word of its own. */
export function quoteMaterial<Method extends ProgressMethod>(place: Place<Method>, fields: FieldsOf[Method]) {
  const answer = ITEM_KINDS[place.method].answer(fields);
  const ownSource = fields.source ?? passageOn(answer, place);
  const onOthers = wrongOptionsOf(fields).flatMap((option) => {
    const source = passageOn(option, place);
    return source && source !== ownSource ? passageWith(option, source) : [];
  });
  return [passageWith(answer, ownSource), ...onOthers].join('\n\n');
}
