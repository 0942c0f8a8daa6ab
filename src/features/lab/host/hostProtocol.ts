import {
  LAB_HOST_GLOBAL,
  labHostMessageSchema,
  type LabHostConfig,
  type LabHostMessage,
} from '@/contract/messages/lab';

export function labHostScript(config: LabHostConfig): string {
  return `window.${LAB_HOST_GLOBAL} = ${JSON.stringify(config)}; true;`;
}

export function parseLabHostMessage(text: string): LabHostMessage | null {
  try {
    return labHostMessageSchema.parse(JSON.parse(text));
  } catch {
    return null;
  }
}
