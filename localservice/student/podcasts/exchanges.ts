import { languageOfCode } from '../../ground/language/languageOf.ts';
import { asksQuestion } from '../../ground/language/sentences.ts';
import { capitalised } from '../../ground/language/words.ts';
import { inWords } from '../../skills/speaking/inWords.ts';
import type { SpeakablePoint } from '../../skills/speaking/speakablePoints.ts';
import type { SpokenLanguage } from '../../skills/speaking/spokenLanguages.ts';
import type { Fact } from '../../skills/writing/terms/fact.ts';
import { mentionOf } from '../../skills/writing/terms/mention.ts';
import type { Line } from './lines.ts';

/** With a `term`, the answer defines it. */
export type Exchange = { question: string; answer: string; term?: string };
type Setting = {
  language: SpokenLanguage;
  line: Line;
  /** What the host has just said, if a new topic begins. */
  opening: string;
  /** What the guest said last, if it goes on. */
  before: string;
  /** What both have said of late. */
  recent: string;
};

/** "Duration (Sensory memory)" is plain "Duration" while they talk of that. */
function termOf({ label, fact, sentence }: SpeakablePoint, { language, recent }: Setting) {
  if (fact?.kind !== 'definition') return label;
  const { term, setting = '' } = fact;
  return label && setting !== sentence.heading && !mentionOf(setting, recent) ? label : inWords(term, language);
}

/** "The Renaissance was a revival …" answers "What was the Renaissance?" */
const SUBJECT = /^(An? |The )?(.+?)(?: \([^()]*\))? (is|are|was|were) /;

/** "Glaciers: have shrunk by a third". Many other languages can do without a subject. */
export const lacksSubject = (meaning: string) =>
  /^(?:is|are|was|were|has|have|had|can|may|must|will|ist|sind|hat|haben|est|sont) /i.test(meaning);

const withSmallStart = (text: string) => text.charAt(0).toLowerCase() + text.slice(1);

/** German gives every noun a capital, so only two in a row make a name. */
const isName = ({ term, known }: Fact, language: SpokenLanguage) =>
  (language === 'de' ? /[^ers] \p{Lu}/u : / \p{Lu}/u).test(term) || /name|person|place/.test(known?.kind ?? '');

function questionAbout({ fact, sentence, said }: SpeakablePoint, term: string, setting: Setting) {
  const { language, line, opening, before } = setting;
  // A topic that has just been named needn't be named again.
  if (mentionOf(term.replace(/\?$/, ''), opening)) return line(sentence.isPoint ? 'askNotes' : 'askOpening');
  if (asksQuestion(term)) return term;
  const pickedUp = mentionOf(term, before)?.term;
  if (pickedUp) return line('askPickedUp', { term: pickedUp });
  const [, article = '', subject = '', verb] = (language === 'en' && SUBJECT.exec(said)) || [];
  const inSentence = article ? subject : fact?.known?.text;
  if (subject.toLowerCase() === term.toLowerCase() && (article || /^\p{Ll}/u.test(inSentence ?? '')))
    return `What ${verb} ${article.toLowerCase()}${inSentence}?`;
  const isExplained = fact?.kind === 'definition' && !sentence.pair && !isName(fact, language);
  return line(isExplained ? 'askTerm' : 'askMention', { term });
}

/** "Thanks to …" and "for …" answer no "Why?". */
const GIVES_REASON = /^(?:because|weil|parce qu|porque|perché)/i;

/** What a sentence opens with, if its writer has set it bold. Further on it may stand in another form. */
const newTermOf = ({ sentence, said }: SpeakablePoint, { recent }: Setting) =>
  sentence.bold.find((term) => said.startsWith(term) && !mentionOf(term, recent));

/** The question that a point answers. Nothing for one that only tells something. */
export function exchangeAbout(point: SpeakablePoint, setting: Setting): Exchange | undefined {
  const { label, said, fact } = point;
  const term = termOf(point, setting) ?? newTermOf(point, setting);
  if (term) {
    const answer = label && lacksSubject(said) ? `${term} ${withSmallStart(said)}` : said;
    const question = questionAbout(point, term, setting);
    return { question, answer, term: fact && !asksQuestion(term) ? term : undefined };
  }
  const { so, why } = languageOfCode(setting.language).phrasing.because?.exec(said)?.groups ?? {};
  const reason = setting.language === 'en' ? `Because ${why}` : why;
  return so && reason && GIVES_REASON.test(reason) && !so.includes('. ')
    ? { question: setting.line('askWhy', { statement: `${so}.` }), answer: capitalised(reason) }
    : undefined;
}

/** Of what a sentence tells, such as "Rough Riders". One word alone may only happen to stand there. */
export const matterOf = ({ fact }: SpeakablePoint, language: SpokenLanguage) =>
  fact?.kind === 'missing' && fact.isSure && fact.term.includes(' ') ? inWords(fact.term, language) : undefined;
