import { languageOfSentence } from '../../../ground/language/languageOf.ts';

/** By the code of the language. */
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

/** In the language of the text that it stands beside. `named` is what the model takes that for, which may be wrong. */
export function warningBeside(text: string, named: string) {
  const code = languageOfSentence(text).code ?? named.slice(0, 2).toLowerCase();
  return MAY_BE_WRONG[code] ?? 'This answer may be wrong. Please check it.';
}
