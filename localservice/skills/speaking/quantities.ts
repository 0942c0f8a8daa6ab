import { ownWords } from '../../ground/language/languages/known.ts';
import type { SpokenLanguage } from './spokenLanguages.ts';

const UNITS: Record<string, string> = {
  '%': 'percent',
  '°C': 'celsius',
  '°F': 'fahrenheit',
  km: 'kilometer',
  m: 'meter',
  cm: 'centimeter',
  mm: 'millimeter',
  kg: 'kilogram',
  g: 'gram',
  l: 'liter',
  L: 'liter',
  ml: 'milliliter',
  mL: 'milliliter',
  ha: 'hectare',
  h: 'hour',
  min: 'minute',
  s: 'second',
};
const UNIT = Object.keys(UNITS).join('|');

/** A number with which each language has the form for many. */
const MANY = 100;
const QUANTITY = new RegExp(
  `(\\d[\\d.,]*|\\d{1,3}(?:[ \\u00a0\\u202f]\\d{3})+)\\s?(${UNIT})(?:/(${UNIT}))?(?![\\p{sc=Latin}\\p{N}/^])`,
  'gu',
);

const AREA = /(\d) ?([ckm]?m)([²³]|\^[23])/gu;

/** "72 km/h" as it is said: "72 Kilometer pro Stunde". The figure stays as it is written. */
export function quantitiesInWords(text: string, language: SpokenLanguage) {
  const decimal = new Intl.NumberFormat(language).format(1.5).charAt(1);
  const { powers, percent = '%' } = ownWords(language);
  const withAreas = text.replace(AREA, (area, figure: string, unit: string, power: string) => {
    const pattern = powers?.[/[2²]/.test(power) ? 0 : 1];
    if (!pattern) return area;
    const format = new Intl.NumberFormat(language, { style: 'unit', unit: UNITS[unit], unitDisplay: 'long' });
    const name = format.formatToParts(MANY).find(({ type }) => type === 'unit')?.value ?? unit;
    const isCompound = /\p{L}\{/u.test(pattern);
    return `${figure} ${pattern.replace('{unit}', isCompound ? name.toLowerCase() : name)}`;
  });
  return withAreas.replaceAll('℃', '°C').replace(QUANTITY, (_, figure: string, unit: string, divisor?: string) => {
    const value = Number(figure.replace(decimal === ',' ? /[.\s]/g : /[,\s]/g, '').replace(',', '.'));
    const name = [UNITS[unit], ...(divisor ? [UNITS[divisor]] : [])].join('-per-');
    const format = new Intl.NumberFormat(language, {
      style: 'unit',
      unit: name,
      unitDisplay: 'long',
      useGrouping: false,
    });
    const said = format
      .format(value || 0)
      .replace(/\d[\d.,]*/, () => figure)
      .replace(/[\u200e\u200f]/g, '')
      .replace(/[%٪]/, percent);
    return language === 'ja' ? said.replaceAll(' ', '') : said;
  });
}
