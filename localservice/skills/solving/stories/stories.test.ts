/*
 * Sends whole questions through solveQuestion and checks what comes back, so the reading of words,
 * the choice of a kind and the arithmetic are tested together. One table pairs stories with their
 * answers, and the other lists hold stories that must get no answer, because a wrong one would be
 * worse than none. Both sides go through one helper that turns outcomes into bare strings, where
 * an empty string stands for an unsolved outcome. Apart from these, one test looks at the patterns
 * themselves, to find roles that no word can fill, and the last one feeds in very long text.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { isSolved, solveQuestion } from '../answerQuestion.ts';
import { answerOf } from '../problem.ts';
import { KINDS } from './readStory.ts';

/**
 * Gives one string for each outcome, so a question without outcomes gives an empty list. Dollar
 * signs, spaces, thin spaces and the \text command go first and the braces after them, which lets
 * the tables stay short: `2.45\,\text{€}` becomes `2.45€`, and `\frac{1}{6}` becomes `\frac16`. An
 * escaped dollar sign keeps its backslash, so 500 dollars must be expected as `\\500`. Words lose
 * their spaces too, as in `x=16andy=9`.
 */
const answersTo = (question: string) =>
  solveQuestion(question).map((outcome) =>
    isSolved(outcome)
      ? answerOf(outcome.result)
          .replace(/[$ ]|\\[,;]|\\text/g, '')
          .replace(/[{}]/g, '')
      : '',
  );

/**
 * The keys end up in the titles of the tests. Several entries are here because a quick reading
 * goes wrong: 480 € less 15 % is 408, and 15 % more of that is 469.20, not 480. Two stretches of
 * 60 km at 60 and 30 km/h take 3 hours, so the average is 120 ÷ 3 = 40 and not 45. For an average
 * of 82 after six tests, 6 * 82 - 5 * 80 = 92 is needed. Answers are written with a decimal point
 * even where the question has a comma, and a rounded one starts with `\\approx`.
 */
const STORIES: Record<string, [question: string, answer: string][]> = {
  'what things cost': [
    ['3 Brötchen kosten 1,05 €. Was kosten 7 Brötchen?', '2.45€'],
    ['Si 3 lápices cuestan 1,20 €, ¿cuánto cuestan 5 lápices?', '2€'],
    ['3 kg of apples cost £6. How much do 500 g cost?', '£1'],
    ['4 croissants coûtent 5,20 €. Combien coûte un croissant ?', '1.30€'],
    ['3 Hefte kosten 4 €. Was kostet ein Heft?', '\\approx1.33€'],
    ['Compro 1,5 kg de naranjas a 2,40 €/kg y 2 kg de patatas a 0,95 €/kg. ¿Cuánto pago?', '5.50€'],
    ['Un lápiz cuesta 0,50 €. ¿Cuántos lápices puedo comprar con 4 €?', '8'],
    ['Tom buys 500 g of rice at £3 per kg. How much does he pay?', '£1.50'],
    [
      'Anna buys 3 notebooks at £1.50 each and a pen for £2. She pays with a £10 note. How much change does she get?',
      '£3.50',
    ],
    ['Emma a 20 €. Elle achète 3 stylos à 1,50 € et un livre à 8 €. Combien lui reste-t-il ?', '7.50€'],
  ],
  'changes by per cent': [
    [
      'A jacket costs £80. It is reduced by 20% and then by another 10% of the sale price. How much does it cost now?',
      '£57.60',
    ],
    [
      'Ein Fahrrad kostet 480 €. Der Preis wird um 15 % gesenkt und danach um 15 % erhöht. Was kostet es jetzt?',
      '469.20€',
    ],
    ['Un pantalon coûte 45 € après une remise de 25 %. Quel était son prix initial ?', '60€'],
    ['Una camiseta cuesta 24,50 € y tiene un descuento del 20 %. ¿Cuánto pago por 3 camisetas?', '58.80€'],
    ['The price of bread went up from £1.20 to £1.50. What is the percentage increase?', '25\\%'],
    ['The price went up 25% and is now 150 €. What was the price before?', '120€'],
    ['A jacket was £80 and now costs £60. What percentage discount is that?', '25\\%'],
    ['Ein Pullover kostet 60 €. Es gibt 30 % Rabatt. Wie viel spart man?', '18€'],
  ],
  'what goes together in proportion': [
    ['A car needs 6 l of petrol for 100 km. How much does it need for 350 km?', '21l'],
    ['Un coche recorre 240 km con 15 litros. ¿Cuántos litros gasta en 100 km?', '6.25l'],
    ['Tom gagne 9 € de l’heure. Combien gagne-t-il en 6 heures ?', '54€'],
    ['Für 4 Personen braucht man 300 g Mehl. Wie viel Mehl braucht man für 6 Personen?', '450g'],
    ['3 Arbeiter brauchen für eine Mauer 8 Stunden. Wie lange brauchen 4 Arbeiter?', '6h'],
    ['If 5 machines make 5 widgets in 5 minutes, how long do 100 machines need for 100 widgets?', '5min'],
  ],
  'what somebody has': [
    ['Tom has 12 apples and eats 5 of them. How many are left?', '7'],
    ['Tom hat 12 Äpfel. Er isst 5. Wie viele Äpfel hat er noch?', '7'],
    ['Anna has 12 stickers and gets 5 more. How many stickers does she have now?', '17'],
    ['I have 12 marbles. I find 5 more. How many marbles do I have now?', '17'],
    ['My brother has 12 cars. He gives 4 cars to his friend. How many cars does he have left?', '8'],
    ['Paul a 12 pommes. Paul mange 5 pommes. Combien de pommes a-t-il maintenant ?', '7'],
    ['Three friends share 84 marbles equally. How many does each get?', '28'],
    ['There are 6 boxes. There are 8 pens in each box. How many pens are there altogether?', '48'],
  ],
  'a tax': [
    ['A laptop costs £400 plus 20% VAT. What is the total price?', '£480'],
    ['Un ordinateur coûte 500 € hors taxes. Quel est son prix TTC avec une TVA de 20 % ?', '600€'],
    ['Eine Rechnung beträgt 80 € netto. Wie viel ist das mit 19 % Mehrwertsteuer?', '95.20€'],
    ['A TV costs $600 including 20% tax. What is the price without tax?', '\\500'],
  ],
  interest: [
    ['Ein Kapital von 5000 € wird mit 2 % verzinst. Wie viel Zinsen gibt es nach einem Jahr?', '100€'],
    ['£1000 is invested at 5% compound interest. How much is it worth after 2 years?', '£1102.50'],
    ['Calcula el interés simple de 1000 € al 5 % durante 3 años', '150€'],
    ['Lena legt 1500 € für ein Jahr zu 2 % Zinsen an. Wie viel Zinsen bekommt sie?', '30€'],
  ],
  'how old somebody is': [
    ['Tom is twice as old as his sister. The sum of their ages is 36. How old is Tom?', '24'],
    ['Anna is 12 years old. Ben is 3 years younger. How old is Ben?', '9'],
    ["Léa a 12 ans et sa mère en a 38. Dans combien d'années la mère aura-t-elle le double de l'âge de Léa ?", '14'],
  ],
  'a roll, a toss or a draw': [
    ['Two fair dice are thrown. Find the probability that the total is 7.', '\\frac16\\approx0.1667'],
    ['Eine Münze wird dreimal geworfen. Wie groß ist die Wahrscheinlichkeit für dreimal Kopf?', '\\frac18=0.125'],
    ['On tire une carte dans un jeu de 32 cartes. Quelle est la probabilité que ce soit un roi ?', '\\frac18=0.125'],
    ['A die is rolled 3 times. What is the probability of at least one 6?', '\\frac91216\\approx0.4213'],
    ['Se lanza un dado de 8 caras. ¿Cuál es la probabilidad de no sacar un 6?', '\\frac78=0.875'],
    [
      'In einem Sack liegen 5 weiße und 3 schwarze Kugeln. Man zieht 2 ohne Zurücklegen. Wie wahrscheinlich sind beide weiß?',
      '\\frac514\\approx0.3571',
    ],
    ['A spinner has 8 equal sections, 3 are red. What is the probability of red?', '\\frac38=0.375'],
  ],
  'those who work together': [
    ['Cuatro albañiles levantan un muro en 9 días. ¿Cuánto tardarían seis albañiles?', '6days'],
    ['6 painters need 4 days. How many painters are needed to finish in 3 days?', '8'],
    ['One pump fills a pool in 6 hours, another in 3 hours. How long do they take together?', '2h'],
  ],
  'parts of a group': [
    ['In a class of 30 students, 12 are girls. What percentage are girls?', '40\\%'],
    ['In einer Klasse sind 25 Kinder. 10 davon sind Mädchen. Wie viel Prozent sind Mädchen?', '40\\%'],
    ['Von 400 Schülern kommen 35 % mit dem Bus. Wie viele sind das?', '140'],
    ['Anna and Ben share £45 in the ratio 4:5. How much does Ben get?', '£25'],
    ['Share £84 between Ana and Luis in the ratio 3:4. What does Ana get?', '£36'],
    ['Ana, Ben and Cem share £60 in the ratio 1:2:3. How much does Ben get?', '£20'],
    ['Divide 84 sweets between Ana and Luis in the ratio 3:4. How many sweets does Luis get?', '48'],
    ['The ratio of boys to girls is 4:5. There are 20 girls. How many boys?', '16'],
    ['The ratio of boys to girls in a class is 4:5. There are 36 children altogether. How many girls are there?', '20'],
    ['The mean of 4 numbers is 8. Three of them are 5, 9 and 10. What is the fourth?', '8'],
    ['The average of 5 tests is 80. What must I score in the 6th test to get an average of 82?', '92'],
    [
      'Une urne contient 3 boules rouges et 2 boules noires. Quelle est la probabilité de tirer une boule rouge ?',
      '\\frac35=0.6',
    ],
    ['A die is rolled. What is the probability of rolling a number less than 3?', '\\frac13\\approx0.3333'],
  ],
  'several resistors': [
    ['Dos resistencias de 6 Ω y 3 Ω están conectadas en serie. ¿Cuál es la resistencia total?', '9Ω'],
    ['Two resistors of 6 Ω and 3 Ω are connected in parallel. Find the total resistance.', '2Ω'],
  ],
  'what several people share': [
    ['Drei Freunde teilen sich 45 € gerecht. Wie viel bekommt jeder?', '15€'],
    ['Tom and Lea share £60. Tom gets twice as much as Lea. How much does Lea get?', '£20'],
    [
      'Repartimos 180 € entre Juan, Eva y Pablo. Eva recibe el doble que Juan y Pablo el triple que Juan. ¿Cuánto recibe Eva?',
      '60€',
    ],
  ],
  journeys: [
    ['Two trains start 300 km apart and drive towards each other at 70 km/h and 80 km/h. When do they meet?', '2h'],
    ["I drive 60 km at 60 km/h and then 60 km at 30 km/h. What's my average speed?", '40km/h'],
    ['Der Maßstab ist 1:50 000. Wie lang ist eine Strecke von 3 km auf der Karte?', '6cm'],
    ['A map has a scale of 1:20000. Two points on it are 12 cm apart. Find the real distance in metres.', '2400m'],
  ],
  'a number that somebody thinks of': [
    ['I think of a number, double it and add 7. I get 31. What is my number?', 'x=12'],
    ['Ich denke mir eine Zahl, verdopple sie und addiere 7. Ich erhalte 31. Wie heißt meine Zahl?', 'x=12'],
    ['The sum of two numbers is 25 and their difference is 7. What are the numbers?', 'x=16andy=9'],
    ['La suma de tres números consecutivos es 72. ¿Cuáles son?', 'x=23,y=24andz=25'],
    ['3/4 of a number is 48. Find the number.', 'x=64'],
  ],
  'times of day': [
    ['A film starts at 19:45 and lasts 2 h 35 min. When does it end?', '22:20'],
    ['The train leaves at 22:50 and arrives at 01:15. How long does the journey take?', '2h25min'],
    ['Ein Zug fährt um 8.47 Uhr ab und kommt um 11.12 Uhr an. Wie lange dauert die Fahrt?', '2h25min'],
    ['El tren sale de Madrid a las 9:40 y llega a Sevilla a las 12:10. ¿Cuánto dura el viaje?', '2h30min'],
    ['Le film commence à 20h45 et dure 1h50. À quelle heure finit-il ?', '22:35'],
    ['Lea geht um 7:40 Uhr los und kommt um 8:05 Uhr an. Wie lange braucht sie?', '25min'],
    ['A match finishes at 5:05 pm and lasted 1 h 50 min. When did it start?', '15:15'],
  ],
};

// Each group becomes a test of its own, so a failure in one kind of story leaves the results of
// the others visible.
for (const [name, questions] of Object.entries(STORIES)) {
  test(`a story about ${name} becomes the problem that it tells`, () => {
    // Comparing with a list of one also demands that there is exactly one outcome: a second
    // reading fails the test, even beside the right answer. The question is passed as the message,
    // because the answers alone would not tell which story broke. The first failure ends its
    // group.
    for (const [question, answer] of questions) assert.deepEqual(answersTo(question), [answer], question);
  });
}

// Guards against a misspelt or forgotten role in a pattern. Such a role raises no error by itself,
// but no token could carry it, and the plot would quietly stop matching where it needs that role.
test('each part of a pattern has words for it', () => {
  // Roles that a pattern may use without a word list of its kind, such as numbers with their
  // units, things and the ends of sentences. A new role of this sort has to be added here, or the
  // test reports it.
  const found = ['count', 'money', 'percent', 'measure', 'clock', 'ratio', 'thing', 'stop', 'change'];
  for (const { languages, plots } of KINDS) {
    // The languages of a kind are put together in one set, so a role is known as soon as one of
    // them has words for it. A kind without patterns, like the one in sharing.ts, passes with
    // nothing to compare.
    const known = new Set([...found, ...languages.flatMap(({ roles }) => [...roles.values()])]);
    // In the source of a compiled pattern, a role shows as lowercase letters before a colon, a bar
    // or a closing bracket. `match` gives null where there is none, hence the empty list.
    const named = plots.flatMap(({ way }) => way.source.match(/[a-z]+(?=[:|)])/g) ?? []);
    // Comparing the leftover names with an empty list, and not just their number with zero, makes
    // the failure print the roles in question. The inner set names each one once.
    assert.deepEqual([...new Set(named.filter((role) => !known.has(role)))], []);
  }
});

/**
 * Here a number could be had easily, but the story allows another one or asks for something else.
 * A jacket that costs £80 with a 20% discount may cost 80 or 64. Sharing 12 sweets with 3 friends
 * gives 4 each, or 3 if the one who shares takes part. Where 12 of 30 students are girls, the boys
 * are 60 % and not 40 %. Taking a fraction of things for a plain number would even leave 24 - 1/4
 * = 23.75 sweets. The keys name what makes each group unclear and appear in the titles.
 */
const UNCLEAR: Record<string, string[]> = {
  'a share of things': [
    'Tom has 24 sweets. He eats 1/4 of them. How many are left?',
    'Tom hat 24 Bonbons. Er isst 1/4 davon. Wie viele hat er noch?',
    'Tom tiene 24 caramelos. Come 1/4. ¿Cuántos caramelos le quedan?',
    'Léa a 24 bonbons. Elle mange 1/4. Combien de bonbons lui reste-t-il ?',
    '1/4 of the 28 students are ill. What percentage of the students are ill?',
  ],
  'somebody who may be given something': [
    'I have 12 marbles. You give me 5. How many do I have now?',
    'I had 20 stickers. He gave me 8. How many stickers do I have now?',
    'Lisa has 12 marbles. Her aunt gives her 5. How many marbles does she have now?',
    'Ich habe 12 Murmeln. Du gibst mir 5. Wie viele Murmeln habe ich jetzt?',
    'Léa a 12 bonbons. On lui donne 6 bonbons. Combien de bonbons a-t-elle ?',
    'Ana tiene 12 canicas. Luis le da 5. ¿Cuántas canicas tiene Ana?',
  ],
  'a second person': [
    'Tom has 50 €. Anna buys a bike for 30 €. How much money is left?',
    'My sister has 10 dolls. I get 4 dolls. How many dolls does my sister have now?',
    "Tom's mother has 12 apples. Tom eats 5. How many apples does Tom have?",
    'There are 12 apples on a tree. He picks 5. How many apples are there?',
    'Anna shares 12 sweets with 3 friends. How many does each get?',
    'Tom hat 50 €. Anna kauft ein Rad für 30 €. Wie viel Geld bleibt übrig?',
  ],
  'two events': [
    'The film starts at 20:15. I arrive at 20:40. How long does the film last?',
    'The lesson starts at 9:00. The break lasts 10 minutes. When does the lesson end?',
    'La película empieza a las 20:15. Llego a las 20:40. ¿Cuánto dura la película?',
  ],
  'a number that may be the one before': [
    'Tom has 12 apples. He ate 5. How many apples did he have?',
    'I have 12 apples. I ate 5. How many apples do I have?',
    'A jacket costs £80. It was reduced by 20%. What did it cost?',
  ],
  'a price that may hold the discount already': [
    'A jacket costs £80 with a 20% discount. How much does it cost?',
    'Un pull coûte 60 € avec une remise de 30 %. Combien coûte-t-il ?',
  ],
  'a name that says more than one thing': [
    'A box of pens costs 3 €. How much do 5 pens cost?',
    'Tom has 12 apples. He gets 5 apple trees. How many apples does he have?',
    'Tom nearly has 12 apples and gets 5 more. How many apples does he have?',
  ],
  'something new in the question': [
    'There are 6 children. There are 2 pens for each boy. How many pens are there?',
    '4 workers build a house in 6 days. How long do 3 workers need for a wall?',
    '4 workers need 6 hours to paint a wall. How long do 3 workers need to build a wall?',
    'In a class of 30 students, 12 are girls. What percentage are boys?',
    'En una clase de 30 alumnos faltan 12. ¿Qué porcentaje de alumnos está en clase?',
  ],
  'something that may undo what was told before': [
    'Anna legt 1000 € zu 3 % Zinsen an und hebt die Zinsen ab. Wie viel Geld hat sie nach einem Jahr auf dem Konto?',
    'A laptop costs £500 plus 20% VAT. Companies reclaim the VAT. How much does a company pay?',
    '4 painters need 6 days for a house. 1 falls ill. How long does it take?',
    'Tom shares 60 € with 3 friends. How much does each get?',
    '6 painters need 4 days. How many more painters are needed to finish in 3 days?',
  ],
};

// Built like the loop over the solved stories, with one test for each reason to decline.
for (const [name, questions] of Object.entries(UNCLEAR)) {
  test(`a story with ${name} is declined`, () => {
    // An unsolved outcome is an empty string and therefore false, so both no outcome and only
    // unsolved ones pass. Filtering first and asserting once means that a failure lists all
    // questions of the group that got an answer, not just the first.
    assert.deepEqual(
      questions.filter((question) => answersTo(question).some(Boolean)),
      [],
    );
  });
}

// These stories can be understood, but their results make no sense for what is counted, so it is
// the size of the result that has to stop them and not the wording.
test('a story that ends with less than nothing, or with a part of a thing, is declined', () => {
  // Worked out, they would give 20 - 2 * 12 = -4 pounds, 5 - 7 = -2 apples, 13 ÷ 3 * 2 = 26/3 cats
  // and 12 ÷ 5 = 2.4 sweets. The hat fell by 3 of 12, so an increase would be -25 %. The limits
  // for negative sizes and for counts that are not whole stand in calculationFor in readStory.ts.
  const questions = [
    'Sue has £20. She buys 2 hats at £12 each. How much money does she have left?',
    'Tom has 5 apples and eats 7. How many are left?',
    'The ratio of cats to dogs is 2:3. There are 13 dogs. How many cats are there?',
    '5 children share 12 sweets. How many sweets does each child get?',
    'The price of a hat fell from £12 to £9. What is the percentage increase?',
  ];
  // The value of an unexpected answer plays no part: one solved outcome among several is enough to
  // put the question into the list.
  assert.deepEqual(
    questions.filter((question) => answersTo(question).some(Boolean)),
    [],
  );
});

// A word outside the pattern may change the sum, so leaving it out and going on is not allowed.
// Many of these differ from a solved story above by a word or two, which makes them the first to
// fail when a pattern or a word list gets wider.
test('a story with something in it that its kind does not know is declined', () => {
  // What a careless reading would give shows why they are here. With 30 boys and 12 girls, 12/30
  // is 40 %, but the class has 42 children. From 9:40 to 1:05 may be 3 h 25 min or 15 h 25 min.
  // From Monday 9:00 to Wednesday 12:00 are 51 hours and not 3. Two resistors of 6 Ω and one of 3
  // Ω make 15 Ω in series, not 9. Drying shirts and boiling eggs take no longer for more of them,
  // so there the proportion itself would be wrong.
  const questions = [
    '3 red pens cost £3. How much do 5 blue pens cost?',
    '5 apples cost 2 €. How much do 7 pears cost?',
    '3 notebooks cost £4.50. They are on sale. How much do 5 notebooks cost?',
    'A shirt is reduced to 80% of its price of £40. How much does it cost?',
    'A shirt costs $40. It is reduced by 10% and later by 10% of the original price. What does it cost now?',
    '5 shirts dry in 2 hours. How long do 10 shirts take?',
    '3 eggs need 10 minutes. How long do 6 eggs need?',
    'A recipe for 4 people needs 300 g flour. How much sugar for 6 people?',
    'A bus leaves at 9:40 and arrives at 1:05. How long does it take?',
    'Un pull coûte 50 €. Il est soldé à 80 %. Combien coûte-t-il ?',
    'Ein Pullover kostet 50 €. Er wird auf 80 % reduziert. Was kostet er jetzt?',
    'Tom has 20 €. He buys 3 ice creams for 1.50 €. How much money is left?',
    'A baker uses 2 kg of flour for 5 loaves. How many loaves can he bake with 7 kg?',
    'There are 30 boys and 12 girls in a class. What percentage are girls?',
    'The mean of 3 numbers is 8. Two of them are 5 and 9. What is the median?',
    'The mean of 4 numbers is 8. Two of them are 5 and 9. What is the missing number?',
    'One-third of a number minus seven gives eight. Find the number.',
    'I think of a number. I subtract it from 10. I get 4. What is my number?',
    'I think of a number. I add 7 to its double. I get 31. What is my number?',
    'A bag has 3 red balls and 5 blue balls. A red ball is taken out. What is the probability of drawing a blue ball?',
    'A plane leaves London at 14:00 and arrives in New York at 17:00. How long does it take?',
    'Un livre coûte 20 €. Les élèves ont une remise de 10 %. Combien paie un adulte ?',
    'Tom buys 3 pens at 2 € each and a ruler for 1 €. How much does the ruler cost?',
    'The train leaves at 9:40 and the bus arrives at 12:05. How long does the train take?',
    'The ship leaves on Monday at 9:00 and arrives on Wednesday at 12:00. How long does it take?',
    'A car drives 2 h at 80 km/h and a bus 3 h at 100 km/h. What is the average speed of the car?',
    'A jacket was £80 and now costs £60. What percentage of the old price is that?',
    'Three resistors, two of 6 Ω and one of 3 Ω, are in series. What is the total resistance?',
    '3 pens cost £1.20. How many packs can I buy for £6?',
    '20% of the 30 students are ill. How many students are there?',
    'The ratio of red to blue balls is 2:3. 10 balls are red. How many balls are there?',
    'Sam and his sister Eva share £90 in the ratio 4:5. How much does his sister get?',
    'Tom has 12 apples. He gives 5 to Anna. How many does she have?',
    'Tom has 12 apples. He gives 5 to Anna. How many do they have together?',
    'Tom has 12 apples and eats 5 pears. How many apples are left?',
    'There are 12 sheep and all but 5 die. How many are left?',
    'A jacket costs £80. On Monday it is reduced by 20%. On Friday the price goes back up by 20%. How much does it cost now?',
    'A phone costs £300. Sam has a 10% student discount and pays a £20 deposit. How much does he pay?',
    '4 workers take 6 days. After 2 days one worker leaves. How long does it take?',
    'What is the probability of rolling a triangular number with a die?',
    'What is the probability of getting heads with an unfair coin?',
    'A choir of 20 singers sings a song in 4 minutes. How long do 40 singers need?',
    'A jacket costs £80. It is reduced by 15%. How much cheaper is it?',
    'A jacket costs £80. Students get 10% off. Max is a teacher. What does he pay?',
    'You draw one card from a pack of 52 from which the kings were taken. What is the probability of a heart?',
    'Auf einer Karte im Maßstab 1:25 000 ist ein Weg 8 cm lang. Wie lang sind Hinweg und Rückweg in Wirklichkeit?',
    'Paul a 12 ans et son père a 40 ans. Quel âge aura Paul quand son père aura le double de son âge ?',
    'Se lanza un dado. ¿Cuál es la probabilidad de que no salga ni 1 ni 6?',
    'A class has 12 girls and 18 boys. Two pupils are chosen. What is the probability that one is a girl?',
  ];
  // A question from this list that gets an answer fails the test even if the answer is right. Once
  // a kind can read one properly, it belongs in the table of solved stories, together with its
  // answer.
  assert.deepEqual(
    questions.filter((question) => answersTo(question).some(Boolean)),
    [],
  );
});

// 20 is 25 % of 80. Read as an old and a new price, the same two numbers would give a fall of 60
// from 80, which is 75 %. The sentence in front of each question has nothing to do with prices and
// must not lead to that reading.
test('a number to which nothing has changed is no new price', () => {
  // Only the wrong 75 % is ruled out. The right percentage, another outcome or none at all would
  // pass, since this test is about the story reader keeping out of such questions and not about
  // who answers them.
  for (const question of [
    'Turn this into an equation. What percent of 80 is 20?',
    'Pasa esto a una ecuación. ¿Qué porcentaje de 80 es 20?',
    'Übersetze es auf die Tafel. Wie viel Prozent von 80 sind 20?',
  ])
    assert.ok(!answersTo(question).includes('75\\%'), question);
});

// Text like this offers a pattern many places to begin and to go on, so trying them all could take
// very long. The limit on the number of tokens in readStory.ts is what ends it before the patterns
// are tried.
test('a text that never comes to its question is declined at once', () => {
  // The repeated phrase has nine words, so this makes 108 and 1800 of them. The shorter text is
  // not far above the limit, and the longer one is like a whole page.
  for (const times of [12, 200]) {
    // A distance at the start and a real question at the end make it look like a journey, so
    // neither end gives a reason to turn it down early.
    const wandering = `After 4 km ${'one goes at one to another, and Tom goes '.repeat(times)}how far is it?`;
    // No time is measured here. If the patterns were tried on such a text after all, the test
    // would show it by hardly coming to an end.
    assert.ok(!answersTo(wandering).some(Boolean));
  }
});
