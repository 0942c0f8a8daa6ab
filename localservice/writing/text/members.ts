// "European Free Trade Association (EFTA): Iceland, Liechtenstein, Norway and Switzerland"
import { fold, wordsOf } from '../../language/words.ts';

const NAMED_SHORT = /^(?:(?:the|les?|la|die|der|das|los|las|el) )?(\p{L}[^()]{5,}) \((\p{Lu}{2,6})\)$/iu;
const NEXT = /, (?:ainsi que |and |et |sowie |und |y )?| (?:and|ainsi que|et|sowie|und|y) /;
const IS_NAME = /^(?:(?:the|les?|la|die|der|das|los|las|el) |l['’])?\p{Lu}[^,;:]{2,50}$/u;
const FEWEST_MEMBERS = 3;

const isShortFor = (short: string, name: string) => {
  const initials = wordsOf(name.replace(/[-'’]/g, ' ')).map((word) => fold(word).charAt(0));
  return Array.from(short.toLowerCase()).every((letter) => {
    const place = initials.indexOf(letter);
    initials.splice(0, place + 1);
    return place >= 0;
  });
};

/** The collective name that a label gives in full and in short, if what stands behind it are its members. */
export function namedForMembers(term: string, meaning: string) {
  const [, name = '', short = ''] = NAMED_SHORT.exec(term) ?? [];
  const members = meaning
    .replace(/\.$/, '')
    .replace(/ \([^()]*\)/g, '')
    .split(NEXT);
  const areNames = members.length >= FEWEST_MEMBERS && members.every((member) => IS_NAME.test(member));
  return name && areNames && isShortFor(short, name) ? `${name} (${short})` : undefined;
}
