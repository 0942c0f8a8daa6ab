import { fold, wordSet, wordsOf } from '../../language/words.ts';

const ORDINALS =
  wordSet(`first second third fourth fifth sixth seventh eighth ninth tenth eleventh twelfth 1st 2nd 3rd 4th 5th 6th 7th 8th 9th 10th
  erste erster erstes zweite zweiter zweites dritte dritter drittes vierte vierter viertes fünfte fünfter fünftes sechste
  sechster sechstes siebte siebter siebtes achte achter achtes neunte neunter neuntes zehnte zehnter zehntes
  premier première deuxième seconde troisième quatrième cinquième sixième septième huitième neuvième dixième
  primer primero primera segundo segunda tercer tercero tercera cuarto cuarta quinto quinta sexto sexta séptimo séptima
  octavo octava noveno novena décimo décima`);

/** What may be counted in any text, and is no thing of its own. */
const COUNTED =
  wordSet(`advantage argument aspect case category characteristic condition criterion difference example factor feature goal group idea important
  kind level main objective option part phase point principle problem question reason rule stage step task type way
  argument aspekt bedingung beispiel eigenschaft faktor fall frage grund gruppe merkmal möglichkeit phase problem punkt regel
  schritt stufe teil typ unterschied vorteil wichtige wichtiger wichtiges ziel
  argument aspect avantage but cas catégorie condition critère différence étape exemple facteur groupe grand grande important importante
  niveau objectif partie phase point principal principale problème question raison règle type
  argumento aspecto caso categoría condición criterio diferencia ejemplo etapa factor fase grupo importante nivel objetivo
  parte paso problema pregunta principal punto razón regla tipo ventaja`);

const isPlace = (word: string) => ORDINALS.has(word) || /^(?:\d{1,2}|[ivx]{1,4})$/.test(word);

/** "Third", in a list that counts things of its own */
export const isOrdinal = (term: string) => ORDINALS.has(fold(term));

/** "Deuxième critère", "Phase 1 (Basis)": a place in what a text counts, and no name, as "Second World War" is. */
export function namesPlaceInRow(term: string) {
  const words = wordsOf(term.replace(/ ?\([^()]*\)/g, '')).map(fold);
  return words.length > 1 && words.some(isPlace) && words.every((word) => isPlace(word) || COUNTED.has(word));
}
