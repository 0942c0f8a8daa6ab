import type { Language } from './languages/language.ts';
import { fold } from './words.ts';

/** By their formula, in English, German, French and Spanish. */
const NAMES: Record<string, string> = {
  CO2: 'carbon dioxide / Kohlenstoffdioxid, Kohlendioxid / dioxyde de carbone, gaz carbonique / dióxido de carbono',
  CO: 'carbon monoxide / Kohlenstoffmonoxid, Kohlenmonoxid / monoxyde de carbone / monóxido de carbono',
  H2O: 'water / Wasser / eau / agua',
  O2: 'oxygen / Sauerstoff / dioxygène, oxygène / oxígeno',
  O3: 'ozone / Ozon / ozone / ozono',
  N2: 'nitrogen / Stickstoff / diazote, azote / nitrógeno',
  H2: 'hydrogen / Wasserstoff / dihydrogène, hydrogène / hidrógeno',
  Cl2: 'chlorine / Chlor / dichlore, chlore / cloro',
  NaCl: 'sodium chloride, salt / Natriumchlorid, Kochsalz, Salz / chlorure de sodium, sel / cloruro de sodio, sal',
  HCl: 'hydrochloric acid / Salzsäure / acide chlorhydrique / ácido clorhídrico',
  H2SO4: 'sulfuric acid, sulphuric acid / Schwefelsäure / acide sulfurique / ácido sulfúrico',
  HNO3: 'nitric acid / Salpetersäure / acide nitrique / ácido nítrico',
  NaOH: 'sodium hydroxide / Natriumhydroxid, Natronlauge / hydroxyde de sodium, soude / hidróxido de sodio, sosa',
  NH3: 'ammonia / Ammoniak / ammoniac / amoníaco, amoniaco',
  CH4: 'methane / Methan / méthane / metano',
  C6H12O6: 'glucose / Glucose, Glukose, Traubenzucker / glucose / glucosa',
  CaCO3: 'calcium carbonate / Calciumcarbonat, Kalk / carbonate de calcium, calcaire / carbonato de calcio',
  H2O2: 'hydrogen peroxide / Wasserstoffperoxid / eau oxygénée / peróxido de hidrógeno, agua oxigenada',
  SO2: 'sulfur dioxide, sulphur dioxide / Schwefeldioxid / dioxyde de soufre / dióxido de azufre',
  He: 'helium / Helium / hélium / helio',
  Ne: 'neon / Neon / néon / neón',
  Ar: 'argon / Argon / argon / argón',
  C: 'carbon / Kohlenstoff / carbone / carbono',
  Fe: 'iron / Eisen / fer / hierro',
  Cu: 'copper / Kupfer / cuivre / cobre',
  Au: 'gold / Gold / or / oro',
  Ag: 'silver / Silber / argent / plata',
  Na: 'sodium / Natrium / sodium / sodio',
  K: 'potassium / Kalium / potassium / potasio',
  Ca: 'calcium / Calcium, Kalzium / calcium / calcio',
  Mg: 'magnesium / Magnesium / magnésium / magnesio',
  Al: 'aluminium, aluminum / Aluminium / aluminium / aluminio',
  Zn: 'zinc / Zink / zinc / zinc, cinc',
  Pb: 'lead / Blei / plomb / plomo',
  Hg: 'mercury / Quecksilber / mercure / mercurio',
  S: 'sulfur, sulphur / Schwefel / soufre / azufre',
};

const LANGUAGES = ['en', 'de', 'fr', 'es'];

const substances = Object.entries(NAMES).map(([formula, names]) => ({
  formula,
  names: names.split(' / ').map((own) => own.split(', ')),
}));

/** Gases are written with one atom as well. */
const formulasFor = (formula: string) => [formula, ...(/^[A-Z][a-z]?2$/.test(formula) ? [formula.slice(0, -1)] : [])];
const plain = (text: string) => text.normalize('NFKC').replace(/\s/g, '').toLowerCase();

/** Whether two texts name one substance, by a name or by its formula: "CO2" and "gaz carbonique". */
export function isSameSubstance(a: string, b: string): boolean {
  const [one, other] = [a, b].map((text) => fold(text.trim()));
  return substances.some(({ formula, names }) => {
    const known = names.flat().map(fold);
    const isNamed = (text: string) => known.includes(text);
    const isWritten = (text: string) => formulasFor(formula).some((each) => plain(each) === plain(text));
    return (isNamed(one!) && (isNamed(other!) || isWritten(b))) || (isWritten(a) && isNamed(other!));
  });
}

/** "CO2" for "gaz carbonique". */
export const formulaNamed = (name: string) =>
  substances.find(({ names }) => names.flat().some((own) => fold(own) === fold(name.trim())))?.formula;

const FORMULA = /(?<![\p{L}\d])(?:[A-Z][a-z]?[\d₀-₉]*)+(?![\p{L}\d])/gu;
const ONLY_FORMULAS = new RegExp(`^(?:${FORMULA.source}|[\\s,;+&.]|and|und|et|y)+$`, 'u');

/** "Sugar and O2" are sugar and oxygen. A lone "He" is somebody, unless nothing but formulas stands there. */
export function withNamedSubstances(text: string, { code = '' }: Language) {
  const isList = ONLY_FORMULAS.test(text);
  return text.replace(FORMULA, (written) => {
    const found = substances.find(({ formula }) => formula === written.normalize('NFKC'));
    const isClear = isList || /\d|[A-Z].*[A-Z]/.test(found?.formula ?? '');
    return (isClear && found?.names[LANGUAGES.indexOf(code)]?.[0]) || written;
  });
}
