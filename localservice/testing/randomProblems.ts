/** A problem made up together with its meaning, which owes nothing to the solver's way of reading. */
export type Formula = { text: string; at: (x: number, y?: number) => number };

export function randomProblems(seed: number) {
  let state = seed;
  const between = (least: number, most: number) =>
    least + (((state = (state * 48271) % 2147483647) >> 4) % (most - least + 1));
  const oneOf = <Item>(...items: Item[]) => items[between(0, items.length - 1)] as Item;
  const bracketed = ({ text }: Formula) =>
    /^(\d+|[xy])$/.test(text) ? text : oneOf(`(${text})`, `\\left(${text}\\right)`);
  const constant = (text: string, value: number): Formula => ({ text, at: () => value });

  function number(): Formula {
    const [a, b, c] = [between(0, 12), between(2, 9), between(1, 40)];
    return oneOf(
      ...[a, b, c].map((each) => constant(String(each), each)),
      constant(oneOf(`-${b}`, `−${b}`), -b),
      constant(`${a}.${b}`, a + b / 10),
      constant(oneOf(`${a}/${b}`, `\\frac{${a}}{${b}}`), a / b),
      constant(oneOf(`${c} 1/${b}`, `${c}\\frac{1}{${b}}`), c + 1 / b),
    );
  }

  /** A sum never needs brackets on its left. */
  function sum(a: Formula, b: Formula): Formula {
    return oneOf<Formula>(
      { text: `${a.text}${oneOf('+', ' + ')}${b.text}`, at: (x, y) => a.at(x, y) + b.at(x, y) },
      { text: `${a.text}${oneOf('-', ' - ', ' − ')}${bracketed(b)}`, at: (x, y) => a.at(x, y) - b.at(x, y) },
    );
  }

  function product(a: Formula, b: Formula): Formula {
    const right = bracketed(b);
    const sign = oneOf('*', ' × ', ' \\cdot ', ...(/^\d/.test(right) ? [] : ['', '', '']));
    return { text: bracketed(a) + sign + right, at: (x, y) => a.at(x, y) * b.at(x, y) };
  }

  function quotient(a: Formula, b: Formula): Formula {
    const text = oneOf(
      `${bracketed(a)}/${bracketed(b)}`,
      `${bracketed(a)} ÷ ${bracketed(b)}`,
      `\\frac{${a.text}}{${b.text}}`,
    );
    return { text, at: (x, y) => a.at(x, y) / b.at(x, y) };
  }

  function power(base: Formula, exponent: number): Formula {
    const raised = oneOf(
      `^${exponent}`,
      `^{${exponent}}`,
      `**${exponent}`,
      { 2: '²', 3: '³' }[exponent] ?? `^(${exponent})`,
    );
    return { text: bracketed(base) + raised, at: (x, y) => base.at(x, y) ** exponent };
  }

  function applied(name: 'sqrt' | 'sin' | 'cos' | 'tan' | 'ln' | 'exp', inner: Formula): Formula {
    const text = name === 'exp' ? `e^(${inner.text})` : `${name}(${inner.text})`;
    return { text, at: (x, y) => Math[name === 'ln' ? 'log' : name](inner.at(x, y)) };
  }

  const X: Formula = { text: 'x', at: (x) => x };
  const Y: Formula = { text: 'y', at: (_, y = 0) => y };
  const whole = (value = between(2, 9)) => constant(String(value), value);

  function arithmetic(depth: number): Formula {
    if (depth === 0) return number();
    const [a, b] = [arithmetic(depth - 1), arithmetic(between(0, depth - 1))];
    const percent = between(1, 150);
    const share = { text: `${percent}% of ${bracketed(a)}`, at: () => (percent / 100) * a.at(0) };
    return oneOf(
      sum(a, b),
      sum(b, a),
      product(a, b),
      quotient(a, b),
      power(b, between(-2, 3)),
      sum(a, applied('sqrt', whole(between(0, 80)))),
      share,
    );
  }

  function linear(letter = X, depth = 2): Formula {
    if (depth === 0) return oneOf(letter, product(whole(), letter), product(number(), letter));
    const inner = linear(letter, depth - 1);
    return oneOf(
      sum(inner, number()),
      sum(number(), inner),
      product(number(), inner),
      quotient(inner, whole()),
      sum(inner, linear(letter, 0)),
    );
  }

  function quadratic() {
    const square = oneOf(product(linear(X, 1), linear(X, 1)), power(linear(X, 1), 2), product(whole(), power(X, 2)));
    return oneOf(square, sum(square, linear(X, 1)), sum(square, number()));
  }

  function polynomial() {
    const factor = () => sum(product(whole(between(1, 4)), oneOf(X, X, power(X, 2))), oneOf(whole(), whole(), Y));
    return oneOf(
      product(factor(), factor()),
      product(product(whole(), X), product(factor(), factor())),
      power(factor(), 3),
      quadratic(),
    );
  }

  function fraction(depth: number): Formula {
    const letters = () => oneOf(X, sum(X, whole()), product(whole(), X), sum(power(X, 2), product(whole(), X)));
    if (depth === 0) return quotient(oneOf(letters(), whole()), letters());
    const [a, b] = [fraction(depth - 1), oneOf(fraction(0), power(X, -2), letters())];
    return oneOf(sum(a, b), product(a, b), quotient(a, b), sum(b, a));
  }

  function root(depth: number): Formula {
    const factor = product(whole(between(2, 60)), power(X, between(2, 7)));
    if (depth === 0) return applied('sqrt', oneOf(factor, product(whole(), X)));
    const [a, b] = [root(depth - 1), oneOf(root(0), product(X, root(0)), power(X, 2))];
    return oneOf(sum(a, b), product(a, b), quotient(a, b));
  }

  function anyFunction(depth: number): Formula {
    if (depth === 0) return oneOf(X, linear(X, 1), product(whole(), power(X, between(-2, 5))));
    const [a, b] = [anyFunction(depth - 1), anyFunction(between(0, depth - 1))];
    const call = applied(oneOf('sqrt', 'sin', 'cos', 'tan', 'ln', 'exp'), a);
    return oneOf(sum(a, b), product(a, b), quotient(a, b), power(a, between(-1, 3)), call, call);
  }

  const plane = () => sum(linear(X, between(0, 1)), linear(Y, between(0, 1)));
  return { between, oneOf, number, arithmetic, linear, quadratic, polynomial, fraction, root, anyFunction, plane };
}
