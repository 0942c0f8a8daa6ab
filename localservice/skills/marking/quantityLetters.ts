import { fold } from '../../ground/language/words.ts';
import { LANGUAGES } from '../solving/quantities/vocabulary.ts';

/** By which letters formulas call what the solver knows by name. */
const LETTERS: Record<string, string> = {
  speed: 'v c u w',
  distance: 's d x r l',
  time: 't T',
  force: 'F',
  mass: 'm',
  acceleration: 'a g',
  density: 'ρ d D',
  voltage: 'U V E',
  current: 'I',
  resistance: 'R',
  power: 'P',
  energy: 'E W Q U K',
  work: 'W E A',
  'kinetic energy': 'E K T',
  pressure: 'p P',
  amount: 'n',
  concentration: 'c',
  'molar mass': 'M',
  radius: 'r R',
  diameter: 'd D',
  height: 'h H',
  width: 'w b a',
  length: 'l L a s d',
  base: 'b g a c',
  side: 'a s b l c',
  area: 'A S',
  surface: 'S A O',
  volume: 'V',
  perimeter: 'P U C L u p',
  hypotenuse: 'c h',
  leg: 'a b c',
  angle: 'α β γ θ φ',
  diagonal: 'd e f',
};

/** Other names, written small and without accents. */
const MORE = `f ν: frequency, frequenz, frequence, frecuencia
λ: wavelength, wave length, wellenlange, longueur d'onde, longitud de onda
T: period, periodendauer, schwingungsdauer, periode, periodo, temperature, temperatur, temperatura
p: momentum, impuls, impulsion, quantite de mouvement, cantidad de movimiento, momento
M τ: torque, moment, drehmoment
J I: impulse
g: gravity, gravitational acceleration, acceleration due to gravity, gravitational field strength, ortsfaktor, fallbeschleunigung, erdbeschleunigung, pesanteur, gravite, gravedad
G: gravitational constant, gravitationskonstante, constante gravitationnelle, constante gravitacional
R: gas constant, gaskonstante, constante des gaz, constante de los gases
k D: spring constant, federkonstante, constante de raideur, constante elastica
c: speed of light, lichtgeschwindigkeit, vitesse de la lumiere, velocidad de la luz, specific heat, specific heat capacity, warmekapazitat
h: planck's constant, planck constant
Q q: charge, ladung, carga, heat, warme, chaleur, calor
n: moles, number of moles
s x: displacement, extension, stretch
W F G m: weight, gewicht, gewichtskraft, poids, peso
μ x m: mean, average, mittelwert, erwartungswert, durchschnitt, moyenne, media, promedio
σ s: standard deviation, sd, standardabweichung, ecart type, desviacion estandar, desviacion tipica
x: value, data point, score, wert, valeur, valor
m k a: slope, gradient, steigung, pente, pendiente
d s l: weg, largeur
l a b: largo, longueur
w b: ancho
Δy: rise
Δx: run
P K: principal, kapital
r i: interest rate, rate, zinssatz
t n: years, number of years`;

const lettersByName = new Map(
  MORE.split('\n').flatMap((line) => {
    const [letters = '', names = ''] = line.split(': ');
    return names.split(', ').map((name) => [name, letters.split(' ')] as const);
  }),
);

function lettersOfName(name: string): string[] {
  const quantities = LANGUAGES.flatMap(({ meanings }) => {
    const meaning = meanings.get(name);
    return meaning?.role === 'quantity' ? (LETTERS[meaning.name]?.split(' ') ?? []) : [];
  });
  return [...quantities, ...(lettersByName.get(name) ?? [])];
}

/** The letters that may stand for "wave speed" or "mass of the object", the likeliest first. */
export function lettersNamed(phrase: string): string[] {
  const words = fold(phrase).split(' ');
  // What stands before a name, or behind it, tells which of its kind it is.
  const endings = words.map((_, index) => words.slice(index));
  const beginnings = words.map((_, index) => words.slice(0, words.length - index));
  const names = [...endings, ...beginnings].map((name) => lettersOfName(name.join(' ')));
  return names.find((letters) => letters.length > 0) ?? [];
}
