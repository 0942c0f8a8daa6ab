import assert from 'node:assert/strict';
import { test } from 'node:test';
import { UnusableAnswer, type Model, type Prompt } from './models/languageModel/model.ts';
import { tokensOf } from './models/languageModel/prompting.ts';
import { isRightAnswer } from './models/languageModel/weighAnswer.ts';
import { introduce } from './skills/reading/introduction.ts';
import { replyWithModel } from './skills/solving/withModel/replyWithModel.ts';
import { solveWithModel } from './skills/solving/withModel/solveWithModel.ts';
import { writeWithModel } from './skills/writing/withModel/writeWithModel.ts';
import { answerAloud } from './student/live/answerAloud.ts';
import { writeTalkWithModel } from './student/podcasts/withModel/writeTalkWithModel.ts';

/** What Ollama and this machine's own model give a request and its answer. */
const CONTEXT_TOKENS = 4096;
/** In tokens, the longest answer that each needs. */
const ANSWERS = { passage: 1000, solution: 900, brief: 400 };

/** Long words, or letters that take a token or more each. */
const SENTENCES = {
  de: 'Die **Wärmeleitfähigkeit** der Außenwandverkleidung bestimmt nach der Energieeinsparverordnung die Heizkostenabrechnung des Mehrfamilienhauses.',
  hi: '**प्रकाश संश्लेषण** वह प्रक्रिया है जिसके द्वारा हरे पौधे सूर्य के प्रकाश में जल और कार्बन डाइऑक्साइड से शर्करा और ऑक्सीजन बनाते हैं।',
  ja: '**光合成**とは、緑色植物が太陽の光を使って、水と二酸化炭素から糖と酸素を作り出す過程のことである。',
  pl: '**Przewodność cieplna** ścian zewnętrznych określa współczynnik przenikania ciepła oraz wysokość rocznych kosztów ogrzewania budynków.',
};

for (const [language, sentence] of Object.entries(SENTENCES)) {
  test(`every request leaves room for its answer, also in "${language}"`, async () => {
    const asked: Prompt[] = [];
    const refuse = (prompt: Prompt) => {
      asked.push(prompt);
      return Promise.reject(new UnusableAnswer('It only counts.'));
    };
    const model = {
      contextTokens: CONTEXT_TOKENS,
      answer: refuse,
      async *write(prompt: Prompt) {
        asked.push(prompt);
        yield await Promise.resolve(sentence);
      },
      triedOnce: () => Promise.resolve(true),
    } as unknown as Model;
    const paragraphs = Array.from({ length: 60 }, (_, at) => `${at + 1}0 – ${sentence} `.repeat(4).trim());
    const material = { name: sentence.slice(0, 60), text: paragraphs.join('\n\n') };
    const endless = material.text.slice(0, 10_000);
    const { signal } = new AbortController();

    async function check(answer: number, request: () => Promise<unknown>) {
      asked.length = 0;
      await request().catch((error: unknown) => assert.ok(error instanceof UnusableAnswer, String(error)));
      assert.ok(asked.length > 0);
      for (const { instructions, messages } of asked) {
        const tokens = tokensOf([instructions, ...messages.map(({ text }) => text)].join('\n'));
        assert.ok(tokens + answer <= CONTEXT_TOKENS, `${tokens} tokens: ${messages.at(-1)?.text.slice(0, 80)}`);
      }
    }

    const options = { length: 'detailed', customInstructions: endless } as const;
    for (const wish of [
      { method: 'notes', options: { notes: options } },
      { method: 'personalTutor', options: { personalTutor: options } },
      { method: 'flashcards', options: { flashcards: { customInstructions: endless } } },
    ] as const)
      await check(ANSWERS.passage, () => writeWithModel({ ...wish, material }, refuse, signal));
    const talk = { cast: { host: 'zorra', guest: 'korvin' }, length: 'short', take: 0 } as const;
    const podcast = { ...talk, language, customInstructions: endless };
    await check(ANSWERS.brief, () => writeTalkWithModel(material, podcast, refuse, signal));

    await check(ANSWERS.brief, () => introduce(model, material.text, language, signal));
    const test = { question: endless.slice(0, 1000), modelAnswer: endless.slice(0, 2000) };
    await check(50, () => isRightAnswer(model, test, endless, { signal }));
    await check(ANSWERS.solution, () =>
      solveWithModel(model, { text: endless, part: endless, subject: 'physics' }, signal),
    );
    const turns = [{ role: 'user' as const, content: endless }];
    await check(ANSWERS.brief, () => replyWithModel(model, endless, { problem: endless, answers: [], turns }, signal));
    const earlier = Array.from({ length: 5 }, () => ({ question: endless, answer: endless }));
    const spoken = { question: endless, earlier, language: 'en' } as const;
    await check(200, () => Array.fromAsync(answerAloud(model, material, spoken, signal)));
  });
}
