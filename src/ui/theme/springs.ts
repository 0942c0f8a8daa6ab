/** A spring given by friction and tension, as design tools state it, in the terms that `withSpring` takes. */
export function tensionSpring({ friction, tension }: { friction: number; tension: number }) {
  return { stiffness: (tension - 30) * 3.62 + 194, damping: (friction - 8) * 3 + 25, mass: 1 };
}
