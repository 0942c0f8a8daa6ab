// A Spanish meaning as it reads on its own.

/** Behind "son", "materias que …" and "grandes moléculas de …", but not "capaces de …" */
export const MANY_THINGS =
  '(?!(?:comunes|más|menos|mejores|peores|pues|nuestr[ao]s|est[ao]s|es[ao]s|sus|much[ao]s|entonces|además) |\\p{L}+(?:[ai]d[ao]s|[ai]les|ares|bles|[ae]ntes|[oi]s[ao]s|iv[ao]s|ic[ao]s|ces|ores|ólog[ao]s|[nrtu][ao]s)(?: (?:al?|ante|como|con|cuando|dentro|desde|e|en|entre|fuera|hacia|no|para|pero|por|según|si|sin|y|ya|\\p{L}+mente|de (?:forma|manera|modo)) |[,.])|\\p{L}+(?:bles|ces|[ei]ntes|[íi]pic[ao]s|ístic[ao]s|istint[ao]s) del? )\\p{L}{3,}s[ ,]';

/** "Son zonas hundidas", "Sería una zona …", "Está formado por dos cilindros" */
export const LEAD_IN = new RegExp(
  `^(?:son (?=${MANY_THINGS})|(?:fue|sería) (?=(?:el|la|una?) )|están? (?=(?:compuest|constituid|formad|integrad|especializad)[ao]s? ))`,
  'iu',
);
/** "Se encarga de …", "Contienen enzimas", but not "Existen dos tipos" */
export const ABOUT_LABEL =
  /^(?:se (?:(?:encarga|ocupa)n? del?|(?:da|forma|presenta|produce)n? cuando|(?:usa|utiliza)n? para) |(?!(?:deb|exist|pued|suel)en )\p{L}{2,}[ae]n )/iu;

const OPENS_CLAUSE = / (?:a l[ao] que|cual(?:es)?|cuando|cuy[ao]s?|donde|que|quien(?:es)?|si) /u;
/** A case, whose verbs belong to the meaning */
const IS_CASE = /^(?:cuando|lo que|si) /i;
/** "Un ligando y forma un quelato", "el componente principal y determina el estado" */
const SECOND_VERB =
  /, (?:se \p{L}+|es|son|están?|tienen?|pueden?) |,? [ye] (?:se |no |l[ao]s? )?(?:d[ae]n? lugar|debe|están?|funcionan?|ha[ny]?|puede|son|sirven?|tienen?|\p{Ll}{3,}(?:an?|en?) (?:el|l[ao]s?|una?|que)) /u;
/** "…, y la temperatura se mide con un termómetro", "… y el valle es la parte más baja", "…, por ejemplo …" */
const NEXT_CLAUSE =
  /, por ejemplo[,: ]|, (?:también \p{Ll}{3,}[ae]n?|permiten?) |,? (?:y )?por (?:consiguiente|ende|lo (?:cual|tanto))[ ,]|, y (?:dich|es[ae]|est[ae])[aos]* | y (?:el|las?|los) \p{L}+ por una? |, (?:es|están?|son) |,? y (?:a menos|aunque) |, y (?:el|las?|los) [^,;]{3,60} (?:es|son|se|están?|tienen?|pueden?|deben?) |,? y (?:el|las?|los) [^;]{3,60}? (?:es|son) (?:el|l[ao]s?) |,? y (?:el|las?|los|una?) [^;]{3,60}? (?:designan?|indican?|significan?) |, y (?:el|las?|los) [^ ,;]+(?: [^ ,;]+)? sus? |, y \p{Lu}\S+ (?:su|el|l[ao]s?) |,? y \p{Lu}\S+ (?:el|l[ao]s?) del? /u;
const FEWEST_SIGNS = 10;

/** Up to where something else is told. */
function upTo(next: RegExp, text: string, told = text) {
  const place = told.slice(FEWEST_SIGNS).search(next);
  return place < 0 ? text : text.slice(0, FEWEST_SIGNS + place);
}

/** "Un proceso por el que los datos, al salir, son …": there the verb belongs to the clause. */
const HAS_INSERTED = /(?<= (?:que|cual|donde) (?:el|l[ao]s?|una?) \p{L}+), (?:al|con|en|por|tras) [^,]+, /u;

export function asSubject(meaning: string) {
  const first = HAS_INSERTED.test(meaning) ? meaning : upTo(NEXT_CLAUSE, meaning);
  return IS_CASE.test(first) ? first : upTo(SECOND_VERB, first, first.slice(0, OPENS_CLAUSE.exec(first)?.index));
}

const VAGUE_KIND =
  '(?:aspecto|característica|clase|componente|elemento|fenómeno|forma|parte|propiedad|región|tipo|zona)';

/** "El otro metal que …", "un ácido más fuerte que …", "una propiedad intrínseca de un material" */
export const INCOMPLETE = new RegExp(
  [
    '^una? (?:componente|constituyente|miembro) (?:\\p{L}+ )?del? (?!.* (?:cuy|donde|encargad|que|responsable))',
    '^(?:ante|bajo|con|contra|del?|desde|durante|en|entre|hacia|hasta|mediante|para|por|según|sin|sobre|tras) (?!donde |(?:el|l[ao]s?) (?:cual|que))',
    '^(?:el|la) (?:primer[oa]?|segund[oa]|tercer[oa]?|últim[oa]) (?:caso|ejemplo|grupo|paso|tipo)(?!\\p{L})',
    '^(?:el|l[ao]s?) nuev[oa]s? |resultantes?$|^(?:el|l[ao]s?|un[ao]?s?) otr[ao]s? |^(?:el|l[ao]s?) del? ',
    '^una? (?:\\p{L}+ ){1,2}?(?:algo |ligeramente |mucho )?(?:más|menos) (?!de )\\p{L}+(?! de )',
    '^(?!(?:el|l[ao]s?) )(?:\\p{L}+ ){1,3}?(?:algo |ligeramente |mucho )?(?:más|menos) \\p{L}+ que ',
    `^(?:el|la|una?) ${VAGUE_KIND}(?: \\p{L}+)? (?:del?|en) (?:(?:el|l[ao]s?|una?) )?\\p{L}+(?: \\p{L}+)?$`,
    '^\\p{L}+s(?: \\p{L}+s){1,2}$',
    ' que, [^,]+$',
    // A statement that a label stands above
    '^(?:al? (?!\\p{L}+[aei]r(?:l[aeo]s?|se)? )|(?:continúa|sigue)n? (?!(?:el|habiendo|l[ao]s?|una?) )|incluid[ao]s? en |(?:dado|mientras|puesto|ya) que |(?:especial|general|mayoritaria|normal|particular|principal|usual)mente |un[ao] de l[ao]s [^,]*m[aá]s |que (?!(?:cada|el|l[ao]s?|no|se|sea|tod[ao]s?|una?) )|\\p{L}+mente, )',
    '^(?:el|l[ao]s?|una?) (?:(?! que )[^,;])+ (?:es|son) (?:el|l[ao]s?|quien(?:es)?) que ',
    '^(?:el|l[ao]s?) \\p{L}+(?: \\p{L}+)? que (?!(?:con|en|l[aeo]s?|no|para|por|se) )\\p{L}+ (?:(?! (?:cuando|donde|que|si|y) )[^,;])+ (?:deben?|es|son|están?|pueden?|tienen?) ',
    '^(?:no )?\\p{L}+[aei]r(?:se)?(?= )(?:(?! (?:cómo|cuando|donde|que|quien|si) )[^,;])+ (?:es|puede|será|suele) ',
    // "Un hecho conocido que cuando llueve …"
    '^una? (?:error|hecho|lástima|realidad|verdad)(?: \\p{L}+)? que (?:cuando|el|l[ao]s?|si|una?) ',
    // "Una señal y un incentivo a la vez"
    '^una? \\p{L}+ y una? \\p{L}+(?: a la vez| al mismo tiempo)?$',
    `^una? ${VAGUE_KIND}(?: \\p{L}+){1,2}(?: \\([^()]*\\))?$`,
    // "Acción y efecto de respirar"
    '^(?:el |la )?(?:acción|efecto|proceso|resultado)(?: y (?:el |la )?(?:acción|efecto|proceso|resultado))? de \\p{L}+[aei]r(?:se)?$',
    // "Igual a 4": what it comes to in one case; "igual que con barcos"
    '^igual(?:es)? (?:al?|que) ',
    '^una? (?:ciert|determinad)[oa] |^(?:el|la) \\p{L}+ por excelencia',
    '^una? (?:estructura|herramienta|mecanismo|técnica) (?:\\p{L}+ )?de (?:tipo )?\\p{L}+$',
    '^(?:mayor|menor|mejor|peor)es |(?:anterior|precedente|siguiente)s?$',
  ].join('|'),
  'iu',
);

/** "La suma de las energías de las moléculas que lo componen", "cuatro bases, que son" */
export const BREAKS_OFF =
  / (?:del tipo|de la forma|al?|como|con|cuando|él|ell[ao]s?|ello|es[aeo]|es[ao]s|est[aeo]|est[ao]s|cuy[ao]s?|del?|donde|e|el|en|entre|es|l[ao]s?|o|para|por|que|se|sin|son|una?|y|(?<!(?:igual|mayor|menor|más|menos)(?: \p{L}+)? )que l[ao]s? \p{L}+[ae]n?)$/u;
