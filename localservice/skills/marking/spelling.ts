const LETTERS = /^\p{L}+$/u;
const SHORTEST = 4;
/** Of long words, too, two slips are forgiven: the "Bundesverwaltungsgericht" isn't the "Bundesverfassungsgericht". */
const allowedIn = (length: number) => (length < 10 ? 1 : 2);

/** What sounds alike is written one for the other, and that is no slip yet. */
const SOUNDS: [written: RegExp, sound: string][] = [
  [/ph/g, 'f'],
  [/(?<=[rt])h/g, ''],
  [/y/g, 'i'],
  [/ck|q|c(?=[aou])/g, 'k'],
  [/z/g, 's'],
  [/(.)\1/g, '$1'],
];
const soundOf = (word: string) => SOUNDS.reduce((sound, [written, other]) => sound.replace(written, other), word);

/** How many letters are missing, too many, wrong, or swapped with their neighbour. */
function slipsBetween(a: string, b: string) {
  let rows: number[][] = [Array.from({ length: b.length + 1 }, (_, index) => index)];
  for (let i = 1; i <= a.length; i++) {
    const [before = [], earlier] = rows;
    const row = [i];
    for (let j = 1; j <= b.length; j++) {
      const isSame = a[i - 1] === b[j - 1];
      let slips = Math.min(before[j]! + 1, row[j - 1]! + 1, before[j - 1]! + Number(!isSame));
      if (earlier && a[i - 1] === b[j - 2] && a[i - 2] === b[j - 1]) slips = Math.min(slips, earlier[j - 2]! + 1);
      row.push(slips);
    }
    rows = [row, before];
  }
  return rows[0]![b.length]!;
}

/**
 * Whether somebody who typed one word meant the other. `isWord` tells what is a word of its own: "nitrite" is no slip of
 * "nitrate", but "nitrat" is.
 */
export function isSlipOf(written: string, wanted: string, isWord: (word: string) => boolean): boolean {
  const [typed, word] = [soundOf(written), soundOf(wanted)];
  const length = Math.max(typed.length, word.length);
  if (written === wanted || !LETTERS.test(typed + word) || Math.min(typed.length, word.length) < SHORTEST) return false;
  const allowed = allowedIn(length);
  if (Math.abs(typed.length - word.length) > allowed || typed[0] !== word[0]) return false;
  return slipsBetween(typed, word) <= allowed && !isWord(written);
}

/** How many letters two words have in common from their beginning on. */
export function sharedBeginning(a: string, b: string): number {
  const at = [...a].findIndex((letter, index) => letter !== b[index]);
  return at < 0 ? a.length : at;
}
