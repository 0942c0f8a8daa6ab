import type { Model } from '../../model/model.ts';
import { findPrimer } from '../../primers/findPrimer.ts';
import type { Material } from '../../writing/material.ts';
import { writeTopicText } from './topicText.ts';

export const UNKNOWN_TOPIC = 'This service knows nothing about that topic. Give it a text, a file or a link instead.';

/** Gives the text on a topic, in the app's language where the topic's own words don't tell one. */
type Teacher = (language: string | undefined, signal: AbortSignal) => Promise<Material>;

/** The primer on the topic, or else the language model. Nobody, if neither knows it. */
export function teacherOf(topic: string, model: Model | undefined): Teacher | undefined {
  const primer = findPrimer(topic);
  if (model && !primer?.isExact) return (language, signal) => writeTopicText(model, { topic, language }, signal);
  return primer && (() => Promise.resolve(primer));
}
