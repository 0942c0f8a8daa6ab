// Signs that a file names by their place in a font alone, or by the number that a program has given them.

export type MathsFont = 'letters' | 'signs' | 'largeSigns' | 'comparisons' | 'symbols' | 'extra' | 'word';
export type Places = MathsFont | 'otherSigns' | 'otherLargeSigns' | keyof typeof EXAM_SIGNS;

type Signs = Map<string, string>;

const placed = (start: number, signs: string) =>
  Array.from(signs, (sign, at): [string, string] => [String.fromCharCode(start + at), sign]).filter(
    ([, sign]) => sign !== ' ',
  );

const CAPITALS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ';
const SMALL = CAPITALS.toLowerCase();
const GREEK = 'αβγδεζηθικλμνξοπρσςτυφχψω';

/** From its 33rd place on, and from its 161st. */
const SYMBOL = [
  '!∀#∃%&∋()*+,−./0123456789:;<=>?≅ΑΒΧΔΕΦΓΗΙϑΚΛΜΝΟΠΘΡΣΤΥςΩΞΨΖ[∴]⊥_ αβχδεφγηιϕκλμνοπθρστυϖωξψζ{|}∼',
  'ϒ′≤⁄∞ƒ♣♦♥♠↔←↑→↓°±″≥×∝∂ ÷≠≡≈…|—↵ℵℑℜ℘⊗⊕∅∩∪⊃⊇⊄⊂⊆∈∉∠∇®©™∏√⋅¬∧∨⇔⇐⇑⇒⇓◊〈®©™∑⎛⎜⎝⎡⎢⎣⎧⎨⎩⎪ 〉∫⌠⎮⌡⎞⎟⎠⎤⎥⎦⎫⎬⎭',
] as const;
const [FIRST, SECOND] = [0x21, 0xa1];
/** What is also the sign itself, since not every file leaves it to the place. */
const MEANT = /[\x21-\x40[\]_{|}°±×÷¬µ·]/;

/** The parts of tall brackets have numbers of their own. */
const BRACKETS = placed(0xf8eb, '⎛⎜⎝⎡⎢⎣⎧⎨⎩⎪⎮⎞⎟⎠⎤⎥⎦⎫⎬⎭');

/** The places of LaTeX's fonts. */
const PLACES: Record<'letters' | 'signs' | 'largeSigns', string> = {
  letters: 'ΓΔΘΛΞΠΣΥΦΨΩαβγδϵζηθικλμνξπρστυϕχψωεϑϖϱςφ',
  signs: '−·×∗÷⋄±∓⊕⊖⊗⊘⊙○∘•≍≡⊆⊇≤≥≼≽∼≈⊂⊃≪≫≺≻←→↑↓↔↗↘≃⇐⇒⇑⇓⇔↖↙∝′∞∈∋△▽  ∀∃¬∅ℜℑ⊤⊥',
  largeSigns: '()[]⌊⌋⌈⌉{}⟨⟩|∥/\\()()[]⌊⌋⌈⌉{}⟨⟩/\\()[]⌊⌋⌈⌉{}⟨⟩/\\/\\',
};
/** One program gives these signs in place of the first ones, which have no letter. */
const STAND_INS = {
  ...{ '⇥': 2, '⇤': 3, '⌦': 10, '↵': 11, '✏': 15, '⌘': 17, '✓': 18, '◆': 19, '\uf8ff': 20 },
  ...{ '⇠': 24, '⇡': 25, '⇢': 26, '⌧': 28 },
};

function latex(font: keyof typeof PLACES, others: Record<string, string>): Signs {
  const signs = new Map([...placed(0, PLACES[font]), ...BRACKETS]);
  for (const [sign, place] of Object.entries(STAND_INS)) signs.set(sign, PLACES[font].charAt(place));
  for (const [places, sign] of Object.entries(others)) for (const place of places) signs.set(place, sign);
  return signs;
}

/** Behind a bracket that is drawn taller than its letters, in one piece. */
export const TALL = '\ufe01';
/** Behind a bracket that may as well be the closing one. */
export const EITHER = '\ufe02';
const tall = (start: number, signs: string) =>
  placed(start, signs).map(([place, sign]): [string, string] => [place, sign + TALL]);

/** What Word's font for formulas has at the numbers of other scripts' letters. */
const WORD = new Map([
  ...placed(0x723, CAPITALS + SMALL),
  ...placed(0x86d, CAPITALS + SMALL),
  ...placed(0xad9, '0123456789'),
  ...placed(0x7bf, `ΑΒΓΔΕΖΗΘΙΚΛΜΝΞΟΠΡϴΣΤΥΦΧΨΩ∇${GREEK}∂`),
  ...placed(0xb34, '0123456789+−='),
  ...placed(0xb45, CAPITALS + SMALL),
  ...placed(0xbb6, '∞'),
  ...placed(0xbba, CAPITALS + SMALL),
  ...placed(0xc08, GREEK),
  ...placed(0xc2c, '0123456789+−='),
  ...placed(0xd00, GREEK),
  ...placed(0xd45, '+−'),
  ...placed(0xd4c, '='),
  ...placed(0xccc, SMALL),
  ...tall(0xd5b, '{{{{}}}}[[[[]]]](((())))'),
  ...placed(0xda4, '√√√√√√'),
  ...placed(0xdb1, '∫'),
  ...placed(0xdcd, '∑'),
  ...tall(0xe2b, '||'),
  ...placed(0x11f1, '′'),
  ...tall(0x123a, '(){}[]()[]{}'),
  ...tall(0x1250, '{'),
  ...tall(0x125a, '|'),
]);

/** Others have an order of their own, but tell the letters at these places. */
const OTHER_SIGNS = new Map([
  ...placed(0, '+−×÷·∘∗⊛±∓⋉⋊⋄∙⋆✶=≡∼≈≃≅≍∣≠≢≁≉≄≇≭∤¬≪≫#⊢⊣⊬'),
  ...placed(0x30, '°′″‴⁗♭♮♯∞∝†‡∑∏⨿√∀∁∂ ∃∄  ∅⌀⊤⊥  ⋏⋎∈∋∉∌∉∌  ∩∪⊎⊓⊔ ∧∨⊕⊖⊗'),
  ...placed(0x70, '()[]{}⟦⟧⟨⟩\\/|∥'),
  ...placed(0x80, '⊂⊃⊄⊅⊆⊇⊈⊉⊊⊋⊊⊋'),
  ...placed(0xa0, '<>≮≯≤≥≰≱≤≥'),
  ...placed(0xd0, '←→↑↓↖↗↙↘↔    −'),
  // The tail of "↦".
  ['\xde', ''],
  ...placed(0xf0, '⇐⇒⇑⇓⇔    ='),
]);
const OTHER_LARGE_SIGNS = new Map([
  ...placed(0, '((((⎛⎝⎜⎜))))⎞⎠⎟⎟[[[[⎡⎣⎢⎢]]]]⎤⎦⎥⎥{{{{⎧⎩⎨⎪}}}}⎫⎭⎬⎪'),
  ...placed(0x40, '⟨⟨⟨⟨⟩⟩⟩⟩\\\\\\\\////⌈⌈⌈⌈⌉⌉⌉⌉⌊⌊⌊⌊⌋⌋⌋⌋√√√√√√'),
  // The parts of level braces.
  ...Array.from('fghijklmno', (place): [string, string] => [place, '']),
  ...placed(0x93, '⋂⋃'),
  ...placed(0xa3, '⋂⋃'),
  ...placed(0xb0, '∑∏ ∫    ∑∏ ∫'),
]);

/** What examination boards set their papers in has a font for each kind of signs, and tells their places alone. */
const EXAM_SIGNS = {
  mmEtc: placed(0x33, '∞').concat(placed(0x66, '…     ′″ ˙¨   ˆ')),
  mmExtra: placed(0x31, '<>'),
  mmRelation: placed(0x21, '∈ ≤≥      ∼  ≈'),
  mmNegate: placed(0x21, '≠'),
  mmBinary: [...placed(0x21, '±∓×       ∩∪'), ...placed(0x66, '⊂   ∪∩')],
  mmVariable: [...placed(0x4a, '⎛⎜⎝ ⎞⎟⎠ ⎡⎢⎣ ⎤⎥⎦'), ...placed(0x2f, '∑'), ...placed(0x79, '∫')],
  mmVariableA: [...tall(0x5e, '(  ('), ...tall(0x68, ')  )'), ...placed(0x22, '{         }')],
  mmVariableB: [...tall(0x3e, '['), ...tall(0x48, ']')],
  mmGreek: placed(0x61, 'αβγδϵεζηθϑικλμνξοπϖρϱσςτυϕφχψω'),
  mmArrow: placed(0x22, '→'),
};

const TABLES: Record<Places, Signs> = {
  // Where a program knows no letter, it gives the first place.
  letters: latex('letters', { '\0': '', '@': '∂', '`': 'ℓ', ':': '.', ';': ',' }),
  signs: latex('signs', {
    '[': '∪',
    ']': '⊎',
    '^': '∧',
    _: '∨',
    ...Object.fromEntries(placed(0x62, '⌊⌋⌈⌉{}⟨⟩|∥↕⇕\\≀√⨿∇')),
  }),
  largeSigns: latex('largeSigns', {
    ...Object.fromEntries([...placed(0x30, '⎛⎞⎡⎤⎣⎦⎢⎥⎧⎫⎩⎭⎨⎬⎪'), ...placed(0x40, '⎝⎠⎜⎟'), ...placed(0x68, '[]⌊⌋⌈⌉{}')]),
    PX: '∑',
    QY: '∏',
    RZ: '∫',
    'S[': '⋃',
    'T\\': '⋂',
    pqrs: '√',
  }),
  comparisons: new Map([
    ...[...'6⩽'].map((sign): [string, string] => [sign, '≤']),
    ...[...'>⩾'].map((sign): [string, string] => [sign, '≥']),
    ...[...'\x03⇤'].map((sign): [string, string] => [sign, '□']),
  ]),
  symbols: new Map([
    ...placed(0xf000 + FIRST, SYMBOL[0]),
    ...placed(0xf000 + SECOND, SYMBOL[1]),
    ...[...placed(FIRST, SYMBOL[0]), ...placed(SECOND, SYMBOL[1])].filter(([place]) => !MEANT.test(place)),
    ...BRACKETS,
    ['∆', 'Δ'],
  ]),
  extra: new Map(
    Object.entries({
      '¡': 'ℝ',
      '¢': 'ℤ',
      '£': 'ℂ',
      '¤': 'ℚ',
      '¥': 'ℕ',
      h: 'ℏ',
      K: '…',
      L: '⋯',
      M: '⋮',
      l: 'ℓ',
      m: '∓',
    }).flatMap(([place, sign]): [string, string][] => [
      [place, sign],
      [String.fromCharCode(0xf000 + place.charCodeAt(0)), sign],
    ]),
  ),
  word: WORD,
  otherSigns: OTHER_SIGNS,
  otherLargeSigns: OTHER_LARGE_SIGNS,
  ...(Object.fromEntries(Object.entries(EXAM_SIGNS).map(([font, signs]) => [font, new Map(signs)])) as Record<
    keyof typeof EXAM_SIGNS,
    Signs
  >),
};

export const signAt = (font: Places, place: string) => TABLES[font].get(place) ?? place;
export const withSignsOf = (font: MathsFont, text: string) =>
  text.replace(/[^ ]/gu, (sign) => TABLES[font].get(sign) ?? sign);
