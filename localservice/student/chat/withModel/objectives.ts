/** "By the end of this section, you will be able to:" leads in a list of tasks. */
const LEADS_IN =
  /(?:you (?:will|should) (?:be able to|learn|know|understand)|tu (?:sauras|seras capable)|vous (?:saurez|serez capable)|(?:kannst du|können Sie)|(?:serás|será|serán) capa(?:z|ces)|(?:podrás?|podrán))[^.:]{0,30}:$/i;
const TITLE =
  /^(?:(?:learning |chapter )?(?:objectives|outcomes)|lernziele|objectifs d.apprentissage|objetivos de aprendizaje|obiettivi di apprendimento) ?:?$/i;

const leadsToObjectives = (text: string) => LEADS_IN.test(text) || TITLE.test(text);

/** Not what a lesson promises to teach. */
export function withoutObjectives(paragraphs: string[]) {
  let isPromise = false;
  return paragraphs.filter((paragraph) => {
    const opening = paragraph.trim().replace(/^#+ +/, '');
    isPromise = leadsToObjectives(opening) || (isPromise && /^\s*[-*•]/.test(paragraph));
    return !isPromise;
  });
}
