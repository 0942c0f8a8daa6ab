// The ways in which an English sentence says what a term means. Beside a term that nothing marks, only a sentence
// counts whose subject it is; beside a marked one, its meaning may also stand in passing.
import { endsOpen, isClause, namesThing, withoutSecondVerb } from '../text/grammar.ts';
import { ENGLISH } from '../text/languages.ts';
import { DISPLAY_FORMULA, FORMULA, hasFormula } from '../text/markup.ts';
import { baseForm, capitalised, contentWords, wordsOf } from '../text/words.ts';
import { tellsApart, tellsKind } from './genus.ts';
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
const SETTING =
  'In (?!(?:an?|the|some|many|most|other|both|this|that) )(?:[\\p{L}-]+ )?(?!(?:practice|general|reality|theory|principle|terms|words), )[\\p{L}-]+, ';
const CONTRAST = 'Unlike [^,]{1,40}, ';
const WORDS = "[\\p{L}\\d][\\p{L}\\d'’/-]*(?: [\\p{L}\\d][\\p{L}\\d'’/-]*){0,4}?";
/** Code there names one of many: "The variable `s` refers to …" tells nothing of variables. */
const CODE = '\\u{f0060}';
/** What may stand between a term and its verb: "(plural: nuclei)", "of $f$", ", or ATP,". */
const ASIDE = `["”]?(?: \\([^()]*\\)|(?: of)? (?!${CODE})${FORMULA}| of an? [\\p{L}-]+|—[^—]{1,60}—)?(?:, (?:or|${OFTEN}${CALLED}|abbreviated) [^,]{1,50},)?`;
/** "The Amazon, called the Green Sea by its sailors, is …" */
const INSERTED = '(?:, (?!and |but )[^;:.]{1,150}?,)?';
const IS_WORD_FOR =
  '(?:is|are) (?:the|an?) (?:general )?(?:term|name|word|phrase) (?:for|given to|(?:we use|used) (?:for|to (?:describe|mean|refer to)))';
const MEANS = `(?:(?:is|are|can be|may be) ${OFTEN}(?:defined (?:as|to be)|viewed as)|can be (?:described|interpreted) as|${OFTEN}refers? to|means|denotes?|${IS_WORD_FOR})`;

const pattern = (source: string) => new RegExp(source, 'iu');

const SUBJECT = pattern(
  `^(?:${SETTING}|${CONTRAST})?${ARTICLE}(?:(?:term|word) )?["“]?(${WORDS})${ASIDE}${INSERTED} (?:is|are|was|were|${MEANS}|occurs? (?:when|where)|(?:states|says) that) `,
);
const NAMED = pattern(
  `(?<!instead of being |not |initially |originally |once |formerly |(?:ers|ists|ors|ians|they|we|he|she) )\\b${CALLED} (?:simply )?${ARTICLE}(?:["“](?=([^"”]{2,60})["”]))?(${WORDS})(?=[.,;:"”—]| \\(| (?:and|or|that|which|because|in|is|are|when|if|to|with|by|for)\\b)`,
);
const PEOPLE_CALL = `^(?:we|they|(?:\\p{L}+ )?\\p{L}+s) ${OFTEN}call`;
const CALLS = pattern(`${PEOPLE_CALL} .{12,}(?<! (?:in|of|to|by|from|with|than))[ —](?:the|an?) (${WORDS})\\.$`);
const THE_TERM = pattern(`\\b(?:the term|talk about) ["“]?(${WORDS})["”]?(?: to (?:refer|describe|mean)|, they mean)`);

/** The words that a sentence seems to be saying something about. */
export const subjectOf = (sentence: string) => SUBJECT.exec(sentence)?.[1];

const NAMING = pattern(
  `\\b(?:(?:called|known as|termed|dubbed|nicknamed|named|referred to as|the (?:term|name|phrase|word))(?:, [^,]{1,30},)? ${ARTICLE}|call(?:s|ed)? (?:(?:this|these|such|it|them|the) (?:[\\p{L}-]+ ){0,4})?)["“]?$`,
);

/** Whether the words before the term say that it is a name: "Astronomers call this effect …" */
export const isGivenAsName = ({ before }: Mention) => NAMING.test(before);

/** The words that a sentence introduces as the name of something. */
export const namedIn = (sentence: string) =>
  [NAMED, CALLS, THE_TERM]
    .flatMap((named) => named.exec(sentence)?.slice(1).find(Boolean) ?? [])
    .filter((words) => / \S+ing$/.test(words) || namesThing(words));

const OPENS_SENTENCE = pattern(
  `^(?:.*[:;] |${CONTRAST})?(${SETTING})?${ARTICLE}(?:(?:term|word) )?["“]?$|^(?:the|this) [^,]{1,40}, ${CALLED} ${ARTICLE}$`,
);
const AFTER_TERM = pattern(`^${ASIDE}`);
const UP_TO_VERB = pattern(`^${ASIDE}${INSERTED}(?= (?:is|are|was|were) (?:an?|the) )`);
const UP_TO_CLAIM = pattern(`^${INSERTED}(?= (?:argues|assumes|holds|maintains|proposes|states|suggests) that )`);
const IS_DEFINED = pattern(`^,? ${MEANS}:? (.+)`);
const IS_A = pattern(
  `^ (?:is|are|was|were) ${FILLER}(${HEDGE}(?:an?|the|any|one of|one that|what|how|when|where|anything|something) .+)`,
);
/** "Tariffs are taxes that …" */
const ARE_THINGS = pattern(
  `^ (?:are|were) ${FILLER}((?:(?!(?:an?|the|their|its|his|her) )[\\p{L}-]+,? ){0,4}?(?:[\\p{L}-]{3,}s|people|children|\\p{L}*men) .+)`,
);
const HAPPENS = /^ (?:arises?|exists?),? (?:which is )?((?:when|where) .+)/;
const STATES = /^ (?:states|says) that:? (.+)/;
const IS_FORMULA = pattern(`^ is(?: given by)?:? (${DISPLAY_FORMULA}.*)`);
/** "Water vapor is also a gas that …" adds to what it is. */
const ADDS = /^ (?:is|are|was|were) also /;

function predicateOf(after: string, isMarked: boolean) {
  const stated = [IS_DEFINED, HAPPENS, STATES, IS_FORMULA].map((form) => form.exec(after)?.[1]).find(Boolean);
  const kind = IS_A.exec(after)?.[1] ?? ARE_THINGS.exec(after)?.[1];
  const isKind = kind && !ADDS.test(after) && tellsKind(kind, isMarked) && tellsApart(kind);
  // "Moving means citizens must register again" tells what follows from it.
  if (stated && / means /.test(after.slice(0, 12)) && isClause(stated)) return undefined;
  const predicate = stated ?? (isKind ? kind : undefined);
  return predicate && withoutSecondVerb(predicate);
}

/** "Information societies are a recent development" says too little to be asked for its subject. */
export function isJudged({ after }: Mention) {
  const kind = IS_A.exec(after.replace(AFTER_TERM, ''))?.[1];
  return ADDS.test(after) || (kind !== undefined && !tellsKind(kind));
}

/** "Osmosis is the movement of water …" */
function statedAfter({ before, after }: Mention, isMarked: boolean) {
  const opening = OPENS_SENTENCE.exec(before);
  const predicate = opening && predicateOf(after, isMarked);
  return predicate ? (opening[1] ?? '') + predicate : undefined;
}

const IS_CALLED = pattern(`^(.+?),? (?:is|are|was|were) ${OFTEN}${CALLED} ${ARTICLE}["“]?$`);
const WE_CALL = pattern(`${PEOPLE_CALL} (.+?)[ —]${ARTICLE}$`);
/** "Durkheim called the shared beliefs of a society the …" */
const SOMEBODY_CALLED =
  /^(?:\p{L}+ ){0,2}\p{Lu}[\p{L}.]+(?: \p{Lu}[\p{L}.]+)* (?:called|calls|named|termed) ((?:an?|the) .+?) (?:(?:the|an?) )?$/u;
/** "The part of the tax that … is what economists call the …" */
const IS_WHAT_PEOPLE_CALL = pattern(`^(.+?) (?:is|are) what (?:[\\p{L}-]+ ){1,2}call ${ARTICLE}$`);
/** "A dark area within the nucleus, called the nucleolus, builds …": no verb has come yet. */
const CALLED_IN_PASSING = pattern(
  `^((?:an?|the) (?:[\\p{L}-]+ ){1,4}(?:within|in|between|around) ${ARTICLE}(?:[\\p{L}-]+ )?[\\p{L}-]+(?<! is| are| was| were)),? ${OFTEN}${CALLED} ${ARTICLE}$`,
);
const EARLIER_NAMING = pattern(`^.* ${CALLED} ${WORDS}[,;]? (?:and|while|whereas|but) (?=.* ${CALLED} )`);
const HAS_OWN_VERB =
  /^(?:some|many|most|other|if|when|because|since|as|although|while|once|in|for|at|on|outside|within|with|near|\p{L}+ly,)(?!\p{L})|[;:]| (?:called|known as) |, (?:but|which|so)\b|\b(?:and|which|that|what|they|it|in|of|to|by|from|with|than|called|as)$|^(?:(?! (?:that|which|who) ).)* (?:consists?|comprises?|contains?|includes?) /iu;
/** "… is called right ascension and declination" */
const SHARES_MEANING = /^(?: \([^()]*\))? (?:and|or) (?:the |an? )?[\p{L}-]+(?: [\p{L}-]+)?(?:[.,;]|$)/u;

/** "The movement of water … is called osmosis." */
function statedBefore({ before, after }: Mention) {
  // Of "A is called the domain and B is called the range", each term has its own half.
  const clause = before.replace(EARLIER_NAMING, '');
  const endsThere = /^(?:[.,;:]| (?:and|or|because) )/.test(after) && !SHARES_MEANING.test(after);
  const inPassing = /^,? (?!and |or )\p{Ll}/u.test(after) ? CALLED_IN_PASSING.exec(before) : null;
  const ending =
    IS_CALLED.exec(clause) ?? IS_WHAT_PEOPLE_CALL.exec(clause) ?? WE_CALL.exec(clause) ?? SOMEBODY_CALLED.exec(clause);
  const described = ((endsThere && ending) || inPassing)?.[1];
  if (!described || HAS_OWN_VERB.test(described) || !namesThing(described)) return undefined;
  // "This inverse relationship between price and quantity" says all that it points to.
  const spelledOut = wordsOf(described).length >= 6 ? described.replace(/^(?:this|these) /i, 'the ') : described;
  const isWhole =
    isSelfContained(spelledOut, ENGLISH) &&
    tellsKind(spelledOut, true) &&
    tellsApart(spelledOut) &&
    contentWords(spelledOut.replace(/\(.*\)/, '')).length >= 3;
  return isWhole ? spelledOut.replace(/—(?=[^—]*$)/, ': ') : undefined;
}

/** "Mitochondria are often called the powerhouses of the cell" gives a second name to what has one. */
export function isNickname({ before }: Mention) {
  const named = IS_CALLED.exec(before)?.[1] ?? /^(?:.*, )?(.+) is known as an? $/.exec(before)?.[1];
  return named !== undefined && contentWords(named.replace(/\(.*\)|.*, /g, '')).length <= 2;
}

/** "Economists use the term demand to refer to …", "We define demand as …" */
function statedAsUsage({ before, after }: Mention) {
  if (/\bdefines? (?:an? |the )?["“]?$/.test(before)) return /^["”]? as (.+)/.exec(after)?.[1];
  if (!/\b(?:the term|talk about) ["“]?$/.test(before)) return undefined;
  return /^["”]?(?: to (?:refer to|describe|mean)|, they mean) (.+)/.exec(after)?.[1];
}

const LIST_END = '(?:(?:, (?:[\\p{L}-]+ )?[\\p{L}-]+){1,6},? (?:and|or) [^,;—]+)?';
/** ", which is", "—" and the like announce a meaning. A bare comma may stand there for many other reasons. */
const ANNOUNCED = pattern(`^(?:, (?:which (?:is|are)|that is,|i\\.e\\.,?|or) |—|: )(?=([^,;—]+${LIST_END})(.*))`);
const APPOSED = pattern(
  `^(?: of (?:the )?[\\p{L}-]+)?, (?=(?:an?|the) |(?:\\p{L}+ )?\\p{L}+s (?:that|who|in which) )(?=([^,;—]+${LIST_END})(.*))`,
);
const BRACKETED = /^ \(((?:an?|the) [^()]+)\)/;
const FEWEST_WORDS_BESIDE = 3;

/** "A large, dark spot that …" goes on behind its first comma. */
function wholePhrase([, phrase = '', next = '']: string[]) {
  const [more = ''] = endsOpen(phrase) ? (/^,[^,;—]+/.exec(next) ?? []) : [];
  return phrase + more;
}

/** Of "a beak, a comb and a tail", none explains the one before it. */
function apposedTo(after: string) {
  const found = APPOSED.exec(after) ?? [];
  const phrase = wholePhrase(found);
  const next = found[2]?.slice(0, 6) ?? '';
  const isListed = /^, (?:and|or|an?|the) /.test(next) && !/ (?:that|which|who) /.test(phrase);
  return isListed || / (?:and|or) (?:an?|the) \S+$/.test(phrase) ? undefined : phrase;
}

/** "… rests on marginal analysis, which means comparing …" */
const WHICH_MEANS = /^, which (?:means|refers to) (?:to )?([^;—]+?)(?:, (?:and|but) .*)?\.?$/;

/** "the term used for" */
const WORD_FOR = pattern(`^${IS_WORD_FOR.replace('(?:is|are) ', '')} `);

/** "… have a plasma membrane, a double layer of lipids that …" */
function statedBeside(before: string, afterTerm: string, after: string) {
  // The second dash of a pair ends what was said in passing.
  if (after.startsWith('—') && before.split('—').length % 2 === 0) return undefined;
  const told = WHICH_MEANS.exec(after)?.[1];
  if (told) return told;
  const announced = [BRACKETED.exec(afterTerm), ANNOUNCED.exec(afterTerm), ANNOUNCED.exec(after)];
  return [...announced.map((found) => wholePhrase(found ?? [])), apposedTo(after)]
    .flatMap((phrase) => phrase?.replace(/\.$/, '').replace(WORD_FOR, '') ?? [])
    .find((phrase) => wordsOf(phrase).length >= FEWEST_WORDS_BESIDE && tellsKind(phrase) && !endsOpen(phrase));
}

/** "… between the owners of the land—the gentry—and …": the whole phrase with which the clause ends. */
const ENDS_IN_PHRASE =
  /(?<! of )\b((?:an?|the) (?:(?!(?:an?|the) )\S+ |(?<=of )(?:an?|the) ){2,12}?\S+)—(?:the |an? )?$/i;

function statedInDashes({ before, after }: Mention) {
  const phrase = after.startsWith('—') ? ENDS_IN_PHRASE.exec(before)?.[1] : undefined;
  return phrase && tellsKind(phrase) ? phrase : undefined;
}

/** In "Without insulin, the body can't …" the comma ends an opening phrase. */
const OPENING_CLAUSE =
  /^(?:in|on|at|by|for|with|without|after|before|during|under|unlike|like|as|if|when|since|because|although|while|to|from|through|despite|according)\b[^,]*$/i;
/** What somebody tells with these verbs happens to a thing, and doesn't say what it is. */
const PASSING =
  '(?:appear|become|begin|come|continue|decrease|emerge|extend|fall|go|grow|increase|look|need|remain|rise|seem|start|tend)(?:e?s)?';
const DOES = new RegExp(
  `^ ((?:(?:is|are) (?:used|made|composed|responsible|formed|produced|created|caused|characteri[sz]ed|based)|(?!(?:always|sometimes|perhaps|thus|${PASSING}) )\\p{Ll}{3,}s|consist|contain|include) (?!(?:is|are|was|were|have|can|may|and|or) ).+)`,
  'u',
);
const TELLS_NOTHING = new RegExp(
  `^ (?:${PASSING}|(?:is|are) (?:also|another|not)|(?:was|were|has|have|had|may|might|must|could|should)) `,
);

/** Whether the sentence goes on to tell what its subject is or does. */
export function tellsOfSubject({ term, after }: Mention) {
  const told = after.replace(AFTER_TERM, '');
  // Of "The calendar reform consisted of two steps", the calendar is no subject.
  const opening = /^ (?:\p{L}+ly )?[^ ]+/u.exec(told)?.[0] ?? '';
  // The tagger takes "refers" for a noun here and there.
  const hasPlainVerb = !term.endsWith('s') && /^ \p{Ll}{2,}s (?:an?|the|all|how|what|to|at|\p{Ll}+ing) /u.test(told);
  return !TELLS_NOTHING.test(told) && (hasPlainVerb || isClause(`${term}${opening}`));
}

/** "… is the date line, set by treaty to run through the ocean." */
const MADE =
  /^, ((?!called |known |named |termed )(?:\p{Ll}+ed|set|made|built|found|held) (?:in|on|at|of|by|from|to|along|with|between|for|as) [^,;—]+)\.$/u;

/** "The nucleus houses the cell's DNA." */
function describedAfter({ before, term, after }: Mention) {
  const made = MADE.exec(after)?.[1];
  if (made && isClause(before.replace(/ (?:called|named) (?:the )?$/, ''))) return made.replace(/^defined as /, '');
  const told = /^(?:(?:an?|the) (?:term )?)?$/i.test(before) ? DOES.exec(after)?.[1] : undefined;
  // In "venture capital firms make investments", the subject goes on.
  if (told && !isClause(`${term} ${told.split(' ').slice(0, 2).join(' ')}`)) return undefined;
  return told?.replace(/^(?:is|are) |^describes? (?=(?:an?|the) )/, '');
}

const MAX_MEANING_WORDS = 40;
const AFTERTHOUGHT =
  /, (?:which|where|while|whereas|although|but|so|and (?:it|is|are|the|this|they|\w+ing)|with|such as|as) .*/;

/** "… the organ that cleans the blood, and liver cells hold many enzymes" */
function withoutSecondClause(phrase: string) {
  const [, first = phrase, next = ''] = /^(.{20,}?), (?:and|but|so) (.+)$/.exec(phrase) ?? [];
  // "The beliefs, habits, and values that people share"
  const isList = /, (?:\S+ ){0,2}\S+$/.test(first);
  return next && !isList && isClause(next) ? first : phrase;
}

function tidied(phrase: string) {
  const firstClause = withoutSecondClause(phrase)
    .replace(WORD_FOR, '')
    .replace(
      /(?:; |, (?:while|whereas|although) |, (?:but|and|so) (?:he|she|his|her|we|you|(?:the|an?) (?:[\p{L}-]+ ){1,3}(?:is|are|was|were|has|had|have|can|will)) |(?:—|, )that is,|, for (?:example|instance)).*/u,
      '',
    )
    .replace(/(?<!\.\p{L})[.,;]$|\.(?=["”]$)/u, '')
    .replace(/^["“]([^"”]+)["”]$/, '$1');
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

/** "Offers certain advantages" explains nothing. */
const FEWEST_WORDS_OF_DESCRIPTION = 4;
const LEANS = /\b(?:we|our|he|she|his|her|I)\b/;

function explains(text: string, term: string, fewestWords: number) {
  if (newsIn(text, term) < (repeatsTerm(text, term) ? 5 : fewestWords) || wordsOf(text).length > MAX_MEANING_WORDS)
    return false;
  return (
    !pointsElsewhere(text) &&
    !LEANS.test(text.replace(/\b(?:his or her|he or she|we (?:call|see|recognize))\b/, '')) &&
    isBalanced(text) &&
    !/^["“]|^,? ?for example|^(?:to|that|of) |!\[|[:?!]$|\b(?:(?<!there )(?:is|are)|that|which|of|the|an?|to|and|or|with|as|as in)$/i.test(
      text,
    )
  );
}

/** What the sentence says that the term means. Beside one that its writer marks, the meaning may stand in passing. */
export function meaningOf(mention: Mention, isMarked: boolean): Meaning | undefined {
  const plain = { ...mention, after: mention.after.replace(AFTER_TERM, '') };
  const opensClause = OPENING_CLAUSE.test(mention.before.replace(/^In \d+, /, ''));
  const verbNext = { ...mention, after: mention.after.replace(UP_TO_VERB, '') };
  const claimNext = { ...mention, after: mention.after.replace(UP_TO_CLAIM, '') };
  const defined =
    statedAfter(plain, isMarked) ?? statedAfter(verbNext, isMarked) ?? statedBefore(plain) ?? statedAsUsage(plain);
  const inPassing = isMarked
    ? (statedInDashes(mention) ?? (opensClause ? undefined : statedBeside(mention.before, mention.after, plain.after)))
    : undefined;
  const phrase = defined ?? inPassing ?? (isMarked ? (describedAfter(plain) ?? describedAfter(claimNext)) : undefined);
  const text = phrase && tidied(phrase);
  const fewestWords = !isMarked ? 3 : defined || inPassing ? 2 : FEWEST_WORDS_OF_DESCRIPTION;
  if (!text || !explains(text, mention.term, fewestWords)) return undefined;
  return { text: capitalised(text), kind: defined || inPassing ? 'definition' : 'description' };
}
