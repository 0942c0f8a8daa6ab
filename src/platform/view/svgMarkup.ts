/** Every value is a text. "{{id}}" in a value stands for the id of the drawn instance. */
export type DrawingAttributes = Readonly<Record<string, string>>;

/** One element of a drawing. Its attributes are named as React names them. */
export type DrawingNode = readonly [
  tag: 'path' | 'g' | 'defs' | 'clipPath',
  attributes: DrawingAttributes,
  children?: readonly DrawingNode[],
];

const attributeName = (name: string) => name.replace(/[A-Z]/g, '-$&').toLowerCase();

/** The nodes as SVG text. Only for drawings of our own: their values are not escaped. */
export function svgMarkup(nodes: readonly DrawingNode[]): string {
  return nodes
    .map(([tag, attributes, children = []]) => {
      const written = Object.entries(attributes).map(([name, value]) => ` ${attributeName(name)}="${value}"`);
      return `<${tag}${written.join('')}>${svgMarkup(children)}</${tag}>`;
    })
    .join('');
}
