const LETTERS: Record<string, string> = { ß: 'ss', æ: 'ae', œ: 'oe', ø: 'o', ł: 'l', đ: 'd', ı: 'i' };
const CURRENCIES: Record<string, string> = { '€': 'euros', '£': 'pounds', '¥': 'yen', '₹': 'rupees' };
const UNITS: Record<string, string> = {
  kg: 'kilograms',
  mg: 'milligrams',
  km: 'kilometres',
  cm: 'centimetres',
  mm: 'millimetres',
  nm: 'nanometres',
  ml: 'millilitres',
  mL: 'millilitres',
  Hz: 'hertz',
  kJ: 'kilojoules',
};

/** What a reader takes in at a glance, and the voice would spell out, skip or get wrong. */
const RESPELLINGS: [RegExp, string][] = [
  // The voice crashes on some sums like these.
  [/\$([\d,.]+ (?:m|b|tr)illion|[\d,]*\.\d{3,})/g, '$1 dollars'],
  [/\be\.g\.,?/gi, 'for example,'],
  [/\bi\.e\.,?/gi, 'that is,'],
  [/\betc\.(?= \p{Ll}|[,;)])/gu, 'and so on'],
  [/\betc\b/g, 'and so on'],
  [/\bvs\b\.?/gi, 'versus'],
  [/\bapprox\./gi, 'approximately'],
  [/\b(World War|Type|Phase|Class|Stage) III\b/gi, '$1 three'],
  [/\b(World War|Type|Phase|Class|Stage) II\b/gi, '$1 two'],
  [/\b(World War|Type|Phase|Class|Stage) I\b/g, '$1 one'],
  [/\band\/or\b/g, 'and or'],
  [/(?<=\d) ?\/ ?(?=\d)/g, ' over '],
  [/(?<=\d\p{L}{0,10}| \p{L}{1,3})\/(?=(?:day|hour|h|s|week|month|year|kg|L|dL|mol)\b)/gu, ' per '],
  [/(?<=\b(?:N|J|kJ|W|V|C|g|kg|m|cm|km|mol)(?: squared| cubed)?)\/(?=(?:m|cm|km|s|min|h|g|kg|mol|L|K)\b)/g, ' per '],
  [/\//g, ' or '],
  [/(?<=\d) ?– ?(?=\d)/g, ' to '],
  [/ ?[—–] ?| -{1,2} |--| ?[([]|[)\]](?=[ \p{L}])/gu, ', '],
  [/&/g, ' and '],
  [/\ba (?=(?:squared|cubed|plus|minus|equals|over|sub|to the power)\b|[b-hj-z]\b(?!-))/g, 'ay '],
  [/[‘’]/g, "'"],
  [/…/g, '.'],
];

/** The text as the voice must be given it: plain ASCII. */
export function pronounced(text: string) {
  const withUnits = text
    .replace(/([€£¥₹]) ?(\d(?:[\d,.]*\d)?(?: [mb]illion)?)/g, (_, sign: string, sum) => `${sum} ${CURRENCIES[sign]}`)
    .replace(/(?<=\d) ?(\p{L}{2})\b/gu, (whole, unit: string) => (UNITS[unit] ? ` ${UNITS[unit]}` : whole));
  return RESPELLINGS.reduce((words, [pattern, said]) => words.replace(pattern, said), withUnits)
    .normalize('NFKD')
    .replace(/\p{M}/gu, '')
    .replace(/[^ -~]|["*_`#|\\^~<>{})\]]/gu, (sign) => LETTERS[sign.toLowerCase()] ?? ' ')
    .replace(/\s+/g, ' ')
    .replace(/ (?=[,.;:?!])/g, '')
    .replace(/,(?=[,.;:?])/g, '')
    .trim();
}
