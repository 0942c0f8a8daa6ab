import { ambiguous, Declined, NoValue } from '../declined.ts';
import { Rational, whole, ZERO } from './rational.ts';
import { Surd } from './surd.ts';

const HALF = Surd.of(new Rational(1n, 2n));
/** By degrees. Half a square has angles of 45°, and half an equilateral triangle has 30° and 60°. */
const SINES: Record<number, Surd> = {
  0: Surd.of(ZERO),
  30: HALF,
  45: Surd.root(whole(2)).times(HALF),
  60: Surd.root(whole(3)).times(HALF),
  90: Surd.of(whole(1)),
};

function sine(degrees: number): Surd {
  const turned = ((degrees % 360) + 360) % 360;
  if (turned >= 180) return sine(turned - 180).negated();
  const value = SINES[turned > 90 ? 180 - turned : turned];
  if (!value)
    throw new Declined(
      'I know sine, cosine and tangent only where they come out exactly, as for $30^{\\circ}$ or $45^{\\circ}$.',
    );
  return value;
}

export function valueAtAngle(name: 'sin' | 'cos' | 'tan', angle: Surd) {
  const [part, another] = angle.parts;
  if (another || (part && (part.pi !== 1 || part.radicand !== 1n)))
    throw ambiguous('Give the angle in degrees, as in `sin(30°)`, or in radians, as in `sin(pi/6)`.');
  const degrees = (part?.factor ?? ZERO).times(whole(180)).toNumber();
  const cosine = () => sine(degrees + 90);
  if (name !== 'tan') return name === 'sin' ? sine(degrees) : cosine();
  if (cosine().rational?.isZero) throw new NoValue('The tangent has no value there.');
  return sine(degrees).over(cosine());
}
