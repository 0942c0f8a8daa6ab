import assert from 'node:assert/strict';
import { test } from 'node:test';
import { fillsBlank } from './blanks.ts';
import { sameFormula } from './formulas.ts';
import { judgeAnswer } from './writtenAnswers.ts';

test('a blank is filled by its answer, whatever its spelling, unit or article', () => {
  const cases: [answer: string, right: string[], wrong: string[]][] = [
    ['Ökologie', ['okologie', 'die Ökologie'], ['Biologie']],
    ['Straße', ['STRASSE'], []],
    ['die Katze', ['Die Katze'], ['der Katze']],
    ['$x + 1$', ['x+1', '$$ x + 1 $$'], ['x-1']],
    ['Ohm’s law', ["ohm's  law."], []],
    ['H₂O', ['h2o', 'H20'], ['H2O2']],
    ['photosynthesis', ['photosythesis', 'the photosynthesis'], ['not photosynthesis', 'synthesis']],
    ['mitosis', [], ['meiosis']],
    ['nitrate', [], ['nitrite']],
    ['Charles Darwin', ['Darwin', 'charles darwin'], ['Charles', 'Emma Darwin']],
    ['Henry VIII', [], ['Henry']],
    ['−1', ['-1'], ['1']],
    ['3', ['three', 'x = 3', '3 cm'], ['4', '-3']],
    ['3.14', ['3,14'], ['314']],
    ['2.5', ['2,50'], ['25']],
    ['5,730', ['5 730'], ['5.73']],
    ['9.8 m/s²', ['9.8 ms-2', '9,81 m/s^2'], ['9.8 m/s']],
    ['5 km', ['5km', '5 kilometres', '5'], ['5 m', '50']],
    ['a ≠ b', [], ['a = b']],
    ['الخَليّة الأولى', ['الخليه الاولي'], ['الخلية الثانية']],
    ['がく', [], ['かく']],
    ['moles', ['mole'], []],
    ['mitochondria', ['mitochondrion', 'mitocondria'], ['chloroplast']],
    ['1884', ['in 1884'], ['1894']],
    ['rate-determining step', ['rate determining step'], ['determining step']],
    ['carbon dioxide', ['CO2'], ['carbon monoxide']],
    ['O₂', ['oxygen', '02'], ['O3', 'nitrogen']],
    ['$\\frac{1}{2}$', ['1/2', '0.5', '½'], ['2']],
    ['$\\sqrt{2}$', ['√2'], ['√3']],
    ['$', [], ['$$$']],
    ['newton', ['N', 'newtons', 'kg m/s²'], ['joule']],
    ['100 °C', ['212 °F', '100 degrees Celsius', '100'], ['100 °F', '10']],
    ['1914', ['July 1914', 'in July 1914'], ['1941', 'July 1941', 'July']],
    ['skin', ['our skin', "it's the skin"], ['not skin', 'our hair']],
    ['6.022', ['6.02'], ['6022', '6.2']],
    ['30 January 1933', ['January 30th, 1933', '30.1.1933', '1933'], ['30 January 1934', '30 January']],
    ['Alexander Fleming', ['A. Fleming'], ['Ian Fleming', 'Alexander']],
    ['Pearl Harbor', ['pearl harbour'], ['Boston Harbor']],
    ['nucleotides', ['nucleotids'], ['nucleosides']],
  ];
  for (const [answer, right, wrong] of cases) {
    for (const typed of right) assert.ok(fillsBlank({ answer }, typed), `${answer} : ${typed}`);
    for (const typed of wrong) assert.ok(!fillsBlank({ answer }, typed), `${answer} : ${typed}`);
  }
});

test('what stands around a blank may be typed again', () => {
  const text = 'The war lasted _____ years, and a _____ bond holds the atoms.';
  assert.ok(fillsBlank({ text, answer: 'four' }, '4 years'));
  assert.ok(fillsBlank({ text, answer: 'covalent' }, 'covalent bond'));
  assert.ok(!fillsBlank({ text, answer: 'covalent' }, 'bond'));
});

test('a blank knows the words beside its answer in the language around it', () => {
  const cases: [text: string, answer: string, right: string, wrong: string][] = [
    ['Die Haut ist das größte _____ des Menschen.', 'Organ', 'unser Organ', 'Organell'],
    ['Wasser siedet bei _____.', '100 °C', 'bei 100 Grad Celsius', '10 Grad'],
    ['Le sang est pompé par le _____.', 'cœur', 'notre coeur', 'notre foie'],
    ['Colón llegó a América en _____.', '1492', 'en octubre de 1492', 'octubre'],
  ];
  for (const [text, answer, right, wrong] of cases) {
    assert.ok(fillsBlank({ text, answer }, right), right);
    assert.ok(!fillsBlank({ text, answer }, wrong), wrong);
  }
});

type Answers = { right?: string[]; wrong?: string[] };

const WRITTEN: [question: string, modelAnswer: string, answers: Answers][] = [
  [
    'When was the Second World War?',
    'It lasted from 1939 to 1945.',
    { right: ['1939-45', '1939 to 1945, and America joined in 1941'], wrong: ['1941 to 1945', '1939 - 1946'] },
  ],
  ['How long did he reign?', 'Friedrich reigned for 99 days.', { right: ['99 days'], wrong: ['he reigned 66 days'] }],
  [
    'What happened at Waterloo?',
    'The British and Prussians defeated Napoleon.',
    {
      right: ['Napoleon was defeated by the British', 'napoleon lost against the british and prussians'],
      wrong: ['Napoleon defeated the British', 'The British were defeated by Napoleon'],
    },
  ],
  [
    'Who defends whom in court?',
    'The lawyer defends the accused.',
    { right: ['the accused is defended by a lawyer'], wrong: ['the accused defends the lawyer'] },
  ],
  [
    'What is the difference between the Senate and the House?',
    'Senators serve six years, members of the House serve two.',
    { right: ['house 2 years, senate 6 years'], wrong: ['senators serve for 5 years'] },
  ],
  [
    'How does Macbeth become king?',
    'He murders King Duncan.',
    { right: ['by killing duncan'], wrong: ['Duncan murders Macbeth'] },
  ],
  [
    'What happens to a plant cell in pure water?',
    'Water enters the cell by osmosis and it becomes turgid.',
    { right: ['water goes into the cell'], wrong: ['Water leaves the cell'] },
  ],
  [
    'What happens to a gas when it is compressed?',
    'Its pressure rises and its volume decreases.',
    { right: ['it takes less room and the pressure goes up'], wrong: ['the pressure decreases'] },
  ],
  [
    'What is the difference between speed and velocity?',
    'Velocity has a direction, speed does not.',
    {
      right: ['speed is just how fast, velocity also says which way'],
      wrong: ['speed has a direction, velocity does not'],
    },
  ],
  [
    'How do endotherms differ from ectotherms?',
    'Endotherms make their own body heat, ectotherms get it from outside.',
    {
      right: ['ectotherms need the sun to warm up, endotherms heat themselves'],
      wrong: ['ectotherms make their own heat, endotherms get it from outside'],
    },
  ],
  [
    'What was apartheid?',
    'The white minority ruled and the black majority had few rights.',
    {
      right: ['whites had the power and blacks almost no rights'],
      wrong: ['the black majority ruled and the white minority had few rights'],
    },
  ],
  [
    'What does a river delta need?',
    'The river deposits more sediment than the sea removes.',
    {
      right: ['the sea takes away less mud than the river brings'],
      wrong: ['the sea removes more sediment than the river deposits'],
    },
  ],
  [
    'Was machen Arterien und Venen?',
    'Arterien führen das Blut vom Herzen weg, Venen zum Herzen hin.',
    {
      right: ['venen bringen blut zum herz, arterien weg davon'],
      wrong: ['Venen führen das Blut vom Herzen weg, Arterien zum Herzen hin'],
    },
  ],
  [
    'Qui a vaincu qui à Austerlitz ?',
    'Napoléon a vaincu les Russes et les Autrichiens.',
    { right: ['les russes ont été vaincus par napoléon'], wrong: ['les Russes ont vaincu Napoléon'] },
  ],
  [
    '¿Qué hace la insulina?',
    'Baja el nivel de azúcar en la sangre.',
    { right: ['hace que haya menos azucar en la sangre'], wrong: ['sube el nivel de azúcar en la sangre'] },
  ],
  [
    'What are exports?',
    'Exports are goods and services produced in one country and sold abroad.',
    {
      right: ['Goods made here and sold to other countries'],
      wrong: ['Goods made abroad and sold here', 'things we buy from other countries'],
    },
  ],
  [
    'What is dynamic equilibrium?',
    'The forward and the reverse reaction run at the same rate.',
    { right: ['both reactions are equally fast'], wrong: ['The forward and reverse reactions run at different rates'] },
  ],
  [
    'What is a catalyst?',
    'A substance that speeds up a reaction and is not used up in it.',
    {
      right: ['makes a reaction faster but isnt used up'],
      wrong: ['A substance that speeds up a reaction and is used up', 'it slows the reaction down'],
    },
  ],
  [
    'Why does water enter a cell in pure water?',
    'By osmosis: the solution inside the cell is more concentrated.',
    { right: ['Water enters by osmosis, because the inside of the cell holds more solute'] },
  ],
  [
    "What is Newton's second law?",
    'The acceleration of a body is proportional to the force on it and inversely proportional to its mass: $F = ma$',
    { right: ['F=ma', 'a = F/m', 'the bigger the force the bigger the acceleration'], wrong: ['F = m/a'] },
  ],
  ['Simplify 6/8.', '$\\frac{3}{4}$', { right: ['3/4', '0.75'], wrong: ['6/8', '4/3'] }],
  ['What is the area of a circle?', 'It is $\\pi r^2$.', { right: ['pi times the radius squared'], wrong: ['2 pi r'] }],
  [
    'What is pressure?',
    'Pressure is force per area: $p = \\frac{F}{A}$.',
    { right: ['force divided by area', 'the force on an area'], wrong: ['force times area'] },
  ],
  [
    'What is electrical power?',
    'Power is voltage times current, $P = UI$.',
    { right: ['voltage times current', 'V*I'], wrong: ['voltage divided by current'] },
  ],
  ['How many grams are 2.5 kg?', '2500 g', { right: ['2,500 grams', '2500'], wrong: ['2.5 kg', '250 g'] }],
  [
    'What is the mass of the Earth?',
    '$5.97 \\times 10^{24}\\,\\text{kg}$',
    { right: ['6*10^24 kg', '6x1024kg'], wrong: ['6*10^23 kg'] },
  ],
  [
    'How long does it take?',
    '8 minutes and 20 seconds',
    { right: ['500 s', '8:20'], wrong: ['8 seconds', '8.2 minutes'] },
  ],
  [
    'What is the specific heat capacity of water?',
    '4200 J/(kg·K)',
    { right: ['4200 Jkg-1K-1', '4.2 kJ/kg K'], wrong: ['4200 J'] },
  ],
  [
    'What is the resultant force?',
    '5 N to the left',
    { right: ['5N left', '5 N'], wrong: ['5 N up', '5 N to the right', '15 N to the left'] },
  ],
  ['What is carbon dioxide in signs?', 'CO₂', { right: ['co2', 'C02'], wrong: ['CO', 'C2O'] }],
  ['Which ion has sulfuric acid?', '$\\text{SO}_4^{2-}$', { right: ['SO42-', 'SO4^2-'], wrong: ['SO3^2-', 'SO4^-'] }],
  ['What is the slope from (0, 1) to (2, 5)?', 'The slope is 2.', { right: ['2', 'm = 2'], wrong: ['1/2', '5'] }],
  ['What is the charge of an electron?', '−1.6 × 10⁻¹⁹ C', { right: ['-1.602e-19 C'], wrong: ['-1.6*10^-16 C'] }],
  [
    'How many legs does an insect have?',
    '6',
    { right: ['six legs', 'it has 6 legs'], wrong: ['8 legs', '6x', 'six squared'] },
  ],
  ['How likely is it?', '25%', { right: ['a quarter', '0.25'], wrong: ['50%'] }],
  ['Solve 2 < x ≤ 5 as an interval.', '$(2, 5]$', { right: ['(2,5]', ']2; 5]'], wrong: ['[2,5)', '(2,5)', '(2,6]'] }],
  ['What is the concentration?', '0.5 mol/L', { right: ['.5 M', '0,5 mol dm-3'], wrong: ['0.5 mol', '5 M'] }],
  ['Which reaction makes water?', '2H₂ + O₂ → 2H₂O', { right: ['O2 + 2H2 -> 2H2O'], wrong: ['H2 + O2 -> H2O'] }],
  [
    'What is a monopoly?',
    'A market with only one seller.',
    { right: ['only one company sells it'], wrong: ['a market with many sellers'] },
  ],
  [
    'How do viruses differ from bacteria?',
    'Bacteria are living cells; viruses need a host cell to reproduce.',
    { right: ['Bacteria are cells, viruses are not', "a virus can't reproduce without a host"] },
  ],
  [
    'What does the last element of a circular list do?',
    'The last element points to the head of the list.',
    { right: ['the last node points back to the first node'] },
  ],
  [
    'Wie ändert sich die Dichte von Luft beim Erwärmen?',
    'Die Dichte nimmt ab.',
    { right: ['sie nimmt ab', 'sie sinkt'], wrong: ['sie nimmt zu', 'sie wird größer'] },
  ],
  [
    'Warum schwimmt Eis auf Wasser?',
    'Weil Eis eine geringere Dichte hat als flüssiges Wasser.',
    { right: ['die Dichte ist kleiner'], wrong: ['Eis hat eine höhere Dichte als Wasser'] },
  ],
  [
    'How did the war begin?',
    'Germany attacked Poland in September 1939.',
    {
      right: ['Poland was attacked by Germany in 1939', 'the Germans attacked Poland in 1939'],
      wrong: ['Poland attacked Germany in September 1939', 'Germany was attacked by Poland in 1939'],
    },
  ],
  [
    'What do arteries do?',
    'They carry blood from the heart to the body.',
    {
      right: ['carry blood to the body from the heart'],
      wrong: ['They carry blood from the body to the heart'],
    },
  ],
  [
    'What is the difference between a vein and an artery?',
    'Arteries carry blood away from the heart, veins carry it back.',
    {
      right: ['veins bring blood to the heart and arteries take it away'],
      wrong: ['arteries carry blood to the heart'],
    },
  ],
  [
    'Which planet is larger?',
    'Jupiter is larger than the Earth.',
    {
      right: ['Earth is smaller than Jupiter'],
      wrong: ['The Earth is larger than Jupiter', 'Jupiter is smaller than the Earth'],
    },
  ],
  [
    'Welcher Planet ist größer?',
    'Jupiter ist größer als die Erde.',
    { right: ['die Erde ist kleiner als Jupiter'], wrong: ['die Erde ist größer als Jupiter'] },
  ],
  [
    'Why does a cell swell in pure water?',
    'Water enters the cell by osmosis, because the inside holds more solute than the outside.',
    {
      right: [
        'Water enters by osmosis, because the inside of the cell holds more solute',
        'because there is less solute outside',
        'the outside has less solute than the inside so water goes in',
      ],
      wrong: [
        'Water enters by osmosis, because the outside holds more solute',
        'Water enters by osmosis, because the inside holds less solute than the outside',
      ],
    },
  ],
  [
    'Why does warm air rise?',
    'Warm air rises because it is less dense than cold air.',
    {
      right: ['it is less dense', 'cold air is denser', 'because cold air is more dense than warm air'],
      wrong: ['warm air is more dense', 'cold air is less dense', 'it is denser than cold air'],
    },
  ],
  [
    'How do the lungs of smokers differ?',
    'They take in less oxygen than healthy lungs.',
    { right: ['healthy lungs take in more oxygen'], wrong: ['healthy lungs take in less oxygen'] },
  ],
  [
    'Why did Sparta defeat Athens?',
    'Sparta had a stronger army than Athens.',
    { right: ['athens had a weaker army'], wrong: ['athens had a stronger army', "sparta's army was weaker"] },
  ],
  [
    'Why does a pressure cooker cook faster?',
    'Water boils at a higher temperature there than in an open pot.',
    {
      right: ['water boils at a higher temperature', 'in an open pot it boils at a lower temperature'],
      wrong: ['water boils at a lower temperature', 'in an open pot water boils at a higher temperature'],
    },
  ],
  [
    'Why do we use LEDs?',
    'LEDs use less energy than light bulbs and last longer.',
    { right: ['light bulbs need more energy'], wrong: ['light bulbs use less energy', 'light bulbs last longer'] },
  ],
  [
    'Why do large animals keep warm more easily?',
    'They have less surface for their volume than small animals.',
    {
      right: ['small animals have more surface for their volume'],
      wrong: ['they have more surface', 'small animals have less surface for their volume'],
    },
  ],
  [
    'When does a car slide?',
    'Friction is greater on a dry road than on a wet one.',
    { right: ['less friction when the road is wet'], wrong: ['more friction on a wet road'] },
  ],
  [
    'Which gas is heavier?',
    'Carbon dioxide is heavier than air.',
    { right: ['co2'], wrong: ['air', 'air is heavier'] },
  ],
  [
    'Why is the inner core solid?',
    'The pressure there is higher than in the outer core.',
    {
      right: ['higher pressure', 'the outer core has less pressure'],
      wrong: ['the pressure is lower', 'the pressure is higher in the outer core'],
    },
  ],
  [
    'Who had the larger empire?',
    'The British Empire was larger than the French one.',
    { right: ['the british one was bigger', 'britain'], wrong: ['the french empire was bigger', 'the french'] },
  ],
  [
    'Who has the greater inertia?',
    'A loaded truck has more inertia than an empty one.',
    { right: ['the loaded truck', 'the empty truck has less'], wrong: ['an empty truck'] },
  ],
  [
    'Warum strömt Wasser in die Zelle?',
    'Innen ist die Konzentration höher als außen.',
    { right: ['außen ist die Konzentration niedriger'], wrong: ['außen ist die Konzentration höher'] },
  ],
  [
    'Pourquoi la glace flotte-t-elle ?',
    "La glace est moins dense que l'eau liquide.",
    { right: ["l'eau est plus dense"], wrong: ["l'eau est moins dense", "la glace est plus dense que l'eau"] },
  ],
  [
    'What is a metaphor?',
    'A figure of speech that says one thing is another, without "like" or "as".',
    { right: ['comparing without like or as'], wrong: ['comparing two things using like or as'] },
  ],
  [
    'What happens to the demand when the price rises?',
    'The quantity demanded falls, because buyers can afford less.',
    { right: ['people buy less', 'it goes down'], wrong: ['demand goes up bc it must be better'] },
  ],
  [
    'Warum gibt es Jahreszeiten?',
    'Weil die Erdachse geneigt ist und die Sonne beide Halbkugeln verschieden stark bescheint.',
    { right: ['Neigung der Erde'] },
  ],
  [
    'How did the sound change?',
    'When the string was tighter, the pitch was higher.',
    { right: ['it had a higher pitch'], wrong: ['The string makes a low pitch'] },
  ],
  [
    'What is an isotope?',
    'Atoms of the same element with different numbers of neutrons.',
    { right: ['same element but the number of neutrons differs'], wrong: ['same element, other number of protons'] },
  ],
  [
    'What is the difference between a virus and a bacterium?',
    'Bacteria are living cells that reproduce on their own; viruses need a host cell to reproduce.',
    { right: ['viruses need a host, bacteria live alone'], wrong: ["bacteria need a host cell, viruses don't"] },
  ],
  [
    'Why does the flag have 13 stripes?',
    'Because there were 13 original colonies, which rebelled in 1775.',
    { right: ['for the thirteen colonies'], wrong: ['for the 14 colonies', 'the colonies of 1812'] },
  ],
  [
    'Why is a sample used?',
    'It is often not possible to ask a whole population.',
    { right: ["it's impossible to ask everybody"], wrong: ['it is possible to ask everybody'] },
  ],
  [
    'Which part of the laser is its medium: the organic dye or the flash lamp?',
    'Organic dye',
    { right: ['organic'], wrong: ['the lamp'] },
  ],
  [
    'What is diffusion?',
    'The movement of particles from a high to a low concentration.',
    {
      right: ['particles move from high concentration to low'],
      wrong: ['particles move from a low to a high concentration'],
    },
  ],
  [
    'What is osmosis?',
    'Osmosis is the movement of water through a membrane.',
    {
      right: ['Water passing through membranes', 'movment of water through a membrane', 'Osmosis has to do with water'],
      wrong: ['What is osmosis?', ' ', 'No idea'],
    },
  ],
  [
    'What does an enzyme do?',
    'It lowers the activation energy of a reaction.',
    {
      right: ['lowers activation energy', 'It reduces the activaton energy', 'speeds up reactions'],
      wrong: ['It does not lower the activation energy', 'It raises the activation energy of a reaction'],
    },
  ],
  [
    'What causes malaria?',
    'Malaria is caused by a parasite, not by bacteria.',
    { right: ['a parasite', 'parasites, not bacteria'], wrong: ['bacteria', 'It is not caused by a parasite'] },
  ],
  [
    'Is scurvy caused by an infection?',
    'Scurvy is not caused by an infection but by a lack of vitamin C.',
    { right: ['No, by a lack of vitamin C'], wrong: ['It is caused by an infection, not by a lack of vitamin C'] },
  ],
  [
    'Do prokaryotes have a nucleus?',
    'Prokaryotes have no nucleus; their DNA floats freely in the cytoplasm.',
    {
      right: ["They don't have a nucleus, the DNA is free in the cytoplasm", 'no nucleus', 'they lack a nucleus'],
      wrong: ['They have a nucleus and their DNA floats freely in the cytoplasm'],
    },
  ],
  [
    'Name the bases of DNA.',
    'Adenine, thymine, guanine and cytosine.',
    { right: ['- cytosine\n- guanine\n- adenine\n- thymine', 'adenine, thymine, uracil, cytosine'] },
  ],
  [
    'Does mitosis or meiosis make gametes?',
    'Meiosis.',
    {
      right: ['It is meiosis', 'Meiosis, not mitosis'],
      wrong: ['mitosis', 'meiosis or mitosis', 'Does mitosis or meiosis make gametes?'],
    },
  ],
  [
    'Is a virus a cell?',
    'No.',
    { right: ['no, it is not', 'No it has no nucleus'], wrong: ['Yes', 'Yes, a small one'] },
  ],
  [
    'Who wrote “On the Origin of Species”?',
    'Charles Darwin',
    { right: ['Darwin', 'It was Darwin'], wrong: ['Wallace', 'Charles Dickens'] },
  ],
  [
    'What is a mammal?',
    'An animal that feeds its young with milk.',
    { right: ['its babies drink milk', 'an animal that gives milk'], wrong: ['an animal with feathers', 'an animal'] },
  ],
  [
    'Was ist ein Säugetier?',
    'Ein Tier, das seine Jungen mit Milch ernährt.',
    { right: ['es gibt seinen Jungen Milch'], wrong: ['ein Tier mit Federn'] },
  ],
  [
    'Pourquoi les feuilles sont-elles vertes ?',
    "Parce qu'elles contiennent de la chlorophylle.",
    { right: ['à cause de la chlorofile'], wrong: ["parce qu'il fait froid"] },
  ],
  [
    'Why is the sky blue?',
    'Air molecules scatter blue light more strongly than red light.',
    { right: ['blue light gets scattered more by the air'], wrong: ['space is blue'] },
  ],
  [
    'What separates a mixture of liquids by their boiling points?',
    'Fractional distillation',
    { right: ['fractionaldistilation', 'distilling'], wrong: ['filtering'] },
  ],
  [
    'What is an antigen?',
    'Any molecule that the immune system recognises as foreign.',
    { right: ['a foreign molecule recognised by the immune system', 'any foreign molecule'] },
  ],
  ['When did the war end?', 'The war ended in 1945.', { right: ['8 May 1945'], wrong: ['It ended in 1918.'] }],
  [
    'How fast is light?',
    'Light travels at about 300,000 km/s.',
    { right: ['300000 km/s', '300 000 kilometers per second'], wrong: ['300 km/s', '300,000 m/s'] },
  ],
  ['What is the derivative of cos x?', 'It is $-\\sin(x)$.', { right: ['-sin x'], wrong: ['cos x', 'tan x'] }],
  ['Solve x² = 4.', '$x = \\pm 2$', { right: ['x = -2 or 2', 'x=2,-2'], wrong: ['x = 2', 'x = 2 or 4'] }],
  ['What is half of x?', '$\\frac{x}{2}$', { right: ['x/2'], wrong: ['y'] }],
  [
    'Was ist Osmose?',
    'Das ist eine Bewegung von Wasser, die durch eine Membran geht.',
    { right: ['Wasser geht durch Membran'], wrong: ['Das ist keine Bewegung von Wasser', 'Keine Ahnung'] },
  ],
  [
    '光合成とは何ですか？',
    '植物が光から糖を作る反応です。',
    { right: ['植物が光で糖を作ること'], wrong: ['わからない'] },
  ],
];

for (const [question, modelAnswer, { right = [], wrong = [] }] of WRITTEN) {
  test(`answers to "${question}"`, () => {
    const passes = (typed: string) => judgeAnswer({ question, modelAnswer }, typed).endsWith('right');
    for (const typed of right) assert.ok(passes(typed), typed);
    for (const typed of wrong) assert.ok(!passes(typed), typed);
  });
}

test('formulas are said in words, in several languages', () => {
  const cases: [question: string, formula: string, right: string[], wrong: string[]][] = [
    [
      'What is the wave equation?',
      '$v = f\\lambda$',
      ['speed = frequency times wavelength', 'frequency x wavelength', 'v = f*lambda'],
      ['frequency divided by wavelength', 'frequency times time'],
    ],
    [
      'What is the slope of a line?',
      '$m = \\frac{y_2 - y_1}{x_2 - x_1}$',
      ['y2 minus y1 over x2 minus x1', 'rise over run', 'Δy/Δx'],
      ['run over rise', 'y2 - y1 / x2 - x1'],
    ],
    ['What is 12.5 % as a fraction?', '$\\frac{1}{8}$', ['one eighth', 'one in eight'], ['eight', 'one sixth']],
    [
      'Wie lautet der Satz des Pythagoras?',
      '$a^2 + b^2 = c^2$',
      ['a Quadrat plus b Quadrat ist c Quadrat', 'c = Wurzel aus a² + b²'],
      ['a plus b gleich c'],
    ],
    ['Wie groß ist die Hälfte von 5?', '2,5', ['zweieinhalb', 'fünf Halbe'], ['fünfundzwanzig']],
    [
      'Quelle est la loi d’Ohm ?',
      '$U = RI$',
      ['la tension est le produit de la résistance par l’intensité'],
      ['résistance divisée par intensité'],
    ],
    [
      '¿Cuál es el área de un rectángulo?',
      '$A = b \\cdot h$',
      ['base por altura', 'largo por ancho'],
      ['base más altura'],
    ],
  ];
  for (const [question, modelAnswer, right, wrong] of cases) {
    for (const typed of right) assert.equal(judgeAnswer({ question, modelAnswer }, typed), 'right', typed);
    for (const typed of wrong) assert.equal(judgeAnswer({ question, modelAnswer }, typed), 'wrong', typed);
  }
});

test('formulas are compared by their value', () => {
  const cases: [formula: string, right: string[], wrong: string[]][] = [
    ['$C = 2\\pi r$', ['πd', 'pi * d'], ['πr', '2πd']],
    ['$\\pi r^2$', ['πr²', 'pi*r^2', 'A = r² π'], ['2 pi r', 'πr', 'πd²']],
    ['$\\frac{3}{4}$', ['0.75', '0,75', '¾', '6/8', '75%'], ['4/3', '34', '0.34']],
    ['$\\frac{2}{3}$', ['0.667', '0.67'], ['0.7', '0.66']],
    ['$V = IR$', ['I = V/R', 'v=ir', 'U = R·I', 'IR'], ['V = I/R', 'I = VR', 'V = I + R']],
    ['$E_k = \\frac{1}{2}mv^2$', ['1/2mv^2', 'Ek = 0.5*m*v²', 'mv²/2'], ['1/2 mv', 'mgh']],
    [
      '$F = G\\frac{m_1 m_2}{r^2}$',
      ['F = G*m1*m2/r^2', 'G m₁m₂/r²', 'GMm/r²', 'G m1 m2/d²'],
      ['F = G m1 m2/r', 'GMm/r'],
    ],
    ['$\\rho = \\frac{m}{V}$', ['density = mass/volume', 'm/v'], ['ρ = V/m']],
    ['$x = 2$ or $x = -3$', ['-3 and 2', 'x1 = 2, x2 = -3'], ['x = 2', 'x = -2 or x = 3']],
    ['$x = \\pm 2$', ['2 and -2', '+-2'], ['2']],
    ['$(2, 5)$', ['(2|5)', 'x = 2, y = 5'], ['(-2, 5)', '(5, 2)']],
    ['$(x-a)^2 + (y-b)^2 = r^2$', ['(x-a)²+(y-b)²=r²', '(x-h)^2+(y-k)^2=r^2'], ['(x-a)² - (y-b)² = r²']],
    ['$a = \\frac{\\Delta v}{t}$', ['(v2-v1)/t', '(v-u)/t'], ['v2-v1/t', '(v1-v2)/t']],
    ['$W = F \\cdot d$', ['F*s'], ['F/d', 'm*a']],
    ['$x > 3$', ['3 < x'], ['x < 3', 'x ≥ 3']],
    ['$a^2 + b^2 = c^2$', ['c = √(a²+b²)', 'a² = c² - b²'], ['a + b = c', 'c² = a² - b²']],
  ];
  for (const [formula, right, wrong] of cases) {
    for (const typed of right) assert.ok(sameFormula(formula, typed), `${formula} : ${typed}`);
    for (const typed of wrong) assert.ok(!sameFormula(formula, typed), `${formula} : ${typed}`);
  }
});
