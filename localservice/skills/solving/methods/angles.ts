import { exactValue } from '../algebra/exactValue.ts';
import { Rational } from '../algebra/rational.ts';
import { valueAtAngle } from '../algebra/specialAngles.ts';
import { Surd } from '../algebra/surd.ts';
import { attempt, Declined } from '../declined.ts';
import { parse } from '../notation/parse.ts';
import { inline } from '../notation/tex.ts';
import { angleTex, isInRange, step, type ProblemOf, type Working } from '../problem.ts';

/** In degrees. Half a square and half an equilateral triangle have these angles, and all others that they lead to. */
const isSpecial = (angle: number) => angle % 30 === 0 || angle % 45 === 0;

const OTHERS = {
  sin: 'The sine of $180^{\\circ}$ minus an angle is the same, and so is that of each full turn more or less.',
  cos: 'The cosine of minus an angle is the same, and so is that of each full turn more or less.',
  tan: 'The tangent is the same after each half turn.',
};

/** All angles of the range with this sine, cosine or tangent. */
export function findAngles({ name, letter, value, range, inRadians }: ProblemOf<'angles'>): Working {
  const wanted = exactValue(parse(value));
  if (name !== 'tan' && Math.abs(wanted.toNumber()) > 1) {
    const words = 'Sine and cosine are never below $-1$ or above $1$.';
    return { topic: 'trigonometry', steps: [step('Look at the value', words)], result: { kind: 'none' } };
  }

  const fits = (angle: number) => {
    const found = attempt(() => valueAtAngle(name, Surd.pi.times(Surd.of(new Rational(BigInt(angle), 180n)))));
    return !(found instanceof Declined) && found.minus(wanted).rational?.isZero === true;
  };
  const first = Array.from({ length: 360 }, (_, angle) => angle).find((angle) => isSpecial(angle) && fits(angle));
  if (first === undefined) throw new Declined();

  const whole = Array.from({ length: Math.floor(range.to - range.from) + 1 }, (_, at) => Math.ceil(range.from) + at);
  const angles = whole.filter((angle) => isInRange(angle, range) && isSpecial(angle) && fits(angle));
  const tex = (angle: number) => angleTex(angle, inRadians);
  const steps = [
    step('Find a first angle', 'It is one of the special angles.', `\\${name}(${tex(first)}) = ${value}`),
    step(
      'Find the others',
      `${OTHERS[name]} In the range that is asked for, ${angles.length === 0 ? 'there is none.' : `these are all: ${angles.map((angle) => inline(tex(angle))).join(', ')}.`}`,
    ),
  ];
  const values = angles.map((angle) => ({ tex: tex(angle) }));
  return {
    topic: 'trigonometry',
    steps,
    result: values.length > 0 ? { kind: 'roots', letter, values } : { kind: 'none' },
  };
}
