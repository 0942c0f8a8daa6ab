import { wordSet } from './words.ts';

/** They stand before a thing and leave it what it is: "the skin", "our skin", "unsere Haut". */
export const DETERMINERS = wordSet(`the a an my your his her its our their
  der die das dem den ein eine einen einem einer mein meine dein deine sein seine ihr ihre unser unsere unserer euer eure
  le la les un une mon ma mes ton ta tes son sa ses notre nos votre vos leur leurs
  el los las una mi mis tu tus su sus nuestro nuestra nuestros nuestras vuestro vuestra
  il lo gli i o os as um uma`);
