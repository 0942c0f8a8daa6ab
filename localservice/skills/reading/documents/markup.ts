import { DomHandler, Parser, type ParserOptions } from 'htmlparser2';
import { Unreadable } from '../blocks.ts';

/** Far more than any program writes. The parser takes longer for each level, the deeper it lies. */
const MOST_LEVELS = 5000;

class ShallowDocument extends DomHandler {
  readonly mostLevels: number;

  constructor(mostLevels: number) {
    super();
    this.mostLevels = mostLevels;
  }

  override onopentag(name: string, attributes: Record<string, string>) {
    if (this.tagStack.length > this.mostLevels)
      throw new Unreadable('It is damaged: its parts lie within each other without end.');
    super.onopentag(name, attributes);
  }
}

/** The parts of an XML or HTML text. */
export function parseMarkup(text: string, options: ParserOptions = {}, mostLevels = MOST_LEVELS) {
  const document = new ShallowDocument(mostLevels);
  new Parser(document, options).end(text);
  return document.root;
}
