import { cloneElement, createElement, Fragment, type ReactElement, type ReactNode } from 'react';
import type { MessagePart, MessageValues } from '@/core/localisation/formatMessage';
import type { MessageKey } from '@/core/localisation/translate';
import { useLanguage } from '@/core/localisation/useTranslate';

type TextElement = ReactElement<{ children?: ReactNode }>;

type TranslatedTextProps =
  /** `<Text>Retry</Text>` is looked up as "<0>Retry</0>" and drawn with the translation inside. */
  | { children: ReactElement<{ children: string }> }
  /** Each tag's content is drawn inside the element of its name. Place it inside a `Text`. */
  | { message: MessageKey; values?: MessageValues; components: Record<string, TextElement> };

export function TranslatedText(props: TranslatedTextProps) {
  const { translateToParts } = useLanguage();
  if ('message' in props) return draw(translateToParts(props.message, props.values), props.components);
  return draw(translateToParts(`<0>${props.children.props.children}</0>` as MessageKey), { 0: props.children });
}

function draw(parts: MessagePart[], components: Record<string, TextElement>): ReactElement {
  const children = parts.map((part) => {
    if (typeof part === 'string') return part;
    const content = draw(part.parts, components);
    const element = components[part.tag];
    return element ? cloneElement(element, undefined, content) : content;
  });
  return createElement(Fragment, null, ...children);
}
