import { IntlMessageFormat, type PrimitiveType } from 'intl-messageformat';

export type MessageValues = Record<string, PrimitiveType>;

/** A formatted message split at its tags. */
export type MessagePart = string | { tag: string; parts: MessagePart[] };

const TAG = /<(\/?)(\w+)>/g;
// ICU tags must begin with a letter, and share their names with the values.
const TAG_PREFIX = 'tag-';

// It serves only date skeletons, which no text has, and would load the browser's number formats for a mere greeting.
IntlMessageFormat.resolveLocale = () => undefined;

const compiled = new Map<string, IntlMessageFormat>();

function compile(message: string, locale: string): IntlMessageFormat {
  const id = `${locale}:${message}`;
  let format = compiled.get(id);
  if (!format) {
    // An apostrophe is an ordinary character in every catalog, so none may act as ICU's quote.
    format = new IntlMessageFormat(message.replaceAll("'", "''").replace(TAG, `<$1${TAG_PREFIX}$2>`), locale);
    compiled.set(id, format);
  }
  return format;
}

/** Formats an ICU message. Values are inserted as they are, and never read as tags. Throws when one is missing. */
export function formatMessage(message: string, locale: string, values?: MessageValues): MessagePart[] {
  if (!/[{<]/.test(message)) return [message];
  const tags = (message.match(TAG) ?? []).map((markup) => {
    const tag = markup.replace(TAG, '$2');
    return [TAG_PREFIX + tag, (parts: MessagePart[]) => ({ tag, parts })] as const;
  });
  return [compile(message, locale).format<MessagePart>({ ...values, ...Object.fromEntries(tags) })].flat();
}

export function plainText(parts: MessagePart[]): string {
  return parts.map((part) => (typeof part === 'string' ? part : plainText(part.parts))).join('');
}
