// "Round each number to the nearest tenth." above "0.67" asks for "Round 0.67 to the nearest tenth".
import { withoutWayBehind } from './objects.ts';

const THINGS = [
  'numbers?|decimals?|percents?|percentages?|fractions?|points|lines?|ratios?|functions?|equations?|sequences?|lists?|expressions?|slope and y-intercept|slope and point|values?',
  'zahl(?:en)?|dezimalzahl(?:en)?|br(?:u|ü|ue)che?|prozents(?:a|ä|ae)tze?|punkte|geraden?|verh(?:a|ä|ae)ltnisse?|funktion(?:en)?|folgen?',
  'n[uú]meros?|decimal(?:es)?|porcentajes?|fracci[oó]n(?:es)?|puntos|rectas?|raz[oó]n(?:es)?|funci[oó]n(?:es)?|sucesi[oó]n(?:es)?',
  'nombres?|d[eé]cima(?:l|ux)|pourcentages?|fractions?|points|droites?|rapports?|fonctions?|suites?',
].join('|');
const EACH =
  '(?:each|every|the (?:following|given)|a given|given|these|jede[nrs]?|(?:die |der |den )?folgenden?|diese[nr]?|cada|l[oa]s siguientes|chaque|les|ces)';
const OBJECT = new RegExp(
  String.raw`(?<!\p{L})${EACH}(?: (?:of the|pair of|set of|given|following|whole|mixed|improper))* (?:${THINGS})(?!\p{L})(?: suivante?s)?`,
  'iu',
);
const IS_PLAIN = /^[-−\d\s.,%/()$]+$/;

/** Nothing, if the first line doesn't say what to do with those below it. */
export function withTasksInPlace(question: string): string | undefined {
  const [heading = '', ...tasks] = question.trim().split(/\s*\n\s*/);
  if (tasks.length === 0 || /[\d=]/.test(heading) || (tasks.length > 1 && !tasks.every((task) => IS_PLAIN.test(task))))
    return undefined;
  const plain = withoutWayBehind(heading.replace(/[\s.:]+$/, ''));
  const inPlace = (task: string) => {
    const points = task.replace(/[\s.]+$/, '').replace(/\),\s*\(/, ') and (');
    return OBJECT.test(plain) ? plain.replace(OBJECT, () => points) : `${plain}: ${points}`;
  };
  return tasks.map(inPlace).join('\n');
}
