import { wordSet } from '../../ground/language/words.ts';

/** Words that tell for whom or for what a subject is learnt, and so leave it as it is: "AP Biology 2", "Bio LK". */
export const SCHOOL_WORDS = wordSet(`a an the of in to for and my with i need want learn learning study studying help
  ap ib hl sl gcse igcse a-level alevel alevels level levels as o clep sat honors honours regents ged grade grades year yr class course courses
  school high middle primary elementary secondary college university freshman sophomore junior senior uni semester term unit chapter
  exam exams test tests final finals midterm midterms quiz homework revision review notes prep preparation crash
  intro introduction introductory basic basics beginner beginners fundamentals foundations principles general essentials
  core advanced causes effects overview summary timeline language subject lesson lessons tutorial vocabulary vocab 101
  abitur abi matura klasse kurs grundkurs leistungskurs lk gk oberstufe mittelstufe gymnasium realschule schule studium
  ursachen folgen zusammenfassung klausur prufung test grundlagen einfuhrung anfanger fur in die das der den sprache unterricht fach lernen semester vokabeln wortschatz
  bac baccalaureat brevet terminale premiere seconde lycee college cours examen controle bases introduction a la le les l de des du d
  langue niveau licence revisions spe specialite
  eso bachillerato bach selectividad ebau pau evau curso clase examen basica basico basicas introduccion el los las lengua
  idioma nivel grado secundaria primaria
  enem vestibular ensino medio fundamental curso prova basico introducao o os ao lingua
  liceo maturita esame corso verifica base introduzione alla il lo gli di del della scuola lingua
  klasa podstawy egzamin szkola liceum
  класс егэ огэ экзамен подготовка к по основы введение в для школа язык курс`);

/** The same in scripts that put no blanks between words. */
export const UNSPACED_SCHOOL_WORDS =
  /高中|初中|小学|大学|中学|高校|高考|中考|考研|基础|基礎|入门|入門|考试|考試|試験|受験|期末|概论|概論|导论|必修|选修|[一二三四五六七八九十\d]年[级級生]/g;

/** "2", "101", "9th", "3eme", "II", "N5". */
export const IS_NUMBERING = /^(?:\d+\p{L}{0,3}|i{1,3}|iv|vi{0,3}|[a-dn]\d)$/u;
