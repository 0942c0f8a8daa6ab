// Practice questions. A slip is written as the problem that the careless student solves in place of the real one,
// so wrong options look just like the right one, and the same solver and check decide about all of them.
import type { SolveMcq } from '../../../src/contract/models/solve.ts';
import { isSolved, solveQuestion, type Solved } from './answerQuestion.ts';
import { holds } from './checking/check.ts';
import { answerOf, statementOf } from './problem.ts';
import type { Topic } from './topics.ts';

const QUESTIONS = 5;
const LABELS = ['A', 'B', 'C', 'D'];
const MAX_DRAWS = 200;

/** Four different whole numbers from 2 to 9. */
type Numbers = [a: number, b: number, c: number, d: number];
type Slips = [problem: string, ...slips: string[]];
type Pattern = (...numbers: Numbers) => Slips;

/** Each with its oxide and another compound with oxygen. */
const METALS = ['Fe Fe2O3 Fe3O4', 'Cu CuO Cu2O', 'Pb PbO PbO2', 'Mn MnO2 MnO', 'Sn SnO2 SnO'];

const between = (hour: number, minutes: number, laterHour: number, laterMinutes: number) =>
  `How long is it from ${hour}:${minutes} to ${laterHour}:${laterMinutes}?`;

const PATTERNS: Record<Topic, Pattern[]> = {
  arithmetic: [
    (a, b, c, d) => [
      `${a} + ${b} * ${c} - ${d}`,
      `(${a} + ${b}) * ${c} - ${d}`,
      `${a} + ${b} * (${c} - ${d})`,
      `${a} + ${b} * ${c} + ${d}`,
    ],
    (a, b, c, d) => [
      `${a * b * c} ÷ ${b} * ${c} - ${d}`,
      `${a} - ${d}`,
      `${a * c} * (${c} - ${d})`,
      `${a * c} + ${c} - ${d}`,
    ],
  ],
  fractions: [
    (a, b, c, d) => [`${a}/${b} + ${c}/${d}`, `${a + c}/${b + d}`, `${a + c}/${b * d}`, `${a}/${b} * ${c}/${d}`],
    (a, b, c, d) => [
      `${a}/${b} ÷ ${c}/${d}`,
      `${a}/${b} * ${c}/${d}`,
      `${b}/${a} * ${c}/${d}`,
      `${b}/${a} * ${d}/${c}`,
    ],
  ],
  percentages: [
    (a, b) => [
      `${5 * a}% of ${20 * b}`,
      `${100 - 5 * a}% of ${20 * b}`,
      `${50 * a}% of ${20 * b}`,
      `${100 + 5 * a}% of ${20 * b}`,
    ],
  ],
  powers: [
    (a, b, c) => [
      `${a}^2 + ${c} * ${b}^2`,
      `${a} * 2 + ${c} * ${b} * 2`,
      `${a}^2 + (${c} * ${b})^2`,
      `(${a}^2 + ${c}) * ${b}^2`,
    ],
    (a, b) => [`${a}^3 - ${b}^2`, `${a} * 3 - ${b} * 2`, `${a}^3 + ${b}^2`, `3^${a} - 2^${b}`],
  ],
  roots: [
    (a, b, c) => [
      `sqrt(${a * a}) + ${c} * sqrt(${b * b})`,
      `${a * a}/2 + ${c} * ${b * b}/2`,
      `(${a} + ${c}) * ${b}`,
      `${a} + ${c} + ${b}`,
    ],
    (a) => [`sqrt(${a * a * 3})`, `${a * a} * sqrt(3)`, `${a} * 3`, `${a} + sqrt(3)`],
  ],
  logarithms: [
    (a, b) => [`2^x = ${2 ** a}`, `2x = ${2 ** a}`, `x^2 = ${2 ** a}`, `${b}x = ${2 ** a}`],
    (a, b) => [`log_2(${2 ** a})`, `${2 ** a} / 2`, `${a} * 2`, `${2 ** a} / ${b}`],
  ],
  trigonometry: [
    () => ['sin(30°)', 'sin(60°)', 'sin(45°)', 'sin(90°)'],
    () => ['cos(60°)', 'cos(30°)', 'cos(45°)', 'cos(0°)'],
    () => ['tan(45°)', 'tan(30°)', 'tan(60°)', 'tan(0°)'],
    () => ['sin(150°)', 'sin(-30°)', 'cos(150°)', 'sin(120°)'],
    () => ['cos(120°)', 'cos(60°)', 'sin(120°)', 'cos(150°)'],
    () => ['cos(180°)', 'cos(0°)', 'sin(180°)', 'cos(60°)'],
  ],
  statistics: [
    (a, b, c, d) => [
      `mean of ${a}, ${b}, ${c}, ${d}, ${a}`,
      `median of ${a}, ${b}, ${c}, ${d}, ${a}`,
      `range of ${a}, ${b}, ${c}, ${d}, ${a}`,
      `mode of ${a}, ${b}, ${c}, ${d}, ${a}`,
    ],
    (a, b, c, d) => [
      `median of ${a}, ${b}, ${c}, ${d}, ${d}`,
      `mean of ${a}, ${b}, ${c}, ${d}, ${d}`,
      `mode of ${a}, ${b}, ${c}, ${d}, ${d}`,
      `range of ${a}, ${b}, ${c}, ${d}, ${d}`,
    ],
  ],
  divisors: [
    (a, b, c) => [
      `gcd of ${a * c * 2}, ${b * c * 2}`,
      `lcm of ${a * c * 2}, ${b * c * 2}`,
      `${a * c * 2} * ${b * c * 2}`,
      `${a} + ${b}`,
    ],
    (a, b, c) => [
      `lcm of ${a * c}, ${b * c}`,
      `gcd of ${a * c}, ${b * c}`,
      `${a * c} * ${b * c}`,
      `${a * c} + ${b * c}`,
    ],
  ],
  rounding: [
    (a, b, c, d) => [
      `Round ${a}.${b}${c}${d} to 2 decimal places`,
      `Round ${a}.${b}${c}${d} to 1 decimal place`,
      `Round ${a}.${b}${c}${d} to the nearest whole number`,
      `Round ${a}.${b}${(c + 5) % 10}${d} to 2 decimal places`,
    ],
    (a, b, c, d) => [
      `Round ${a}${b}${c}${d} to the nearest hundred`,
      `Round ${a}${b}${c}${d} to the nearest ten`,
      `Round ${a}${b}${c}${d} to the nearest thousand`,
      `Round ${a}${(b + 5) % 10}${c}${d} to the nearest hundred`,
    ],
  ],
  geometry: [
    (a, b) => [
      `Area of a rectangle with length ${a + 10} cm and width ${b} cm`,
      `Perimeter of a rectangle with length ${a + 10} cm and width ${b} cm`,
      `Area of a triangle with base ${a + 10} cm and height ${b} cm`,
      `Area of a rectangle with length ${a + 10} cm and width ${b + 1} cm`,
    ],
    (a, b) => [
      `A rectangle has an area of ${a * b} cm² and a width of ${b} cm. What is its length?`,
      `A rectangle has a side of ${a * b} cm and a side of ${b} cm. What is its perimeter?`,
      `A triangle has an area of ${a * b} cm² and a base of ${b} cm. What is its height?`,
      `A rectangle has a perimeter of ${a * b * 2} cm and a width of ${b - 1} cm. What is its length?`,
    ],
    (a, b) => [
      `Area of a circle with radius ${a} cm`,
      `Circumference of a circle with radius ${a} cm`,
      `Area of a circle with diameter ${a} cm`,
      `Area of a circle with radius ${b} cm`,
    ],
  ],
  quantities: [
    (a, b) => [
      `The speed is ${10 * a} km/h and the time is ${b} h. What is the distance?`,
      `The distance is ${10 * a} km and the time is ${b} h. What is the speed?`,
      `The speed is ${10 * a} km/h and the distance is ${b} km. What is the time?`,
      `The speed is ${10 * a} km/h and the time is ${b + 1} h. What is the distance?`,
    ],
    (a, b) => [
      `The mass is ${a} kg and the acceleration is ${b} m/s². What is the force?`,
      `The force is ${a} N and the mass is ${b} kg. What is the acceleration?`,
      `The force is ${b} N and the acceleration is ${a} m/s². What is the mass?`,
      `The mass is ${a} kg and the acceleration is ${b + 1} m/s². What is the force?`,
    ],
    (a, b) => [
      `The voltage is ${a * b} V and the resistance is ${a} Ω. What is the current?`,
      `The current is ${a * b} A and the resistance is ${a} Ω. What is the voltage?`,
      `The voltage is ${a * b} V and the current is ${b + 1} A. What is the resistance?`,
      `The voltage is ${a} V and the resistance is ${a * b} Ω. What is the current?`,
    ],
  ],
  units: [
    (a) => [18, 180, 1.8, 65].map((speed) => `Convert ${Number((a * speed).toFixed(1))} km/h to m/s`) as Slips,
    (a, b) =>
      [`${a}.${b}`, `0.${a}${b}`, `${a}${b}`, `0.0${a}${b}`].map((length) => `Convert ${length} km to m`) as Slips,
    (a, b) => [`${a}${b}0`, `${a}${b}`, `${a}${b}00`, `${a}${b}000`].map((mass) => `Convert ${mass} g to kg`) as Slips,
    (a) => [`${a}.5`, `${a}.25`, `${a}.75`, `${a + 1}.5`].map((time) => `Convert ${time} hours to minutes`) as Slips,
    (a) => [`${a}`, `0.${a}`, `0.0${a}`, `${a}0`].map((area) => `Convert ${area} m² to cm²`) as Slips,
  ],
  clock: [
    (a, b, c, d) => [
      between(a, 5 * b, a + c, 5 * d),
      between(a, 5 * b, a + c + 1, 5 * d),
      between(a, 5 * d, a + c, 5 * b),
      between(a, 10, a + c, 5 * d),
    ],
  ],
  sequences: [
    (a, b) => {
      const terms = [0, 1, 2, 3].map((each) => a + each * b).join(', ');
      return [`Find the next term ${terms}`, `${a + 4 * b - 1}`, `${a + 5 * b}`, `${a + 3 * b} + ${b - 1} + ${b}`].map(
        (text, at) => (at > 0 ? `${text} + 0` : text),
      ) as Slips;
    },
    (a, b) => {
      const terms = [0, 1, 2, 3].map((each) => a * b ** each).join(', ');
      return [`Find the next term ${terms}`, `${a * b ** 3} + ${b}`, `${a * b ** 3} * 2 + 1`, `${a * b ** 5} + 0`];
    },
  ],
  substances: [
    () => ['Balance H2 + O2 -> H2O', 'Balance H2 + O2 -> H2O2', 'Balance H2O -> H2 + O2', 'Balance H2O2 -> H2O + O2'],
    (a) => {
      const [metal = '', oxide = '', peroxide = ''] = METALS[a % METALS.length]?.split(' ') ?? [];
      return [
        `Balance ${metal} + O2 -> ${oxide}`,
        `Balance ${oxide} -> ${metal} + O2`,
        `Balance ${metal} + O2 -> ${peroxide}`,
        `Balance ${metal} + Cl2 -> ${metal}Cl2`,
      ];
    },
    (a) => {
      const formulas = ['H2O', 'CO2', 'NH3', 'CH4', 'NaCl', 'SO2', 'HCl', 'CaO', 'MgO', 'N2O'];
      return [0, 1, 3, 5].map((shift) => `Molar mass of ${formulas[(a + shift) % formulas.length]}`) as Slips;
    },
  ],
  ratio: [
    (a, b, c) => [
      `simplify the ratio ${a * c}:${b * c}`,
      `simplify the ratio ${b * c}:${a * c}`,
      `simplify the ratio ${a * c}:${b}`,
      `simplify the ratio ${a + c}:${b + c}`,
    ],
    (a, b, c) => [
      `share ${(a + b) * c * 2} in the ratio ${a}:${b}`,
      `share ${(a + b) * c * 2} in the ratio ${b}:${a}`,
      `share ${(a + b) * c * 2} in the ratio 1:1`,
      `share ${(a + b) * c * 2} in the ratio 1:${a + b - 1}`,
    ],
  ],
  linear: [
    (a, b, x) => [
      `${a}x + ${b} = ${a * x + b}`,
      `${a}x - ${b} = ${a * x + b}`,
      `x + ${b} = ${a * x + b}`,
      `x + ${a} + ${b} = ${a * x + b}`,
    ],
    (a, b, c) => [
      `${a}(x - ${b}) = ${a * c}`,
      `${a}x - ${b} = ${a * c}`,
      `${a}(x + ${b}) = ${a * c}`,
      `x - ${b} = ${a * c}`,
    ],
    (a, b, c, x) => {
      const d = a * x - b;
      return [
        `${a + c}x - ${b} = ${c}x + ${d}`,
        `${a + 2 * c}x - ${b} = ${d}`,
        `${a}x + ${b} = ${d}`,
        `${-a}x - ${b} = ${d}`,
      ];
    },
  ],
  absolute: [
    (a, b) => [`|x - ${a}| = ${b}`, `x - ${a} = ${b}`, `|x + ${a}| = ${b}`, `x^2 = ${(a + b) ** 2}`],
    (a, b, c) => [
      `|${a}x| + ${b} = ${a * c + b}`,
      `${a}x + ${b} = ${a * c + b}`,
      `-${a}x + ${b} = ${a * c + b}`,
      `|x| + ${b} = ${a * c + b}`,
    ],
  ],
  inequality: [
    (a, b, c) => [
      `${a}x + ${b} < ${a * c + b}`,
      `${a}x + ${b} > ${a * c + b}`,
      `${a}x + ${b} <= ${a * c + b}`,
      `${a}x - ${b} < ${a * c + b}`,
    ],
    (a, b, c) => [
      `${b} - ${a}x >= ${b - a * c}`,
      `${b} - ${a}x <= ${b - a * c}`,
      `${b} + ${a}x >= ${b - a * c}`,
      `${b} - ${a}x > ${b - a * c}`,
    ],
  ],
  formula: [
    (a, b, c) => [
      `${a}x + ${b}y = ${c} for y`,
      `-${a}x + ${b}y = ${c} for y`,
      `${a}x + y = ${c} for y`,
      `${a}x - ${b}y = ${c} for y`,
    ],
  ],
  quadratic: [
    (p, q) => [
      `x^2 - ${p + q}x + ${p * q} = 0`,
      `(x + ${p})(x + ${q}) = 0`,
      `(x - ${p})(x + ${q}) = 0`,
      `(x - ${p + q})(x - ${p * q}) = 0`,
    ],
    (p, q) => [
      `x^2 + ${q}x - ${p * (p + q)} = 0`,
      `(x + ${p})(x - ${p + q}) = 0`,
      `(x - ${p})(x - ${p + q}) = 0`,
      `(x + ${p})(x + ${p + q}) = 0`,
    ],
  ],
  system: [
    (a, b, x, y) => [
      `${a}x + ${b}y = ${a * x + b * y}, x - y = ${x - y}`,
      `x = ${y}, x + y = ${x + y}`,
      `x = ${x}, x + y = ${x - y}`,
      `x = ${x + b}, x + y = ${x + b + y - a}`,
    ],
  ],
  simplifying: [
    (a, b, c, d) => [
      `${a}x + ${b} + ${c}x - ${d}`,
      `${a}x + ${b} + ${c}x + ${d}`,
      `${a}x + ${b}x + ${c}x - ${d}x`,
      `${a + c}x^2 + ${b} - ${d}`,
    ],
  ],
  cancelling: [
    (a) => [
      `(x^2 - ${a * a})/(x + ${a})`,
      `(x + ${a})^2/(x + ${a})`,
      `(x - ${a * a})(x + ${a})/(x + ${a})`,
      `(${a} - x)(x + ${a})/(x + ${a})`,
    ],
  ],
  expanding: [
    (a, b) => [`Expand (x + ${a})(x - ${b})`, `x * x - ${a * b}`, `(x - ${a})(x + ${b})`, `(x + ${a})(x + ${b})`],
    (a, b) => [
      `Expand (${a}x + ${b})^2`,
      `(${a}x)^2 + ${b}^2`,
      `(${a}x)^2 + ${a * b}x + ${b}^2`,
      `${a}x * x + ${2 * a * b}x + ${b}^2`,
    ],
  ],
  factoring: [
    (a, b) => [
      `Factor x^2 + ${a + b}x + ${a * b}`,
      `Factor (x - ${a})(x - ${b})`,
      `Factor (x + ${a})(x - ${b})`,
      `Factor (x + 1)(x + ${a * b})`,
    ],
    (a) => [`Factor x^2 - ${a * a}`, `Factor (x - ${a})^2`, `Factor (x + ${a})^2`, `Factor (x - 1)(x + ${a * a})`],
  ],
  parabola: [
    (a, b) => [
      `Find the turning point of y = x^2 - ${2 * a}x + ${a * a + b}`,
      `Find the turning point of y = x^2 + ${2 * a}x + ${a * a + b}`,
      `Find the turning point of y = x^2 - ${2 * a}x + ${a * a - b}`,
      `Find the turning point of y = x^2 - ${2 * a}x + ${a * a + b + 1}`,
    ],
  ],
  lines: [
    (m, a, b) => [
      `Find the line through (${a} | ${b}) with slope ${m}`,
      `Find the line through (${b} | ${a}) with slope ${m}`,
      `Find the line through (${a} | ${b}) with slope -${m}`,
      `Find the line through (0 | ${b}) with slope ${m}`,
    ],
  ],
  integral: [
    (a, n, b) => [
      `Integrate ${a * (n + 1)}x^${n} + ${b}`,
      `Integrate ${a * (n + 1) * n}x^${n - 1}`,
      `Integrate ${a * (n + 1)}x^${n}`,
      `Integrate ${a * (n + 1) * (n + 1)}x^${n} + ${b}`,
    ],
    (a, b, c) => [
      `Integrate ${2 * a}x from ${Math.min(b, c)} to ${Math.max(b, c)}`,
      `Integrate ${a}x from ${Math.min(b, c)} to ${Math.max(b, c)}`,
      `Integrate ${2 * a}x from 0 to ${Math.max(b, c)}`,
      `Integrate ${2 * a} from ${Math.min(b, c)} to ${Math.max(b, c)}`,
    ],
  ],
  derivative: [
    (a, n, b, c) => [
      `d/dx ${a}x^${n} + ${b}x + ${c}`,
      `${a} * x^${n - 1} + ${b}`,
      `${a * n} * x^${n} + ${b}`,
      `${a * n}x^${n - 1} + ${b} + ${c}`,
    ],
  ],
  productRule: [
    (n) => [`d/dx x^${n} * sin(x)`, `d/dx x^${n} * cos(x)`, `d/dx x^${n} + sin(x)`, `d/dx -x^${n} * sin(x)`],
    (a, b, c) => [`d/dx (${a}x + ${b})(x + ${c})`, `d/dx ${a}x`, `d/dx ${a}x^2`, `d/dx ${a * c - b}x`],
  ],
  quotientRule: [
    (a, b, c) => [
      `d/dx (${a}x + ${b})/(x + ${c})`,
      `d/dx -(${a}x + ${b})/(x + ${c})`,
      `d/dx ${a}x`,
      `d/dx (${a}x - ${b})/(x + ${c})`,
    ],
  ],
  chainRule: [
    (a, b, n) => [
      `d/dx (${a}x + ${b})^${n}`,
      `d/dx (${a}x + ${b})^(${n})/${a}`,
      `d/dx (${a}x + ${b})^(${n})/${n}`,
      `d/dx ${n}(${a}x + ${b})^(${n + 1})/${n + 1}`,
    ],
    (a) => [`d/dx sin(${a}x)`, `d/dx sin(${a}x)/${a}`, `d/dx -sin(${a}x)`, `d/dx ${a}sin(x)`],
  ],
};

/** The same seed gives the same quiz. */
export function writeQuiz(topics: Topic[], seed: number): SolveMcq[] {
  let state = (seed % 2147483646) + 1;
  const random = () => (state = (state * 48271) % 2147483647);
  const shuffled = <Item>(items: Item[]) =>
    items
      .map((item) => ({ item, place: random() }))
      .sort((a, b) => a.place - b.place)
      .map(({ item }) => item);

  const questions = new Map<string, SolveMcq>();
  for (let draw = 0; draw < MAX_DRAWS && questions.size < QUESTIONS; draw++) {
    const topic = topics[questions.size % topics.length];
    const [pattern] = topic ? shuffled(PATTERNS[topic]) : [];
    const texts = pattern?.(...(shuffled([2, 3, 4, 5, 6, 7, 8, 9]) as Numbers)) ?? [];
    const [right, ...slips] = texts.flatMap(solveQuestion);
    if (!right || !isSolved(right)) continue;

    const wrong = slips.filter(isSolved).filter(({ result }) => !holds(right.problem, result));
    const options = shuffled([...new Set([right, ...wrong].map(optionOf))]);
    if (options.length < LABELS.length) continue;
    // The sum that converts a measure no longer says what was measured.
    const question = topic === 'units' ? (texts[0] ?? '') : statementOf(right.problem);
    questions.set(question, {
      question,
      options: LABELS.map((label, index) => ({ label, text: options[index] ?? '' })),
      correctAnswer: LABELS[options.indexOf(optionOf(right))] ?? '',
      explanation: [...right.steps.map(({ explanation }) => explanation), `**Answer:** ${optionOf(right)}`].join(
        '\n\n',
      ),
    });
  }
  return [...questions.values()];
}

const optionOf = ({ result }: Solved) => answerOf(result);
