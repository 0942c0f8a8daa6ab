const PREFIXES: Record<string, string> = {
  pico: 'p',
  nano: 'n',
  micro: '\\mu ',
  milli: 'm',
  centi: 'c',
  deci: 'd',
  hecto: 'h',
  kilo: 'k',
  mega: 'M',
  giga: 'G',
  tera: 'T',
};

const UNITS: Record<string, string> = {
  metre: 'm',
  meter: 'm',
  gram: 'g',
  kilogram: 'kg',
  tonne: 't',
  second: 's',
  minute: 'min',
  hour: 'h',
  day: 'd',
  ampere: 'A',
  kelvin: 'K',
  mole: 'mol',
  candela: 'cd',
  hertz: 'Hz',
  newton: 'N',
  pascal: 'Pa',
  joule: 'J',
  watt: 'W',
  coulomb: 'C',
  volt: 'V',
  farad: 'F',
  ohm: '\\Omega ',
  siemens: 'S',
  weber: 'Wb',
  tesla: 'T',
  henry: 'H',
  lumen: 'lm',
  lux: 'lx',
  becquerel: 'Bq',
  gray: 'Gy',
  sievert: 'Sv',
  litre: 'L',
  liter: 'L',
  hectare: 'ha',
  electronvolt: 'eV',
  bar: 'bar',
  decibel: 'dB',
  degree: '{}^\\circ ',
  celsius: '{}^\\circ C',
  degreeCelsius: '{}^\\circ C',
  percent: '\\%',
};

const POWERS: Record<string, string> = { squared: '2', cubed: '3', square: '2', cubic: '3' };

/** "\kilo\metre\per\hour" as TeX that the typesetter knows. What is written out, as "km/h", stays. */
export function unitToTex(unit: string): string {
  const factors: { symbol: string; power: string; isDivisor: boolean }[] = [];
  let [prefix, power, isDivisor] = ['', '', false];

  for (const [word, name = '', argument] of unit.matchAll(/\\([a-zA-Z]+)\s*(?:\{([^{}]*)\})?|[^\\]+/g)) {
    const last = factors.at(-1);
    if (name === 'per') isDivisor = true;
    else if (name === 'square' || name === 'cubic') power = POWERS[name] ?? '';
    else if (name in POWERS && last) last.power = POWERS[name] ?? '';
    else if (name === 'tothe' && last) last.power = argument ?? '';
    else if (name in PREFIXES) prefix = PREFIXES[name] ?? '';
    else {
      factors.push({ symbol: prefix + (UNITS[name] ?? word.replaceAll('~', '\\,')), power, isDivisor });
      [prefix, power, isDivisor] = ['', '', false];
    }
  }

  const written = factors.map(({ symbol, power, isDivisor }) => {
    const exponent = (isDivisor ? '-' : '') + (power || (isDivisor ? '1' : ''));
    return exponent ? `${symbol}^{${exponent}}` : symbol;
  });
  return `\\mathrm{${written.join('\\,')}}`;
}

/** "6.02e23" with its power of ten. */
export const numberToTex = (number: string) => number.replace(/e([+-]?\d+)\s*$/i, '\\times 10^{$1}');
