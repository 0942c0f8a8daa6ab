import type { Language } from './languages.ts';
import { fold, wordSet } from './words.ts';

/** Nouns with which a meaning begins. Below "Erosion", a point on "rocks that …" only tells of the rocks. */
const KINDS =
  wordSet(`ability act action amount attempt behaviour behavior belief branch capacity collection condition degree device
  disease disorder feeling field framework group idea language measure method model number organ organism
  organisation organization person place practice principle process property pursuit quantity ratio region relationship
  science set share skill state strategy structure study style substance sum system technique tendency theory tool unit
  value way
  anteil fähigkeit fertigkeit gebiet gefühl größe gruppe krankheit lehre maß menge methode modell organ prozess
  stoff strategie summe system technik teilgebiet theorie verbund vereinigung zusammenschluss versuch vorstellung maßnahme maßnahmen massnahmen abgabe abgaben vertrag regel regeln
  objekt objekte karte katalog eigenschaft verfahren verhältnis vorgang wert wissenschaft zustand
  action branche capacité croyance ensemble état étude groupe grandeur maladie mesure méthode modèle organe organisme
  phénomène principe processus procédé quantité rapport science somme stratégie structure substance système technique
  théorie valeur
  acción cantidad capacidad ciencia conjunto creencia enfermedad estado estrategia estructura estudio fenómeno grupo
  medida método modelo órgano organismo principio proceso procedimiento rama relación sistema suma sustancia técnica
  teoría valor`);
const GERMAN_KINDS =
  /(?:gebiet|lehre|maß|menge|methode|prozess|summe|system|theorie|verfahren|vorgang|wert|wissenschaft)$/;

/** "Process", "Gesamtwert" */
export const isKindOfThing = (word: string, { capitals }: Language) =>
  KINDS.has(fold(word)) || (capitals === 'nouns' && GERMAN_KINDS.test(word));
