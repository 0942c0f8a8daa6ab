// The ways in which English prose says what a term means.
import { ENGLISH } from '../text/languages.ts';
import { DISPLAY_FORMULA, FORMULA, hasFormula } from '../text/markup.ts';
import { baseForm, capitalised, contentWords, wordsOf } from '../text/words.ts';
import { isBalanced, isSelfContained, pointsElsewhere } from './standalone.ts';
import { termKey, type Mention } from './terms.ts';

/** A `definition` says what the thing is; a `description` only what it does or has. */
export type Meaning = { text: string; kind: 'definition' | 'description' };

const OFTEN =
  '(?:(?:also|often|usually|commonly|generally|sometimes|simply|typically|collectively|formally|just|then|thus|now) )?';
const FILLER = '(?:(?:also|simply|just|formally|then|thus|now) )?';
/** Stays in the meaning, which would claim too much without it. */
const HEDGE = '(?:(?:often|usually|commonly|generally|sometimes|typically) )?';
const CALLED = '(?:called|known as|termed|referred to as)';
const ARTICLE = '(?:(?:an?|the) )?';
const SETTING = 'In (?!(?:an?|the|some|many|most|other|both|this|that) )(?:[\\p{L}-]+ )?[\\p{L}-]+, ';
const CONTRAST = 'Unlike [^,]{1,40}, ';
const WORDS = "[\\p{L}\\d][\\p{L}\\d'’/-]*(?: [\\p{L}\\d][\\p{L}\\d'’/-]*){0,4}?";
/** Code there names one of many: "The variable `s` refers to …" tells nothing of variables. */
const CODE = '\\u{f0060}';
/** What may stand between a term and its verb: "(plural: nuclei)", "of $f$", ", or ATP,". */
const ASIDE = `["”]?(?: \\([^()]*\\)|(?: of)? (?!${CODE})${FORMULA})?(?:, (?:or|${OFTEN}${CALLED}|abbreviated) [^,]{1,50},)?`;
const MEANS = `(?:(?:is|are|can be|may be) ${OFTEN}defined (?:as|to be)|can be (?:described|interpreted|thought of) as|${OFTEN}refers? to|means|denotes?|is the (?:term|name) (?:for|given to|used for))`;

const pattern = (source: string) => new RegExp(source, 'iu');

const SUBJECT = pattern(
  `^(?:${SETTING}|${CONTRAST})?${ARTICLE}(?:(?:term|word) )?["“]?(${WORDS})${ASIDE} (?:is|are|was|were|${MEANS}|occurs? (?:when|where)|(?:states|says) that) `,
);
const NAMED = pattern(
  `(?<!instead of being |not )\\b${CALLED} ${ARTICLE}["“]?(${WORDS})(?=[.,;:"”—]| \\(| (?:and|or|that|which|because|in|is|are|when|if|to|with|by|for)\\b)`,
);
const PEOPLE_CALL = `^(?:we|they|(?:\\p{L}+ )?\\p{L}+s) ${OFTEN}call`;
const CALLS = pattern(`${PEOPLE_CALL} .{12,}[ —](?:the|an?) (${WORDS})\\.$`);
const THE_TERM = pattern(`\\b(?:the term|talk about) ["“]?(${WORDS})["”]?(?: to (?:refer|describe|mean)|, they mean)`);

/** The words that a sentence seems to be saying something about. */
export const subjectOf = (sentence: string) => SUBJECT.exec(sentence)?.[1];

/** The words that a sentence introduces as the name of something. */
export const namedIn = (sentence: string) =>
  [NAMED, CALLS, THE_TERM].flatMap((named) => named.exec(sentence)?.[1] ?? []);

const OPENS_SENTENCE = pattern(`^(?:.*[:;] |${CONTRAST})?(${SETTING})?${ARTICLE}(?:(?:term|word) )?["“]?$`);
const AFTER_TERM = pattern(`^${ASIDE}`);
const IS_DEFINED = pattern(`^ ${MEANS}:? (.+)`);
const IS_A = pattern(
  `^ (?:is|are|was|were) ${FILLER}(${HEDGE}(?:an?|the|any|one of|one that|what|how|when|where|anything|something) .+)`,
);
const ARE_THINGS = pattern(
  `^ (?:is|are|were) ${FILLER}((?:[\\p{L}-]+,? ){0,4}?[\\p{L}-]+ (?:that|which|who|whose|in which|where|with|without|of|within|made|used|found|an?|the) .+)`,
);
const HAPPENS = /^ (?:occurs?|happens?|arises?|exists?|takes? place),? (?:which is )?((?:when|where) .+)/;
const STATES = /^ (?:states|says) that:? (.+)/;
const IS_FORMULA = pattern(`^ is(?: given by)?:? (${DISPLAY_FORMULA}.*)`);
const OPINION =
  /^(?:\w+ )?(?:an?|the|one of the) (?:(?:very|most|more|really|quite|fairly|rather) )?(?:good|great|bad|nice|excellent|important|useful|essential|crucial|interesting|popular|common|key|big|little|bit|lot|same|best|easiest|reason|case|example|problem|simple way|different|difficult|complex (?:topic|subject))\b|^the (?:most|least) \w+(?:,| and| of)/i;
/** "… is a very useful plant" says what many other things are as well. */
export const isOpinion = (afterSubject: string) =>
  /^ (?:is|are|was|were) /.test(afterSubject) && OPINION.test(afterSubject.replace(/^ \w+ /, ''));
const NOT_A_NOUN =
  /^(?:\p{L}+(?:ed|ly|able)|that|whether|because|not|no|all|both|in|on|at|of|to|by|for|so|very|more|less|made|found|known|given|shown|seen|built|part|one|two|capable|compatible|consistent|independent|aware|available|present|different|similar|equal|such|being|often|sometimes|themselves|always|never)\b(?! \p{L}{3,}s\b)/u;

const OPENS_WITH_PLURAL = /^(?:(?!(?:in|on|at|of|for|with|to|the) )[\p{L}-]+,? ){0,4}[\p{L}-]{3,}s /u;
/** "… is a process and needs no energy" doesn't read without its "is". */
const SECOND_VERB = /^(?:(?! that| which| who| where)(?!when ).)* and (?:does|do|is|are|has|have|can) /;

function predicateOf(after: string) {
  const things = ARE_THINGS.exec(after)?.[1];
  const predicate = [IS_DEFINED, HAPPENS, STATES, IS_FORMULA, IS_A].map((form) => form.exec(after)?.[1]).find(Boolean);
  if (predicate && OPINION.test(predicate)) return undefined;
  if (predicate) return SECOND_VERB.test(predicate) ? after.trim() : predicate;
  return things && !NOT_A_NOUN.test(things) && OPENS_WITH_PLURAL.test(things) ? things : undefined;
}

/** "Osmosis is the movement of water …" */
function statedAfter({ before, after }: Mention) {
  const opening = OPENS_SENTENCE.exec(before);
  const predicate = opening && predicateOf(after);
  return predicate ? (opening[1] ?? '') + predicate : undefined;
}

const IS_CALLED = pattern(`^(.+?),? (?:is|are|was|were) ${OFTEN}${CALLED} ${ARTICLE}["“]?$`);
const WE_CALL = pattern(`${PEOPLE_CALL} (.+?)[ —]${ARTICLE}$`);
/** "A dark area within the nucleus, called the nucleolus, builds …": no verb has come yet. */
const CALLED_IN_PASSING = pattern(
  `^((?:an?|the) (?:[\\p{L}-]+ ){1,4}(?:of|within|in|between|around) ${ARTICLE}(?:[\\p{L}-]+ )?[\\p{L}-]+(?<! is| are| was| were)),? ${OFTEN}${CALLED} ${ARTICLE}$`,
);
const EARLIER_NAMING = pattern(`^.* ${CALLED} ${WORDS}[,;]? (?:and|while|whereas|but) (?=.* ${CALLED} )`);
const HAS_OWN_VERB =
  /^(?:if|when|because|since|as|although|while|once|in|for|at|on)\b|[;:]| (?:called|known as) |, (?:and|but|which|so)\b|\b(?:and|which|that|what)$/i;

/** "The movement of water … is called osmosis." */
function statedBefore({ before, after }: Mention) {
  // Of "A is called the domain and B is called the range", each term has its own half.
  const clause = before.replace(EARLIER_NAMING, '');
  const endsThere = /^(?:[.,;:]| (?:and|or|because) )/.test(after);
  const inPassing = /^,? (?!and |or )\p{Ll}/u.test(after) ? CALLED_IN_PASSING.exec(before) : null;
  const described = ((endsThere && (IS_CALLED.exec(clause) ?? WE_CALL.exec(clause))) || inPassing)?.[1];
  if (!described || HAS_OWN_VERB.test(described) || OPINION.test(described)) return undefined;
  // "This inverse relationship between price and quantity" says all that it points to.
  const spelledOut = wordsOf(described).length >= 6 ? described.replace(/^(?:this|these) /i, 'the ') : described;
  const isWhole = isSelfContained(spelledOut, ENGLISH) && contentWords(spelledOut.replace(/\(.*\)/, '')).length >= 3;
  return isWhole ? spelledOut.replace(/—(?=[^—]*$)/, ': ') : undefined;
}

/** "Mitochondria are often called the powerhouses of the cell" gives a second name to what has one. */
export function isNickname({ before }: Mention) {
  const named = IS_CALLED.exec(before)?.[1] ?? /^(?:.*, )?(.+) is known as an? $/.exec(before)?.[1];
  return named !== undefined && contentWords(named.replace(/\(.*\)|.*, /g, '')).length <= 2;
}

/** "Economists use the term demand to refer to …" */
function statedAsUsage({ before, after }: Mention) {
  if (!/\b(?:term|word|about|by) ["“]?$/i.test(before)) return undefined;
  return /^(?: to (?:refer to|describe|mean|denote)|,? (?:they|we) mean) (.+)/.exec(after)?.[1];
}

const LIST_END = '(?:(?:, (?:[\\p{L}-]+ )?[\\p{L}-]+){1,6},? (?:and|or) [^,;—]+)?';
const APPOSITION = pattern(
  `^(?:, (?:which (?:is|are) |that is, |i\\.e\\.,? |or )?|—|: )((?:an?|the) [^,;—]+${LIST_END})(.?.{0,5})`,
);

const THINGS_IN_DASHES = /^—((?:[\p{L}-]+ )?\p{L}{3,}s (?:that|which|who) [^—]+)(?:—|\.$)/u;

const HAS_MAIN_VERB =
  /^(?:(?! that| which| who| where).)* (?:is|are|was|were|has|have|had|can|will|would|must|may)\b|^(?:\S+ ){2,4}\p{L}+ed (?:the|an?) /u;

/** "… have a plasma membrane, a double layer of lipids that …" */
function statedBeside(afterTerm: string, after: string) {
  const bracketed = /^ \(((?:an?|the) [^()]+)\)/.exec(afterTerm)?.[1] ?? THINGS_IN_DASHES.exec(after)?.[1];
  const [whole = '', apposed, next = ''] = APPOSITION.exec(after) ?? APPOSITION.exec(afterTerm) ?? [];
  const isAnnounced = !/^, (?:an?|the) /.test(whole);
  const words = wordsOf(bracketed ?? apposed ?? '');
  const isListed = !isAnnounced && /^, (?:and|or|an?|the) /.test(next) && !/ (?:that|which|who) /.test(apposed ?? '');
  // In "Without insulin, the body can't …" the comma ends an opening phrase.
  const isClause = !isAnnounced && HAS_MAIN_VERB.test(apposed ?? '');
  const isRowOfNames = !isAnnounced && /^the \p{Lu}[^,]*, \p{Lu}/u.test(apposed ?? '');
  if (words.length < (isAnnounced ? 4 : 5)) return undefined;
  return bracketed ?? (isListed || isRowOfNames || isClause ? undefined : apposed);
}

const OPENING_CLAUSE =
  /^(?:in|on|at|by|for|with|without|after|before|during|under|unlike|like|as|if|when|since|because|although|while|to|from|through|despite|according)\b[^,]*$/i;
const DOES =
  /^ ((?:(?:is|are) (?:used|made|composed|responsible|formed|found)|(?!always |sometimes |perhaps |thus )\p{Ll}{3,}s|consist|contain|include) (?!(?:is|are|was|were|have|can|may|and|or) ).+)/u;

/** "The nucleus houses the cell's DNA." */
function describedAfter({ before, after }: Mention) {
  return /^(?:(?:an?|the) )?$/i.test(before) ? DOES.exec(after)?.[1] : undefined;
}

const MAX_MEANING_WORDS = 40;
const AFTERTHOUGHT =
  /, (?:which|where|while|whereas|although|but|so|and (?:it|is|are|the|this|they)|with|such as|as) .*/;

function tidied(phrase: string) {
  const firstClause = phrase
    .replace(
      /(?:; |, (?:but|and|so) (?:he|she|his|her|we|you|(?:the|an?) (?:[\p{L}-]+ ){1,3}(?:is|are|was|were|has|had|have|can|will)) |(?:—|, )that is,|, for (?:example|instance)).*/u,
      '',
    )
    .replace(/[.,;]$|\.(?=["”]$)/, '');
  const needsCut = wordsOf(firstClause).length > MAX_MEANING_WORDS || pointsElsewhere(firstClause);
  return needsCut ? firstClause.replace(AFTERTHOUGHT, '') : firstClause;
}

/** How many words of a meaning tell something that its term doesn't. */
export function newsIn(meaning: string, term: string, smallWords?: ReadonlySet<string>) {
  const own = new Set(contentWords(term, smallWords));
  return contentWords(meaning, smallWords).filter((word) => !own.has(word)).length + (hasFormula(meaning) ? 3 : 0);
}

export const repeatsTerm = (meaning: string, term: string) =>
  ` ${wordsOf(meaning).map(baseForm).join(' ')} `.includes(` ${termKey(term)} `);

function explains(text: string, term: string, fewestWords: number) {
  if (newsIn(text, term) < (repeatsTerm(text, term) ? 5 : fewestWords) || wordsOf(text).length > MAX_MEANING_WORDS)
    return false;
  return !pointsElsewhere(text) && isBalanced(text) && !/^["“]|^,? ?for example|[:?!]$/.test(text);
}

/** What the sentence says that the term means. The surer the `marking`, the looser the wording may be. */
export function meaningOf(mention: Mention, marking: 'term' | 'name' | 'none'): Meaning | undefined {
  const plain = { ...mention, after: mention.after.replace(AFTER_TERM, '') };
  const mayHaveApposition = marking !== 'none' && !OPENING_CLAUSE.test(mention.before.replace(/^In \d+, /, ''));
  const defined =
    statedAfter(plain) ??
    statedBefore(plain) ??
    statedAsUsage(plain) ??
    (mayHaveApposition ? statedBeside(mention.after, plain.after) : undefined);
  const phrase = defined ?? (marking === 'term' ? describedAfter(plain) : undefined);
  const text = phrase && tidied(phrase);
  if (!text || !explains(text, mention.term, marking === 'term' ? 2 : 3)) return undefined;
  return { text: capitalised(text), kind: defined ? 'definition' : 'description' };
}
