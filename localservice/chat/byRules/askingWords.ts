import { languageOfSentence } from '../../language/languageOf.ts';
import type { Language } from '../../language/languages/language.ts';
import { baseForm, contentWords, fold, wordsOf } from '../../language/words.ts';

/** The words of asking, as opposed to those of what is asked about. */
const WORDS: Record<string, string> = {
  en: `again answer bad big book call card cause chapter come compare correct define definition describe detail
    difference exactly exam example explain find get give go good happen hardest hello help hi hint idea important job
    key know lesson like likely list main make made material mean meant need new note overview page part people photo picture
    meaning please pls point question quiz really reason right say sentence show simple simpler simply sum summarise summarize summary take
    talk tell term test text textbook thank thing topic understand use want way word work wrong
    can't didn't doesn't don't here's how's i'm isn't that's there's what's where's who's`,
  de: `aufzählen bedeuten bedeutet bedeutung begriff beispiel beispiele beschreib beschreiben bitte dran eigentlich einfach einfacher
    erklär erkläre erklären erklärt fass frag frage fragen fragst funktionieren funktioniert geben genau gib gibt heißt hilf hilfe kannst kapitel
    klausur kommt kurz lektion lernen man material mich mir nenn nenne nennen nennt nochmal prüfung sag sagen satz sätze sätzen skript stell
    stoff test text thema unterschied unterschiede vergleich vergleichen versteh verstehen wahrscheinlich warum was welche welcher
    welches welchen wer weshalb wichtig wichtige wichtigste wichtigsten wie wieso wissen wo wozu worum wofür zähl zeig zusammen
    zusammenfassen zusammenfassung zwischen hauptidee ab`,
  fr: `aide aider apprendre bac c chapitre comme chose combien comment comparaison comparer comprendre comprends contenu cours d décrire
    décris définir définis définition différence différences dire dis donne donner dire encore entre examen exemple exemples expliquer
    explique fonctionne idée important importante interroge j l leçon m mot moi n parle passe phrases points pose pourquoi principale
    principales probablement qu quand quel quelle quelles quels question questions quoi résume résumer résumé s savoir sert signifie
    signifier simple simplement sujet t texte veut c'est qu'est d'où`,
  es: `apuntes aprender ayuda ayúdame capítulo compara comparar cuál cuáles cuándo cuánto cuántos cómo da dame decir define definición
    describe diferencia diferencias dime dónde ejemplo ejemplos entender entiendo entre examen explica explicar explicame explicamelo
    frases fácil hazme idea importante lección lecturas llama más muestra palabra pasó pregunta preguntas principal principales probable
    puntos qué quién quiénes quiere resume resumen resumeme resumir sencillo significa significado significar simple sirve tema texto`,
};

type Asking = { stems: ReadonlySet<string>; forms: ReadonlySet<string> };

const read = (words: string): Asking => {
  // "What's" is also typed without its apostrophe.
  const typed = `${words} ${words.replaceAll("'", '')}`;
  return { stems: new Set(contentWords(typed, new Set())), forms: new Set(wordsOf(typed).map(baseForm)) };
};
const LISTS = new Map(Object.entries(WORDS).map(([code, words]) => [code, read(words)]));

export const knowsAsking = ({ code = '' }: Language) => LISTS.has(code);

/**
 * Tells whether a word of the question only asks. `language` is that of the text, in which a short question may stand
 * without showing it.
 */
export function askingIn(question: string, language?: Language) {
  const codes = new Set(['en', language?.code ?? '', languageOfSentence(question).code ?? '']);
  const lists = [...codes].flatMap((code) => LISTS.get(code) ?? []);
  return (word: string) => {
    const [form, stem = ''] = [baseForm(word), ...contentWords(word, new Set())];
    // "The Maine" and "working memory" share but their stems with "main" and "work".
    return lists.some(({ stems, forms }) => forms.has(form) || (stems.has(stem) && !/(?:e|ing)$/.test(form)));
  };
}

/** What a message opens with that asks for something new, and not what an answer may open with, such as "when". */
const ASKS_ANEW =
  /^(?:what|who|whom|whose|why|which|explain|describe|define|compare|tell me|give|list|summar|was|wer|warum|wieso|weshalb|welche|erklar|beschreib|nenn|gib|vergleich|fass|que|qu'est|c'est quoi|qui|quel|pourquoi|explique|decris|donne|quien|cual|por que|explica|dame|dime|resum)/;
/** The same in a sentence that ends as a question. */
const ALSO_ASKS =
  /^(?:when|where|how|does|do|can|wann|wo|wie|gibt|quand|comment|ou|combien|cuando|donde|como|cuanto)(?!\p{L})/u;

export function asksAnew(message: string) {
  const opening = fold(message.trim()).replace(/^[¿¡"]+/, '');
  return ASKS_ANEW.test(opening) || (/\?\W*$/.test(opening) && ALSO_ASKS.test(opening));
}
