import { inChild } from '../../../ground/jobs/inChild.ts';
import { UNDERSTANDING } from '../../../models/languageModel/understanding.ts';
import { byModelOrRules, SET_PATIENCE_MS, type Models } from '../../../models/models.ts';
import { findPrimer } from '../../primers/findPrimer.ts';
import type { Material } from '../../writing/material.ts';
import type * as Encyclopaedia from './encyclopaedia.ts';
import { writeTopicText } from './topicText.ts';

export const UNKNOWN_TOPIC = 'This service knows nothing about that topic. Give it a text, a file or a link instead.';

type Setting = {
  models: Models;
  /** The app's, such as "pt-BR". */
  language: string;
  /** Where the encyclopaedia is, unless it is Wikipedia. */
  encyclopaedia?: string;
};
type Teaching = Setting & { signal: AbortSignal };

/** `link` is the page that it was taken from. */
type Lesson = Material & { link?: string };

const encyclopaedia = inChild<Pick<typeof Encyclopaedia, 'findArticle'>>(
  new URL('./encyclopaedia.ts', import.meta.url),
);
const BOUNDS = { seconds: 20, megabytes: 512 };

/** Up to six words without the signs of an address: what leaves this machine is a name, and not a note. */
const NAME = /^[\p{L}\p{M}\p{Nd}'’.&()-]+(?:,? [\p{L}\p{M}\p{Nd}'’.&()-]+){0,5}$/u;
/** "World War 2" and "revolutions of 1848", but no code, date or telephone number. Some languages have digits of their own. */
const YEAR = String.raw`(?<!\p{L})(?:[1١۱१১]\p{Nd}|[2٢۲२২][0٠۰०০])\p{Nd}{2}`;
const HAS_ONE_SHORT_NUMBER_AT_MOST = new RegExp(String.raw`^\P{Nd}*(?:\p{Nd}{0,2}|${YEAR})\P{Nd}*$`, 'u');

const isName = (topic: string) => /\p{L}/u.test(topic) && NAME.test(topic) && HAS_ONE_SHORT_NUMBER_AT_MOST.test(topic);

async function findArticle(topic: string, { language, encyclopaedia: site, signal }: Setting & Partial<Teaching>) {
  if (!isName(topic.trim())) return undefined;
  return encyclopaedia('findArticle', [topic.trim(), { language, site }], { ...BOUNDS, signal });
}

/**
 * The text on a topic from the first that knows it: a primer on just that, an encyclopaedia, the language model, and
 * a primer that explains it among other things. The primers are in English. Nothing, if nobody knows it.
 */
export async function teach(topic: string, setting: Teaching): Promise<Lesson | undefined> {
  const { models, language, signal } = setting;
  const primer = findPrimer(topic);
  if (primer?.isExact && language === 'en') return primer;
  let failure: unknown;
  const article = await findArticle(topic, setting).catch((error: unknown) => {
    signal.throwIfAborted();
    failure = error;
  });
  if (article) return article;
  const lesson = await byModelOrRules(
    models,
    async (model) => (await writeTopicText(model, { topic, language }, signal)) ?? primer,
    () => primer,
    SET_PATIENCE_MS,
  );
  if (!lesson && failure) throw failure as Error;
  return lesson;
}

async function hasTeacher(models: Models) {
  const model = await models.inUse();
  return model !== undefined && !model.hasFailed(UNDERSTANDING);
}

/** Whether anybody teaches it. The encyclopaedia is only asked where nobody else would. */
export const isTaught = async (topic: string, setting: Setting) =>
  findPrimer(topic) !== undefined || (await hasTeacher(setting.models)) || Boolean(await findArticle(topic, setting));
