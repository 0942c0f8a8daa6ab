import type { ChatContentPart } from '@/contract/models/chat';

export type StudySetChatMessage = {
  /** The service's id, or a local one until the service's copy has arrived. */
  _id?: string;
  parentMessageId?: string | null;
  role: 'user' | 'assistant';
  content: ChatContentPart[];
  timestamp?: string;
};

/** A picture that is shown from `uri` and that the service knows as `fileUrl`. */
export type ReadyAttachment = { uri: string; fileUrl: string };

export function getMessageText({ content }: StudySetChatMessage): string {
  return content.map((part) => (part.type === 'text' ? part.text : '')).join('');
}

export function getMessageImageUrls({ content }: StudySetChatMessage): string[] {
  return content.flatMap((part) => (part.type === 'image' ? part.imageUrl : []));
}

export function toUserContent(text: string, imageUrls: readonly string[]): ChatContentPart[] {
  const images = imageUrls.map((imageUrl): ChatContentPart => ({ type: 'image', imageUrl }));
  return text ? [...images, { type: 'text', text }] : images;
}

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;
const asText = (value: unknown) => (typeof value === 'string' ? value : undefined);

function toContentPart(part: unknown): ChatContentPart[] {
  if (!isRecord(part)) return [];
  const { type, text, imageUrl } = part;
  if (type === 'text' && typeof text === 'string') return [{ type, text }];
  return type === 'image' && typeof imageUrl === 'string' ? [{ type, imageUrl }] : [];
}

export function normalizeMessages(messages: unknown): StudySetChatMessage[] {
  if (!Array.isArray(messages)) return [];
  return messages.filter(isRecord).map(({ _id, parentMessageId, role, content, timestamp }) => ({
    _id: asText(_id),
    parentMessageId: asText(parentMessageId) ?? null,
    role: role === 'user' ? 'user' : 'assistant',
    content: (Array.isArray(content) ? content : [{ type: 'text', text: content }]).flatMap(toContentPart),
    timestamp: timestamp instanceof Date ? timestamp.toISOString() : asText(timestamp),
  }));
}

export function stripMarkdownFence(text: string): string {
  const opened = text.replace(/^```markdown\n/, '');
  const fenceCount = opened.match(/^\s*```/gm)?.length ?? 0;
  // A reply may just as well end in a code block of its own, which needs its last line.
  return opened !== text || fenceCount % 2 === 1 ? opened.replace(/\n```$/, '') : opened;
}
