/** "Yes, …" and "No it …" */
const REPLY =
  /^[^\p{L}\p{N}]*(?:(yes|ja|oui|sí|да|はい|是的|نعم)|(no|nein|non|нет|いいえ|不是|لا))(?=\s*(?:$|[^\p{L}\p{M}\s])|\s+(?:it|its|it's|they|there|the|because)\b)/iu;

export function replyOf(text: string) {
  const [, yes, no] = REPLY.exec(text) ?? [];
  return yes ? 'yes' : no ? 'no' : undefined;
}

/** "No, it isn't" says no more than "it isn't". */
export const withoutReply = (text: string): string => {
  const rest = text.replace(REPLY, '');
  return /\p{L}/u.test(rest) ? rest : text;
};
