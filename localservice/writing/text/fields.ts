import { fold, wordSet, wordsOf } from './words.ts';

/** What a text tells of its heading's subject, and nobody asks for on its own. */
const FIELD_NAMES = wordSet(`advantages affects applications benefits byproducts causes characteristics complications
  components composition consequences contraindications contributions cons diagnosis disadvantages drawbacks effects
  equation features formula function functions habitat importance indications ingredients inputs interventions
  limitations location mechanism outputs precautions prevention process products properties pros purpose reactants results risks
  significance signs stages steps strengths structure symptoms treatment types uses weaknesses
  acteurs bilan but buts contexte forderungen origine origines moyen moyens akteure mittel ziele verlauf actores medios objetivos
  aufbau eigenschaften folge folgen funktion merkmale nachteile symptome ursache ursachen verwendung vorteile
  avantages cause causes caractéristiques conséquence conséquences fonction fonctions inconvénients propriétés rôle
  utilisation características causas consecuencia consecuencias desventajas función funciones propiedades
  síntomas usos ventajas`);

/** "Side effects", "Causes of the war" */
export function isFieldName(label: string) {
  const words = wordsOf(label).map(fold);
  const of = words.indexOf('of');
  return FIELD_NAMES.has(words.at(of > 0 ? of - 1 : -1) ?? '');
}

/** In a list of vocabulary, "function: la fonction" is an entry like any other. */
const VOCABULARY_WORDS = 4;

/** A line such as "Side effects: dry cough", with the heading above it. */
export type Labelled = { label: string; meaning: string; heading: string | undefined };

/** "Side effects: dry cough", but not "Function: a rule that gives each number another". */
const isNamedField = ({ label, meaning }: Labelled) =>
  isFieldName(label) && !/^(?:an?|the|any|when|how|what) /i.test(meaning);

/** Finds the labels that stand once under each of several headings, as in a form that is filled in anew for each. */
function formOf(lines: Labelled[]) {
  const headingsOf = Map.groupBy(lines, ({ label }) => fold(label));
  const recurring = [...headingsOf].filter(
    ([, uses]) => uses.length > 1 && new Set(uses.map(({ heading }) => heading)).size === uses.length,
  );
  // In a list of vocabulary, a few words stand below two headings.
  const inForm = recurring.reduce((sum, [, uses]) => sum + uses.length, 0);
  return new Set(recurring.length > 1 && inForm * 2 >= lines.length ? recurring.map(([label]) => label) : []);
}

/** Tells the labels that say something about their heading from those that are terms themselves. */
export function fieldFinder(lines: Labelled[], isList: boolean) {
  const form = formOf(lines);
  return (line: Labelled) =>
    form.has(fold(line.label)) || ((!isList || wordsOf(line.meaning).length > VOCABULARY_WORDS) && isNamedField(line));
}
