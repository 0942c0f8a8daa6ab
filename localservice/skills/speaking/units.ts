// Units as a teacher reads them: "N/m²" is "newtons per square metre".
const NAMES: Record<string, string> = {
  A: 'ampere',
  C: 'coulomb',
  cm: 'centimetre',
  g: 'gram',
  h: 'hour',
  J: 'joule',
  K: 'kelvin',
  kg: 'kilogram',
  kJ: 'kilojoule',
  km: 'kilometre',
  kW: 'kilowatt',
  L: 'litre',
  m: 'metre',
  mg: 'milligram',
  min: 'minute',
  mL: 'millilitre',
  mm: 'millimetre',
  mol: 'mole',
  N: 'newton',
  s: 'second',
  V: 'volt',
  W: 'watt',
};
const UNIT = Object.keys(NAMES).join('|');
const POWER = '²|³|\\^?[23]';
/** "N/A" is no unit. */
const RATE = new RegExp(
  `(\\b1 |\\bone |\\ban? |(?<![\\p{L}\\d/]))(?<=\\d|^|[\\s(])(${UNIT})/((?!A)(?:${UNIT}))(${POWER})?(?![\\p{L}\\d/])`,
  'gu',
);
const AREA = new RegExp(`(?<=\\d) ?([ckm]?m)(²|³|\\^[23])(?![\\p{L}\\d])`, 'gu');

const isCube = (power: string) => /[3³]/.test(power);

function withPower(unit: string, power?: string) {
  const name = NAMES[unit] ?? unit;
  if (!power) return name;
  if (unit === 's') return `${name} ${isCube(power) ? 'cubed' : 'squared'}`;
  return `${isCube(power) ? 'cubic' : 'square'} ${name}`;
}

export const unitsInWords = (text: string) =>
  text
    .replace(
      RATE,
      (_, count: string, unit: string, divisor: string, power?: string) =>
        `${count}${NAMES[unit]}${count ? '' : 's'} per ${withPower(divisor, power)}`,
    )
    .replace(AREA, (_, unit: string, power: string) => ` ${withPower(unit, power)}s`);
