// What a text says about itself, its sources or its lesson, under headings of its own.
const ABOUT_ITSELF = new RegExp(
  `^(?:${[
    '(?:table of )?contents|index|filmograph(?:y|ie)|discograph(?:y|ie)|references|citations|bibliography|sources|footnotes|see also|external links|further reading',
    'acknowledge?ments|navigation|(?:learning )?(?:objectives|outcomes)|exercises|(?:for )?further exploration|suggested reading|collaborative group activities|figuring for yourself|thought questions|videos|websites|free response|multiple choice|art connections?|(?:review|self-check|critical thinking) questions|check your (?:understanding|knowledge)',
    'inhaltsverzeichnis|einzelnachweise|weblinks|siehe auch|literatur|lernziele|übungen|aufgaben|références|bibliographie|voir aussi|objectifs|exercices',
    'referencias|bibliografía|véase también|objetivos|ejercicios|actividades|esercizi|obiettivi|exercícios',
    '参考文献|脚注|関連項目|外部リンク|(?:ال)?مراجع|انظر أيضا|وصلات خارجية',
  ].join('|')}):?$`,
  'i',
);

/** "By the end of this section, you will be able to:" leads in a list of tasks. */
const LEADS_TO_OBJECTIVES =
  /(?:you (?:will|should) (?:be able to|learn|know|understand)|tu (?:sauras|seras capable)|vous (?:saurez|serez capable)|(?:kannst du|können Sie)|(?:serás|será|serán) capa(?:z|ces))[^.:]{0,30}:$/i;

export const leadsToObjectives = (text: string) => LEADS_TO_OBJECTIVES.test(text);

/** How a teacher plans an hour. Of all that, only what is taught in it is to be learnt. */
const OF_A_PLAN =
  /\b(?:lesson overview|objectives?|standards?|materials?|resources|introduction|hook|warm-?up|guided practice|independent practice|group work|activit(?:y|ies)|assessment|exit ticket|closure|differentiation|extensions?|homework)\b|lernziele|lehrplan|kompetenzen|materialien|stundenverlauf|hausaufgabe|déroulement|objectifs|matériel|évaluation|devoirs|materiales|evaluación|tarea/i;
const FEWEST_OF_A_PLAN = 4;

/** Tells for each heading of a text whether its section holds nothing to learn. */
export function apparatusAmong(headings: string[]) {
  const isPlan = headings.filter((heading) => OF_A_PLAN.test(heading)).length >= FEWEST_OF_A_PLAN;
  return (heading: string) => ABOUT_ITSELF.test(heading) || (isPlan && OF_A_PLAN.test(heading));
}
