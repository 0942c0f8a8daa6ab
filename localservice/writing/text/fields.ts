import { fold, wordSet, wordsOf } from '../../language/words.ts';

/** What a text tells of its heading's subject, and nobody asks for on its own. */
const FIELD_NAMES = wordSet(`against background beginning context duration end outcome result start
  anfang beginn dauer ende ergebnis ergebnisse hintergrund kontext antécédents contexte début durée fin résultat résultats
  antecedentes comienzo contexto duración inicio resultado resultados
  advantages affects applications author benefits byproducts capital causes characteristics
  complications components composition consequences contraindications contributions cons diagnosis disadvantages drawbacks
  effects equation features formula function functions habitat importance indications ingredients inputs interventions
  limitations location mechanism origin outputs precautions prevention process products properties pros purpose reactants
  results risks role significance signs stages steps strengths structure symbol symptoms treatment types use uses weaknesses
  acteurs bilan but buts contexte forderungen origine origines moyen moyens akteure mittel ziele verlauf actores medios objetivos
  aufbau eigenschaften folge folgen funktion merkmale nachteile symptome ursache ursachen verwendung vorteile hauptstadt
  avantages cause causes caractéristiques conséquence conséquences fonction fonctions inconvénients propriétés rôle capitale
  utilisation anwendung bedeutung berechnung interpretation limitierung zusammensetzung características causas consecuencia consecuencias desventajas función funciones propiedades símbolo
  síntomas usos ventajas ventaja desventaja funcionamiento ámbito requisito requisitos cronología alcance utilidad utilité avantage inconvénient nachteil vorteil limitación limitaciones problema problemas
  problème problèmes problem problems advantage disadvantage`);

/** "Causas de la guerra", while a "función de densidad" is a term of its own */
const CHIEF = / (?:clave|principal(?:e?s)?|principale|principaux)$/iu;
const OF_THE = / (?:del|de l[ao]s?|des|du|der) /u;

/** "Side effects", "Causes of the war" */
export function isFieldName(label: string) {
  const words = wordsOf(label.replace(OF_THE, ' of ').replace(CHIEF, '')).map(fold);
  const of = words.indexOf('of');
  return FIELD_NAMES.has(words.at(of > 0 ? of - 1 : -1) ?? '');
}
