// Runs in a child process: a damaged model ends the process that loads it, without a word.
import { OnlinePunctuation } from 'sherpa-onnx-node/punctuation.js';
import { filesIn } from '../../../models/ownModels/modelFiles.ts';

/** The engine reads 200 parts of words at once, and most words have one or two. */
const AT_ONCE = 100;
/** What is longer would overflow it. */
const LONGEST_WORD = 40;

/** The words with the capitals and signs that the model in that folder gives them. It knows only English. */
export function punctuate(folder: string, words: string[]) {
  const files = filesIn('punctuation', folder);
  if (!files) throw new Error(`The model's files are no longer in ${folder}.`);
  const { model: cnnBilstm, vocabulary: bpeVocab } = files;
  const engine = new OnlinePunctuation({ model: { cnnBilstm, bpeVocab, numThreads: 1, provider: 'cpu' } });
  const marked: string[] = [];
  while (marked.length < words.length) {
    const part = words.slice(marked.length, marked.length + AT_ONCE);
    const asked = part.map((word) => word.toLowerCase().slice(0, LONGEST_WORD));
    const answers = engine.addPunct(asked.join(' ')).split(' ');
    const isLast = marked.length + part.length === words.length;
    // Only what follows shows whether a sentence has ended. So the last one is read again, with that.
    const end = isLast ? part.length : answers.slice(0, -1).findLastIndex((answer) => /[.?]$/.test(answer)) + 1;
    marked.push(...part.slice(0, end || part.length).map((word, at) => withMarks(word, answers[at] ?? word)));
  }
  return marked;
}

/** A word that has capitals of its own keeps them. */
function withMarks(word: string, answer: string) {
  const [sign = ''] = /[.,?]$/.exec(answer) ?? [];
  const letters = answer.slice(0, answer.length - sign.length);
  const written = letters.toLowerCase() === word ? letters : word;
  return /\p{P}$/u.test(word) ? written : written + sign;
}
