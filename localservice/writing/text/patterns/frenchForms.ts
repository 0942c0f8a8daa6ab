// A French meaning as it reads on its own.

const OPENS_CLAUSE = / (?:qu[ei] |qu['’]|dont |où |lorsqu|quand |si |(?:l[ae]s?|au|du)quel)/u;
/** A case, whose verbs belong to the meaning */
const IS_CASE = /^(?:ce qu|lorsqu|quand |si )/i;
const VERB = [
  'a|est|ont|sont|appartien(?:t|nent)|comprend|comprennent|constituent?|contien(?:t|nent)|correspond(?:ent)?|devien(?:t|nent)|doi(?:t|vent)',
  'forment|fourni(?:t|ssent)|jouent?|offrent?|permet(?:tent)?|peu(?:t|vent)|possèdent?|présentent?|produi(?:t|sent)|représentent?|transportent?',
].join('|');
/** "Un domaine vaste et permet de …", "des vésicules et les transportent vers …" */
const SECOND_VERB = new RegExp(
  ` et (?:(?:l[ea]s? |l['’]|ne |se )?(?:${VERB}) |\\p{Ll}{3,}(?<!m)ent (?:aussi|l[ea]s?|parfois|souvent|sur|une?) |\\p{Ll}{3,}(?<!autr|comm|contr|entr|mêm|outr|presqu|tout)e (?:l[ea]s?|une?) (?!plus ))`,
  'u',
);
/** "Un parasite qui vit sur les abeilles, s'est répandu", "…, et leur taille varie", "… et nous y reviendrons" */
const NEXT_CLAUSE = new RegExp(
  `(?<! qu[ei](?:, [^,]*| [^,]*nt [^,]*))(?<!(?:qu[ei]|quel(?:le)?s?|dont|où) .*, (?:comme|tel(?:le)?s?) .*), (?:s['’]\\p{L}+ |(?:ne |se )?(?:${VERB}) )|(?<!, (?:leurs?|sa|ses|son) [^,]*), et (?:leurs?|sa|ses|son) |,? et (?:elles?|ils?|nous|on|vous) | et, |, (?:la plupart|d['’]autres) |(?<=^une? .*), une? \\p{L}+, (?=une? )|, et (?:l[ea]s? |l['’])[^,;]{3,40} \\p{Ll}{3,}(?<!comm|contr|entr|tout)(?:e|ent) (?:l[ea]s?|une?) (?!plus )`,
  'u',
);

const upTo = (next: RegExp, text: string, told = text) => {
  const place = told.search(next);
  return place < 0 ? text : text.slice(0, place);
};

export function asSubject(meaning: string) {
  if (IS_CASE.test(meaning)) return meaning;
  const ahead = meaning.slice(0, OPENS_CLAUSE.exec(meaning)?.index);
  return upTo(NEXT_CLAUSE, upTo(SECOND_VERB, meaning, ahead));
}

const ANY_KIND =
  'concept|condition|discipline|domaine|élément|mécanisme|notion|organisme|phénomène|principe|processus|propriété|terme|théorie';

/** What says too little of its term, or leans on what stands elsewhere. */
export const INCOMPLETE = new RegExp(
  [
    // "De la source à l'estuaire"
    '^de (?:l[ae] |l[^\\p{L} ])?[^,]* (?:à|aux?) ',
    '^(?:une? autre|comment|pourquoi) |(?:^| (?:qui|se) )(?:\\p{L}+ )?(?:aussi|également) |^\\S+ \\S+ également ',
    ' (?:tous les jours|au quotidien|comme (?:une?|les) autres?)$| au même titre que ',
    '^(?:divers(?:es)?|différente?s|plusieurs|certaine?s|de (?:nombreu(?:x|ses)|multiples)) ',
    // "Un concept qui joue un rôle important"
    `^(?:une?|des) (?:${ANY_KIND})s? (?:(?!dont |où |par )\\S+ ){0,8}?qui (?:a enrichi|couvre|émerge|illustre|joue|mérite|nécessite|offre|peut|reflète|revêt|se situe|semble|soulève|traverse|trouve)(?:nt)? `,
    '^une? \\S+ connue? sous le nom ',
    // "Un document qui précise l'emploi qu'elle compte faire"
    '^(?:(?!(?:une|la|les|des|cette|chaque|toute) ).)*(?<!\\p{L})elles?(?!\\p{L})',
    // "Un mot qu'il avait choisi"
    "^(?:une?|l[ea]s?|des) \\p{L}+(?: \\p{L}+)? qu['’](?:ils?|elles?) (?!est|faut|y a)",
    '^(?:une?|l[ea]s?) \\p{L}+(?: \\p{L}+)? (?:dans|par|pour|sur) l[ae]quel(?:le)? (?:elles?|ils?) ',
    // "Une forme particulière d'énergie", "un système très ancien"
    '^une? (?:cas|catégorie|classe|espèce|forme|genre|sorte|type) (?:\\p{L}+ )?d(?:e |[^\\p{L} ])\\p{L}+(?: \\p{L}+)?$',
    '^une? [\\p{L}-]+ (?:très )?[\\p{L}-]+$',
    // "Un facteur moins connu que le précédent"
    '^(?:(?!qu[ei] |dont |où )\\S+ ){2,5}(?:plus|moins) \\p{L}+ que ',
    // "L'exemple le plus connu de méandre"
    "^(?:(?!qu[ei] |dont |où )\\S+ ){1,6}l[ea]s? plus (?:\\p{L}+ment )?(?:célèbre|connue?|courante?|efficace|fréquente?|importante?|probable|rentable|répandue?|simple|utilisée?)s?(?:$| d['’]| (?:et|au|chez|dans|de|des|du|en|parmi|pour) )",
    // "La seule loi valable", "la première étape de la diagenèse"
    '^l[ea]s? seule?s? ',
    '^l[ea]s? (?:premi(?:er|ère)|derni(?:er|ère)|seconde?|\\p{L}+ième)s? (?:étape|partie|phase|stade)s? (?!.*(?:qu[ei] |dont |où |pendant |durant |au cours ))',
    // "Celles qui ont été observées d'abord", "la théorie qu'Einstein développa"
    "^(?:celles?|celui|ceux) qu(?:i (?:a|ont) été|['’]on a) |^l[ea]s? \\p{L}+ qu(?:e |['’])\\p{Lu}\\S+(?: a)? \\S+$",
    '^(?:toujours|jamais|souvent) |^(?:celles?|celui|ceux) qui ressemble|(?<! entre) l[ea]s? plus \\S+ et l[ea]s? plus ',
    // "Un mot peu utilisé", "un symbole de force", "les deux bouts élargis"
    '^une? (?:mot|néologisme|terme) (?!.*(?:désign|pour |qui (?:décrit|renvoie à l|se réfère|signifie)))|^une? symbole d|^les (?:deux|trois|quatre) \\S+ \\S+$',
    // "Une notion issue de la physique", "un concept central en immunologie"
    `^une? (?:${ANY_KIND}) issue? (?!.*(?:qu[ei] |dont |où |quel))`,
    `^une? (?:${ANY_KIND}) (?:\\S+ )?(?:centra|cl[eé]|crucia|essentiel|fondamenta)\\S* (?:d['’]|(?:dans|de|en|pour) )(?!.*(?:qu[ei] |dont |où |quel|permet))`,
    // "Un terme utilisé dans divers domaines"
    '^(?:une?|des) (?:(?!qu[ei] |dont |où )\\S+ ){1,4}(?:employée?s?|utilisée?s?|qui se (?:produi(?:t|sent)|retrouve(?:nt)?)) dans (?:de (?:multiples|nombreu(?:x|ses))|divers(?:es)?|différente?s|plusieurs) ',
    ' notre (?:compréhension|époque|être|existence|quotidien|société|vie)(?!\\p{L})',
    // "Le plus haut où l'on vive"
    '^l[ea]s? (?:plus|moins) \\p{L}+(?:$|,| (?:à|aux?|dans|des?|du|en|et|où|par|pour|qui) )',
    // "Le pays qui a le plus long rivage" tells a record, and not which land it is.
    "^(?:le|la|l['’]) ?(?:continent|État|île|pays|région|ville)(?: \\p{L}+)? (?:qui|où|dont) .*l[ea]s? (?:plus|moins) ",
    // "Des types très utilisés en informatique"
    '^(?:une?|des) (?:(?!qu[ei] |dont |où )\\S+ ){1,4}(?:très|souvent|couramment|largement) (?:employ|répand|utilis)[ée]e?s?(?: (?:dans|en|par) (?:\\S+ )?\\S+)?$',
    ' comme (?:décrit|expliqué|indiqué|mentionné|montré|vu)(?!\\p{L})',
    '^(?:une?|des) [^,]*(?:à la mode|en vogue)(?!\\p{L})',
    ' parmi les plus |^le moteur d|^\\S+ \\S+ (?:elle|lui)-même(?!\\p{L})',
    ' (?:précédemment|ci-(?:après|contre|dessous|dessus))(?!\\p{L})',
  ].join('|'),
  'iu',
);

/** Words on which no meaning ends. */
export const BREAKS_OFF =
  / (?:aux?|avec|dans|des|dessous|dessus|dont|du|et|les?|ont|où|ou|par|qu[ei]|sera|seront|sont|une?)$/u;
