// The words of a question about quantities, in the languages that are read here. A question is understood only if
// each of its words stands here. They are written small and without accents.

export type Meaning =
  | { role: 'figure'; name: string }
  /** With `isSeveral`, it names all the numbers that follow it: "sides 3 and 4". */
  | { role: 'quantity'; name: string; isSeveral?: boolean }
  /** Names the number before it: "5 cm wide". */
  | { role: 'adjective'; name: string }
  /** "How fast" asks for the speed. What "how long" asks for depends on what it is about. */
  | { role: 'question'; name: string; unit?: string }
  /** Does something that only makes sense with a certain quantity. */
  | { role: 'thing'; needs?: string }
  /** "by" stands between two numbers, and "other" before a quantity. */
  | { role: 'ask' | 'is' | 'clause' | 'by' | 'other' | 'article' | 'filler' };

type Words = Record<string, string>;

const ENGLISH: {
  figures: Words;
  quantities: Words;
  several: Words;
  adjectives: Words;
  questions: Words;
  verbs?: Words;
  roles: Words;
} = {
  figures: {
    square: 'square',
    rectangle: 'rectangle',
    triangle: 'triangle',
    'right triangle':
      'right triangle, right angled triangle, right-angled triangle, right angle triangle, rectangular triangle',
    'equilateral triangle': 'equilateral triangle',
    parallelogram: 'parallelogram',
    trapezoid: 'trapezoid, trapezium',
    circle: 'circle',
    cube: 'cube',
    cuboid: 'cuboid, box, rectangular prism, rectangular box',
    cylinder: 'cylinder',
    cone: 'cone',
    sphere: 'sphere, ball',
  },
  quantities: {
    area: 'area',
    perimeter: 'perimeter, circumference',
    side: 'side, edge, side length, edge length, length of a side, length of each side, length of one side',
    length: 'length',
    width: 'width, breadth',
    height: 'height, depth',
    base: 'base',
    diagonal: 'diagonal',
    radius: 'radius',
    diameter: 'diameter',
    volume: 'volume, capacity',
    surface: 'surface area, total surface area, surface',
    hypotenuse: 'hypotenuse',
    leg: 'leg, cathetus',
    angle: 'angle, interior angle',
    speed: 'speed, average speed, velocity',
    distance: 'distance',
    time: 'time',
    force: 'force',
    mass: 'mass',
    acceleration: 'acceleration',
    density: 'density',
    voltage: 'voltage, potential difference',
    current: 'current',
    resistance: 'resistance',
    power: 'power',
    energy: 'energy',
    work: 'work, work done',
    'kinetic energy': 'kinetic energy',
    pressure: 'pressure',
    amount: 'amount of substance, number of moles',
    concentration: 'concentration, molarity',
    'molar mass': 'molar mass',
  },
  several: {
    side: 'sides, side lengths, edges',
    leg: 'legs',
    angle: 'angles, interior angles',
    base: 'bases, parallel sides',
  },
  adjectives: { length: 'long', width: 'wide, broad', height: 'high, tall, deep' },
  questions: {
    length: 'how long',
    width: 'how wide',
    height: 'how high, how tall, how deep',
    distance: 'how far',
    speed: 'how fast',
    mass: 'how heavy, how much mass',
    time: 'how much time, how many hours, how many minutes = min, how many seconds = s',
    energy: 'how much energy',
    work: 'how much work',
    power: 'how much power',
    force: 'how much force',
    current: 'how much current',
    amount: 'how many moles',
  },
  verbs: { acceleration: 'accelerate, accelerates, accelerated' },
  roles: {
    ask: "what is, whats, what's, what, which, find, calculate, compute, determine, work out, give, how big is, how large is, how much is",
    is: 'is, =, equals, measures, are, :',
    clause: 'that, which is, whose, with, having, has, have, if, when, and has, given, for, where',
    by: 'by, x, times',
    other: 'other, third, missing, second, remaining, unknown',
    thing:
      'car, train, bus, truck, lorry, plane, bike, bicycle, cyclist, runner, boat, ship, motorcycle, object, body, block, stone, wire, resistor, circuit, lamp, bulb, light bulb, heater, kettle, device, motor, solution, sample, he, she, they, i, you, travel, travels, travelled, traveled, travelling, traveling, drive, drives, driving, go, goes, going, run, runs, running, walk, walks, walking, move, moves, moving, fly, flies, flying, cover, covers, cycle, cycles, ride, rides, need, needs, needed, take, takes, to take, does, do, did, can, flows, flow, through, across, on, at, to, push, pushes, pull, pulls, uses, use',
    article: 'a, an',
    filler:
      'and, of, in, the, its, it, this, one, each, exactly, there, please, pls, then, can you, me, help, also, long side',
  },
};

const GERMAN: typeof ENGLISH = {
  figures: {
    square: 'quadrat, quadrats, quadrates',
    rectangle: 'rechteck, rechtecks, rechteckes',
    triangle: 'dreieck, dreiecks, dreieckes',
    'right triangle': 'rechtwinkliges dreieck, rechtwinkligen dreiecks, rechtwinkligen dreieck, rechtwinkligem dreieck',
    'equilateral triangle': 'gleichseitiges dreieck, gleichseitigen dreiecks, gleichseitigen dreieck',
    parallelogram: 'parallelogramm, parallelogramms',
    trapezoid: 'trapez, trapezes',
    circle: 'kreis, kreises',
    cube: 'wurfel, wurfels',
    cuboid: 'quader, quaders',
    cylinder: 'zylinder, zylinders',
    cone: 'kegel, kegels',
    sphere: 'kugel',
  },
  quantities: {
    area: 'flacheninhalt, flache',
    perimeter: 'umfang',
    side: 'seite, kante, seitenlange, kantenlange',
    length: 'lange',
    width: 'breite',
    height: 'hohe',
    base: 'grundseite',
    diagonal: 'diagonale',
    radius: 'radius',
    diameter: 'durchmesser',
    volume: 'volumen, rauminhalt',
    surface: 'oberflache, oberflacheninhalt',
    hypotenuse: 'hypotenuse',
    leg: 'kathete',
    angle: 'winkel',
    speed: 'geschwindigkeit, durchschnittsgeschwindigkeit',
    distance: 'strecke, entfernung, weg',
    time: 'zeit, dauer',
    force: 'kraft',
    mass: 'masse',
    acceleration: 'beschleunigung',
    density: 'dichte',
    voltage: 'spannung',
    current: 'stromstarke, strom',
    resistance: 'widerstand',
    power: 'leistung',
    energy: 'energie',
    work: 'arbeit',
    pressure: 'druck',
    amount: 'stoffmenge',
    concentration: 'konzentration',
    'molar mass': 'molare masse',
  },
  several: { side: 'seiten, seitenlangen, kanten', leg: 'katheten', angle: 'winkeln' },
  adjectives: { length: 'lang', width: 'breit', height: 'hoch, tief' },
  questions: {
    length: 'wie lang, wie lange',
    width: 'wie breit',
    height: 'wie hoch, wie tief',
    distance: 'wie weit',
    speed: 'wie schnell',
    mass: 'wie schwer',
    energy: 'wie viel energie',
  },
  roles: {
    ask: 'was ist, wie ist, wie gross ist, wie gross, wie viel ist, welche, welchen, welcher, berechne, bestimme, berechnen sie, bestimmen sie, gib, finde, gesucht',
    is: 'ist, =, betragt, misst, sind, :',
    clause: 'mit, hat, haben, wenn, dessen, deren, gegeben',
    by: 'mal, x',
    other: 'andere, anderen, dritte, dritten, zweite, fehlende, fehlenden',
    thing:
      'auto, zug, bus, lkw, flugzeug, fahrrad, radfahrer, laufer, boot, schiff, korper, block, stein, draht, lampe, gerat, motor, er, sie, ich, man, fahrt, fahren, lauft, geht, fliegt, legt, zuruck, braucht, benotigt, kommt, bei, fur, an, durch, liegt, fliesst, zu',
    article: 'ein, eine, einer, eines, einem, einen',
    filler: 'und, in, von, der, die, das, den, dem, des, sein, seine, ihre, ihr, es, im, am, eine der, bitte',
  },
};

const SPANISH: typeof ENGLISH = {
  figures: {
    square: 'cuadrado',
    rectangle: 'rectangulo',
    triangle: 'triangulo',
    'right triangle': 'triangulo rectangulo',
    'equilateral triangle': 'triangulo equilatero',
    parallelogram: 'paralelogramo',
    trapezoid: 'trapecio',
    circle: 'circulo, circunferencia',
    cube: 'cubo',
    cylinder: 'cilindro',
    cone: 'cono',
    sphere: 'esfera',
  },
  quantities: {
    area: 'area',
    perimeter: 'perimetro',
    side: 'lado, arista',
    length: 'largo, longitud',
    width: 'ancho',
    height: 'altura, alto',
    base: 'base',
    diagonal: 'diagonal',
    radius: 'radio',
    diameter: 'diametro',
    volume: 'volumen',
    surface: 'superficie',
    hypotenuse: 'hipotenusa',
    leg: 'cateto',
    angle: 'angulo',
    speed: 'velocidad, velocidad media',
    distance: 'distancia',
    time: 'tiempo',
    force: 'fuerza',
    mass: 'masa',
    acceleration: 'aceleracion',
    density: 'densidad',
    voltage: 'voltaje, tension',
    current: 'corriente, intensidad',
    resistance: 'resistencia',
    power: 'potencia',
  },
  several: { side: 'lados, aristas', leg: 'catetos', angle: 'angulos' },
  adjectives: { length: 'de largo', width: 'de ancho', height: 'de alto' },
  questions: { speed: 'a que velocidad', distance: 'que distancia', time: 'cuanto tiempo' },
  roles: {
    ask: 'cual es, cual, cuanto mide, cuanto es, cuanto vale, calcula, calcular, halla, hallar, encuentra, determina, que',
    is: 'es, =, mide, miden, son, :',
    clause: 'con, tiene, si, cuyo, cuya, cuyos, que tiene, que mide',
    by: 'por, x',
    other: 'otro, tercer, falta',
    thing:
      'coche, carro, tren, autobus, avion, bicicleta, ciclista, barco, cuerpo, objeto, recorre, viaja, va, tarda, a, para',
    article: 'un, una',
    filler: 'y, en, de, el, la, los, las, del, su, sus, cada, se, al',
  },
};

const FRENCH: typeof ENGLISH = {
  figures: {
    square: 'carre',
    rectangle: 'rectangle',
    triangle: 'triangle',
    'right triangle': 'triangle rectangle',
    'equilateral triangle': 'triangle equilateral',
    parallelogram: 'parallelogramme',
    trapezoid: 'trapeze',
    circle: 'cercle, disque',
    cube: 'cube',
    cylinder: 'cylindre',
    cone: 'cone',
    sphere: 'sphere, boule',
  },
  quantities: {
    area: 'aire',
    perimeter: 'perimetre, circonference',
    side: 'cote, arete',
    length: 'longueur',
    width: 'largeur',
    height: 'hauteur',
    base: 'base',
    diagonal: 'diagonale',
    radius: 'rayon',
    diameter: 'diametre',
    volume: 'volume',
    surface: 'surface',
    hypotenuse: 'hypotenuse',
    angle: 'angle',
    speed: 'vitesse, vitesse moyenne',
    distance: 'distance',
    time: 'temps, duree',
    force: 'force',
    mass: 'masse',
    acceleration: 'acceleration',
    density: 'masse volumique, densite',
    voltage: 'tension',
    current: 'intensite, courant',
    resistance: 'resistance',
    power: 'puissance',
  },
  several: { side: 'cotes, aretes', angle: 'angles' },
  adjectives: { length: 'de long', width: 'de large', height: 'de haut' },
  questions: { distance: 'quelle distance', speed: 'a quelle vitesse', time: 'combien de temps' },
  roles: {
    ask: 'quel est, quelle est, quel, quelle, combien mesure, calcule, calculer, calculez, trouve, trouver, trouvez, determine',
    is: 'est, =, mesure, mesurent, sont, fait, :',
    clause: 'avec, a, ont, si, dont',
    by: 'sur, par, fois, x',
    other: 'autre, troisieme, manquant',
    thing:
      'voiture, train, bus, avion, velo, cycliste, bateau, corps, objet, parcourt, parcourt-il, parcourt-elle, roule, va, met, pour, il, elle',
    article: 'un, une',
    filler: "et, en, de, le, la, les, l', d', du, des, son, sa, ses, chaque, au, pendant",
  },
};

function meaningsOf(words: typeof ENGLISH) {
  const meanings = new Map<string, Meaning>();
  const add = (phrases: string, meaning: Meaning) => {
    for (const phrase of phrases.split(', ')) meanings.set(phrase, meaning);
  };
  for (const [role, phrases] of Object.entries(words.roles)) add(phrases, { role } as Meaning);
  for (const [name, phrases] of Object.entries(words.figures)) add(phrases, { role: 'figure', name });
  for (const [name, phrases] of Object.entries(words.quantities)) add(phrases, { role: 'quantity', name });
  for (const [name, phrases] of Object.entries(words.several))
    add(phrases, { role: 'quantity', name, isSeveral: true });
  for (const [needs, phrases] of Object.entries(words.verbs ?? {})) add(phrases, { role: 'thing', needs });
  for (const [name, phrases] of Object.entries(words.adjectives)) add(phrases, { role: 'adjective', name });
  for (const [name, phrases] of Object.entries(words.questions)) {
    for (const question of phrases.split(', ')) {
      const [phrase = '', unit] = question.split(' = ');
      add(phrase, { role: 'question', name, unit });
    }
  }
  return meanings;
}

export const LANGUAGES = [
  { hasDecimalComma: false, meanings: meaningsOf(ENGLISH) },
  ...[GERMAN, SPANISH, FRENCH].map((words) => ({ hasDecimalComma: true, meanings: meaningsOf(words) })),
];
