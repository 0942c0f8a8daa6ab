/*
 * Checks which facts digestOf draws from a text by feeding it short prose, lists, tables and notes
 * and comparing the outcome with strings written by hand. A text goes through factsIn, or through
 * allFactsIn where the spare facts count too; shown turns a fact into "term = meaning" or a
 * sentence with its answer in brackets, and check compares whole lists in order. A case that names
 * no facts therefore asserts that its text gives none. Sentences that look like definitions but
 * are none can be set on a long page of their own language, since a short text may keep a weak
 * fact that a longer one would drop. Those pages are built once while the module loads, and they
 * assert their own two meanings at that moment.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { languageOfSentence } from '../../language/languageOf.ts';
import { unseal } from '../text/markup.ts';
import { digestOf } from './digest.ts';
import { inTextOrder, type Fact } from './fact.ts';

/** "term = meaning" for a definition, and the sentence with its answer in brackets for a gap. */
const shown = (fact: Fact) =>
  unseal(
    fact.kind === 'definition'
      ? `${fact.term} = ${fact.meaning.text}`
      : `${fact.gap.before}[${fact.term}]${fact.gap.after}`,
  );

/**
 * Leaves spareFacts out and keeps the order in which digestOf returns its facts, so a comparison
 * through it fails on a changed order as well as on a missing or an extra fact. The name 'Set' is
 * the same for all texts, so a difference between two cases comes from the text alone.
 */
const factsIn = (text: string) => digestOf({ name: 'Set', text }).facts.map(shown);

/** With those that would be asked for only if there were nothing better. */
function allFactsIn(text: string) {
  const { facts, spareFacts } = digestOf({ name: 'Set', text });
  // Joining the two lists puts the chosen facts before the spare ones, which need not be how the
  // text runs. inTextOrder sorts them back, so that a case can list its facts as a reader meets
  // them, chosen and spare mixed.
  return inTextOrder([...facts, ...spareFacts]).map(shown);
}

/**
 * A case is a tuple whose first item is the text and whose other items are the facts expected from
 * it. The default reads chosen facts only; pass allFactsIn where a fact may also be a spare one,
 * as the tests on pronouns do.
 */
function check(cases: [text: string, ...facts: string[]][], found = factsIn) {
  // The rest pattern gives an empty array when nothing follows the text, so a lone text expects no
  // facts, gaps included. The text as third argument becomes the message of a failure, which tells
  // the case among dozens in one loop. The first failure throws, so later cases of the same test
  // don't run until it is mended.
  for (const [text, ...facts] of cases) assert.deepEqual(found(text), facts, text);
}

// A term may stand before its meaning, after it ("is called transpiration") or beside it between
// commas or dashes, and it comes out without article and bold marks. A meaning cut from running
// prose gets a capital: "a mass of ice" becomes "A mass of ice". One sentence can give two facts,
// as with veins and arteries, where both halves define something. The rigging sentence gives one,
// since its second half says only that seamanship "pertains to" something.
test('English prose gives terms with their meanings', () => {
  // What is cut depends on what it adds. "However" goes, but "In music" and "Usually" stay,
  // because they limit the meaning. The pointer to a figure, the number in square brackets and the
  // source with author and year go, while "(December 1914)" after the truce stays, though it is a
  // bracket with a year too. "(plural: spleens)" is no meaning, so that sentence falls back to a
  // gap, and the bracket is left out of the sentence asked.
  check([
    ['A glacier is a mass of ice that creeps downhill.', 'glacier = A mass of ice that creeps downhill'],
    ['However, tariffs are taxes that fall on imported goods.', 'tariffs = Taxes that fall on imported goods'],
    ['A fjord is usually a deep inlet between cliffs.', 'fjord = Usually a deep inlet between cliffs'],
    ['In music, a fermata is a sign that holds a note.', 'fermata = In music, a sign that holds a note'],
    [
      'Albedo (Figure 2.1) refers to the share of light that is reflected [4].',
      'Albedo = The share of light that is reflected',
    ],
    [
      'The loss of water through the leaves of a plant is called transpiration.',
      'transpiration = The loss of water through the leaves of a plant',
    ],
    ['The top of a sea wave is called the **crest**; sailors watch it.', 'crest = The top of a sea wave'],
    ['Bankers use the term **float** to refer to the money still in transit.', 'float = The money still in transit'],
    [
      'Most leaves have a **cuticle**, a layer of wax that keeps water in.',
      'cuticle = A layer of wax that keeps water in',
    ],
    [
      'The **spleen** (plural: spleens) filters worn cells out of the blood.',
      'The [spleen] filters worn cells out of the blood.',
    ],
    ['Rest calms the mind. A reverie is a dream that comes by day.', 'reverie = A dream that comes by day'],
    [
      'Twins are children who have one mother, but who grew side by side.',
      'Twins = Children who have one mother, but who grew side by side',
    ],
    ['Unlike frogs, toads are amphibians that have a dry skin.', 'toads = Amphibians that have a dry skin'],
    [
      'The number of **nomads**—herders who move with the seasons—has fallen.',
      'nomads = Herders who move with the seasons',
    ],
    ['A habit is an act that a cue sets off (Lee & Ortiz, 2004; Berg 1999).', 'habit = An act that a cue sets off'],
    ['A truce is a halt of the fighting (December 1914).', 'truce = A halt of the fighting (December 1914)'],
    ["Ohm's law states that the current grows with the voltage.", "Ohm's law = The current grows with the voltage"],
    ['The **mean** of $x$ is defined as\n\n$$\\frac{1}{n} \\sum x_i$$', 'mean = $$\\frac{1}{n} \\sum x_i$$'],
    [
      '**Yield** is a farming term. It means the harvest that one field gives.',
      'Yield = A farming term. It means the harvest that one field gives.',
    ],
    [
      'A spire is a thing of stone. A **spire** is a pointed top that rises from a tower.',
      'spire = A pointed top that rises from a tower',
    ],
    ['By a levee, engineers mean a wall of earth beside a river.', 'levee = A wall of earth beside a river'],
    [
      'A drought occurs when a region gets far less rain than usual.',
      'drought = When a region gets far less rain than usual',
    ],
    [
      'The pituitary gland regulates the growth of the body and many other glands.',
      'pituitary gland = Regulates the growth of the body and many other glands',
    ],
    [
      'The skull shields the **cerebellum**, which coordinates our movements, and the rest of the brain.',
      'cerebellum = Coordinates our movements',
    ],
    [
      'Veins are vessels that lead to the heart, while arteries are vessels that lead away from it.',
      'Veins = Vessels that lead to the heart',
      'arteries = Vessels that lead away from it',
    ],
    [
      'The ants follow pheromones, scents that other ants have left on the ground.',
      'pheromones = Scents that other ants have left on the ground',
    ],
    [
      'Brewers rely on fermentation, a process that uses yeast, mold, or bacteria to turn sugar into alcohol.',
      'fermentation = A process that uses yeast, mold, or bacteria to turn sugar into alcohol',
    ],
    [
      'When a river leaves its bed and covers the land around it, we call it a flood.',
      'flood = When a river leaves its bed and covers the land around it',
    ],
    [
      'The depth of a ship below the water is called its draft, and the width of a ship is called its beam.',
      'draft = The depth of a ship below the water',
      'beam = The width of a ship',
    ],
    [
      'In this context, a neap refers to a tide that rises less than others.',
      'neap = A tide that rises less than others',
    ],
    [
      'Rigging is the set of ropes that holds up the masts, and seamanship pertains to the use of them all.',
      'Rigging = The set of ropes that holds up the masts',
    ],
    [
      'The word tribune comes from an old word for a tribe and refers to someone who spoke for the common people.',
      'tribune = Someone who spoke for the common people',
    ],
    [
      'Some trees shed all of their leaves before the winter. These trees are called deciduous trees.',
      'deciduous trees = Trees that shed all of their leaves before the winter',
    ],
    [
      'The crew must agree on a **watch bill**. This term is used to describe the list of who stands guard at what time.',
      'watch bill = The list of who stands guard at what time',
    ],
    [
      'Freeholders are those farmers who own the land that they till.',
      'Freeholders = Farmers who own the land that they till',
    ],
  ]);
});

// The same joining word can end a meaning or belong to it, so the cases work against each other.
// "and does not fall in the harbour" goes on with the clause and stays; "and they are made of
// hemp" and "and tapers slowly towards the bow" start a new statement and are cut. A rule that cut
// at each "and", or at none, would break one side or the other. The same holds for "but" and for
// commas.
test('a meaning ends where its sentence turns to another thing, and nowhere before', () => {
  // Some meanings are rebuilt rather than cut. "die Bezeichnung für einen langen Meeresarm" loses
  // its frame, and the accusative turns into "Ein langer Meeresarm". The remark about knots in
  // brackets goes, and the words on both sides of it are joined. "a thread called marline, which
  // is made" becomes "A thread which is made". "Coastal sailing" gives nothing, as its meaning
  // would repeat its own words, and the squall, of which only a remark is made, becomes a gap.
  check([
    [
      'A slack tide is when the water does not rise, and does not fall in the harbour.',
      'slack tide = When the water does not rise, and does not fall in the harbour',
    ],
    [
      'A hull of planks that overlap, but with a keel too small to be seen, is termed a faering.',
      'faering = A hull of planks that overlap, but with a keel too small to be seen',
    ],
    [
      'A seiche is a wave in a lake that rises because the wind has dropped.',
      'seiche = A wave in a lake that rises because the wind has dropped',
    ],
    [
      'Flotsam is the term used for goods that float in the sea after a wreck.',
      'Flotsam = Goods that float in the sea after a wreck',
    ],
    [
      'El flete es aquel contrato que crea entre el armador y el cargador una relación de pago.',
      'flete = Aquel contrato que crea entre el armador y el cargador una relación de pago',
    ],
    [
      'Ein Fjord ist die Bezeichnung für einen langen Meeresarm, der weit ins Land reicht.',
      'Fjord = Ein langer Meeresarm, der weit ins Land reicht',
    ],
    [
      'Shrouds are ropes that hold a mast from both sides and they are made of hemp.',
      'Shrouds = Ropes that hold a mast from both sides',
    ],
    [
      'The **hold** is the widest room of a ship below its deck and tapers slowly towards the bow.',
      'hold = The widest room of a ship below its deck',
    ],
    [
      'Ballast is the weight of stones and sand that keeps an empty ship upright.',
      'Ballast = The weight of stones and sand that keeps an empty ship upright',
    ],
    [
      'A lighter, a flat boat that unloads ships, is the first thing that a sailor sees in the harbour.',
      'lighter = A flat boat that unloads ships',
    ],
    [
      'The crews mended their sails with a thread called marline, which is made of two strands of hemp.',
      'marline = A thread which is made of two strands of hemp',
    ],
    [
      'Reefing is a way to make a sail smaller (you will learn the knots later) when the wind grows too strong.',
      'Reefing = A way to make a sail smaller when the wind grows too strong',
    ],
    [
      'Jettison is a loss that is shared when goods, and sometimes whole masts, are thrown into the sea.',
      'Jettison = A loss that is shared when goods, and sometimes whole masts, are thrown into the sea',
    ],
    [
      'A logbook is a record of each day at sea, so by reading it the owner will learn of the voyage.',
      'logbook = A record of each day at sea',
    ],
    ['Sailing that is done at a coastal place is known as coastal sailing.'],
    ['Le deuxième critère est celui de la stabilité et de la largeur du bateau.'],
    [
      'A squall is also a sudden danger that sailors fear on any sea.',
      'A [squall] is also a sudden danger that sailors fear on any sea.',
    ],
  ]);
});

// These cases go through factsIn, which reports gaps as well, so an empty list demands more than
// "no definition": the sentence must not be asked in any form. That is why the bold words here
// include "not" and "immediately", which carry no knowledge of their own, and words whose sentence
// opens with "It" or ends in "as you saw".
test('what only looks like a definition, or leans on something outside it, gives nothing', () => {
  // The reasons differ from case to case. "This is a process" has a subject that was named
  // elsewhere, "shown in Figure 3" needs a picture, "Name at least three parts" is a task and "Is
  // a virus a living thing" a question. Titles with a colon, listings, captions and the targets of
  // links have the shape of a glossary line without being one. A loosened pattern for colons or
  // for "is a" is likely to show up here first.
  check([
    ['This is a process that needs a lot of energy and water.'],
    ['The reason is a shortage of water in the soil.'],
    ['A good example is the oak tree of the northern forests.'],
    ['In some countries, a white dress is a sign of great respect.'],
    ['# Geologists\n\nGeologists carry a hammer on every long field trip. Ask geologists. Thank geologists.'],
    ['A moraine is the ridge of stones shown in Figure 3.'],
    ['It is stored in the **vacuole** until the plant needs sugar again.'],
    ['The rains will **immediately** wash the seeds of the field away.'],
    ['Roots: The Hidden Half\n\nMost plants have many.\n\nOthers have few.'],
    ['Name at least three parts of the nervous system. Draw a part of the digestive system.'],
    ['Plants do **not** take their food from the soil around them.'],
    ['Without **insulin**, the body of a mammal cannot use its sugar, as you saw.'],
    ['Is a virus a living thing with a metabolism of its own?'],
    ['The variable `s` refers to a string of letters that cannot change.'],
    ['Listing 4-1: A delta and the river that builds it'],
    ['The memory of the **heap** looks like Figure 4-2, which shows all its free places.'],
    ['Figure 2.4 A delta is a plain of mud at the mouth of a river.'],
    ['The bank is old.\n\n[bank-diagram]: {{ site.url }}/images/bank.svg\n[map]: /images/map.png'],
    ['Enzymes called **amylases** split food, and the amylase of the mouth starts the work.'],
  ]);
});

test('a question above a task is an exercise, and not answered by it', () => {
  // Questions and other lines take turns, so each of the three questions has a line right below
  // it: a task, another task and a plain statement. If whatever follows a question counted as its
  // answer, the first pair would read "What drives the trade winds of the ocean? = Name two ports
  // that grew through them."
  const exercises = [
    'What drives the trade winds of the ocean?',
    'Name two ports that grew through them.',
    'Why did sailors fear the doldrums so much?',
    'Describe the life on board in a calm.',
    'When did steam take the place of sails?',
    'The clippers were lost to it.',
  ];
  // The index starts at 0, so the lines are numbered from 1 to 6, and the blank lines between them
  // make six separate entries of one numbered list.
  const asked = factsIn(exercises.map((line, index) => `${index + 1}. ${line}`).join('\n\n'));
  // Looks for "? = ", which is how shown joins a question to its answer. Gaps or other facts drawn
  // from these lines are left open on purpose of the filter: only a question answered by its
  // neighbour fails.
  assert.deepEqual(
    asked.filter((fact) => fact.includes('? = ')),
    [],
  );
});

test('neither the next exercise nor what is said of a thing named elsewhere answers a question', () => {
  // The first entry gives its own figures and then asks; the second is the opening of another
  // problem. Read as a pair, the ferry with its 20 cars would become the answer to how deep the
  // barge lies.
  const exercises = [
    'A barge carries 40 t of sand. The lock is 80 m long. How deep does it lie?',
    'A ferry with 20 cars leaves the bank.',
  ];
  // The pair comes four times, which makes eight paragraphs after flat(), so that question and
  // statement alternate as regularly as in a real list of questions with answers. The French case
  // does have true answers, but "il" and "elle" stand for something that the list doesn't name. A
  // card such as "Est-il gratuit ? = Oui" could not be answered by anyone who sees it alone.
  check([
    [
      Array.from({ length: 4 }, () => exercises)
        .flat()
        .join('\n\n'),
    ],
    [
      '- Est-il gratuit ? Oui, pour les bateaux\n- A-t-il une écluse ? Oui, au nord\n- Est-elle ouverte ? Oui, le matin',
    ],
  ]);
});

test('labels that come back together below each work name what is noted of it', () => {
  // Title, form and author of a work. Both sections are made from the same mould, so that the
  // labels put before the form and the author come back word for word, while the titles differ.
  const works = [
    ['Water music', 'a suite for a trip on the river', 'a master who came from Halle'],
    ['The Moldau', 'a poem without words for many strings', 'the son of a brewer in Bohemia'],
  ];
  // Gives a heading and two list lines per work. "Genre" and "Composer" thus occur twice in the
  // whole text with other words behind them each time, which is what tells the labels of a form
  // from terms that a text explains.
  const notes = works.map(([title, form, author]) => `## ${title}\n\n- Genre: ${form}\n- Composer: ${author}`);
  // "Suite" has the same layout as the labels above it, a list line with a colon, but stands once
  // and below "Terms". It must survive while "Genre" and "Composer" vanish, so dropping all such
  // lines would fail as surely as keeping them all. Its meaning keeps the small "a" of the line.
  check([
    [
      [...notes, '## Terms\n\n- Suite: a row of dances that are played as one piece'].join('\n\n'),
      'Suite = a row of dances that are played as one piece',
    ],
  ]);
});

// "This process is called drift" can't be answered alone, because "this" points back. The gap
// therefore takes the sentence before it along: its first part holds that whole sentence and "This
// process is called ", the answer is "drift", and the last part is the full stop. The German case
// does the same with "Diesen Vorgang nennt man".
test('a name that sums up what came before is asked for together with it', () => {
  check([
    [
      'The sand is carried along the beach by slanting waves. This process is called **drift**.',
      'The sand is carried along the beach by slanting waves. This process is called [drift].',
    ],
    [
      'Der Wind trägt den Sand über den ganzen Strand. Diesen Vorgang nennt man **Verwehung**.',
      'Der Wind trägt den Sand über den ganzen Strand. Diesen Vorgang nennt man [Verwehung].',
    ],
  ]);
});

/**
 * Tells a meaning from a gap by the string alone, since shown puts " = " between a term and its
 * meaning. A gap would pass as a meaning if its own sentence held an equals sign between spaces,
 * so texts read through this filter should avoid one.
 */
const isMeaning = (fact: string) => fact.includes(' = ');
/**
 * For texts in which a gap may or may not turn up and is not what the test is about.
 */
const meaningsIn = (text: string) => factsIn(text).filter(isMeaning);
/**
 * Stricter than meaningsIn wherever nothing is expected: a meaning that digestOf merely keeps in
 * reserve counts as found here.
 */
const meaningsProposedIn = (text: string) => allFactsIn(text).filter(isMeaning);

/** What explains two things well, so that nothing has to stay for want of a better one, and then goes on for a page. */
function pageOf(explaining: string[], goesOn: string) {
  // The "#" becomes index + 2, so the lines run from "The 2 shops" to "The 41 shops": forty
  // sentences that differ from each other and explain nothing. A plain string as pattern replaces
  // just the first "#", so a line of filling should hold one.
  const filling = Array.from({ length: 40 }, (_, index) => goesOn.replace('#', `${index + 2}`));
  const text = [...explaining, ...filling].join('\n\n');
  const meanings = meaningsIn(text);
  // Secures the ground on which checkGivesNone stands: a page has to give exactly as many meanings
  // as it has explaining sentences, two in each language below. As pageOf is called at the top
  // level, a miss here throws while the module loads and not inside a test, so a broken page stops
  // the whole run.
  assert.equal(meanings.length, explaining.length);
  return { text, meanings };
}

/**
 * The keys are the language codes under which checkGivesNone looks up a page. Both definitions and
 * the filling of a page are in one language, so that a sentence added to it is judged among its
 * own kind. The two definitions use different forms where they can, such as "ist eine" and "Unter
 * einer ... versteht man".
 */
const PAGES = {
  en: pageOf(
    [
      'A **tariff** is a tax that a country puts on the goods that it buys from other countries.',
      'A **quota** is a limit that a country sets to how much of a good may be brought in from abroad.',
    ],
    'The # shops of the old town opened late and closed early.',
  ),
  de: pageOf(
    [
      'Ein **Zoll** ist eine Abgabe, die ein Staat auf Waren aus anderen Ländern erhebt.',
      'Unter einer **Quote** versteht man eine Grenze, die ein Staat der Einfuhr von Waren setzt.',
    ],
    'Die # Läden der alten Stadt öffneten spät und schlossen früh.',
  ),
  fr: pageOf(
    [
      "Un **tarif** est une taxe qu'un pays met sur les marchandises qui viennent d'autres pays.",
      "On appelle **quota** une limite qu'un pays met à l'entrée des marchandises qui viennent de l'étranger.",
    ],
    'Les # magasins de la vieille ville ouvraient tard et fermaient tôt.',
  ),
  es: pageOf(
    [
      'Un **arancel** es un impuesto que un país pone a los bienes que vienen de otros países.',
      'Se denomina **cuota** al límite que un país pone a la entrada de bienes de otros países.',
    ],
    'Las # tiendas de la ciudad vieja abrían tarde y cerraban pronto.',
  ),
};

/** Asserts that none of these sentences gives a meaning on a page in its own language. */
function checkGivesNone(sentences: string[]) {
  // Puts one sentence at a time on a fresh copy of the page. Together the sentences could lend
  // each other weight, or crowd each other out, and a failure would not tell which of them gave
  // the meaning.
  for (const sentence of sentences) {
    // A sentence whose language isn't recognised goes to the English page. The cast silences the
    // compiler about codes without a page: for a sentence in Italian, say, the lookup would give
    // undefined and the destructuring would throw. A new language therefore needs an entry in
    // PAGES before its sentences can be added.
    const { text, meanings } = PAGES[(languageOfSentence(sentence).code ?? 'en') as keyof typeof PAGES];
    // The sentence comes last, after the forty lines of filling. The expected value is the list of
    // the bare page, so the check fails on a third meaning and also when the new sentence changes
    // or drives out one of the first two.
    assert.deepEqual(meaningsIn(`${text}\n\n${sentence}`), meanings, sentence);
  }
}

// Several sentences fail on their grammar and not on their topic. "Der Vierwaldstättersee ist ein
// See, der die." breaks off, "Geerntet wird der Tang" tells what is done with a thing, and
// "bezeichnet Brassen ... als Weißfische" tells how somebody names other things. In the
// Frisian-sounding "Kennzeichen einer Düne sind Gräser" the subject is a label for what follows
// and no term.
test('a sentence that only says something of its subject is no definition', () => {
  // Many of these use the very words that introduce a meaning elsewhere: "is a", "means",
  // "called", "which is", "that is". The rest of the sentence speaks against them: a judgement ("a
  // very useful plant"), a rank ("the most durable"), one case of many ("one disease"), a denial
  // ("not only a ship"), or a comparison with something unnamed ("a similar structure"). Before
  // loosening a pattern, look for the sentence here that has the same opening.
  const sentences = [
    'When the nerve endings of our toe are hit, the sharp pain in our toe after a collision tells us to stop.',
    'She stood at the gate of the palace, a reflection of its towers in the pond, and waited.',
    'The higher the mountain, the thinner the air that the climbers breathe.',
    'Women are a reflection of the unions between the settlers and the people of the plains.',
    'Ice is an especially effective sculptor of the rocks below it.',
    'The stroke hit a part of the **frontal lobe**—the prefrontal cortex, which is easily hurt.',
    'Bamboo is a very useful plant for the farmers of the region.',
    'A **join** is the set R \\cap S that both tables share.',
    'The **cornea** is the current location of many nerve endings.',
    'A trench is a similar structure that divers find below the coast.',
    'Granite is the most durable and widely sold of the building stones.',
    'Information societies are a recent development of the last century.',
    'An analogous system of lines is called **longitude** and latitude, with zero at the old observatory.',
    'The towns of the league agreed with the king in what is called the **Golden Bull** of the north.',
    'In hard winters, farmers that keep sheep lose many of them.',
    'The islands came under the rule of old chiefs called **caciques** before the war.',
    'A **galleon** is not only a ship of war but much more to the sailors of the time.',
    'Otto the Great, Karl the Bald, and Philip of Swabia, for instance, are kings who ruled by fear.',
    'Clerks work out the middle age of a **parish**, that is, the number that half of its people have passed.',
    'A **spring tide** means the ferries are late.',
    'A **scurvy** is one disease that sailors feared on long voyages.',
    'The finding of the eighth planet, now known as **Neptune**, was a triumph for the new theory.',
    'Scholars call this study **geology**, a word with Greek roots.',
    'Soon after the old king left **Utrecht**, a group of four sailors went back to their ships.',
    'Sailors value the strength of a lens, which is the power to make small things look large.',
    'Towns helped the wide spread of **literacy**: a town that has a school is likely to have readers.',
    'The building of long ships called **clinkers** took the men of a village all winter.',
    'The dangers of the sea include a storm called **williwaw** and the ice of the far north.',
    'A **sail** is considered old after ten summers on salt water.',
    'A **tide table** is a difficult list of figures that the next chapter explains.',
    'Additionally, the **moon** is a lamp for the sailors who are out at night.',
    'A longer **voyage** means a larger store of water and bread below the deck.',
    'Sailing in convoy involves two sailors in the crew of a small boat.',
    'A new mast represents a great day for the village.',
    'Rowing is a form of travel. Tar is a dark liquid. Oars are special kinds of tools.',
    'The Pilot Trust is a company that teaches young sailors how to steer a ship.',
    'The fishers of the north coast sell a dried fish called stockfish.',
    'A yawl is a completely different boat than a ketch or a cutter.',
    'Steersmen, or helmsmen, kept the ship on its way through the night.',
    'Adjust if the wind means a turn of the sails towards the shore.',
    'The depths are measured from the lowest tide of the year.',
    'A gale is an extremely complex event, and a calm is a complex event and one cause may not explain it.',
    'Rigging is a related subject that sailors learn on their first voyage.',
    'The fleet of the north was led by Anders **Holm**, who had sailed to the ice before.',
    'A crew consists of a captain, two mates and a cook with his boy.',
    'The sloop is native to the harbours of the western coast.',
    'Docking is the reverse process, in which a ship comes back to the quay.',
    'Weather studies on many ships at sea show that the wind turns in the afternoon.',
    'The gauge shows the mean depth of water in the locks, that is, the average height that carries the ships.',
    'Leif was the son of Erik the Red and a sailor without fear.',
    'Old towns are far less likely to be planned with straight streets than new ones.',
    '**Silt** is also one of the soils that a river carries to the sea.',
    'Der Rhein ist der wichtigste Verkehrsweg für die Städte an seinem Ufer.',
    'Kennzeichen einer Düne sind Gräser, die den Sand mit ihren Wurzeln halten.',
    'Ein Sonderfall ist der Binnensee, der keinen Abfluss ins Meer hat.',
    'Der Vierwaldstättersee ist ein See, der die.',
    'Die Furka ist ein Gebirge in der Schweiz.',
    'Der Hecht jagt neben der Barbe, der Schleie und der Brasse in den Seen des Nordens.',
    'Geerntet wird der Tang, sobald die Flut ihn auf den Strand geworfen hat.',
    'Die Höhe des Deichgelds beschreibt der Artikel über die Deichsteuern.',
    'Die Samen der Gräser am Deich werden zudem als Strandkorn bezeichnet.',
    'Der Deichgraf ist innerhalb des Neuen Bundes der Städte an der Küste wichtig.',
    'Die alte Hafenstadt ist seit dem Krieg vom Vereinigten Küstenbund unabhängig, aber als Markt mit ihm verbunden.',
    'Die Dünen sind entstanden, weil sich die Winde aus Nord und West seit langer Zeit am Strand begegnen.',
    'Der Fischhandel bezeichnet Brassen, Barben und viele Karpfen als Weißfische.',
    'Als ältester Wächter der Brücke gilt Kuno, der im Turm wohnte.',
    'Bei Hochwasser beträgt der Pegel des Rheins in der Stadt über neun Meter.',
    'Die Uferwege sind in allen Städten außer den Häfen und der Altstadt offen.',
    'An ihrem Anfang stehen gemessene oder geschätzte Daten mit Ortsbezug, sogenannte Pegeldaten.',
    'Le charbon est une cause importante de la pollution des villes.',
  ];
  // Goes through the long page and not through check, so gaps drawn from these sentences are
  // allowed and the test asks only that no meaning is added.
  checkGivesNone(sentences);
});

test('glossary lines are read in their usual forms, and labels are told from terms', () => {
  // The separators covered are the colon, hyphen, long dash, tab, the bars of a table and the
  // full-width colon of Japanese; below "Glossary" even a space will do. Headings such as "Verbs"
  // or "Word | Meaning" give no card, nor does "firth see fjord", which only refers to another
  // entry. "This is a loan" is shortened to "A loan". "The net weight of a load" repeats its term,
  // so the meaning starts behind "i.e.", and "Term: The term." has nothing left to tell.
  check([
    ['Cell: the unit of life\nTissue - a group of cells', 'Cell = the unit of life', 'Tissue = a group of cells'],
    ['- **Atom:** a particle\n- **Ion** — a charged atom', 'Atom = a particle', 'Ion = a charged atom'],
    ['Verbs\nhablo\tI speak\nhabló\the spoke', 'hablo = I speak', 'habló = he spoke'],
    ['| Word | Meaning |\n|---|---|\n| chien | dog |\n| chat | cat |', 'chien = dog', 'chat = cat'],
    ['1789: The Bastille falls\n1804: Napoleon is crowned', '1789 = The Bastille falls', '1804 = Napoleon is crowned'],
    ['細胞：生物の基本単位\n組織：細胞の集まり', '細胞 = 生物の基本単位', '組織 = 細胞の集まり'],
    ['Bond: This is a loan that can be traded.\nTerm: The term.', 'Bond = A loan that can be traded.'],
    [
      'Glossary\n\ndelta a plain of mud and sand that a river builds at its own mouth\n\nfirth see fjord\n\nriver bed the ground under a stream',
      'delta = a plain of mud and sand that a river builds at its own mouth',
      'river bed = the ground under a stream',
    ],
    [
      'Net weight: The net weight of a load, i.e., what it weighs unpacked.\nFares: For longer trips, it is cheaper to book early.',
      'Net weight = What it weighs unpacked.',
    ],
    [
      'Zoom: The slider allows you to pick a size.\nVisa: A permit that allows you to enter a country.',
      'Visa = A permit that allows you to enter a country.',
    ],
    [
      'name - der Name\nlesson - die Stunde\ncat - die Katze\ndate - das Datum',
      'name = der Name',
      'lesson = die Stunde',
      'cat = die Katze',
      'date = das Datum',
    ],
    [
      'Case study: Hale v. Ward (1971) – a duty of care towards learners',
      'Hale v. Ward (1971) = a duty of care towards learners',
    ],
    [
      'Air: oxygen, nitrogen and …\nMist: small drops (as in\nRain: the water of TODO\nFog: thick mist',
      'Fog = thick mist',
    ],
    ['Note: bring a pencil\nDue date: next Monday\nExample 2: three apples'],
    ['Ann: Hello all\nBob: Good morning\nAnn: Shall we start\nBob: Yes\nAnn: Fine\nBob: Good'],
  ]);
  // A list of phrases in two languages. The left side may be a question or a whole clause, which
  // in a glossary of one language would speak against a term.
  const phrases = 'How are you? - ¿Cómo estás?\nthank you - gracias\nwe are here - estamos aquí\nplease - por favor';
  // Four lines have to give four facts. The count is enough here, since the point is that "How are
  // you?" and "we are here" are not sorted out as a question and a sentence.
  assert.equal(factsIn(phrases).length, 4);
});

// Two cases show forms that must not become cards. "Mix the dough: Stir flour into water" looks
// like a term with its meaning, but both halves are orders. In the talk, the speakers' names come
// back with a colon and are no terms, and yet the definition spoken inside one line is found.
// Leaving out the whole talk would therefore fail as well.
test('tables, forms and two-line entries tell of their subjects, and steps and speakers are no terms', () => {
  // A table with more than one column of values gives a card for each filled cell, named after its
  // row and its column: two rocks times two columns make four cards, from "Basalt: Origin" to
  // "Marble: Use". Points nested below a term are joined by "; ". The lines from "Spit" to "Scree"
  // have no separator at all, and the term ends before "a" or "the". In the numbered entries with
  // a second line, "This is" goes and the article behind it gets the capital.
  check([
    [
      'Rock | Origin | Use\n---|---|---\nBasalt | cooled lava | paving\nMarble | pressed lime | statues',
      'Basalt: Origin = cooled lava',
      'Basalt: Use = paving',
      'Marble: Origin = pressed lime',
      'Marble: Use = statues',
    ],
    [
      '1. [[Dune]]\n   A hill of sand that the wind piled up.\n\n2. [[Reef]]\n   A ridge of coral below the waves.',
      'Dune = A hill of sand that the wind piled up.',
      'Reef = A ridge of coral below the waves.',
    ],
    [
      '- Dune\n  - moves with the wind\n  - has no plants\n- Reef\n  1. built by corals',
      'Dune = moves with the wind; has no plants',
      'Reef = built by corals',
    ],
    [
      'Spit a bar of sand\nFord a shallow place\nLoch a lake in a glen\nCairn a heap of stones\nScree the loose stones of a slope',
      'Spit = a bar of sand',
      'Ford = a shallow place',
      'Loch = a lake in a glen',
      'Cairn = a heap of stones',
      'Scree = the loose stones of a slope',
    ],
    [
      '"Lessor" means a person who lets a house.\n\n(2) "Lessee" means a person who pays rent for a house.',
      'Lessor = A person who lets a house',
      'Lessee = A person who pays rent for a house',
    ],
    [
      'What is the capital of Peru?\nLima\nWho painted it?\na monk\nWhere does the Nile end?\nin the sea',
      'What is the capital of Peru? = Lima',
      'Who painted it? = a monk',
      'Where does the Nile end? = in the sea',
    ],
    [
      '1. Sepal\nThis is a small leaf that guards a bud.\n2. Anther\nThis is the part of a flower that makes pollen.',
      'Sepal = A small leaf that guards a bud.',
      'Anther = The part of a flower that makes pollen.',
    ],
    ['1. Mix the dough: Stir flour into water.\n2. Shape the loaf: Fold it twice.\n3. Bake: Wait for an hour.'],
    [
      "TOM: Hi!\nANN: Hi! Ohm's law says that the current grows with the voltage.\nTOM: Thanks.\nANN: Fine.\nTOM: Bye!\nANN: Bye!",
      "Ohm's law = The current grows with the voltage",
    ],
  ]);
});

// The label that says "here is a definition" must not become the term itself, in whatever language
// it is written and whether or not it has a number.
test('a definition is read as one however its writer labels it', () => {
  // "Definición (Estadía)." and "Definition 2.1 (Mole)." name their term in brackets. For "Mole"
  // the sentence then repeats the term, so the meaning starts behind "ist"; for "Estadía" it
  // starts at once. The sentence "Cuesta dinero." after it is a remark and stays out. In the table
  // with a single column, the title is the term and the cell below it the meaning.
  check([
    [
      '# Puertos\n\n**Definición (Estadía).** Tiempo que un barco pasa en el puerto para cargar.\n\nCuesta dinero.',
      'Estadía = Tiempo que un barco pasa en el puerto para cargar.',
    ],
    [
      '# Häfen\n\nDefinition 2.1 (Mole). Eine Mole ist ein Damm, der den Hafen vor den Wellen schützt.',
      'Mole = Ein Damm, der den Hafen vor den Wellen schützt',
    ],
    [
      '| Función | En qué consiste |\n| --- | --- |\n| Practicaje | guía los barcos hasta su muelle |\n| Estiba | reparte la carga en la bodega |',
      'Practicaje = guía los barcos hasta su muelle',
      'Estiba = reparte la carga en la bodega',
    ],
    [
      '# Ports\n\n| **Darse** |\n| --- |\n| Bassin fermé où les bateaux attendent la marée |\n\nOn y entre le soir.',
      'Darse = Bassin fermé où les bateaux attendent la marée',
    ],
  ]);
});

// The kind of a box decides as well as its form. A note titled "Bollard" gives a card, while a
// warning titled "Thin ice" with the same layout gives none. A box that says only "Definition"
// takes its term from the heading above it, here "Tides". Boxes with questions as titles give the
// question and its answer.
test('boxes, tables and lists of terms are read in the forms that note apps write', () => {
  // Each argument is the inside of one row, already written as cells. The helper adds the row and
  // table tags, so a case shows just the cells that matter to it.
  const page = (...rows: string[]) => `<table>\n${rows.map((row) => `<tr>${row}</tr>`).join('\n')}\n</table>`;
  // Smaller marks are taken out on the way: the footnote "[^1]" behind a title, the line break
  // inside a cell, which turns into a space, and the hidden remark in the sentence on ebb. "Rain
  // -> floods -> loss" has two arrows, so it is a chain of effects and no term with a meaning. A
  // table may also lie on its side: where the row is called "Definition", the titles of the
  // columns are the terms, and with a single value column the heading above, "Buoy", is the term.
  check([
    ['# Tides\n\n> [!info] Definition\n> The rise and fall of the sea.', 'Tides = The rise and fall of the sea.'],
    [
      '> [!definition] **Sluice**\n> The sluice is a gate that holds back water.',
      'Sluice = A gate that holds back water.',
    ],
    [
      'Ships need them.\n\n> [!info] Definition 2 (Lock)[^1]\n> A basin in which ships are lifted.',
      'Lock = A basin in which ships are lifted.',
    ],
    ['> [!note] Bollard\n> A short post to which a ship is tied.', 'Bollard = A short post to which a ship is tied.'],
    [
      '!!! abstract "Écluse"\n\n    Bassin qui soulève les bateaux.\n\nElle ouvre le matin.',
      'Écluse = Bassin qui soulève les bateaux.',
    ],
    [
      [
        '??? question "Qui garde le port ?"\n    Le pilote, qui connaît les courants.',
        '??? question "Quand la mer monte-t-elle ?"\n    Deux fois par jour.',
        '??? question "Où dorment les bateaux ?"\n    Dans la darse.',
      ].join('\n\n'),
      'Qui garde le port ? = Le pilote, qui connaît les courants.',
      'Quand la mer monte-t-elle ? = Deux fois par jour.',
      'Où dorment les bateaux ? = Dans la darse.',
    ],
    ['> [!info] Definition 3 (Even ring)\n> Let R be a ring. It is so called if it has two halves.'],
    ['> [!warning] Thin ice\n> A pond that has frozen in one night.'],
    [
      page('<th>Term</th><th>Definition</th>', '<td>Weir</td><td>A low dam over which<br>a river flows.</td>'),
      'Weir = A low dam over which a river flows.',
    ],
    [page('<td><img src="a.png"></td><td>The harbour</td>', '<td>A map of the harbour</td>')],
    [
      '<dl><dt>Keel</dt><dd>The beam along the bottom of a ship.</dd></dl>',
      'Keel = The beam along the bottom of a ship.',
    ],
    [
      '- Hull -> a body that keeps water out\n- Mast -> tall pole that carries the sails\n- Rain -> floods -> loss',
      'Hull = a body that keeps water out',
      'Mast = tall pole that carries the sails',
    ],
    [
      '| Dimension | Quay | Pier |\n|---|---|---|\n| **Definition** | A wall along the water. | A bridge that ends in the sea. |',
      'Quay = A wall along the water.',
      'Pier = A bridge that ends in the sea.',
    ],
    [
      '## Buoy\n\n| Field | Value |\n|---|---|\n| **Definition** | A float that marks a channel. |\n| Colour | Red |',
      'Buoy = A float that marks a channel.',
    ],
    ['Ebb <!-- ask again on Friday --> is the flow of water out to sea.', 'Ebb = The flow of water out to sea'],
  ]);
});

test('among headings that stand above their meanings, one speaks for the others', () => {
  // Three entries that need no help: each second line names a kind of thing with its article and
  // then narrows it down, as in "A ridge of stones that a glacier has left". They show that this
  // page puts meanings below its headings.
  const sure = [
    'Erosion\nThe process by which wind and water carry rock away.',
    'Sluice\nA device that holds back the water of a canal.',
    'Moraine\nA ridge of stones that a glacier has left.',
  ];
  // Only the first line of an entry becomes the heading, because the "### " goes before the whole
  // entry and the line break inside it stays. The second line is then the text below that heading.
  const terms = (...entries: string[]) => factsIn(entries.map((entry) => `### ${entry}`).join('\n\n'));
  // Opens with "Resting" and no article, so the line by itself could as well be a remark. What
  // speaks for it is its company.
  const doubtful = 'Anchorage\nResting in calm water until the storm has passed.';
  // Looks for the one fact with includes, as the three sure ones are not in question here.
  assert.ok(terms(...sure, doubtful).includes('Anchorage = Resting in calm water until the storm has passed.'));
  // The same company doesn't help a full sentence that tells what ships do at a harbour. The check
  // is for the start "Harbour", so a meaning in any wording would fail, and not merely the exact
  // line.
  assert.ok(!terms(...sure, 'Harbour\nShips wait here for the tide.').some((fact) => fact.startsWith('Harbour')));
});

test('a statement that the reader is to judge is no truth', () => {
  // The text opens with a true definition, to which a case adds its own ending.
  const text = (end: string) => `# Häfen\n\nEine Mole ist ein Damm, der den Hafen vor den Wellen schützt.\n\n${end}`;
  // The sentence on the buoy has the faultless form of a definition: article, "ist ein" and a
  // clause with "das". Just the two options below it, "Richtig" and "Falsch", show that the reader
  // is to decide whether it holds.
  const options = '1. Eine Boje ist ein Haus, das am Ufer steht.\n\n- Richtig\n- Falsch';
  // The definition of "Mole" must remain. A rule that gave up on the whole text as soon as it saw
  // such options would pass on the buoy and fail here.
  assert.deepEqual(meaningsIn(text(options)), ['Mole = Ein Damm, der den Hafen vor den Wellen schützt']);
});

test('the name by which other notes link to a line is no part of it', () => {
  // In notes, a "^" with a name at the end of a line is the mark to which other notes link. The
  // first line carries one behind its full stop and has to end at "olas."; the second has none and
  // must come through unchanged.
  assert.deepEqual(
    meaningsIn(
      '# Puertos\n\n- Dique: muro que protege el puerto de las olas. ^muro-dique\n- Boya: cuerpo que flota en el mar.',
    ),
    ['Dique = muro que protege el puerto de las olas.', 'Boya = cuerpo que flota en el mar.'],
  );
});

test('the lines of a case that is worked through are no terms of the text', () => {
  // Two lines that are good definitions in themselves, so that whatever makes them fail has to
  // come from where they stand.
  const lines =
    '- Dique: muro que protege el puerto de las olas.\n- Boya: cuerpo flotante que marca un lugar en el mar.';
  // Only the heading varies. The bold "Resolución" above the lines is there in both texts, so it
  // can't be what decides, and "Fin" closes the section after them.
  const text = (heading: string) => `# Puertos\n\n## ${heading}\n\n**Resolución**:\n\n${lines}\n\n## Fin`;
  // Below an ordinary heading both lines count, which shows that the empty result that follows is
  // due to the heading.
  assert.equal(meaningsIn(text('Obras del puerto')).length, 2);
  // "Supuesto práctico" announces a case to be worked through, and what is said below it holds for
  // that case alone.
  assert.deepEqual(meaningsIn(text('Supuesto práctico: el puerto de Vigo')), []);
});

// Lines of a bare list have no separator, so a term can be told only from the way a line goes on.
test('a bare list gives the terms with which its points open, but no fragments', () => {
  // "Erosion wears rocks down" has a subject and its verb, so the subject is asked for and the
  // line gets the full stop that it lacks. "Calculated by dividing" has lost its subject, and
  // "Slow growth of the northern towns" has no verb, so neither gives anything. In the second list
  // a point that ends in a colon is a term, and the next point is its meaning: four points make
  // two cards.
  check([
    [
      '- Erosion wears rocks down by wind and water\n- Calculated by dividing the mass by the volume\n- Slow growth of the northern towns',
      '[Erosion] wears rocks down by wind and water.',
    ],
    [
      '- Trenches:\n- Ditches that shelter soldiers\n- Raids:\n- Sudden attacks by night',
      'Trenches = Ditches that shelter soldiers',
      'Raids = Sudden attacks by night',
    ],
  ]);
});

/**
 * Six sentences on six days of rain that explain nothing; day runs from 0 to 5, hence the + 1.
 * They outnumber the four entries of the list put behind them, so the list can't count as the main
 * matter of the text.
 */
const REMARKS = Array.from({ length: 6 }, (_, day) => `Am ${day + 1}. Tag regnete es den ganzen Nachmittag im Tal.`);

test('a list of terms is read as one wherever it stands, and a list of features is not', () => {
  // The list comes last, behind the heading and the six remarks, and is the only thing in which
  // the cases differ.
  const after = (list: string) => `# Der Fluss\n\n${REMARKS.join('\n\n')}\n\n${list}`;
  // The pairs serve twice, for the lists that go in and for the facts that should come out. Each
  // meaning is a short phrase around a noun, such as "Inneres Ufer einer Kurve", and none is a
  // full sentence.
  const terms = [
    ['Mäander', 'Schlangenförmiger Fluss'],
    ['Schotter', 'Ablagerungen im Fluss'],
    ['Prallhang', 'Äußeres Ufer einer Kurve'],
    ['Gleithang', 'Inneres Ufer einer Kurve'],
  ];
  const facts = terms.map(([term, meaning]) => `${term} = ${meaning}`);
  // The same four pairs in two layouts: as points with a colon, and as a bare line with ": "
  // before the meaning on the next one. Both have to give the same facts in the same order.
  check([
    [after(terms.map(([term, meaning]) => `- ${term}: ${meaning}`).join('\n')), ...facts],
    [after(terms.map(([term, meaning]) => `${term}\n: ${meaning}`).join('\n\n')), ...facts],
  ]);
  // Four points with a colon again, but "sehr groß", "meist braun" and "kalt und klar" are
  // qualities of the river. The labels name what is measured, and nothing tells what length or
  // colour is.
  const features = after('- Länge: sehr groß\n- Farbe: meist braun\n- Wasser: kalt und klar\n- Alter: kaum bekannt');
  // Asks merely that no fact is a meaning. A text without any facts passes too, since every holds
  // for an empty list.
  assert.ok(factsIn(features).every((fact) => !fact.includes(' = ')));
});

test('lines that tell what a thing is good for, or go on about their own label, are remarks', () => {
  // Both lines open with a noun that could well start a meaning ("utilisation de cartes", "étude
  // des bancs"). What gives them away is the heading "Applications de la cartographie" under which
  // they are put.
  const uses = '- Navigation: utilisation de cartes pour trouver le port.\n- Pêche: étude des bancs de sable du large.';
  // Two plain definitions that stand above the uses, so that the same text holds lines to keep and
  // lines to drop.
  const told =
    '- Marée: le niveau de la mer que la lune fait monter.\n- Estran: la partie du rivage que la mer découvre.';
  // The line on "Spore" is a full sentence that uses the label itself: certain algae make a spore.
  // It tells something about spores and takes for granted that one knows them. "Thalle" is
  // followed by a noun that says what it is.
  const stages =
    '- Spore: certaines algues produisent une spore qui flotte.\n- Thalle: le corps plat que forme une algue.';
  // The uses have to vanish while the two definitions above them stay, in one text with one
  // layout. In the Spanish case "Motivo del cierre" labels a reason, and a whole sentence on what
  // somebody thought follows it; "Espigón" in the line before is followed by a noun with a clause.
  check([
    [
      `# La côte\n\n${told}\n\n## Applications de la cartographie\n\n${uses}`,
      'Marée = le niveau de la mer que la lune fait monter.',
      'Estran = la partie du rivage que la mer découvre.',
    ],
    [`# Les algues\n\n${stages}`, 'Thalle = le corps plat que forme une algue.'],
    [
      '# El puerto\n\nLos barcos llegan tarde.\n\nLa villa duerme.\n\nNadie los espera.\n\n- Espigón: muro de piedras que frena las olas.\n- Motivo del cierre: La reina consideró que el puerto costaba demasiado.',
      'Espigón = muro de piedras que frena las olas.',
    ],
  ]);
});

// "Sogenannten" and "denominado" announce a term without telling what it means, so the meaning has
// to be looked for nearby.
test('a sentence that merely names its term gives the meaning that stands beside it, or nothing', () => {
  // "Sperrvermerk" is named, but nothing near it explains it, so it gives no card. "Deichsteuern"
  // is named in one sentence, and the next opens with "Dies sind": that sentence supplies the
  // meaning and loses its opening. For "cloroplasto" the bracket behind the term says more than
  // "un orgánulo" before it and is preferred. A fix for one of these should leave the first term
  // without a card.
  check([
    [
      'Im Rahmen der Planung kommt es zu dem sogenannten Sperrvermerk. Daneben gibt es noch die Deichsteuern. Dies sind jährliche Abgaben, welche alle Bewohner der Küste zahlen.',
      'Deichsteuern = Jährliche Abgaben, welche alle Bewohner der Küste zahlen',
    ],
    [
      'La energía se produce en un orgánulo denominado cloroplasto (orgánulo que contiene el pigmento verde).',
      'cloroplasto = Orgánulo que contiene el pigmento verde',
    ],
  ]);
});

// The same layout can hold terms or not. "Rada. Lugar en el que los barcos esperan." gives a card,
// while "Paseo. Sal al puerto." has an order behind its first word, and its whole list gives
// nothing. Subjects told of in the past tense get a meaning here too; in both of those cases the
// text comes back to its subject in the sentences that follow.
test('what a term means is found beside it, below its heading, and behind a few words that lead to it', () => {
  // Which opening words go depends on what they carry. "Es" and "Son" only link, so "Es una curva"
  // becomes "Una curva" and "Está formado" becomes "Formado". "Se encargan de señalar" says what
  // buoys do and stays whole, and "Pueden ser de madera" tells only of what may be, so it gives no
  // card. "Description" is a label, so the heading "Dinghy" above it is the term. The meaning of a
  // moat ends before "because", which gives a reason and not a feature.
  check([
    [
      'Doctors look for the **aetiology** (the study of what brings an illness about) of each case that they see.',
      'aetiology = The study of what brings an illness about',
    ],
    [
      '# Formen\n\nEs gibt viele.\n\n## Watt\n\nDas Watt ist der flache Meeresboden der Nordsee.\n\n## Geest\n\nSie liegt höher.',
      'Watt = Der flache Meeresboden der Nordsee',
    ],
    [
      'Meandro: Es una curva que el río forma.\nDelta: Es un terreno de lodo.',
      'Meandro = Una curva que el río forma.',
      'Delta = Un terreno de lodo.',
    ],
    [
      'Dársenas: Son zonas tranquilas situadas detrás del muelle.\nMareógrafo: Está formado por una boya y un lápiz.\nBoyas: Se encargan de señalar el canal del puerto.\nEsclusa: Pueden ser de madera o de hierro.',
      'Dársenas = Zonas tranquilas situadas detrás del muelle.',
      'Mareógrafo = Formado por una boya y un lápiz.',
      'Boyas = Se encargan de señalar el canal del puerto.',
    ],
    [
      '1. Bajamar. Nivel del agua que deja ver el fondo.\n2. Rada. Lugar en el que los barcos esperan.\n3. Espigón. Muro de piedras que frena las olas.',
      'Bajamar = Nivel del agua que deja ver el fondo.',
      'Rada = Lugar en el que los barcos esperan.',
      'Espigón = Muro de piedras que frena las olas.',
    ],
    ['1. Cena ligera. Pan y queso.\n2. Paseo. Sal al puerto.\n3. Descanso. Duerme ocho horas.'],
    [
      '## G\n\n**Gezeit.** Heben und Senken des Meeres im Lauf eines Tages.\n\n**Groden**. Neues Land, das vor einem Deich entsteht.\n\n## P\n\n**Priel.** Wasserlauf im Watt, der bei Ebbe nicht austrocknet.',
      'Gezeit = Heben und Senken des Meeres im Lauf eines Tages.',
      'Groden = Neues Land, das vor einem Deich entsteht.',
      'Priel = Wasserlauf im Watt, der bei Ebbe nicht austrocknet.',
    ],
    [
      'Flutwellen sind hohe Wellen, die ein Sturm an die Küste treibt. Hierzu dienen Deiche, die der Sand schützt.',
      'Flutwellen = Hohe Wellen, die ein Sturm an die Küste treibt',
    ],
    [
      'Die **relative** Feuchte gibt an, wie viel Wasser die Luft enthält.',
      'relative Feuchte = Gibt an, wie viel Wasser die Luft enthält',
    ],
    [
      '# Boats\n\nThere are many.\n\n## Dinghy\n\n**Description:** a small open boat that a ship tows\n\nIt is cheap.',
      'Dinghy = a small open boat that a ship tows',
    ],
    [
      'Emma Hart war eine Ärztin aus Leeds mit einer eigenen Klinik. Hart lernte viel. Emma Hart lehrte auch. Emma Hart schrieb Bücher.',
      'Emma Hart = Eine Ärztin aus Leeds mit einer eigenen Klinik',
    ],
    [
      'A **tie** is when two teams meet, and both have the same points.',
      'tie = When two teams meet, and both have the same points',
    ],
    ['El flete fijo medio es el **flete fijo** dividido por el número de barcos.'],
    ['A moat is a ditch that stops attackers, because few can swim.', 'moat = A ditch that stops attackers'],
    [
      'Die Friesen waren Seefahrer von der Küste der Nordsee. Friesen bauten Deiche. Friesen hielten Kühe.',
      'Friesen = Seefahrer von der Küste der Nordsee',
    ],
  ]);
});

// Copying a page can paste its margin notes right into the sentences, without a space between the
// term and its note.
test('what the margin of a page says of a term is taken out of the sentence into which it was copied', () => {
  // "codexA book of pages between two covers., which was dear" has to be taken apart twice: the
  // term ends where a capital follows a small letter, and the note ends at its full stop, where
  // the sentence goes on. The third term has four words, "tragedy of the commons", and the
  // quotation mark before it shows where it begins. Its note ends in two full stops, and neither
  // is kept.
  check([
    [
      'Monks wrote the codexA book of pages between two covers., which was dear. Their rooms, called scriptoriaRooms in which monks copied books. in Latin, were cold. Few knew the “tragedy of the commonsLand that a village shares..”',
      'codex = A book of pages between two covers',
      'scriptoria = Rooms in which monks copied books',
      'tragedy of the commons = Land that a village shares',
    ],
  ]);
});

// A sentence can have the form of a definition and yet tell only how a thing ranks, what part it
// plays or where its name comes from.
test('a rank, a role, the origin of a word or an assumption is no meaning', () => {
  // "Which are the most common vessels" is a rank and "plays a central role" a role. Below the
  // heading "Assumptions" even a well-formed sentence on the sea is something supposed, and no
  // truth to learn. The rest are to be kept: the meaning of "gridlock" runs on through its commas
  // to the end, and "the entirety of" may stand although "represents" often leads to a judgement.
  // A short form that was introduced in brackets is shown together with its long form.
  check([
    ['Letters are a better way to send news that hurts.'],
    ['A ferry is a vessel that plays a central role in the traffic of the port.'],
    ['The word “moraine” is a blend of the French words for a snout and a heap.'],
    ['Let us start with barges, which are the most common vessels on the canal.'],
    ['# Tides\n\n## Assumptions\n\nThe sea is a flat plate that covers the whole globe.'],
    [
      'A gridlock is a state in which ships fill every lock, and waiting for each other, they all stand still.',
      'gridlock = A state in which ships fill every lock, and waiting for each other, they all stand still',
    ],
    [
      'A moraine represents the entirety of the stones that a glacier leaves.',
      'moraine = The entirety of the stones that a glacier leaves',
    ],
    [
      'Ships have an automatic tracking system (ATS). ATS is a device that tells others where the ship is.',
      'automatic tracking system (ATS) = A device that tells others where the ship is',
    ],
  ]);
});

test('captions are read without their times', () => {
  // The times stand on lines of their own in the middle of a sentence. With "0:06" taken out, "an
  // opening in the crust through which" meets "magma and ash escape", and the definition is whole
  // again. The greeting and the thanks give no cards.
  check([
    [
      '0:00\nWelcome back. A volcano is an opening in the crust through which\n0:06\nmagma and ash escape. Thanks for\n0:11\nwatching!',
      'volcano = An opening in the crust through which magma and ash escape',
    ],
  ]);
});

// Tables that were copied lose their lines, and what is left are tabs, or spaces that line the
// columns up.
test('tables that were copied out of a document are read by their columns', () => {
  // In the first table a single space parts "schützen (vor + Dat.)" from "to protect", so spaces
  // alone don't show the border. The place does: in all three rows the English starts after 22
  // characters. Three columns without titles put the second and third together, as in "go = went,
  // gone". With titles, each filled cell gets a card of its own. The origin of marble is left
  // empty, so that row gives one card, and its last cell must still count as "Use".
  check([
    [
      'Unit 4\n\ndie Dürre             drought\nder Müll              rubbish\nschützen (vor + Dat.) to protect',
      'die Dürre = drought',
      'der Müll = rubbish',
      'schützen (vor + Dat.) = to protect',
    ],
    ['Deutsch\tEnglisch\nder Hund\tdog\ndie Katze\tcat', 'der Hund = dog', 'die Katze = cat'],
    ['go\twent\tgone\nsee\tsaw\tseen\nbe\twas\tbeen', 'go = went, gone', 'see = saw, seen', 'be = was, been'],
    [
      'Rock\tOrigin\tUse\nBasalt\tcooled lava\tpaving\nMarble\t\tstatues',
      'Basalt: Origin = cooled lava',
      'Basalt: Use = paving',
      'Marble: Use = statues',
    ],
  ]);
});

// Uses allFactsIn, because beside a good definition a gap may be kept only as a spare one.
test('a sentence that opens with a pronoun is read with the name that the one before gives it', () => {
  // "It began in 1356" is shown with the League as its subject, since nobody could answer it
  // otherwise. The sentence has two years, and one of them is asked for. In the second case "It"
  // follows a sentence that names no one, so nothing is made of it, although it has a year. In the
  // last case two people are named before "He", either of whom could be meant, so the sentence is
  // dropped and not guessed at.
  check(
    [
      [
        'The Hanseatic League was a union of trading towns. It began in 1356 and ended in 1669.',
        'Hanseatic League = A union of trading towns',
        'The Hanseatic League began in [1356] and ended in 1669.',
      ],
      ['The towns chose a council in secret. It was chosen in 1356 by their oldest members.'],
      [
        'In 1860 Clara Bell opened a school in Leeds. She taught the children of poor miners.',
        'In [1860] Clara Bell opened a school in Leeds.',
        '[Clara Bell] taught the children of poor miners.',
      ],
      [
        'Clara Bell met James Ross in Leeds. He taught the children of rich miners.',
        '[Clara Bell] met James Ross in Leeds.',
      ],
    ],
    allFactsIn,
  );
});

test('a text that defines too little gives gaps on its years and names', () => {
  // The line break and the indentation are part of the string, so the text also shows that a break
  // between two sentences does no harm. It holds three numbers of four digits: two are years, and
  // "$1500" is a sum of money.
  const history = `In 1488 a Portuguese ship rounded the southern tip of Africa. They returned home in 1489.
    Vasco da Gama reached the coast of India with the help of a local pilot. The voyage cost $1500 in the money of today.`;
  // Four sentences give two gaps. "They returned home in 1489" has a year, but no name was given
  // for which "They" could stand, and the price in the last sentence is not taken for a date. The
  // name is asked for as a whole, with the small "da" in the middle. No sentence gives more than
  // one gap, which agrees with detailOf, whose result is a single detail or none.
  assert.deepEqual(allFactsIn(history), [
    'In [1488] a Portuguese ship rounded the southern tip of Africa.',
    '[Vasco da Gama] reached the coast of India with the help of a local pilot.',
  ]);
});

// Without a definition, a year or a name, what remains to ask for is a noun that a reader has
// probably just learnt from the text.
test('a text that defines too little gives gaps on nouns that everyday language seldom uses', () => {
  // "Resin", "forteresse" and "Chlorophyll" are chosen, and not "winter", "guerre" or "Pflanzen"
  // from the same sentences, which everyday language uses often. German writes all its nouns with
  // a capital, so the capital of "Chlorophyll" proves nothing there. The second sentences hold
  // common words, and two of them open with a pronoun, so they give no gap.
  check([
    [
      'Every winter the damaged tree releases a sticky resin. The forest is beautiful, and people like to visit it.',
      'Every winter the damaged tree releases a sticky [resin].',
    ],
    [
      'Pendant la guerre, une bombe a détruit la forteresse en une seule journée. Elle est toujours fermée.',
      'Pendant la guerre, une bombe a détruit la [forteresse] en une seule journée.',
    ],
    [
      'Die grünen Pflanzen nehmen Licht und Luft von außen mit dem Chlorophyll ihrer Blätter auf. Sie wachsen im Wald.',
      'Die grünen Pflanzen nehmen Licht und Luft von außen mit dem [Chlorophyll] ihrer Blätter auf.',
    ],
  ]);
});

// A gap should have one answer that a reader can work out from the words around it.
test('a gap is no piece of a name, no verb, and no item of a list', () => {
  // The stop behind the initial must end neither the sentence nor the name, which is asked for as
  // a whole. "Consideraban" is a verb, and its sentence also has "la", which points to something
  // unnamed, so it gives nothing. In "quartz, feldspar and mica" any of the three could fill a
  // blank in the list, so none is asked.
  check([
    [
      'The physicist John F. Hale was born in Leeds after the war.',
      'The physicist [John F. Hale] was born in Leeds after the war.',
    ],
    ['Los campesinos y los obreros la consideraban demasiado lenta para las ciudades.'],
    ['The soil of the valley holds quartz, feldspar and mica.'],
  ]);
});

// Whether the verb stays depends on what the meaning would be without it. "Gibt an, wieviel Salz
// das Meer enthält" keeps it, as the rest is no phrase of its own, whereas "bezieht sich auf den
// Unterschied" loses it and changes case to "Der Unterschied". The second sentence of that case,
// on "Trübung", has the same form but says too little with "wieviel man sieht".
test('other languages say what a term means in forms of their own', () => {
  // The term may stand in the middle of a frame, as in "Unter einer Legierung versteht man", or at
  // the very end, as in "nennt man Sedimentation", and its article goes in both. In the Spanish
  // case the term is "densidad" alone, without "de una sustancia", for the bold marks end there.
  // French and Italian meanings may start with a shortened article, whose first letter gets the
  // capital while the apostrophe stays as it was written.
  check([
    [
      'Unter einer Legierung versteht man ein Gemisch aus mehreren Metallen.',
      'Legierung = Ein Gemisch aus mehreren Metallen',
    ],
    [
      'Das langsame Sinken von Teilchen in einer Flüssigkeit nennt man Sedimentation.',
      'Sedimentation = Das langsame Sinken von Teilchen in einer Flüssigkeit',
    ],
    [
      'Der Salzgehalt gibt an, wieviel Salz das Meer enthält. Die Trübung gibt an, wieviel man sieht.',
      'Salzgehalt = Gibt an, wieviel Salz das Meer enthält',
    ],
    [
      'Die Frostgrenze bezeichnet, bis in welche Tiefe der Boden im Winter gefriert.',
      'Frostgrenze = Bezeichnet, bis in welche Tiefe der Boden im Winter gefriert',
    ],
    [
      'Der Tidenhub bezieht sich auf den Unterschied der Höhe, den das Wasser zwischen Ebbe und Flut erreicht.',
      'Tidenhub = Der Unterschied der Höhe, den das Wasser zwischen Ebbe und Flut erreicht',
    ],
    [
      'Un volcan est une ouverture de la croûte par laquelle sort du magma.',
      'volcan = Une ouverture de la croûte par laquelle sort du magma',
    ],
    [
      'On appelle érosion l’usure des roches par l’eau et par le vent.',
      'érosion = L’usure des roches par l’eau et par le vent',
    ],
    [
      'La **densidad** de una sustancia es la relación entre su masa y el volumen que ocupa.',
      'densidad = La relación entre su masa y el volumen que ocupa',
    ],
    [
      'Se denomina aleación a la mezcla de un metal con otros elementos.',
      'aleación = La mezcla de un metal con otros elementos',
    ],
    [
      'Il **vulcano** è un’apertura della crosta dalla quale esce il magma.',
      'vulcano = Un’apertura della crosta dalla quale esce il magma',
    ],
  ]);
});

// The Arabic and the Polish case expect a gap on the bold word, where German and Japanese give a
// meaning.
test('other languages get gaps on bold and introduced terms, but none that lean on a "this"', () => {
  // In three of the texts a second bold word follows a "this": "Diese Membran", "この葉緑体" and "هذه
  // المادة". Such a word repeats or points to something said before, so its sentence gives no gap,
  // bold or not. In Japanese there are no spaces to part the words: "とは" marks the end of the
  // term, and the closing "です" is cut from the meaning.
  check([
    [
      'Die Osmose ist eine Bewegung von Wasser durch eine Membran. Diese **Membran** lässt nicht alle Teilchen hindurch.',
      'Osmose = Eine Bewegung von Wasser durch eine Membran',
    ],
    [
      '光合成とは、植物が光を使って糖を作る働きです。この**葉緑体**は植物の細胞の中にたくさんあります。',
      '光合成 = 植物が光を使って糖を作る働き',
    ],
    [
      'تحتوي **النواة** على المادة الوراثية في الخلية الحية. هذه **المادة** تنتقل من جيل إلى جيل آخر.',
      'تحتوي [النواة] على المادة الوراثية في الخلية الحية.',
    ],
    [
      'Rośliny wytwarzają cukier w procesie **fotosyntezy** dzięki światłu.',
      'Rośliny wytwarzają cukier w procesie [fotosyntezy] dzięki światłu.',
    ],
  ]);
});

test('pasted text is unwrapped, and its bare headings become topics', () => {
  // Written against the left edge, because any indentation would become part of the text. It has
  // three difficulties: lines that break in mid-sentence, the word "wa-" and "ter" split over two
  // lines, and the headings "Rivers" and "Glaciers", which have no mark and no blank line around
  // them.
  const text = `Rivers
A meander is a wide bend that a river cuts into the flat land of its lower
course. An estuary is the stretch of a river in which fresh and salt wa-
ter mix.
Glaciers
A crevasse is a deep crack in the surface of moving ice.`;
  // Calls digestOf directly, since the headings are looked at here and shown leaves them out.
  const { facts } = digestOf({ name: 'Set', text });
  // Checks the number of facts along with their topics: three definitions, two below the first
  // heading and one below the second. Were "Glaciers" joined to the line before it, the last topic
  // would be wrong.
  assert.deepEqual(
    facts.map(({ sentence }) => sentence.heading),
    ['Rivers', 'Rivers', 'Glaciers'],
  );
  // The second fact is the one with the split word. Here the hyphen and the break both go, so that
  // "wa-" and "ter" make "water", while at an ordinary break a space takes the place of the line's
  // end.
  assert.equal(factsIn(text)[1], 'estuary = The stretch of a river in which fresh and salt water mix');
});

test('where a long text says too little of a term for a meaning, its sentence is asked instead', () => {
  // Forty paragraphs that make the text long and bring the chloroplasts back again and again
  // without telling what they are. The break at the end of the string keeps the repeated sentences
  // apart.
  const told = 'Light falls on the chloroplasts all day, and few of them ever rest in the shade.\n\n'.repeat(40);
  // Here the term is bold and has its own heading, but the sentence says where the sugar is made
  // and not what chloroplasts are.
  const sentence =
    'Every green cell of a plant or an alga makes its sugar from light, water and air in its **chloroplasts**.';
  // The epiphyte has a real definition and gives a meaning. For the chloroplasts the whole
  // sentence is expected with the bold word as its answer, made from the input by exchanging the
  // marks for brackets, so that both can't drift apart.
  assert.deepEqual(
    factsIn(
      `An **epiphyte** is a plant that grows on another plant without feeding on it.\n\n## Chloroplasts\n\n${sentence}\n\n${told}`,
    ),
    [
      'epiphyte = A plant that grows on another plant without feeding on it',
      sentence.replace('**chloroplasts**', '[chloroplasts]'),
    ],
  );
});

test('a term may be a heading, with its meaning as the first point below', () => {
  // Makes the text long with sentences that define nothing, so that a fact from the short notes
  // below has to hold its own.
  const told = 'Most of them came by boat, and few of them ever saw their own village again.\n\n'.repeat(40);
  // Heading and first point vary; the second point and the section "Others" are the same in all
  // texts, so a different outcome is due to those two arguments.
  const notes = (heading: string, point: string) =>
    factsIn(`# Notes\n\n${told}\n\n## ${heading}\n- ${point}\n- seen in many places\n\n## Others\n- None`);
  // "What is" goes from the heading and leaves "Erosion" as the term. The point has no article and
  // a small letter; it gets a capital, and the second point is not added to it.
  assert.deepEqual(notes('What is Erosion', 'process by which wind and water carry rock away'), [
    'Erosion = Process by which wind and water carry rock away',
  ]);
  // Each of these changes one thing in the case above. "Rocks that are carried away" names what
  // erosion moves and not what it is, "design a method" is an order, and "Causes" is a heading for
  // a list and no term, although the point below it is the same as in the case that succeeds. The
  // filter leaves gaps aside.
  for (const [heading, point] of [
    ['Erosion', 'rocks that are carried away by the wind'],
    ['Erosion', 'design a method to measure it'],
    ['Causes', 'process by which wind and water carry rock away'],
  ] as const)
    assert.deepEqual(
      notes(heading, point).filter((fact) => fact.includes(' = ')),
      [],
      point,
    );
});

// Much that stands between a term and its meaning has to go: other names ("am Meer auch Sandberg
// genannt"), praise ("fascinant"), words that lean on another sentence ("ebenfalls", "jedoch") and
// frames such as "est un terme ancien qui désigne". What limits the meaning stays, as in "à partir
// du noyau" or "al pasar por un tubo frío". Commas on both sides therefore don't suffice as a sign
// that something may be dropped.
test('German, French and Spanish sentences give terms with their meanings', () => {
  // In German, taking a phrase out of its sentence changes its endings. "Den Züchter" becomes "Der
  // Züchter", "den Quotienten" becomes "Der Quotient", and terms are set right as well: "Als
  // ruhenden Gletscher" gives "ruhender Gletscher", "Unter öffentlichem Eigentum" gives
  // "öffentliches Eigentum". "Steigt das Wasser ... an, spricht man" opens with its verb, so the
  // meaning starts with "Wenn" and ends in "ansteigt", with the parted prefix joined to the verb
  // again.
  check([
    [
      "Le varroa, un parasite qui vit sur les abeilles, s'est répandu dans toutes les ruches du pays.",
      'varroa = Un parasite qui vit sur les abeilles',
    ],
    [
      'Les vésicules sont des poches qui, à partir du noyau, contiennent les protéines, et leur taille varie.',
      'vésicules = Des poches qui, à partir du noyau, contiennent les protéines',
    ],
    [
      'Une guerre idéologique est un conflit où les camps ne se battent pas seulement pour des terres, mais pour imposer leurs idées.',
      'guerre idéologique = Un conflit où les camps ne se battent pas seulement pour des terres, mais pour imposer leurs idées',
    ],
    ['On appelle fjord médian une baie que la glace a creusée.', 'fjord médian = Une baie que la glace a creusée'],
    ['## Corsaire\n\nMarin espagnol qui attaque les navires au nom de son roi.'],
    ["Le barkhane est un terme ancien qui désigne une dune en forme d'arc.", "barkhane = Une dune en forme d'arc"],
    [
      'La houle est un phénomène fascinant dans lequel le vent soulève la mer.',
      'houle = Un phénomène dans lequel le vent soulève la mer',
    ],
    [
      'Unter einem Fjord versteht man eine tiefe Bucht mit steilen Wänden.',
      'Fjord = Eine tiefe Bucht mit steilen Wänden',
    ],
    [
      'Die Düne, am Meer auch Sandberg genannt, ist ein Hügel aus Sand, den der Wind anhäuft.',
      'Düne = Ein Hügel aus Sand, den der Wind anhäuft',
    ],
    ['Den Züchter von Bienen nennt man Imker.', 'Imker = Der Züchter von Bienen'],
    ['Ein Weg quer über einen Bergkamm heisst Pass.', 'Pass = Ein Weg quer über einen Bergkamm'],
    [
      'Der obere Rand eines Gletschers heißt Nährgebiet, der untere Rand wird als Gletscherzunge bezeichnet.',
      'Nährgebiet = Der obere Rand eines Gletschers',
    ],
    [
      'Une dune, ou colline de sable, est une butte que le vent a formée près de la mer.',
      'dune = Une butte que le vent a formée près de la mer',
    ],
    [
      "L'offre correspond à la quantité que les fermes veulent vendre",
      'offre = La quantité que les fermes veulent vendre',
    ],
    [
      'Los **pósitos**, unos graneros del pueblo, guardaban el trigo para los años malos de la región.',
      'Los [pósitos], unos graneros del pueblo, guardaban el trigo para los años malos de la región.',
    ],
    [
      'Se denomina delta al terreno que un río forma en su desembocadura.',
      'delta = Terreno que un río forma en su desembocadura',
    ],
    [
      'Man definiert die Dichte als den Quotienten aus Masse und Volumen.',
      'Dichte = Der Quotient aus Masse und Volumen',
    ],
    [
      'An der Küste gibt es noch die Deichsteuern. Darunter versteht man jährliche Abgaben, welche alle Bewohner der Küste zahlen.',
      'Deichsteuern = Jährliche Abgaben, welche alle Bewohner der Küste zahlen',
    ],
    [
      "Les muscles ont une protéine appelée titine. Il s'agit d'une protéine élastique qui ramène le muscle à sa longueur.",
      'Titine = Une protéine élastique qui ramène le muscle à sa longueur',
    ],
    [
      'Se conoce como inflación la subida duradera de los precios en un país.',
      'inflación = La subida duradera de los precios en un país',
    ],
    [
      'Als ruhenden Gletscher bezeichnet man einen Strom aus Eis, der nicht mehr fließt.',
      'ruhender Gletscher = Ein Strom aus Eis, der nicht mehr fließt',
    ],
    [
      'Die kleinste Einheit der Niere ist das Nephron, das den Harn bildet.',
      'Nephron = Die kleinste Einheit der Niere',
    ],
    [
      'Das Nierenparenchym, die eigentliche Masse der Niere, wird von einer Kapsel umhüllt.',
      'Nierenparenchym = Die eigentliche Masse der Niere',
    ],
    [
      'Steigt das Wasser der Bäche nach einem Gewitter plötzlich an, spricht man von einer Sturzflut.',
      'Sturzflut = Wenn das Wasser der Bäche nach einem Gewitter plötzlich ansteigt',
    ],
    [
      'Quellung wird die Aufnahme von Wasser in das Holz genannt, durch die es breiter wird.',
      'Quellung = Die Aufnahme von Wasser in das Holz, durch die es breiter wird',
    ],
    [
      'Die Schüttung gibt die Menge des Wassers an, die je Sekunde aus der Quelle tritt.',
      'Schüttung = Die Menge des Wassers, die je Sekunde aus der Quelle tritt',
    ],
    [
      'Als Flugsand bezeichnet man feine, vom Wind aus den Tälern geblasene Körner.',
      'Flugsand = Feine, vom Wind aus den Tälern geblasene Körner',
    ],
    [
      'Ein Dreieck heißt Dreibein, wenn seine drei Seiten gleich lang sind.',
      'Dreibein = Ein Dreieck, wenn seine drei Seiten gleich lang sind',
    ],
    [
      'Der kleine Stern wird von einer dünnen Hülle aus Gas umgeben, die Korona genannt wird und weit hinaus reicht.',
      'Korona = Eine dünne Hülle aus Gas',
    ],
    [
      'Die Hydrologie befasst sich mit dem Wasser der Flüsse, der Seen und des Bodens.',
      'Hydrologie = Befasst sich mit dem Wasser der Flüsse, der Seen und des Bodens',
    ],
    [
      'Eine Talsperre ist ein Bauwerk aus Beton quer durch ein Tal und hat oft eine Straße auf der Krone.',
      'Talsperre = Ein Bauwerk aus Beton quer durch ein Tal',
    ],
    [
      'Unter öffentlichem Eigentum versteht man eine Sache, von der niemand ausgeschlossen wird.',
      'öffentliches Eigentum = Eine Sache, von der niemand ausgeschlossen wird',
    ],
    [
      'Bei ungünstigen Verhältnissen handelt es sich um einen Boden, auf dem kein Korn mehr wächst.',
      'ungünstige Verhältnisse = Ein Boden, auf dem kein Korn mehr wächst',
    ],
    [
      'Die Spurweite ist der Abstand zwischen den beiden Rädern einer Achse in der Ansicht von hinten.',
      'Spurweite = Der Abstand zwischen den beiden Rädern einer Achse in der Ansicht von hinten',
    ],
    [
      'Als Halbwatt bezeichnet man Flächen der Küste im Norden, deren eine Hälfte bei Flut trocken bleibt.',
      'Halbwatt = Flächen der Küste im Norden, deren eine Hälfte bei Flut trocken bleibt',
    ],
    [
      'Als Pegel bezeichnet man die Höhe des Wassers über dem Grund des Flusses und gibt sie in Metern an.',
      'Pegel = Die Höhe des Wassers über dem Grund des Flusses',
    ],
    [
      'Die Geröllkunde ist die Lehre von den Steinen der Flüsse, kennt aber auch Sand und Schlamm.',
      'Geröllkunde = Die Lehre von den Steinen der Flüsse',
    ],
    [
      'Der Sollpegel beschreibt den gewünschten Zustand des Flusses bei trockenem Wetter.',
      'Sollpegel = Der gewünschte Zustand des Flusses bei trockenem Wetter',
    ],
    [
      'Ein Wehr ist ein Bauwerk, das ebenfalls Wasser staut — sein Rand liegt unter dem Pegel.',
      'Wehr = Ein Bauwerk, das Wasser staut',
    ],
    [
      'Alle Arten, die an einem Ort zusammen leben, bilden die Biozönose.',
      'Biozönose = Alle Arten, die an einem Ort zusammen leben',
    ],
    [
      "Autour d'une ville se trouvent des plages longues de sable fin appelées grèves ainsi que des dunes.",
      'grèves = Des plages longues de sable fin',
    ],
    ['Für eine Bucht mit steilen Wänden verwendet man den Begriff Fjord.', 'Fjord = Eine Bucht mit steilen Wänden'],
    [
      'Eine Schleuse ist ein Bauwerk für Schiffe in Kanälen und liegt oft neben einem Wehr.',
      'Schleuse = Ein Bauwerk für Schiffe in Kanälen',
    ],
    [
      'Ein Fjord ist eine schmale Bucht mit steilen Wänden, die Förde ist eine flache.',
      'Fjord = Eine schmale Bucht mit steilen Wänden',
    ],
    [
      'Der Ruf ist alt: Wenn jemand eine schlechte Nachricht bringt, spricht man von einer Hiobsbotschaft.',
      'Hiobsbotschaft = Wenn jemand eine schlechte Nachricht bringt',
    ],
    [
      'Einen solchen Zerfall des Geldes in einem Land nennt man Inflation.',
      'Inflation = Ein Zerfall des Geldes in einem Land',
    ],
    [
      'Ein Fjord ist eine schmale Bucht, die jedoch sehr steile Wände hat: Ihre Höhe misst oft tausend Meter.',
      'Fjord = Eine schmale Bucht, die sehr steile Wände hat',
    ],
    [
      'Die Trift ist ein grundlegendes Prinzip der Seefahrt, nach dem ein Schiff mit dem Wind treibt.',
      'Trift = Ein grundlegendes Prinzip der Seefahrt, nach dem ein Schiff mit dem Wind treibt',
    ],
    [
      'Die Kinematik beschreibt die Bewegung der Körper im Raum.',
      'Kinematik = Beschreibt die Bewegung der Körper im Raum',
    ],
    [
      '- **Fjord** - est une baie que la glace a creusée.\n- **Dune** - est une butte que le vent a formée.',
      'Fjord = Une baie que la glace a creusée.',
      'Dune = Une butte que le vent a formée.',
    ],
    ['La falaise, surnommée la « dune qui parle », borde la côte du nord.'],
    [
      'Les flagellés se reconnaissent à la présence de flagelles, des fils mobiles qui leur servent de rames.',
      'flagelles = Des fils mobiles qui leur servent de rames',
    ],
    [
      "Le Pilat, une dune formée du sable de la baie, s'est avancé vers la forêt.",
      'Pilat = Une dune formée du sable de la baie',
    ],
    [
      'La dérive désigne le processus par lequel des grains, tels que le sable ou la craie, sont portés le long de la côte.',
      'dérive = Le processus par lequel des grains, tels que le sable ou la craie, sont portés le long de la côte',
    ],
    [
      'Un barkhane est une dune en forme de croissant, la plupart de ces dunes avancent vite.',
      'barkhane = Une dune en forme de croissant',
    ],
    [
      'La dérive est un concept central en géographie côtière qui décrit le processus par lequel le sable longe la côte.',
      'dérive = Le processus par lequel le sable longe la côte',
    ],
    [
      'Les plages sont surtout des rives bordées par deux buttes longues appelées barkhanes.',
      'barkhanes = Deux buttes longues',
    ],
    [
      "Elle sert de mesure de la houle, c'est-à-dire le mouvement des vagues que le vent a levées.",
      'houle = Le mouvement des vagues que le vent a levées',
    ],
    [
      'Les Alpes bernoises sont la partie du nord des Alpes, un massif que le Rhône longe.',
      'Alpes bernoises = La partie du nord des Alpes, un massif que le Rhône longe',
    ],
    [
      "Le néphron, l'unité fonctionnelle du rein, est entouré de petits vaisseaux.",
      "néphron = L'unité fonctionnelle du rein",
    ],
    [
      'Un réseau régulier est un réseau tel que pour chaque borne, il existe un seul fil.',
      'réseau régulier = Un réseau tel que pour chaque borne, il existe un seul fil',
    ],
    ['Car une ruche est un abri qui garde les abeilles.', 'ruche = Un abri qui garde les abeilles'],
    [
      'En géologie, une dune, appelée aussi colline de sable, est une butte que le vent a formée.',
      'dune = Une butte que le vent a formée',
    ],
    [
      'Une cluse est une vallée qui traverse un pli de la montagne, et la rivière est souvent rapide.',
      'cluse = Une vallée qui traverse un pli de la montagne',
    ],
    [
      'Chaque vallée étroite que la mer a envahie est appelée fjord.',
      'fjord = Chaque vallée étroite que la mer a envahie',
    ],
    [
      'On définit alors comme delta une plaine que le fleuve forme devant la mer.',
      'delta = Une plaine que le fleuve forme devant la mer',
    ],
    [
      'Un graphe est dit planaire si ses arêtes ne se coupent jamais.',
      'Un graphe est dit [planaire] si ses arêtes ne se coupent jamais.',
    ],
    [
      'Les oligoéléments, disponibles en très petite quantité dans le corps.',
      'oligoéléments = Disponibles en très petite quantité dans le corps',
    ],
    [
      'Elle se distingue de la climatologie, qui désigne l’étude du temps sur de longues années.',
      'climatologie = L’étude du temps sur de longues années',
    ],
    [
      'La nefrona, la unidad funcional del riñón, se rodea de pequeños vasos.',
      'nefrona = La unidad funcional del riñón',
    ],
    [
      '# Paisajes\n\nCambian siempre.\n\n## Erosión\n\nEs el desgaste de las rocas por el viento. Tarda siglos.',
      'Erosión = El desgaste de las rocas por el viento',
    ],
    [
      'Los ríos cambian.\n\n**Delta:**\n\nSe define como el terreno que un río forma en su desembocadura.',
      'Delta = El terreno que un río forma en su desembocadura',
    ],
    [
      '# Paisajes\n\nCambian siempre.\n\n1. **Delta**\n\nEs el terreno que un río forma en su desembocadura.\n\n2. **Duna**',
      'Delta = El terreno que un río forma en su desembocadura',
    ],
    ['El fiordo o brazo de mar es una bahía que tiene paredes altas.', 'fiordo = Una bahía que tiene paredes altas'],
    [
      'Los geógrafos definen al fiordo como una bahía que tiene paredes altas.',
      'fiordo = Una bahía que tiene paredes altas',
    ],
    [
      'Se entiende por bahía cerrada al brazo de mar que tiene una sola boca.',
      'bahía cerrada = Brazo de mar que tiene una sola boca',
    ],
    [
      '# Fiordo\n\nEl término se refiere a una bahía que tiene paredes altas.',
      'Fiordo = Una bahía que tiene paredes altas',
    ],
    [
      'El hielo deja un fiordo, que es la bahía (honda, larga y fría) de un valle bajo el mar.',
      'fiordo = La bahía (honda, larga y fría) de un valle bajo el mar',
    ],
    ['Costa norte Los fiordos son bahías que tienen paredes altas.', 'fiordos = Bahías que tienen paredes altas'],
    [
      'El meandro es una curva. Es la vuelta que un río da en su curso bajo.',
      'meandro = La vuelta que un río da en su curso bajo',
    ],
    ['El mar forma **fiordos**, que son bahías de paredes altas.', 'fiordos = Bahías de paredes altas'],
    ['En la costa hay fiordos, que son visitados por muchos barcos en verano.'],
    [
      'Un vertedero es un lugar en el que se han puesto los restos que nadie usa.',
      'vertedero = Un lugar en el que se han puesto los restos que nadie usa',
    ],
    [
      'El destilado es el proceso por el cual los vapores, al pasar por un tubo frío, son recogidos en otro vaso.',
      'destilado = El proceso por el cual los vapores, al pasar por un tubo frío, son recogidos en otro vaso',
    ],
    [
      'La playa cambia por la **deriva** (mover la arena a lo largo de la costa).',
      'deriva = Mover la arena a lo largo de la costa',
    ],
    [
      'Se denomina como ciclo del agua o ciclo hidrológico al camino que el agua recorre en la Tierra.',
      'ciclo del agua = Camino que el agua recorre en la Tierra',
    ],
    [
      '- La **tecnología**: es el conjunto de las máquinas que una fábrica necesita.',
      'tecnología = El conjunto de las máquinas que una fábrica necesita',
    ],
    [
      'Hay géneros.\n\nMonólogo. Es cuando un personaje habla solo ante el público del teatro.',
      'Monólogo = Cuando un personaje habla solo ante el público del teatro',
    ],
    [
      'El termómetro es un aparato que, como su nombre indica, mide la temperatura.',
      'termómetro = Un aparato que mide la temperatura',
    ],
    [
      'Entre las islas se halla el fiordo, que es un brazo de mar formado por el hielo.',
      'fiordo = Un brazo de mar formado por el hielo',
    ],
    [
      'Todas las aves que viven en el mar se llaman «aves marinas».',
      'aves marinas = Todas las aves que viven en el mar',
    ],
    ['El hígado filtra la sangre con grupos de células llamados lobulillos.', 'lobulillos = Grupos de células'],
    ['“El delta es el terreno que un río forma en el mar.”', 'delta = El terreno que un río forma en el mar'],
    [
      'El trabajo: la actividad que una persona hace a cambio de un salario.\nEl Niño: la corriente que calienta las aguas de la costa.',
      'Trabajo = la actividad que una persona hace a cambio de un salario.',
      'El Niño = la corriente que calienta las aguas de la costa.',
    ],
    ['El ozono es un gas que se descompone mediante la inversión de esta ecuación.'],
    ['El origen del delta es el río, la fuente de todo su lodo.'],
    [
      'La morrena está formada por piedras y barro que el hielo ha arrastrado.',
      'morrena = Formada por piedras y barro que el hielo ha arrastrado',
    ],
    [
      'Un muelle consiste en una base ancha, una grúa y uno o más almacenes de madera.',
      'muelle = Consiste en una base ancha, una grúa y uno o más almacenes de madera',
    ],
    [
      'Las velas cuadras son telas de cuatro lados, y las velas latinas son telas de tres.',
      'velas cuadras = Telas de cuatro lados',
    ],
    ['La resaca es la vuelta de las olas, se nota con el viento.', 'resaca = La vuelta de las olas'],
    ['El timón es la pieza móvil del barco y determina el rumbo.', 'timón = La pieza móvil del barco'],
    [
      'El muelle es un muro que protege las naves, y dicho muro puede ser de piedra o de madera.',
      'muelle = Un muro que protege las naves',
    ],
    [
      'El dique es una obra que frena las olas, por lo cual se construye con grandes piedras.',
      'dique = Una obra que frena las olas',
    ],
    [
      'En pocas palabras, la deriva consiste en mover la arena a lo largo de la costa.',
      'deriva = Mover la arena a lo largo de la costa',
    ],
    [
      'Los alcoholes son derivados de los gases en los que un grupo sustituye a un átomo.',
      'alcoholes = Derivados de los gases en los que un grupo sustituye a un átomo',
    ],
  ]);
  // Near misses of the cases above, often with the same verb. "Ein Weg ... heisst Pass" is a
  // definition, but "Die Bewohner der Insel heißen Korsen" only gives a name to people. Others
  // point to something not in the sentence ("diese Eigenschaften", "ces flux", "juste en
  // dessous"), open a count ("Une troisième erreur"), are broken off ("del tipo") or tell of one
  // part or role of a thing ("ist Teil", "joue un rôle essentiel").
  const others = [
    'Damit ist die Aufnahme von Wasser in der Wurzel stark begrenzt.',
    'Ein Beispiel ist der Sandberg an der Küste des Landes.',
    'Das Wahlrecht ist allgemein, wenn alle Bürger des Landes wählen dürfen.',
    'Eine Ausnahme ist der Wal, der im Wasser lebt und doch Luft atmet.',
    'Die Freimaurer bezeichnen die Häuser ihrer Logen als Tempel.',
    'Die Ruderer sind im Boot auf ihren Bänken festgebunden.',
    'Programmiersprachen sind formale Sprachen und müssen erst gelernt werden.',
    'Die Pflege der Sprache erfolgt heute durch einen Verein, der Standard heißt Fortran.',
    'Eine Menge von Elementen, die diese Eigenschaften hat, heißt Gruppe.',
    'Wörter und Zahlen wie diese werden Palindrome genannt.',
    'Im Norden wird die Bucht als tiefer Fjord, an der flachen Küste im Süden als Förde bezeichnet.',
    'Der Deich heißt im Norden Wall, die Bewohner der Marsch heißen Friesen.',
    'Eine Hausnummer bezeichnet ein Gebäude an einer Straße mit vielen Häusern.',
    'Die Bewohner der Insel heißen Korsen.',
    'Die Chronik beschreibt, wie er in den Bergen lebte und starb.',
    'Der Hafen ist Teil der alten Küste im Norden.',
    'Der eine Hafen ist ein Becken mit hohen Mauern, der andere liegt offen.',
    'Die Strömung ist eine grundlegende Eigenschaft des Meeres.',
    'Die kältesten Monate sind der Januar und der Februar mit viel Schnee.',
    'Die daraus entstandene Kette aus Inseln heißt Archipel.',
    'Die Entwicklung von Programmen ist ein schwieriger Vorgang.',
    'Une cause est la pluie qui tombe sur les hautes collines.',
    'Los ríos son la principal vía de transporte de la región.',
    'Der König, der Sohn eines Bauern, wird von allen Dörfern geliebt.',
    'Dans la mitochondrie, une protéine qui vient du noyau garde sa forme longue.',
    'Le fils du baron est nommé préfet de la région du nord.',
    'Les socialistes, soutenus par les ouvriers, demandent la fin des privilèges.',
    'La dune serait dangereuse si la côte était une plage que le vent a formée.',
    "Les prochaines sections décrivent la naissance d'une dune sur la côte.",
    'Le golfe est une autre baie que la mer a formée sur la côte.',
    'La dune est une longue butte de sable située juste en dessous.',
    'Les dunes du nord sont les plus anciennes et correspondent à la vieille côte du pays.',
    'Le bilan est le document qui enregistre ces flux de la banque.',
    'Une troisième erreur consiste à creuser le sable au pied de la dune.',
    'La dune est un abri moins connu que la falaise du nord.',
    'La dune est une défense de la côte comme une autre.',
    'El magnesio es el otro metal que se extrae del agua del mar.',
    'El muelle tiene siempre una base ancha, una grúa y un almacén.',
    'El muelle tiene siempre una **base ancha**, una grúa y un almacén.',
    'La dársena consta de tres partes.',
    'El puerto crece con la acción del viento que se nota en las calles de la villa, llamada marina.',
    'El amarre es la acción y el efecto de amarrar.',
    'El faro es una señal y un edificio a la vez.',
    '# Marea\n\nEs un hecho conocido que cuando sube el agua los barcos salen del puerto.',
    'La ecuación (3) se conoce como ley del muelle y da la altura del agua.',
    'La brea es un conjunto de aceites de las maderas que la contienen.',
    'Si el mar sube, es decir, crece, los barcos entran en el puerto.',
    'Después de la guerra, el puerto había conocido algunos años prósperos.',
    'El ancla es un modelo de hierro del tipo',
    'El reflujo es el primer caso en el que el agua deja la costa.',
    'El farol es un componente del barco y de su mástil.',
    'La sal se forma cuando el agua del mar se seca al sol.',
    'El cuarzo es un mineral más duro que el vidrio de una ventana.',
    'Anota el número de llamadas telefónicas que recibe cada barco.',
    'La ley protege las instituciones portuarias. Es la norma que ordena el trabajo del puerto.',
    'La dune est un concept qui joue un rôle essentiel dans la vie de la côte.',
    'La côte est une forme particulière de rivage.',
    'La dune est un espace à deux versants.',
    'La dérive est un phénomène par lequel elles perdent leur sable au profit de la côte.',
    'Votre canot crée des vagues pour passer la dune de sable.',
    'La dune du Pilat est le site le plus connu de la côte.',
    "La dune est un terme qu'ils avaient choisi pour nommer la butte de sable.",
    'La dune est un terme qui peut prendre plusieurs sens selon la région.',
    'La dune de Bray est la seule butte qui borde la côte du nord.',
    'Le barkhane est la première étape de la dune.',
    'La côte est un paysage utilisé dans de nombreux films du pays.',
    'Les vieilles dunes sont celles qui ont été formées avant la côte.',
    'Dessinez une dune appelée « Pilat » avec ses parties telles que le pied, la crête, le versant.',
    'Les pêcheurs ont détruit les dunes de sable de la côte.',
    'La dune suivante est une longue butte de sable que le vent a formée.',
    'Le barkhane est un mot assez rare et peu connu des gens de la côte.',
    'La dune est un symbole de force pour les gens de la côte.',
    'Le guide parle d’un pays par une carte où il montre les baies, le port, les dunes.',
    'La dérive est une notion issue de la géographie des côtes.',
    "La Grande Dune fut d'abord une butte de sable que le vent a formée.",
    'La côte dorée transforme notre façon de voir les dunes de la région.',
    'La Bretagne est le pays qui a la plus longue côte de toute la région.',
    'Les dunes sont des modèles très utilisés en géographie.',
    'Le terme désigne une butte de sable que le vent a formée.',
    "La dune du nord : doit garder le sable d'une longue plage.",
    '# Côte\n\nElle change.\n\n## Formalisation\n\nUne structure de sable organise des herbes pour garder la forme de la côte.',
  ];
  // Stricter than the page of checkGivesNone in two ways: the sentence is the whole text, so
  // nothing better competes with it, and the spare facts are searched too. A sentence belongs in
  // this list only if no meaning may even be proposed from it.
  for (const text of others) assert.deepEqual(meaningsProposedIn(text), [], text);
  // These stay behind better ones.
  checkGivesNone([
    'Bei Bonn handelt es sich nicht um die größte Stadt der alten Bundesrepublik.',
    'Im Handbuch wird das Steigen des Wassers als Transgression und das Fallen des Wassers als Regression bezeichnet.',
    'Le père de la neurologie, un homme qui aimait les chiens, est mort ici.',
    'La marea, la fuerza de la luna y el viento, son las causas de la deriva.',
    'Dos barcos son simultáneos si un vigía los ve llegar al mismo tiempo.',
    'La marea baja ocurre cuando una masa de agua llamada reflujo deja la costa.',
    'Comme toutes les dunes, le mont Noir est une longue butte de sable fin qu’on appelle un barkhane.',
    'La dune représente un abri pour les oiseaux de la côte du nord.',
  ]);
});

test('a table gives cards only where its first column names what the text is about', () => {
  // Names plants, animals and cells over and over, and so settles what the texts below are about.
  // It has no definition of its own that could add to the counts.
  const prose =
    'Plants and animals are made of cells, and every plant and every animal begins its life as a single one.';
  // Two things side by side, with their qualities below them. The first column holds "rigid wall"
  // and "green", which the text isn't about, so "rigid wall = no rigid wall" must not come out.
  const comparison = '| Plant cell | Animal cell |\n|---|---|\n| rigid wall | no rigid wall |\n| green | never green |';
  // Here the first column holds "plants" and "animals", the very words of the prose, and the
  // second says something of each.
  const roles =
    '| Part | Role |\n|---|---|\n| plants | make sugar from light |\n| animals | eat what plants have made |';
  // The prose comes three times before the table, here and in the next check, so the table is the
  // only difference between a text without meanings and one with two.
  assert.deepEqual(
    factsIn(`# Cells\n\n${prose} ${prose} ${prose}\n\n${comparison}`).filter((fact) => fact.includes(' = ')),
    [],
  );
  // One meaning for each of the two rows.
  assert.equal(
    factsIn(`# Cells\n\n${prose} ${prose} ${prose}\n\n${roles}`).filter((fact) => fact.includes(' = ')).length,
    2,
  );
  // The titles are contraries, so a row merely sets a living thing beside one that is not, and
  // "arbre = pierre" would be nonsense.
  const contraries = '| Êtres vivants | Non vivants |\n|---|---|\n| arbre | pierre |\n| corail | nuage |';
  // The numbers on the left and the letters on the right show an exercise in which the reader has
  // to find the pairs. What stands in one row doesn't belong together.
  const pairs = '| God | Domain |\n|---|---|\n| 1. Athena | A. Love |\n| 2. Aphrodite | B. Wisdom |';
  for (const table of [contraries, pairs]) assert.deepEqual(meaningsIn(`# Worlds\n\n${prose}\n\n${table}`), [], table);
  // "Element" and "Compound" don't occur in the prose at all, but the titles "Term" and "Meaning"
  // say outright what the columns are.
  const short = '| Term | Meaning |\n|---|---|\n| Element | one kind of atom |\n| Compound | several elements |';
  // With the prose repeated forty times, two short rows are a tiny part of the text. Both must
  // still give their meanings, so the titles have to outweigh the length of the text and the
  // absence of the terms from it.
  assert.equal(meaningsIn(`# Cells\n\n${`${prose} `.repeat(40)}\n\n${short}`).length, 2);
});

test('a line gives no card for a task, the letters of a formula or a comparison', () => {
  // Two sound definitions that make a list of terms out of each text below, so that the third line
  // is in the best company it could have.
  const meanings = ['Delta: a plain of mud that a river builds', 'Ford: a shallow place where people cross a river'];
  // Turns the lines into the facts expected: replace changes the first colon alone, so "Delta: a
  // plain" becomes "Delta = a plain".
  const expected = meanings.map((line) => line.replace(':', ' ='));
  // Each line fails for its own reason: an order ("Draw the river"), letters of a formula ("v =
  // its speed"), a term that is an adjective ("Incompressible"), a lost term ("?"), a "this" that
  // points elsewhere, examples in place of a meaning ("such as the boats"), or a clause that hangs
  // on its term ("whose houses"). "Egypt: loss of all the fields" tells what befell a country and
  // not what it is.
  const others = [
    'Draw the river: put the spring above the sea and the towns beside it',
    'Q: the water of the river, v = its speed, A = the area of its bed',
    'Incompressible: provides support for the bodies of fish',
    'Let B = the event of reaching the other bank',
    '?: both banks follow the same rule, but the mud settles on one',
    'Flow: this kind of water makes the mill turn and the boats move',
    'Bank: in the long run, there is a balance between mud and water',
    'Ferries: such as the boats that cross the lake every hour',
    'Egypt: loss of all the fields along the river',
    'River folk: whose houses stand on stilts above the water',
  ];
  // Sets one doubtful line at a time behind the two sound ones. The result has to be exactly these
  // two, so a line must neither give a card nor spoil the list for the others.
  for (const other of others) assert.deepEqual(meaningsIn(`- ${[...meanings, other].join('\n- ')}`), expected, other);
  // Below "Comparison" the lines set a river and a lake against each other. They go through check,
  // so not even a gap is wanted from them.
  check([[`## Comparison\n\n- River: carries its mud to the sea\n- Lake: keeps its mud for ever`]]);
});

test('a definition that names its term in brackets, and what letters stand for, are read whole', () => {
  // The space at the end parts the copies when the sentence is repeated nine times.
  const prose = 'Banks lend out what people have saved, and keep a part of it for those who want it back. ';
  // "Whatever all shops take as payment." has no linking verb and no noun that names a kind, and
  // would hardly pass for a meaning by itself. The label "Definition 2" vouches for it, and the
  // bracket gives the term.
  assert.deepEqual(meaningsIn(`${prose.repeat(9)}\n\n**Definition 2 (Money).** Whatever all shops take as payment.`), [
    'Money = Whatever all shops take as payment.',
  ]);
  // The words behind a short form are its meaning as far as its letters reach: M, T, T and R open
  // "mean time to repair", and there the meaning ends. "Is in the order of hours" is a remark on
  // its size and is cut. In the second line the four letters use up all the words, so nothing is
  // taken away.
  check([
    [
      '- MTTR: mean time to repair is in the order of hours\n- MTBF: mean time between failures',
      'MTTR = mean time to repair',
      'MTBF = mean time between failures',
    ],
  ]);
});

test('a table tells only of what its first column names, and gives kinds their noun', () => {
  // The row of dashes fits two columns, which is why the case with three columns is written out in
  // full.
  const table = (titles: string, ...rows: string[]) => [titles, '|---|---|', ...rows].join('\n');
  // The first column has to name things. Numbers of parts ("II", "III"), ages, phases with their
  // length and the fields of a form ("Title", "Author") don't, and in the table with "Stufe" the
  // names are found in the second column. Kinds get the noun from the title: "Of the buyer" below
  // "Surplus" becomes "Surplus of the buyer", and "Cinétique" below "Forme d'énergie" becomes
  // "Énergie cinétique". A table below an exercise heading gives nothing, though its rows would
  // pass elsewhere.
  check([
    [
      '| Stufe | Name | Beschreibung |\n| --- | --- | --- |\n| 2 | Deich | Damm, der das Land vor dem Meer schützt |\n| 1 | Buhne | Wall, der die Strömung vom Ufer fernhält |',
      'Deich = Damm, der das Land vor dem Meer schützt',
      'Buhne = Wall, der die Strömung vom Ufer fernhält',
    ],
    [table('| Category | Metadata |', '| Title | Rivers of the north |', '| Author | Ann Lee |')],
    [`### Exercise 2\n\n${table('| Organ | Function |', '| Liver | stores sugar |', '| Lung | takes in air |')}`],
    [table('| Part | Content |', '| II | rules for all who cross the river |', '| III | the duties of the ferryman |')],
    [table('| Level 2 | Level 3 |', '| Boats | Ships |', '| Canals | Ports |')],
    [table('| Age | Features |', '| 4-5 years | runs and climbs |', '| 5-6 years | jumps with one leg |')],
    [
      table('| Surplus | Definition |', '| Of the buyer | what he would pay, less the price |', '| Total | the sum |'),
      'Surplus of the buyer = what he would pay, less the price',
    ],
    [table('| Tool | Use |', '| Sextant | Physics |', '| Lead line | Geography |')],
    [table('| Phase | Duration |', '| Opening | ten minutes of talk |', '| Closing | five minutes of talk |')],
    [
      table(
        "| Forme d'énergie | Rôle |",
        '| Cinétique | Fait avancer le bateau |',
        '| Électrique | Fait briller la lampe |',
      ),
      'Énergie cinétique: Rôle = Fait avancer le bateau',
      'Énergie électrique: Rôle = Fait briller la lampe',
    ],
    [
      table('| Organ | Function |', '| Gullet | Muscular tube. Moves food down. |', '| Liver | Stores sugar. |'),
      'Gullet: Function = Muscular tube. Moves food down.',
      'Liver: Function = Stores sugar.',
    ],
  ]);
});

// What belongs to the writer's tools or sources has to go without taking the term along, and a
// line that consists of nothing else has to go as a whole.
test('marks of a writer’s program and sources of a claim are no part of a term', () => {
  // "{-}" behind the heading and the section numbers "(3.7)" and "(3.8)" are taken off, and so are
  // the "#" before "quai" and the second dash before its meaning. Lines without a meaning are left
  // out: a source with its authors and title, a task after "Übung", the settings between the two
  // rows of dashes, "cf plus haut", which refers elsewhere, and "La Jetée: Jetée", which repeats
  // itself. "On voit la lumière" is a sentence about something other than the buoy.
  check([
    [
      '## Tides {-}\n\n- Ebb (3.7): the fall of the water between high and low tide\n- Flood (3.8): the rise of the water between low and high tide\n- Hale: Byrne AT, Cole R, et al. Tides of the north: a survey of ten harbours.\n- Übung: die Höhe der Flut an zehn Tagen messen',
      'Ebb = the fall of the water between high and low tide',
      'Flood = the rise of the water between low and high tide',
    ],
    [
      '---\ntitle: Ports\n  \nslides: ports-4\n---\n\n- #quai: - un mur auquel les bateaux accostent\n- #digue: un mur qui protège le port des vagues\n- #phare: cf plus haut\n- Bouée: On voit la lumière de loin pendant la nuit.\n- La Jetée: Jetée',
      'quai = un mur auquel les bateaux accostent',
      'digue = un mur qui protège le port des vagues',
    ],
  ]);
});

// Two lines that speak of the same term must not both become cards, or the same answer would be
// asked for twice.
test('of two lines on a term, that of the glossary tells what it means, and a term told twice is asked once', () => {
  // "Dredging" is first a heading with a point below it, which tells of an event, and later an
  // entry of the table; the table wins, though it comes later. "Shore staff" stands once in
  // brackets behind "Rest of the port" and once as the term itself. The line that has it as its
  // own term is kept, again the later one, so taking the first line found would fail in both
  // cases.
  check([
    [
      '## Dredging\n\n- The harbour silted up in the war\n\n## Key Vocabulary\n\n| Term | Definition |\n| --- | --- |\n| Dredging | Digging mud out of a harbour |\n| Mooring | Place where a ship is made fast |',
      'Dredging = Digging mud out of a harbour',
      'Mooring = Place where a ship is made fast',
    ],
    [
      '- Crew: the people who work on board a ship\n- Rest of the port (shore staff): the people who work in the port, but on no ship\n- Shore staff: the people who work in the port for the ships',
      'Crew = the people who work on board a ship',
      'Shore staff = the people who work in the port for the ships',
    ],
  ]);
});

// Ordinals such as "Second" or "Le deuxième critère" name a place in a row, and an adjective such
// as "Navegable", "Gesetzlich" or "Hormonale" needs a noun before it can be explained. "Coastal
// erosion is erosion that occurs on a coast" says nothing that its term doesn't say already.
test('neither a place in a list, nor a lone adjective, nor a term told by its own words gives a card', () => {
  // The titles promise laws with their content, but the first column of the case below holds
  // nothing but ordinals.
  const table = (...rows: string[]) => ['| Law | Content |', '| --- | --- |', ...rows].join('\n');
  // Good and bad lines share a list here, and the good ones must come through untouched. Bad ones
  // are whole sentences about the label, clauses that hang on it ("cuyo valor", "que separan"),
  // questions, tasks with their points, sums such as "300 m / 1500 m = 0,2" and meanings that
  // repeat their term ("Anchura: anchura del muelle"). Marks such as "[!]" before a bold term are
  // dropped without losing the line. The six numbered problems each state a figure and then ask or
  // order, and give nothing at all.
  check([
    [table('| Second | Keeps the river free for all ships |', '| Third | Keeps the banks free of any house |')],
    [
      "Un méandre est une boucle que le fleuve creuse dans la plaine. **Le deuxième critère** est la capacité d'un fleuve à porter des bateaux.",
      'méandre = Une boucle que le fleuve creuse dans la plaine',
    ],
    [
      '- Navegable: Los barcos pueden subir por el río todo el año.\n- Afluente: Un río que desemboca en otro río.\n- Delta: Una llanura de barro que el río forma en el mar.',
      'Afluente = Un río que desemboca en otro río.',
      'Delta = Una llanura de barro que el río forma en el mar.',
    ],
    [
      '- Marea: las olas que llegan al muelle pueden mover más arena que el viento.\n- Dique: un muro que protege el puerto de las olas.\n- Resaca: a lo largo del día hay siempre un equilibrio entre las olas.\n- Boya: un cuerpo flotante que señala el canal a los barcos.\n- Eslora: cuyo valor indica lo largo que es el barco.\n- Carga: ésta debe llegar seca al puerto de la ciudad.\n- Redes de pesca: que separan los peces pequeños de los grandes.\n- Amarre: atar mal un barco al muelle puede romper el casco.',
      'Dique = un muro que protege el puerto de las olas.',
      'Boya = un cuerpo flotante que señala el canal a los barcos.',
    ],
    [
      '1. Un barco lleva 20 cajas. ¿Cuántas cajas caben en tres barcos?\n2. Hay dos grúas de hierro. Calcule la carga de las dos.\n3. El faro da una luz cada hora. ¿Cuántas luces da en un día?\n4. Caen 30 litros de agua. Halle el agua de una semana.\n5. La marea sube dos metros al día. ¿Cuánto sube en una hora?\n6. Pesa cien kilos. Calcule el peso de cuatro.',
    ],
    ['Coastal erosion is erosion that occurs on a coast.'],
    [
      '- Der Hafen lebt seit Jahren von drei Waren und wird wieder reich: Getreide, das auf Schiffen aus dem Osten kommt.\n- Wehr: Ein Bauwerk, das Wasser staut.\n- Damm: Ein Wall, der das Land schützt.',
      'Wehr = Ein Bauwerk, das Wasser staut.',
      'Damm = Ein Wall, der das Land schützt.',
    ],
    [
      '- [!] **Lonja:** lugar en el que se vende el pescado\n- [I] **Dique:** muro que protege el puerto\n- **Anchura:** anchura del muelle\n- **Eslora:** igual que con los barcos de vela',
      'Lonja = lugar en el que se vende el pescado',
      'Dique = muro que protege el puerto',
    ],
    [
      '- Gesetzlich: Die Steuer wird vom Lohn abgezogen und an den Staat bezahlt.\n- Wehr: Ein Bauwerk, das Wasser staut.\n- Damm: Ein Wall, der das Land schützt.',
      'Wehr = Ein Bauwerk, das Wasser staut.',
      'Damm = Ein Wall, der das Land schützt.',
    ],
    [
      '- Warum steigt der Pegel im Frühling? Begründen Sie mit dem Schnee der Berge. (3 Punkte)\n- Pegel: Die Höhe des Wassers über dem Grund des Flusses.\n- Messung: Wird sie jeden Tag gemacht?\n- Gefälle des Bachs: 300 m / 1500 m = 0,2\n- Wie steil ist der Bach? (4 P)\n- Wehr: Ein Bauwerk, das Wasser staut.',
      'Pegel = Die Höhe des Wassers über dem Grund des Flusses.',
      'Wehr = Ein Bauwerk, das Wasser staut.',
    ],
    [
      '- Hormonale : transport des signaux par le sang\n- Électrique : passage des signaux le long des nerfs\n- Osmose : passage de l’eau à travers une membrane',
      'Osmose = passage de l’eau à travers une membrane',
    ],
    [
      "## Les flux d'énergie\n\n> **Définition** — La dépendance désigne la situation d'un pays qui achète son énergie à d'autres.",
      "dépendance = La situation d'un pays qui achète son énergie à d'autres",
    ],
  ]);
});

// Where a text offers several lines for one word, the one that explains it has to be told from
// those that only use it or give its value.
test('what a margin explains of a bold word, and a sheet above its figures, is meant', () => {
  // In the first text "which is a costly wall" has the form of a meaning, but the line in bold
  // below explains the breakwater better and is taken. In the second, "Natalité" and "Densité"
  // come back under "Nord" and "Sud" with figures. Labels that return in section after section are
  // usually those of a form, as with the composers above, yet here the first two lines say what is
  // counted. They stay, and "Natalité = 12" must not appear.
  check([
    [
      'The bay has a **breakwater**, which is a costly wall, and a **slipway**.\n\n**breakwater**: A wall that keeps the waves out.\n\n**slipway**: A slope on which boats slide into the water.',
      'breakwater = A wall that keeps the waves out.',
      'slipway = A slope on which boats slide into the water.',
    ],
    [
      `${'Les habitants comptent les naissances dans leur registre. '.repeat(30)}\n\n- **Natalité** : nombre de naissances pour 1 000 habitants\n- **Densité** : nombre d'habitants par kilomètre carré\n\n## Nord\n\n- Natalité : 12\n- Densité : 80\n\n## Sud\n\n- Natalité : 30\n- Densité : 15`,
      'Natalité = nombre de naissances pour 1 000 habitants',
      "Densité = nombre d'habitants par kilomètre carré",
    ],
  ]);
});
