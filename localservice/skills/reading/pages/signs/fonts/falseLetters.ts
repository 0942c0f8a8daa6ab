import type { Piece } from '../../lines.ts';

/** What some programs tell in place of a letter of Microsoft's newer fonts: "aŶd", "effiĐieŶtlǇ", "ƚŚĞ". */
const TOLD = 'ĂďĐĚĞĨŐŚŝũŬůŵŶŽƉƋƌƐƚƵǀǁǆǇǌϬϭϮϯϰϱϲϳϴϵ\u035a\u035b\u035e\u035f\u0358\u0355\u0357\u0356\u037f';
const MEANT = 'abcdefghijklmnopqrstuvwxyz0123456789‘’“”.,:;)';
const LETTERS = new Map(Array.from(TOLD, (letter, place) => [letter, MEANT.charAt(place)]));
const ANY = new RegExp(`[${TOLD}]`, 'gu');

/** No language writes them so. */
const IS_FALSE = /ƌ|\p{Ll}Ŷ/u;

const asMeant = (text: string) =>
  text.search(ANY) >= 0
    ? text.replace(/(?<!\S);(?=\S)/g, '(').replace(ANY, (letter) => LETTERS.get(letter) ?? letter)
    : text;

export const withTrueLetters = (pieces: Piece[]) =>
  pieces.some(({ text }) => IS_FALSE.test(text))
    ? pieces.map((piece) => ({ ...piece, text: asMeant(piece.text) }))
    : pieces;
