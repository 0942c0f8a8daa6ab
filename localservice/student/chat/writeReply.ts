/*
 * Streams the answer to one chat turn as pieces of text. It gathers the set's material, the
 * question, pictures and earlier turns once, and two inner generators share them: one asks a
 * language model, the other runs the rules in a child. saidByModelOrRules receives both and
 * decides which of them speaks.
 */
import { inChild } from '../../ground/jobs/inChild.ts';
import { endsInStop } from '../../ground/language/sentences.ts';
import type { Model } from '../../models/languageModel/model.ts';
import { saidByModelOrRules, type Models } from '../../models/models.ts';
import { findStudySet, materialOf } from '../library/studySets.ts';
import type * as ByRules from './byRules/reply.ts';
import { wordingsIn } from './byRules/wordings.ts';
import { exchangesIn, picturesOf, turnsBefore, type Brief, type Stores, type Turn } from './history.ts';
import { itemOnScreen, itemsToAsk } from './items.ts';
import { writeReply as writeWithModel } from './withModel/tutor.ts';

/**
 * The module is imported above as a type alone, so its code is reached through this URL and the
 * function is called by its name.
 */
const replying = inChild<typeof ByRules>(new URL('byRules/reply.ts', import.meta.url));
const BOUNDS = { seconds: 60, megabytes: 1024 };

/** The reply in its pieces. All that decides who writes it stands here. */
export async function* writeReply(stores: Stores & { models: Models }, turn: Turn, signal: AbortSignal) {
  const { db, uploads, models } = stores;
  const set = findStudySet(db, turn.study_set_id);
  if (!set || !turn.brief) return;
  const { language, contextSources } = JSON.parse(turn.brief) as Brief;
  const material = { name: set.name, text: materialOf(db, set.id) };
  const asked = {
    message: turn.question,
    language,
    onScreen: itemOnScreen(db, set.id, contextSources),
    items: itemsToAsk(db, set.id),
  };
  const pictures = picturesOf(stores, turn);
  const earlier = turnsBefore(db, turn);

  async function* byModel(model: Model) {
    // The model is asked whether it sees pictures only when the turn has some.
    const isBlind = pictures.length > 0 && !(await model.seesPictures(signal));
    if (isBlind) yield `${wordingsIn(language).noPictures}\n\n`;
    // With no words beside the pictures, a blind model has nothing left to answer, so the notice
    // is the whole reply.
    if (isBlind && !asked.message) return;
    const question = {
      ...asked,
      pictures: isBlind
        ? []
        : pictures.map((upload) => ({ path: uploads.pathOf(upload), contentType: upload.contentType })),
      earlier: exchangesIn(earlier),
    };
    yield* writeWithModel(model, material, question, signal);
  }

  async function* byRules(said: string) {
    const question = {
      ...asked,
      hasPictures: pictures.length > 0 && !said,
      isBeingRead: set!.reading_status === 'extracting',
      lastReply: earlier.at(-1)?.reply ?? undefined,
      earlier: earlier.map(({ question }) => question),
    };
    const text = await replying('writeReply', [material, question], { ...BOUNDS, signal });
    // Text already said is closed first: "Water moves." gets a blank line, "Water mo" gets an
    // ellipsis too.
    if (said) yield endsInStop(said.trimEnd()) ? '\n\n' : '…\n\n';
    // Cuts before each word and keeps the white space, so "a b" becomes "a " and "b" and the
    // pieces join to the same text.
    yield* text.split(/(?<=\s)(?=\S)/);
  }

  yield* saidByModelOrRules(models, byModel, byRules);
}
