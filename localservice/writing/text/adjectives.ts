// "Elastic", "Cualitativa" and "polaires" name a kind of something, and nothing by themselves.
import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { capitalised, wordsOf } from '../../language/words.ts';
import { isAdjective } from './grammar.ts';

/** A line opens with a capital: "Klinisch", "Industriell", "Gleichzeitig", but not "Gemisch", "Honig" and "Modell" */
const GERMAN_ADJECTIVE =
  /^\p{Ll}|^(?!Bereich|Essig|Fleisch|Gemisch|Honig|König|Vergleich)\p{Lu}\p{Ll}{2,}(?:[^tf]isch|lich|[^n]ig|(?:[in]|[^D]u)ell|haft|[^aeiouyk]los|sam|är)$/u;

/** "Exclusif", "contagieuse", "excluyente", "reversible" */
const ROMANCE_ADJECTIVE =
  /(?:i[fv]|ive|ivo|iva|[ai]bles?|ique|i[ck][oa]|eux|euse|os[oa]|[aei]nte?|el|elle|al|ale|aire|ari[oa]|é|ée|ad[oa]|id[oa])s?$/iu;

/** Nouns with the same endings: "Natalité", "Sédiment", "Salaire", "Tejido" */
const ROMANCE_NOUN = new RegExp(
  `(?:té|ment)s?$|^(?:${[
    'agent|animal|année|argent|atlantique|canal|capital|chaussée|commissaire|continent|courant|durée|enfant|étudiant|fabrique|fusée|gérant|idée|journal',
    'logique|marché|marée|mécanique|musée|musique|optique|parent|pensée|physique|politique|salaire|statistique|talent|technique|traité|tribunal|vallée',
    'ácido|adjetivo|agente|ambiente|archivo|capital|cliente|componente|constante|contenido|continente|corriente|cristal|crítica|cultivo|entrada|escenario',
    'estadística|estado|ética|física|fluido|fuente|grado|gráfic[ao]|horario|legado|líquido|lógica|mecánica|medida|médico|mercado|metal|mineral|motivo|música',
    'objetivo|óptica|paciente|partido|política|práctica|puente|química|resultado|salario|salida|señal|sentido|significado|sonido|sustantivo|técnica|tejido',
    'tratado|tribunal|usuario|variante|vestido|vida',
  ].join('|')})s?$`,
  'iu',
);

export const isKind = (word: string, { code, capitals }: Language) => {
  if (/ |^\p{Lu}{2,5}$/u.test(word)) return false;
  // "Chunking" names a deed.
  if (code === ENGLISH.code) return isAdjective(word) && !word.endsWith('ing');
  if (capitals === 'nouns') return GERMAN_ADJECTIVE.test(word);
  return ROMANCE_ADJECTIVE.test(word) && !ROMANCE_NOUN.test(word);
};

/** Nouns such as "Liberté" and "Musique" end in the same way. */
const IS_NOUN = /té$|(?:^|[^r])[ai]nte?$|ment$|^(?:mus|phys|log|clin|polit|fabr)ique$/i;

const KIND_OF =
  /^(?:les |los |las |the )?(?:types?|tipos?|clases?|formes?|formas?|modes?|modos?|kinds?|forms?) (?:de (?:las? |los )?|d['’]|des |of )/i;

const IS_ANY_KIND =
  /^(?:type|typ|tipo|kind|form|forme|forma|mode|modo|clase|class|classe|group|groupe|grupo|name|nombre|elemento|element|élément|concept|concepto|notion|categor|aspect)/i;

/** "Fibra", of which the table "Types de fibres" tells, is a noun by itself. */
export function nounIn(title: string) {
  const noun = title.replace(KIND_OF, '').trim();
  return /^\p{L}{4,}$/u.test(noun) && !IS_ANY_KIND.test(noun) ? noun : undefined;
}

/** But neither "temps" nor "virus" */
const isPlural = (word: string) => /[^pu]s$/.test(word);

/** "Fibras" and "Types of fibres" stand above their kinds, and "Resumen" above anything. */
export const nounOfMany = (heading: string) =>
  KIND_OF.test(heading) || isPlural(heading) ? nounIn(heading) : undefined;
const genderOf = (word: string) => /[oa](?=s?$)/.exec(word)?.[0];

/** "Énergie cinétique", "Fibras elásticas", "Nuclear energy": only where both words agree. */
export function withNoun(adjective: string, noun: string, language: Language) {
  if (language === ENGLISH) return `${adjective} ${noun.toLowerCase()}`;
  const words = wordsOf(adjective);
  const [own, other] = [genderOf(adjective), genderOf(noun)];
  const agrees =
    words.every((word) => isPlural(word) === isPlural(noun)) &&
    (language.code !== 'es' || !own || !other || own === other);
  return agrees ? `${capitalised(noun)} ${adjective.toLowerCase()}` : undefined;
}

const ADJECTIVE_SHARE = 0.6;

/** Whether a column or a list holds kinds of one thing. */
export function areKinds(names: string[], language: Language) {
  if (language.capitals !== 'names') return false;
  const kinds = names.filter((name) => wordsOf(name).every((word) => isKind(word, language) && !IS_NOUN.test(word)));
  return names.length > 1 && kinds.length >= names.length * ADJECTIVE_SHARE;
}
