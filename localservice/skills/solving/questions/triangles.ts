// "ABC est un triangle rectangle en A avec AB = 3 cm et AC = 4 cm. Calculer BC."
const RIGHT_ANGLE =
  /(?:rectangle en|right[- ]angled? at|right angle at|rechte[nr]? winkel (?:bei|in)|rechtwinklig (?:bei|in)|rect[aá]ngulo en) ([A-Z])(?!\p{L})/iu;
const SIDE =
  /(?<!\p{L})([A-Z])([A-Z]) ?(?:=|is|mesure|vaut|ist|mide) ?(\d+(?:[.,]\d+)?(?: ?(?:mm|cm|dm|km|m)(?!\p{L}))?)/gu;
const ASKED = /(?<!\p{L})([A-Z])([A-Z])(?!\p{L}| ?=? ?\d)/gu;

/** The same with its sides called by their names, which say where they lie. */
export function withNamedSides(text: string): string | undefined {
  const corner = RIGHT_ANGLE.exec(text)?.[1];
  const nameOf = (ends: string[]) => (corner && ends.includes(corner) ? 'leg' : 'hypotenuse');
  const given = Array.from(text.matchAll(SIDE), ([, from = '', to = '', size]) => ({ size, name: nameOf([from, to]) }));
  const asked = Array.from(text.matchAll(ASKED), ([, from = '', to = '']) => nameOf([from, to])).at(-1);
  if (!corner || given.length !== 2 || !asked) return undefined;
  return `right triangle with ${given.map(({ name, size }) => `${name} ${size}`).join(' and ')}. ${asked === 'leg' ? 'other leg' : asked}?`;
}
