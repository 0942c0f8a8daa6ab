import { listModels, type ListedModel } from './listModels.ts';
import { connect, ModelFailure, type Model } from './model.ts';

const OLLAMA = 'http://127.0.0.1:11434/v1';
/** What Ollama gives a request on a usual machine. */
const USUAL_CONTEXT_TOKENS = 4096;

/** `url` is the address of the protocol, such as "http://127.0.0.1:8080/v1". */
export type ModelSetting = { url?: string; name?: string; key?: string };

export type Models = {
  /**
   * The language model, if there is one. Ask at the start of a job, a reply or a mark, and end it with what you began
   * with.
   */
  inUse: () => Promise<Model | undefined>;
};

export const NO_MODELS: Models = { inUse: () => Promise.resolve(undefined) };

/**
 * Without a setting, whatever Ollama has on this machine, also once it starts later. A model that a setting names is
 * always in use: where it doesn't answer, the work fails with that reason.
 */
export function openModels({ url, name, key }: ModelSetting): Models {
  const address = url ?? OLLAMA;
  const modelNamed = connect({ url: address, key });

  return {
    async inUse() {
      const models = await listModels(address, key);
      const listed = name ? models.find((model) => [name, `${name}:latest`].includes(model.name)) : bestOf(models);
      const chosen = name ?? listed?.name;
      if (chosen) {
        const { seesPictures = false, contextTokens = USUAL_CONTEXT_TOKENS } = listed ?? {};
        return modelNamed(chosen, { seesPictures, contextTokens });
      }
      if (url) throw new ModelFailure(`${url} names no language model. KESTOVA_MODEL can name one.`);
      return undefined;
    },
  };
}

/** One that sees before one that doesn't, and then the newest. */
function bestOf(models: ListedModel[]) {
  return models
    .filter(({ converses, runsHere }) => converses && runsHere)
    .sort((a, b) => Number(b.seesPictures) - Number(a.seesPictures) || b.changedAt - a.changedAt)[0];
}
