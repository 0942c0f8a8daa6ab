import type { Neighbour } from './language.ts';

/** Languages whose grammar isn't known here. Some are told apart only so that their neighbours aren't taken for them. */
const OWN_WORDS: Record<string, Omit<Neighbour, 'code'>> = {
  af: { commonWords: 'afrikaans' },
  bg: {
    commonWords: 'bulgarian',
    powers: ['квадратни {unit}', 'кубически {unit}'],
    apart: { own: 'са със от това което', others: 'је су од што које' },
    leaning: `той тя то те го ги му им него нея тях неговият неговата неговите нейната техните това този тази тези онзи затова обаче също освен така тогава там тук такъв такава такива`,
  },
  ca: { commonWords: 'catalan' },
  cs: {
    commonWords: 'czech',
    powers: ['{unit} čtverečních', '{unit} krychlových'],
    leaning: `on ona ono oni ony jej ji jí ho mu jim jeho její jejich to ten ta ti ty tento tato toto tito tyto toho tohoto této těchto tím tomu proto však navíc také tak takový taková takové tam zde`,
  },
  da: {
    commonWords: 'danish',
    powers: ['kvadrat{unit}', 'kubik{unit}'],
    leaning: 'han hun ham hende dem dens dets deres denne dette disse derfor dog desuden også her dermed sådan sådanne',
    // "Den består …", but "Den franske …"
    leaningOpener: /^(?:den|det|de) \p{L}+r(?!\p{L})/iu,
  },
  el: {
    commonWords: 'greek',
    powers: ['τετραγωνικά {unit}', 'κυβικά {unit}'],
    leaning: `αυτός αυτή αυτό αυτοί αυτές αυτά αυτού αυτής αυτών αυτόν αυτήν εκείνος εκείνη εκείνο εκείνα έτσι όμως επίσης επομένως ωστόσο εκεί εδώ τέτοια τέτοιες`,
  },
  eo: { commonWords: 'esperanto' },
  et: {
    commonWords: 'estonian',
    powers: ['ruut{unit}', 'kuup{unit}'],
    leaning: `ta tema nad nemad selle need see seda neid nende sellest sellel sellega niisugune selline seetõttu samuti siiski lisaks seal siin nii`,
  },
  fi: {
    commonWords: 'finnish',
    powers: ['neliö{unit}', 'kuutio{unit}'],
    leaning: `hän he se ne tämä nämä tuo sen sitä niitä niiden tämän näiden siinä siitä tässä tästä siksi kuitenkin lisäksi myös siten siellä täällä tällainen tällaiset`,
  },
  hi: {
    commonWords: 'hindi',
    powers: ['वर्ग {unit}', 'घन {unit}'],
    script: /\p{sc=Devanagari}/u,
    apart: { own: 'है हैं के में और को', others: 'आहे आणि आहेत ते छ छन् र वा' },
    leaning: `यह वह ये वे इस उस इन उन इसके उसके इनके उनके इसका उसका इसकी उसकी इनकी उनकी इसे उसे इन्हें उन्हें इससे इसमें इसलिए लेकिन हालाँकि हालांकि यहाँ वहाँ ऐसे ऐसी ऐसा`,
  },
  hr: {
    commonWords: 'serbian',
    powers: ['četvornih {unit}', 'kubnih {unit}'],
    apart: {
      own: 'vrijeme prije gdje svijet svijeta dio također uvijek poslije mjesto riječ dijete dvije tijelo tijekom čovjeka tko',
      others: 'vreme pre gde svet sveta deo takođe uvek posle mesto reč dete dve telo tokom čoveka ko',
    },
    leaning: `on ona ono oni one ga ih im mu joj njegov njegova njegovo njegovi njezin njezina njihov njihova njihove to taj ta ti te ovaj ova ovo ovi ove toga ovoga tih ovih tim tome zato međutim osim također tako takav takva takvi tamo ovdje`,
  },
  hu: {
    commonWords: 'hungarian',
    powers: ['négyzet{unit}', 'köb{unit}'],
    leaning: `ő ők ez ezek azok ennek annak ezeknek ezt azt ezen ebben abban ezért azonban így továbbá szintén ott itt ilyen ilyenkor`,
  },
  id: {
    commonWords: 'indonesian',
    powers: ['{unit} persegi', '{unit} kubik'],
    apart: { own: 'karena bahwa yaitu bisa harus', others: 'kerana bahawa iaitu boleh hendaklah ialah' },
    leaning: 'ia dia mereka ini itu tersebut begitu namun selain demikian sana sini',
  },
  kk: { commonWords: 'kazakh' },
  ko: {
    commonWords: 'korean',
    powers: ['제곱{unit}', '세제곱{unit}'],
    percent: '퍼센트',
    script: /\p{sc=Hangul}/u,
    leaningOpener:
      /^(?:이|그|저|이는|그는|이를|그를|이로|이에|이와|이때|그때|(?:이것|그것|이들|그들|그녀|여기|거기)\S*|이러한|그러한|이런|그런|이렇게|그렇게|그래서|그러나|그런데|그리고|따라서|하지만|또한|반면|즉|예를)[ ,]/,
  },
  lt: {
    commonWords: 'lithuanian',
    powers: ['kvadratinių {unit}', 'kubinių {unit}'],
    leaning: `jis ji jie jos jo jų jam jai tai tas ta tie tos šis ši šie šios šio šių todėl tačiau taip ten čia tokie tokia toks`,
  },
  lv: {
    commonWords: 'latvian',
    powers: ['kvadrāt{unit}', 'kubik{unit}'],
    leaning: `viņš viņa viņi tas tā tie tās to tam tajā šis šī šie šīs šo šajā tāpēc tomēr arī turklāt tur šeit tāds tāda tādi`,
  },
  mk: { commonWords: 'macedonian' },
  nl: {
    commonWords: 'dutch',
    powers: ['vierkante {unit}', 'kubieke {unit}'],
    leaning: `hij zij ze hem hen hun haar deze dit dat die daarom echter ook daardoor hierdoor daarnaast bovendien daar hier zulke zo`,
  },
  no: { commonWords: 'norwegian' },
  pl: {
    commonWords: 'polish',
    powers: ['{unit} kwadratowych', '{unit} sześciennych'],
    leaning: `on ona ono oni one go mu im jego jej ich nim niej nich niemu to ten ta te ci tego tej tych tym temu tę dlatego jednak ponadto natomiast także również tak taki taka takie tam tu tutaj`,
  },
  ro: {
    commonWords: 'romanian',
    powers: ['{unit} pătrați', '{unit} cubi'],
    leaning: `el ea ei ele lor acesta aceasta aceștia acestea acest această acești aceste acestui acestei acestor astfel totuși însă deci aici acolo asemenea`,
  },
  ru: {
    commonWords: 'russian',
    powers: ['квадратных {unit}', 'кубических {unit}'],
    leaning: `он она оно они его её ее их ему ей им это этот эта эти этого этой этих этим этом эту тот та те поэтому однако также кроме так такой такая такое такие таким там здесь`,
  },
  sk: {
    commonWords: 'slovak',
    powers: ['{unit} štvorcových', '{unit} kubických'],
    leaning: `on ona ono oni ony ho jeho jej ich to ten tá tí tie tento táto toto títo tieto toho tohto tejto týchto tým tomu preto však navyše tiež tak taký taká také tam tu`,
  },
  sl: {
    commonWords: 'slovenian',
    powers: ['kvadratnih {unit}', 'kubičnih {unit}'],
    leaning: `on ona ono oni one ga jih jim mu njegov njegova njegovo njen njena njihov njihova to ta te ti tega teh tem temu tisti zato vendar poleg tudi tako takšen takšna tam tukaj`,
  },
  sq: { commonWords: 'albanian' },
  sv: {
    commonWords: 'swedish',
    powers: ['kvadrat{unit}', 'kubik{unit}'],
    leaning: 'han hon honom henne dem dess deras denna detta dessa därför dock dessutom också här där sådan sådana',
    leaningOpener: /^(?:den|det|de) \p{L}+r(?!\p{L})/iu,
  },
  tr: {
    commonWords: 'turkish',
    powers: ['{unit}kare', '{unit}küp'],
    apart: { own: 've için ile olarak', others: 'və üçün ilə olaraq' },
    leaning: `o bu şu onlar bunlar onun bunun onların bunların ona buna onu bunu bundan ondan burada orada ancak ayrıca böylece böyle`,
  },
  uk: {
    commonWords: 'ukrainian',
    powers: ['квадратних {unit}', 'кубічних {unit}'],
    apart: { own: 'що це та від із', others: 'што гэта ды ад ён' },
    leaning: `він вона воно вони його її їх їхній їхня йому їй їм це цей ця ці цього цієї цих цим цьому цю той та ті тому однак також крім так такий така таке такі таким там тут`,
  },
  vi: {
    commonWords: 'vietnamese',
    powers: ['{unit} vuông', '{unit} khối'],
    percent: ' phần trăm',
    leaning: 'nó chúng họ này đó đây ấy vậy nhưng tuy ngoài',
  },
};

export const NEIGHBOURS: Neighbour[] = Object.entries(OWN_WORDS).map(([code, own]) => ({ code, ...own }));
