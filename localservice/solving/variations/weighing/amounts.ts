// The amounts of a text, as they stand there: "3 kg", "£80", "2 h 35 min", "19:45", "2 : 3" or the 5 of "x + 5".
import { Rational } from '../../algebra/rational.ts';
import { factorBetween, unitNamed, type Unit } from '../../quantities/units.ts';
import { unitAt } from '../../quantities/written.ts';

/** `text` is the number with its unit, and `figures` the part of it that changes with the number. */
export type Amount = {
  kind: string;
  text: string;
  figures: string;
  number: Rational;
  unit?: Unit;
  /** As every reader of questions knows it. */
  written: string;
  /** "Minus 6" and "+ 5x" */
  sign?: '+' | '-';
  start: number;
  end: number;
};

const SHAPES =
  /(?<pair>\d+(?: ?: ?\d+)+)|(?<mixed>\d+ )?(?<top>\d+)\/(?<bottom>\d+)|(?<plain>\d+(?:[.,]\d+)*)|(?<power>[²³⁴-⁹])/gu;
const SIGN = /(?:(?<!\p{L})(?:(plus|m[aá]s)|(minus|moins|menos))|(\+)|([-−])) ?$/iu;
const MONEY_BEFORE = /[€£$₹] ?$/u;
const MONEY = /^ ?(?:[€£$₹]|(?:euros?|pounds?|dollars?|d[oó]lares|pesos?|cents?|ct|pence|p|fr\.?)(?!\p{L}))/iu;
const PERCENT = /^ ?(?:%|(?:per ?cent|percent|prozent|por ciento|pour ?cent)(?!\p{L}))/iu;
const OF_DAY = /^ ?(?:uhr|o'clock|[ap]\.?m\.?)(?!\p{L})/iu;
const DIGITS = '⁰¹²³⁴⁵⁶⁷⁸⁹';

function valueOf(groups: Record<string, string | undefined>, hasDecimalComma: boolean) {
  const { pair, mixed, top, bottom, plain, power } = groups;
  if (power) return new Rational(BigInt(DIGITS.indexOf(power)));
  if (pair) {
    const [first, second] = pair.split(':').map((part) => BigInt(part.trim())) as [bigint, bigint];
    return new Rational(first * 60n + second, 60n);
  }
  if (top && bottom)
    return BigInt(bottom) === 0n
      ? undefined
      : new Rational(BigInt(top), BigInt(bottom)).plus(new Rational(BigInt(mixed?.trim() ?? 0)));
  const [thousands, decimal] = hasDecimalComma ? ['.', ','] : [',', '.'];
  const isGrouped = new RegExp(`^[1-9]\\d{0,2}(?:\\${thousands}\\d{3})+(?:\\${decimal}\\d+)?$`).test(plain!);
  const figures = (isGrouped ? plain!.replaceAll(thousands, '') : plain!).replace(',', '.');
  return /^\d+(?:\.\d+)?$/.test(figures) ? Rational.fromDecimal(figures) : undefined;
}

/** With the kinds of another text, a lone letter that is a unit of no such kind is none: "45 n 75". */
export function amountsIn(text: string, hasDecimalComma: boolean, known?: ReadonlySet<string>): Amount[] {
  const amounts: Amount[] = [];
  for (const { 0: figures, index, groups = {} } of text.matchAll(SHAPES)) {
    const number = valueOf(groups, hasDecimalComma);
    const last = amounts.at(-1);
    // The 2 of "cm²" and of "H2O" are none.
    if (!number || (last && index < last.end) || /\p{L}{2}$|[A-Z]$/u.test(text.slice(0, index))) continue;
    const end = index + figures.length;
    const after = text.slice(end);
    const opening = MONEY_BEFORE.exec(text.slice(0, index))?.[0] ?? '';
    const [money] = MONEY.exec(after) ?? [];
    const [percent] = PERCENT.exec(after) ?? [];
    const [ofDay] = OF_DAY.exec(after) ?? [];
    const found = groups.power || money || percent || ofDay ? undefined : unitAt(after);
    const measured = found && found.length === 2 && known?.has(found.unit.kind) === false ? undefined : found;
    const between = last && text.slice(last.end, index);
    // "2 h 35 min", "1h20" and "1 kilo und 250 gramm"
    if (last?.unit && /^ ?(?:(?:and|und|y|et) )?$/.test(between ?? '-') && groups.plain) {
      const unit = measured?.unit ?? (last.kind === 'time' ? unitNamed('min') : undefined);
      if (unit?.kind === last.kind && unit.size.toNumber() < last.unit.size.toNumber()) {
        last.number = last.number.plus(number.times(factorBetween(unit, last.unit)));
        last.end = end + (measured?.length ?? 0);
        last.written = `${last.written} ${figures} ${unit.name}`;
        last.text = last.figures = text.slice(last.start, last.end);
        continue;
      }
    }
    // "3 euro 20"
    if (last?.kind === 'money' && between === ' ' && /^\d\d$/.test(figures) && !money && !measured && !percent) {
      last.number = last.number.plus(number.over(new Rational(100n)));
      last.end = end;
      last.written = last.written.replace(/\d+/, `$&${hasDecimalComma ? ',' : '.'}${figures}`);
      last.text = last.figures = text.slice(last.start, last.end);
      continue;
    }
    const kind =
      (opening || money ? 'money' : percent ? 'percent' : ofDay || groups.pair ? 'pair' : groups.power && 'exponent') ||
      (measured?.unit.kind ?? '');
    const start = index - opening.length;
    const [, plus, minus, sign, negative] = SIGN.exec(text.slice(0, start)) ?? [];
    const length = (money ?? percent ?? ofDay ?? '').length || (measured?.length ?? 0);
    const whole = text.slice(start, end + length);
    amounts.push({
      kind,
      written:
        measured && /^[^ ]+$/.test(measured.unit.name) ? `${figures} ${measured.unit.name.replace('^', '')}` : whole,
      figures,
      number,
      unit: measured?.unit,
      sign: plus || sign ? '+' : minus || negative ? '-' : undefined,
      start,
      end: end + length,
      text: whole,
    });
  }
  return amounts;
}

const CLOCK = /^(\d+)(\D+)(\d+)/;

/** The old amount with another number in it, as its language writes that. */
export function rewritten({ text, figures, kind }: Amount, number: Rational, hasDecimalComma: boolean) {
  const parts = CLOCK.exec(figures);
  if (kind === 'pair' || (kind === 'time' && parts && !/^\d+[.,/]/.test(figures))) {
    const minutes = Math.round(number.toNumber() * 60);
    const two = String(minutes % 60).padStart(2, '0');
    return text.replace(
      figures,
      parts ? figures.replace(CLOCK, `${Math.floor(minutes / 60)}$2${two}`) : `${Math.floor(minutes / 60)}:${two}`,
    );
  }
  if (kind === 'exponent') return number.isWhole ? (DIGITS[number.toNumber()] ?? text) : text;
  const decimal = figures.includes('/') ? '' : number.tex('decimal');
  const plain = /^-?[\d.]+$/.test(decimal)
    ? decimal.replace('.', hasDecimalComma ? ',' : '.')
    : `${number.top}/${number.bottom}`;
  return text.replace(figures, plain);
}

/** A number without a unit may stand for any. */
export const mayBe = (by: Amount, place: Amount) =>
  by.kind === place.kind || (by.kind !== 'exponent' && place.kind !== 'exponent' && (!by.kind || !place.kind));
export const isSame = (one: Amount, other: Amount) => one.number.equals(other.number) && mayBe(one, other);
