import type { KeyTerm, SolveAnswer } from '../../../src/contract/models/solve.ts';
import type { Model } from '../../model/model.ts';
import { agree } from './agreement.ts';
import { answerAgain, writeSolution, type OpenQuestion } from './solution.ts';

export type ModelAnswer = { title: string; answer: SolveAnswer; keyTerms: KeyTerm[] };

/** Said in the student's language, by its code. */
const MAY_BE_WRONG: Record<string, string> = {
  ar: 'قد تكون هذه الإجابة خاطئة. راجعها من فضلك.',
  cs: 'Tato odpověď může být chybná. Ověř si ji.',
  da: 'Dette svar kan være forkert. Kontrollér det.',
  de: 'Diese Antwort kann falsch sein. Prüfe sie bitte nach.',
  es: 'Esta respuesta puede ser incorrecta. Compruébala.',
  fi: 'Tämä vastaus voi olla väärä. Tarkista se.',
  fr: 'Cette réponse est peut-être fausse. Vérifie-la.',
  hi: 'यह उत्तर ग़लत हो सकता है। कृपया इसे जाँच लें।',
  id: 'Jawaban ini mungkin salah. Periksalah lagi.',
  it: 'Questa risposta potrebbe essere sbagliata. Controllala.',
  ja: 'この答えは間違っているかもしれません。確かめてください。',
  ko: '이 답은 틀릴 수 있어요. 확인해 보세요.',
  nl: 'Dit antwoord kan fout zijn. Controleer het.',
  no: 'Dette svaret kan være feil. Kontroller det.',
  pl: 'Ta odpowiedź może być błędna. Sprawdź ją.',
  pt: 'Esta resposta pode estar errada. Confira-a.',
  ro: 'Acest răspuns poate fi greșit. Verifică-l.',
  ru: 'Этот ответ может быть неверным. Проверь его.',
  sv: 'Det här svaret kan vara fel. Kontrollera det.',
  tr: 'Bu cevap yanlış olabilir. Lütfen kontrol et.',
  uk: 'Ця відповідь може бути хибною. Перевір її.',
  vi: 'Câu trả lời này có thể sai. Hãy kiểm tra lại.',
  zh: '这个答案可能有误，请核对。',
};

export const warningIn = (language: string) =>
  MAY_BE_WRONG[language.slice(0, 2).toLowerCase()] ?? 'This answer may be wrong. Please check it.';

/** Sure only if a second answer in other words comes to the same. Nothing, if no solution holds up to the checks. */
export async function solveWithModel(
  model: Model,
  question: OpenQuestion,
  signal: AbortSignal,
): Promise<ModelAnswer | undefined> {
  const solution =
    (await writeSolution(model, question, { signal })) ??
    (await writeSolution(model, question, { isAgain: true, signal }));
  if (!solution) return undefined;

  const { derivation, final, language, terms, title } = solution;
  const other = await answerAgain(model, question, signal);
  const isSure = other && (await agree(model, question.part ?? question.text, solution, other, signal));
  return {
    title,
    answer: {
      finalAnswer: isSure ? final : `${final}\n\n**${warningIn(language)}**`,
      solvingSteps: derivation.map(({ aim, work }, at) => ({ step: at + 1, title: aim, explanation: work })),
    },
    keyTerms: terms.map(({ concept, meaning }) => ({ term: concept, definition: meaning })),
  };
}
