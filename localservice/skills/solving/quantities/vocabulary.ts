// The words of a question about quantities, in the languages that are read here. A question is understood only if
// each of its words stands here. They are written small and without accents.

import { CHANGING } from './changingWords.ts';

export type Meaning =
  | { role: 'figure'; name: string }
  /** With `isSeveral`, it names all the numbers that follow it: "sides 3 and 4". */
  | { role: 'quantity'; name: string; isSeveral?: boolean }
  /** Names the number before it: "5 cm wide". */
  | { role: 'adjective'; name: string }
  /** "How fast" asks for the speed. What "how long" asks for depends on what it is about. */
  | { role: 'question'; name: string }
  /** Does something that only makes sense with a certain quantity. */
  | { role: 'thing'; needs?: string }
  /** In m/s² */
  | { role: 'gravity'; size: string }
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
  /** In m/s², where things weigh less than on Earth. */
  gravities: Words;
  roles: Words;
} = {
  figures: {
    square: 'square, square-shaped',
    rectangle: 'rectangle, rectangular',
    triangle: 'triangle',
    'right triangle':
      'right triangle, right angled triangle, right-angled triangle, right angle triangle, rectangular triangle',
    'equilateral triangle': 'equilateral triangle',
    parallelogram: 'parallelogram',
    trapezoid: 'trapezoid, trapezium',
    circle: 'circle, circular',
    cube: 'cube',
    cuboid: 'cuboid, box, rectangular prism, rectangular box',
    cylinder: 'cylinder, can, tin',
    cone: 'cone',
    sphere: 'sphere, ball',
    ladder: 'ladder',
    rhombus: 'rhombus',
    semicircle: 'semicircle, half circle, half a circle',
    hemisphere: 'hemisphere',
    'regular pentagon': 'regular pentagon',
    'regular hexagon': 'regular hexagon',
    unclear:
      'in water, under water, pyramid, prism, frustum, hexagon, pentagon, octagon, sector, path, border, frame, hollow, outer, inner, isosceles, slant height, slant, inscribed, lid, cut, each side',
  },
  quantities: {
    area: 'area',
    perimeter: 'perimeter, fence, fencing',
    circumference: 'circumference, in one turn, in one revolution, in one rotation, in one full turn',
    side: 'side, edge, side length, edge length, length of a side, length of each side, length of one side',
    length: 'length',
    width: 'width, breadth',
    height: 'height, depth',
    base: 'base',
    diagonal: 'diagonal',
    radius: 'radius',
    diameter: 'diameter',
    volume: 'volume, capacity',
    'lateral surface': 'lateral surface, lateral area, curved surface area, lateral surface area',
    surface: 'surface area, total surface area, surface, total area',
    hypotenuse: 'hypotenuse, length of the hypotenuse, longest side',
    leg: 'leg, cathetus',
    angle: 'angle, interior angle',
    speed: 'speed, average speed, velocity',
    distance: 'distance, away from it, from the wall, away from the wall',
    time: 'time',
    force: 'force',
    mass: 'mass, weighs, weighing',
    acceleration: 'acceleration',
    density: 'density',
    voltage: 'voltage, potential difference',
    current: 'current',
    resistance: 'resistance',
    power: 'power',
    energy: 'energy',
    work: 'work, work done, work done by',
    'kinetic energy': 'kinetic energy',
    'potential energy': 'potential energy, gravitational potential energy',
    pressure: 'pressure',
    amount: 'amount of substance, number of moles',
    concentration: 'concentration, molarity',
    'molar mass': 'molar mass',
    weight: 'weight, gravitational force, weigh on earth, weigh in newtons, weight in newtons',
    gravity: 'gravity, gravitational acceleration, acceleration due to gravity, gravitational field strength',
    'flow rate': 'flow rate, rate of flow',
  },
  several: {
    side: 'sides, side lengths, edges',
    leg: 'legs, short sides, shorter sides, two short sides, two shorter sides, other two sides',
    angle: 'angles, interior angles, two angles, two of the angles',
    base: 'bases, parallel sides',
    diagonal: 'diagonals',
  },
  adjectives: { length: 'long', width: 'wide, broad', height: 'high, tall, deep', distance: 'away' },
  questions: {
    length: 'how long',
    width: 'how wide',
    height: 'how high, how tall, how deep, how high up',
    volume: 'how much water, how much liquid',
    distance: 'how far',
    speed: 'how fast',
    mass: 'how heavy, how much mass, heavy',
    time: 'how much time',
  },
  verbs: { acceleration: 'accelerate, accelerates, accelerated', gravity: 'on earth, on the earth' },
  gravities: { '1.62': 'on the moon, moon', '3.71': 'on mars, mars' },
  roles: {
    ask: "what is, whats, what's, what, which, find, calculate, compute, determine, work out, give, how big is, how large is, how much is, how much does, how much",
    is: 'is, =, equals, measures, are, :',
    clause:
      'that, which is, whose, with, having, has, have, if, when, and has, given, for, where, leans, leaning, reach, reaches',
    by: 'by, x, times',
    other: 'other, third, missing, second, remaining, unknown',
    thing:
      'car, train, bus, truck, lorry, plane, bike, bicycle, cyclist, runner, boat, ship, motorcycle, object, body, block, stone, wire, resistor, circuit, lamp, bulb, light bulb, heater, kettle, device, motor, solution, sample, he, she, they, i, you, travel, travels, travelled, traveled, travelling, traveling, drive, drives, driving, go, goes, going, run, runs, running, walk, walks, walking, move, moves, moving, fly, flies, flying, cover, covers, cycle, cycles, ride, rides, need, needs, needed, take, takes, to take, does, do, did, can, took, drove, went, ran, walked, flew, rode, lasted, flows, flow, through, across, on, at, to, push, pushes, pull, pulls, uses, use, cart, machine, person, girl, boy, man, woman, student, athlete, tap, hose, pump, tank, pool, swimming pool, bath, bathtub, barrel, bucket, water, fill, fills, filling, to fill, pour, pours, delivers, accelerating, to accelerate, crate, sled, rocket, skier, horse, dog, lift, crane, engine, metal, piece of metal, piece, piece of iron, piece of aluminium, piece of aluminum, piece of gold, piece of wood, iron, aluminium, aluminum, copper, gold, silver, steel, wood, wooden, ring, acts, acts on, act, connected, acting, garden, room, field, aquarium, fish tank, yard, floor, give, applied, holds, hold, gives, giving, appliance, liquid, over, over a distance, used, conductor, resistors, battery, child, trolley, moped, scooter, measuring, exert, exerts, exerted, gain, removes, once, result, results, draw, draws, consume, consumes, produced, transferred, transfer, fit, fits, fit into, fits into, fits in, hold water, act on, flowing, going, pass, passes, go around, is needed, around',
    article: 'a, an',
    filler:
      'and, of, in, the, its, it, this, one, each, exactly, there, please, pls, then, can you, me, help, also, long side, done, there is, from rest to, from rest, is missing, against, wall, up, foot, bottom',
  },
};

const GERMAN: typeof ENGLISH = {
  figures: {
    square: 'quadrat, quadrats, quadrates, quadratische, quadratisches, quadratischer, quadratischen',
    rectangle: 'rechteck, rechtecks, rechteckes, rechteckige, rechteckiges, rechteckiger, rechteckigen',
    triangle: 'dreieck, dreiecks, dreieckes',
    'right triangle': 'rechtwinkliges dreieck, rechtwinkligen dreiecks, rechtwinkligen dreieck, rechtwinkligem dreieck',
    'equilateral triangle': 'gleichseitiges dreieck, gleichseitigen dreiecks, gleichseitigen dreieck',
    parallelogram: 'parallelogramm, parallelogramms',
    trapezoid: 'trapez, trapezes',
    circle: 'kreis, kreises, kreisformige, kreisformiges, kreisformiger, kreisformigen, runde, runder, rundes, runden',
    cube: 'wurfel, wurfels',
    cuboid: 'quader, quaders, kiste, schachtel, karton',
    cylinder: 'zylinder, zylinders, dose, konservendose',
    cone: 'kegel, kegels',
    sphere: 'kugel, ball, balls',
    ladder: 'leiter',
    rhombus: 'raute, rhombus',
    semicircle: 'halbkreis, halbkreises',
    hemisphere: 'halbkugel',
    'regular pentagon': 'regelmassiges funfeck, regelmassigen funfecks',
    'regular hexagon': 'regelmassiges sechseck, regelmassigen sechsecks',
    unclear:
      'im wasser, in wasser, unter wasser, hin und zuruck, pyramide, prisma, kegelstumpf, sechseck, funfeck, achteck, kreisring, kreisausschnitt, rand, rahmen, hohl, aussendurchmesser, innendurchmesser, aussen, innen, gleichschenklig, gleichschenkligen, gleichschenkliges, mantellinie, einbeschrieben, deckel',
  },
  quantities: {
    area: 'flacheninhalt, flache',
    perimeter: 'umfang, zaun',
    circumference: 'bei einer umdrehung, in einer umdrehung, mit einer umdrehung, pro umdrehung',
    side: 'seite, kante, seitenlange, kantenlange',
    length: 'lange',
    width: 'breite',
    height: 'hohe',
    base: 'grundseite',
    diagonal: 'diagonale',
    radius: 'radius',
    diameter: 'durchmesser',
    volume: 'volumen, rauminhalt',
    'lateral surface': 'mantelflache, mantel',
    surface: 'oberflache, oberflacheninhalt, gesamte oberflache',
    hypotenuse: 'hypotenuse, lange der hypotenuse, langste seite',
    leg: 'kathete',
    angle: 'winkel',
    speed: 'geschwindigkeit, durchschnittsgeschwindigkeit',
    distance: 'strecke, entfernung, weg, von der wand entfernt, von der wand weg, abstand, weglange',
    time: 'zeit, dauer',
    force: 'kraft',
    mass: 'masse, wiegt',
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
    weight: 'gewichtskraft, gewicht',
    gravity: 'fallbeschleunigung, erdbeschleunigung, ortsfaktor',
    'kinetic energy': 'kinetische energie, bewegungsenergie',
    'potential energy': 'potentielle energie, potenzielle energie, lageenergie, hohenenergie',
    'flow rate': 'durchfluss, durchflussrate',
  },
  several: {
    side: 'seiten, seitenlangen, kanten, kantenlangen',
    leg: 'katheten, anderen beiden seiten',
    diagonal: 'diagonalen',
    base: 'grundseiten, parallelen seiten, parallele seiten, parallelseiten',
    angle: 'winkeln, zwei winkel, zwei winkeln',
  },
  adjectives: {
    length: 'lang, langer, langen, langes',
    width: 'breit, breiter, breiten, breites',
    height: 'hoch, tief, hoher, hohen, hohes, tiefer, tiefes',
    mass: 'schwer, schwere, schwerer, schweren, schweres',
  },
  questions: {
    length: 'wie lang, wie lange',
    width: 'wie breit',
    height: 'wie hoch, wie tief',
    volume: 'wie viel wasser',
    distance: 'wie weit',
    speed: 'wie schnell',
    mass: 'wie schwer',
    time: 'wie viel zeit',
  },
  verbs: { gravity: 'auf der erde' },
  gravities: { '1.62': 'auf dem mond, mond', '3.71': 'auf dem mars, mars' },
  roles: {
    ask: 'was ist, wie ist, wie gross ist, wie gross, wie viel ist, welche, welchen, welcher, berechne, bestimme, berechnen sie, bestimmen sie, gib, finde, gesucht, wie lautet, ermittle, ermitteln sie, welches, wie viel, wieviel',
    is: 'ist, =, betragt, misst, sind, :',
    clause: 'mit, hat, haben, wenn, dessen, deren, gegeben, lehnt, reicht, steht',
    by: 'mal, x',
    other: 'andere, anderen, dritte, dritten, zweite, fehlende, fehlenden',
    thing:
      'auto, zug, bus, lkw, flugzeug, fahrrad, radfahrer, laufer, boot, schiff, korper, block, stein, draht, lampe, gerat, motor, er, sie, ich, man, fahrt, fahren, lauft, geht, fliegt, legt, zuruck, braucht, benotigt, kommt, bei, fur, an, durch, liegt, fliesst, zu, wagen, maschine, person, madchen, junge, mann, frau, kind, schuler, sportler, wasserhahn, hahn, schlauch, pumpe, tank, becken, schwimmbecken, badewanne, fass, eimer, wasser, fullen, zu fullen, fullt, gefullt, liefert, fliessen, geflossen, aus einem, beschleunigt, beschleunigen, zu beschleunigen, wirkt, notig, um, schlitten, rakete, pferd, hund, kran, metall, metallstuck, stuck, eisenstuck, aluminiumstuck, goldstuck, holzstuck, eisen, aluminium, kupfer, gold, silber, stahl, holz, ring, angelegt, angeschlossen, garten, zimmer, raum, feld, aquarium, terrasse, wiese, wanne, fasst, in der wanne, heizgerat, nimmt, gibt, verbraucht, flussigkeit, uber, verrichtet, wird, werden, gebraucht, hatte, brauchte, fuhr, dauerte, bewegt, bewegt sich, gegenstand, gegenstands, gegenstandes, korpers, lasst, schiebt, zieht, hebt, leiter fliesst, gerats, motors, autos, zuges, entlang, langs, dauert, dauert es, bis, fuhrt, leistet, roller, batterie, auf, schafft, passen, rechne mit, nimmt auf, wirken, passt, passen hinein, passt hinein, hinein, passen in, passt in, unten, verbrauchen, ergibt sich, entsteht, ubertragen',
    article: 'ein, eine, einer, eines, einem, einen',
    filler:
      'und, in, von, der, die, das, den, dem, des, sein, seine, ihre, ihr, es, im, am, eine der, bitte, im durchschnitt, durchschnittlich, sich, an der, massen, abmessungen, wand, hauswand, fuss, einer wand',
  },
};

const SPANISH: typeof ENGLISH = {
  figures: {
    square: 'cuadrado, cuadrada',
    rectangle: 'rectangulo, rectangular',
    triangle: 'triangulo',
    'right triangle': 'triangulo rectangulo',
    'equilateral triangle': 'triangulo equilatero',
    parallelogram: 'paralelogramo',
    trapezoid: 'trapecio',
    circle: 'circulo, circunferencia, circular',
    cube: 'cubo',
    cylinder: 'cilindro, lata',
    cone: 'cono',
    sphere: 'esfera, pelota, bola, balon',
    ladder: 'escalera',
    rhombus: 'rombo',
    semicircle: 'semicirculo, medio circulo',
    hemisphere: 'semiesfera',
    'regular pentagon': 'pentagono regular',
    'regular hexagon': 'hexagono regular',
    unclear:
      'en agua, en el agua, bajo el agua, piramide, prisma, hexagono, pentagono, octogono, sector, borde, marco, hueco, hueca, exterior, interior, isosceles, generatriz, inscrito, inscrita, tapa',
    cuboid: 'caja, ortoedro, prisma rectangular, paralelepipedo, cuboide',
  },
  quantities: {
    area: 'area',
    perimeter: 'perimetro, valla',
    side: 'lado, arista',
    length: 'largo, longitud',
    width: 'ancho',
    height: 'altura, alto',
    base: 'base',
    diagonal: 'diagonal',
    radius: 'radio',
    diameter: 'diametro',
    volume: 'volumen',
    'lateral surface': 'area lateral, superficie lateral',
    surface: 'superficie, superficie total, area total',
    circumference:
      'en una vuelta, en cada vuelta, longitud de la circunferencia, longitud de una circunferencia, longitud de circunferencia',
    hypotenuse: 'hipotenusa, longitud de la hipotenusa',
    leg: 'cateto',
    angle: 'angulo',
    speed: 'velocidad, velocidad media',
    distance: 'distancia, de la pared, recorrido',
    time: 'tiempo',
    force: 'fuerza',
    mass: 'masa, pesa',
    acceleration: 'aceleracion',
    density: 'densidad',
    voltage: 'voltaje, tension',
    current: 'corriente, intensidad',
    resistance: 'resistencia, por una resistencia, una resistencia',
    power: 'potencia',
    weight: 'peso',
    gravity: 'gravedad, aceleracion de la gravedad',
    'kinetic energy': 'energia cinetica',
    'potential energy': 'energia potencial, energia potencial gravitatoria',
    energy: 'energia',
    work: 'trabajo',
    pressure: 'presion',
    concentration: 'concentracion, molaridad',
    amount: 'cantidad de sustancia, numero de moles',
    'molar mass': 'masa molar',
    'flow rate': 'caudal',
  },
  several: {
    side: 'lados, aristas',
    leg: 'catetos, otros dos lados',
    diagonal: 'diagonales',
    base: 'bases',
    angle: 'angulos, dos angulos, dos de los angulos',
  },
  adjectives: {
    length: 'de largo',
    width: 'de ancho',
    height: 'de alto, de profundidad, de hondo',
  },
  questions: {
    speed: 'a que velocidad',
    distance: 'que distancia',
    time: 'cuanto tiempo, cuanto tarda, cuanto se tarda, cuanto tardara, en cuanto tiempo',
    height: 'a que altura, que altura',
    volume: 'cuanta agua',
  },
  verbs: { gravity: 'en la tierra' },
  gravities: { '1.62': 'en la luna, luna', '3.71': 'en marte, marte' },
  roles: {
    ask: 'cual es, cual, cuanto mide, cuanto es, cuanto vale, calcula, calcular, halla, hallar, encuentra, determina, que, determinar, halle, calcule, cuanto, cuanta',
    is: 'es, esta, =, mide, miden, son, :',
    clause: 'con, tiene, si, cuyo, cuya, cuyos, que tiene, que mide, apoyada, apoya, llega, alcanza',
    by: 'por, x',
    other: 'otro, tercer, falta',
    thing:
      'coche, carro, tren, autobus, avion, bicicleta, ciclista, barco, cuerpo, objeto, recorre, viaja, va, tarda, a, para, carro, carrito, maquina, persona, chica, chico, nino, nina, hombre, mujer, alumno, grifo, manguera, bomba, deposito, tanque, piscina, banera, barril, cubo de agua, agua, llenar, en llenar, en llenarse, llenarse, llena, echa, vierte, suministra, acelera, acelerar, para acelerar, hace falta, se necesita, necesita, tardara, tardase, tardo, recorriera, actua, actua sobre, sobre, caballo, perro, motor, metal, trozo, trozo de metal, trozo de hierro, trozo de aluminio, trozo de madera, hierro, aluminio, cobre, oro, plata, acero, madera, anillo, se conecta, conectada, conectado, jardin, habitacion, sala, campo, terreno, acuario, patio, aparato, radiador, consume, da, dan, liquido, pasa, circula, que recorre, que realiza, que va, que viaja, atraviesa, realiza, hace, se mueve, que se mueve, mueve, corre, que corre, a lo largo, corredor, moto, resistor, camion, recorrer, caben, circula, circulan, situada, situado, encendida, encendido, por la que pasan, por la que pasa, por el que pasa, por el que pasan, por la que circulan, por la que circula, entre sus extremos, gasta, consume, cabe, caben en, cabe en, pasen, pase, resulta, recibe, ella, ejerce, ejercer',
    article: 'un, una',
    filler: 'y, en, de, el, la, los, las, del, su, sus, cada, se, al, dimensiones, medidas, pared, pie, una pared',
  },
};

const FRENCH: typeof ENGLISH = {
  figures: {
    square: 'carre, carree',
    rectangle: 'rectangle, rectangulaire',
    triangle: 'triangle',
    'right triangle': 'triangle rectangle',
    'equilateral triangle': 'triangle equilateral',
    parallelogram: 'parallelogramme',
    trapezoid: 'trapeze',
    circle: 'cercle, disque, circulaire',
    cube: 'cube',
    cylinder: 'cylindre, boite de conserve, canette',
    cone: 'cone',
    sphere: 'sphere, boule, balle, ballon',
    ladder: 'echelle',
    rhombus: 'losange',
    semicircle: 'demi-cercle, demi-disque',
    hemisphere: 'demi-sphere, demi-boule',
    'regular pentagon': 'pentagone regulier',
    'regular hexagon': 'hexagone regulier',
    unclear:
      "dans l' eau, sous l' eau, pyramide, prisme, hexagone, pentagone, octogone, secteur, allee, bordure, cadre, creux, creuse, exterieur, interieur, isocele, generatrice, inscrit, couvercle, coupe",
    cuboid: 'pave, pave droit, boite, parallelepipede, parallelepipede rectangle',
  },
  quantities: {
    area: 'aire',
    perimeter: 'perimetre, circonference, cloture, longueur de cloture',
    circumference: 'en un tour, en un tour de roue, à chaque tour',
    side: 'cote, arete',
    length: 'longueur',
    width: 'largeur',
    height: 'hauteur',
    base: 'base',
    diagonal: 'diagonale',
    radius: 'rayon',
    diameter: 'diametre',
    volume: 'volume',
    'lateral surface': 'aire laterale, surface laterale',
    surface: 'surface, aire totale, surface totale',
    hypotenuse: "hypotenuse, longueur de l' hypotenuse",
    angle: 'angle',
    speed: 'vitesse, vitesse moyenne',
    distance: 'distance, sur une distance, du mur',
    time: 'temps, duree',
    force: 'force',
    mass: 'masse, pese',
    acceleration: 'acceleration',
    density: 'masse volumique, densite',
    voltage: 'tension',
    current: 'intensite, courant',
    resistance: 'resistance',
    power: 'puissance',
    leg: "cote de l' angle droit",
    weight: 'poids',
    gravity: 'intensite de la pesanteur, pesanteur',
    'kinetic energy': 'energie cinetique',
    'potential energy': 'energie potentielle, energie potentielle de pesanteur, energie de position',
    energy: 'energie',
    work: 'travail',
    pressure: 'pression',
    concentration: 'concentration',
    amount: 'quantite de matiere',
    'molar mass': 'masse molaire',
    'flow rate': 'debit',
  },
  several: {
    side: 'cotes, aretes',
    angle: 'angles',
    leg: "cotes de l' angle droit, deux autres cotes",
    diagonal: 'diagonales',
    base: 'bases, cotes paralleles',
  },
  adjectives: {
    length: 'de long',
    width: 'de large',
    height: 'de haut, de profondeur',
  },
  questions: {
    distance: 'quelle distance',
    speed: 'a quelle vitesse',
    time: 'combien de temps, en combien de temps',
    height: 'a quelle hauteur, quelle hauteur',
    volume: "combien d' eau, quelle quantite d' eau",
  },
  verbs: { gravity: 'sur terre, sur la terre' },
  gravities: { '1.62': 'sur la lune, lune', '3.71': 'sur mars, mars' },
  roles: {
    ask: "quel est, quelle est, quel, quelle, combien mesure, calcule, calculer, calculez, trouve, trouver, trouvez, determine, determiner, determinez, quels, combien de, combien d', combien",
    is: 'est, =, mesure, mesurent, sont, fait, :',
    clause: 'avec, a, ont, si, dont, appuyee, posee, placee, arrive, monte, ayant',
    by: 'sur, par, fois, x',
    other: 'autre, troisieme, manquant',
    thing:
      "voiture, train, bus, avion, velo, cycliste, bateau, corps, objet, parcourt, roule, va, met, pour, il, elle, chariot, machine, personne, fille, garcon, enfant, homme, femme, eleve, robinet, tuyau, pompe, reservoir, cuve, bassin, piscine, baignoire, tonneau, eau, remplir, pour remplir, remplit, debite, verse, fournit, accelere, accelerer, pour accelerer, faut, il faut, exercee, exerce, agit, cheval, chien, moteur, metal, morceau, fer, aluminium, cuivre, or, argent, acier, bois, anneau, s' exerce, s' exerce sur, soumise a, soumis a, sous, lance, lancee, jardin, chambre, salle, terrain, champ, aquarium, contient, pour la remplir, appareil, radiateur, consomme, necessaire, donne, pour accelerer, pour le remplir, liquide, mettait, mettrait, roulait, parcourait, traverse, traversee, traversee par, par, sur un corps, sur un objet, circule, aux bornes, realise, se deplace, qui se deplace, deplace, court, qui court, coureur, camion, moto, generateur, parcourir, faire, pour faire, fonctionne, reste allume, reste allumee, allume, allumee, conducteur, a ses bornes, exercer, depense, peut contenir, peut-on mettre, recoit, possede, fournir, resulte",
    article: 'un, une',
    filler:
      "et, en, de, le, la, les, l', d', du, des, son, sa, ses, chaque, au, pendant, dimensions, en moyenne, qui, dans, contre, mur, pied, un mur",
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
  for (const [size, phrases] of Object.entries(words.gravities)) add(phrases, { role: 'gravity', size });
  for (const [name, phrases] of Object.entries(words.adjectives)) add(phrases, { role: 'adjective', name });
  for (const [name, phrases] of Object.entries(words.questions)) add(phrases, { role: 'question', name });
  return meanings;
}

export const LANGUAGES = [ENGLISH, GERMAN, SPANISH, FRENCH].map((words, at) => ({
  hasDecimalComma: at > 0,
  meanings: meaningsOf(words),
  changing: CHANGING[at]!,
}));
