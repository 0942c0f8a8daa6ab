import { z } from 'zod';
import type { protocolAt } from './address.ts';

export type ListedModel = {
  name: string;
  /** Not all models do: some only turn words into numbers. */
  converses: boolean;
  seesPictures?: boolean;
  hearsSpeech: boolean;
  /** Ollama also lists models that it passes on to another machine. */
  runsHere: boolean;
  changedAt: number;
  /** How much fits into a request together with its answer, as far as the server tells. */
  contextTokens?: number;
};

/** A server on this machine answers within milliseconds. */
const LONGEST_WAIT_MS = 2000;

const ollamaModels = z.object({
  models: z.array(
    z.object({
      name: z.string(),
      modified_at: z.string().default(''),
      remote_host: z.string().optional(),
      capabilities: z.array(z.string()).optional(),
    }),
  ),
});
const ollamaLoaded = z.object({
  models: z.array(z.object({ name: z.string(), context_length: z.number().optional() })),
});
const ollamaDetails = z.object({ capabilities: z.array(z.string()).default([]) });
const otherModels = z.object({
  data: z.array(
    z.object({
      id: z.string(),
      created: z.number().default(0),
      architecture: z.object({ input_modalities: z.array(z.string()).default([]) }).optional(),
    }),
  ),
});

/** What the server at that address of the protocol has to offer. Nothing, if it doesn't answer. */
export async function listModels({ url, fetch }: ReturnType<typeof protocolAt>, key?: string): Promise<ListedModel[]> {
  const headers = key ? { Authorization: `Bearer ${key}` } : undefined;
  async function read<Schema extends z.ZodType>(address: string, schema: Schema, question?: object) {
    const body = question && JSON.stringify(question);
    const signal = AbortSignal.timeout(LONGEST_WAIT_MS);
    try {
      const answer = await fetch(address, { method: body ? 'POST' : 'GET', headers, body, signal });
      return schema.parse(await answer.json());
    } catch {
      return undefined;
    }
  }

  const root = url.replace(/\/v1\/?$/, '');
  const [ollama, loaded] = await Promise.all([
    read(`${root}/api/tags`, ollamaModels),
    read(`${root}/api/ps`, ollamaLoaded),
  ]);
  if (ollama) {
    return Promise.all(
      ollama.models.map(async ({ name, modified_at, remote_host, capabilities }) => {
        // Older versions list no abilities.
        const known = capabilities ?? (await read(`${root}/api/show`, ollamaDetails, { model: name }))?.capabilities;
        return {
          name,
          converses: known?.includes('completion') ?? false,
          seesPictures: known?.includes('vision') ?? false,
          hearsSpeech: known?.includes('audio') ?? false,
          runsHere: !remote_host,
          changedAt: Date.parse(modified_at) || 0,
          contextTokens: loaded?.models.find((model) => model.name === name)?.context_length,
        };
      }),
    );
  }

  const others = await read(`${url}/models`, otherModels);
  return (others?.data ?? []).map(({ id, created, architecture }) => ({
    name: id,
    converses: true,
    seesPictures: architecture?.input_modalities.includes('image'),
    hearsSpeech: architecture?.input_modalities.includes('audio') ?? false,
    runsHere: true,
    changedAt: created * 1000,
  }));
}
