// Other figures that might stand in the place of one, written in the same way.

const LATEST_YEAR = 2025;
/** Below this, the neighbours are the likely ones: three or four, and not three or six. */
const FEW = 10;
const MOST = { hundred: 100, month: 31 };
const WRONG = 3;
/** Of its likes, the answer is now the lowest and now the highest. */
const FACTORS = [
  [1.5, 2, 3],
  [0.5, 1.5, 2],
  [0.5, 0.75, 1.5],
  [0.25, 0.5, 0.75],
];

/** How far apart people take years for: the nearer, the better they are known. */
const stepOfYears = (year: number) => (year > 1900 ? 3 : year > 1700 ? 7 : 20);

/** `place` tells how many of the three are smaller. Beside "before 1834", later ones are out of the question. */
export function otherYears(answer: string, place: number, beside: string) {
  const year = Number(answer);
  const step = stepOfYears(year);
  const told = (beside.match(/\b(?:1\d|20)\d\d\b/g) ?? []).map(Number);
  const first = Math.max(-Infinity, ...told.filter((each) => each < year));
  const last = Math.min(LATEST_YEAR, ...told.filter((each) => each > year));
  const most = Math.floor((last - year) / step);
  const fewest = 3 - Math.min(3, Math.floor((year - first) / step));
  const larger = Math.min(most, Math.max(fewest, 3 - (place % 4)));
  const smaller = 3 - larger;
  return [0, 1, 2, 3].flatMap((each) => (each === smaller ? [] : String(year + (each - smaller) * step)));
}

/** "2,500" and "2.5", of which only one has a fraction. */
function read(answer: string) {
  const [thousands = ''] = /(?<=^\d{1,3})[.,](?=\d{3}(?:[.,]|$))/.exec(answer) ?? [];
  const plain = thousands ? answer.replaceAll(thousands, '') : answer;
  const sign = plain.includes(',') ? ',' : '.';
  return { value: Number(plain.replace(',', '.')), thousands, sign, decimals: plain.split(/[.,]/)[1]?.length ?? 0 };
}

/** `of` is what it is a part of, if there can't be more of it. */
export function otherFigures(answer: string, place: number, of?: 'hundred' | 'month') {
  const { value, thousands, sign, decimals } = read(answer);
  const write = (figure: number) => {
    const [whole = '', fraction] = figure.toFixed(decimals).split('.');
    const grouped = thousands ? whole.replace(/\B(?=(?:\d{3})+$)/g, thousands) : whole;
    return fraction ? grouped + sign + fraction : grouped;
  };
  if (value < FEW && decimals === 0) {
    const smaller = Math.max(0, Math.min(value - 1, place % 4));
    return [0, 1, 2, 3].flatMap((each) => (each === smaller ? [] : write(value + each - smaller)));
  }
  // 150 has its likes in 75, 225 and 300, and so has 0.15.
  const digits = String(Math.round(value * 10 ** decimals)).replace(/0+$/, '').length;
  const round = (figure: number) => Number(figure.toPrecision(Math.max(2, digits)));
  const likes = of
    ? [0.25, 0.5, 0.75, 1.25, 1.5].filter((factor) => value * factor < MOST[of]).slice(-WRONG)
    : FACTORS[place % 4]!;
  return likes.map((factor) => write(round(value * factor)));
}
