// Fonts that draw signs in the places of letters. Word processors turn "-->" into an arrow of such a font.
const PRIVATE = 0xf000;

const signsFrom = (first: number, signs: string) =>
  Array.from(signs, (sign, index) => [first + index, sign] as const).filter(([, sign]) => sign !== ' ');

const SYMBOL = new Map([
  ...signsFrom(0x21, '!∀#∃%&∋()∗+,−./0123456789:;<=>?≅ΑΒΧΔΕΦΓΗΙϑΚΛΜΝΟΠΘΡΣΤΥςΩΞΨΖ[∴]⊥_‾αβχδεφγηιϕκλμνοπθρστυϖωξψζ{|}∼'),
  ...signsFrom(0xa1, 'ϒ′≤⁄∞ƒ♣♦♥♠↔←↑→↓°±″≥×∝∂•÷≠≡≈…⏐⎯↵ℵℑℜ℘⊗⊕∅∩∪⊃⊇⊄⊂⊆∈∉∠∇®©™∏√⋅¬∧∨⇔⇐⇑⇒⇓◊⟨®©™∑'),
  ...signsFrom(0xf1, '⟩∫'),
]);

const WINGDINGS = new Map([
  ...signsFrom(0x4a, '☺😐☹'),
  ...signsFrom(0x80, '⓪①②③④⑤⑥⑦⑧⑨⑩⓿❶❷❸❹❺❻❼❽❾❿'),
  ...signsFrom(0xdf, '←→↑↓↖↗↙↘←→↑↓↖↗↙↘⇦⇨⇧⇩⇔⇕'),
  ...signsFrom(0xfb, '✗✓☒☑'),
]);

/** The text as it is seen. These fonts only count for signs in their private places, and the others stay as they are. */
export function asSeen(text: string, font = '') {
  const signs = { symbol: SYMBOL, wingdings: WINGDINGS }[font.toLowerCase()];
  return signs ? text.replace(/[\uf020-\uf0ff]/g, (sign) => signs.get(sign.charCodeAt(0) - PRIVATE) ?? sign) : text;
}

/** "F0E0" or "00E0" */
export const signAt = (place: string, font?: string) =>
  asSeen(String.fromCharCode(PRIVATE | (parseInt(place, 16) & 0xff)), font);
