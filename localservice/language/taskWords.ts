import { wordSet } from './words.ts';

/** The words around a formula that is to be solved or worked out, by language. They say nothing more about it. */
export const TASK_WORDS: Record<string, ReadonlySet<string>> = {
  en: wordSet(`answer calculate can do does equation find following for get help how i is me need out please solve the this to u we
    what whats work would you`),
  de: wordSet(`ausrechnen berechne berechnen bitte das die du ergibt folgende folgenden geht gleichung ich ist kann kannst kommt löse lösen
    löst man mir raus rechne rechnen rechnet sie viel von was wie wieviel`),
  es: wordSet(`calcula calcular calculo como cuál cuánto da de ecuación el es esta favor hace hacer hago la me por puedes qué resolver
    resuelve resuelves resuelvo resultado se siguiente vale`),
  fr: wordSet(`calcule calculer combien comment cette ça ce c est équation faire fait fais font je l la le me on peux plaît quel résoudre
    résous résout résultat s se suivante te tu vaut`),
  it: wordSet(`calcola calcolare calcolo come è equazione fa faccio fare il l la mi per piacere puoi qual quant quanto questa risolve risolvere
    risolvi risolvo risultato seguente si sistema`),
  pt: wordSet(`a calcula calcular calcule como dá é equação esta faço favor faz fazer me o por pode qual quanto resolva resolve resolver resolvo
    resultado seguinte se sistema você`),
};
