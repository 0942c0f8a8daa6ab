import { once } from 'node:events';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { buffer, json } from 'node:stream/consumers';
import { KNOWN_ANSWERS } from '../models/languageModel/understanding.ts';

/** What a request held, as the model would read it. */
type Asked = {
  model: string;
  messages: { role: string; content: unknown }[];
  temperature?: number;
  response_format?: { type: string };
};

/** `stalls` says nothing more, and `breaks off` ends without having finished. A number is a refusal's status. */
export type Script = { says?: string; then?: 'ends' | 'stalls' | 'breaks off'; refuses?: number; because?: string };

/** What a recogniser says of a WAV file. A number is a refusal's status. */
export type Heard = { text: string; segments?: { text: string; start: number; end: number }[] } | number;

export type ModelServer = Awaited<ReturnType<typeof startModelServer>>;

/** Speaks the protocol of language models and speech recognisers, and answers what a test tells it to. */
export async function startModelServer(
  answer: (asked: Asked) => Script | Promise<Script>,
  hear: (sound: Buffer) => Heard | Promise<Heard> = () => 404,
) {
  const asked: Asked[] = [];
  /** What the server lists at `/api/tags`, as Ollama does. Without it, there is no such list. */
  const lists: { tags?: object[]; loaded?: object[] } = {};

  /** By these, the service finds out once whether a model understands anything. */
  const trial = { isPassed: true, isUnderWay: false, count: 0 };

  function answerTrial({ messages }: Asked): Script | undefined {
    const last = JSON.stringify(messages.at(-1));
    const known = KNOWN_ANSWERS.find(([, typed]) => last.includes(`Student: ${typed}`));
    if (!known) return undefined;
    trial.count += 1;
    if (trial.isUnderWay) return { then: 'stalls' };
    const isRight = known[2] === trial.isPassed;
    return { says: JSON.stringify({ contradicts: !isRight, says_main_point: isRight }) };
  }

  async function converse(question: Asked, response: ServerResponse) {
    const ofTrial = answerTrial(question);
    if (!ofTrial) asked.push(question);
    const { says = '', then = 'ends', refuses, because = 'no' } = ofTrial ?? (await answer(question));
    if (refuses) return response.writeHead(refuses).end(JSON.stringify({ error: { message: because } }));

    const send = (choice: object) => response.write(`data: ${JSON.stringify({ choices: [choice] })}\n\n`);
    response.writeHead(200, { 'Content-Type': 'text/event-stream' });
    for (const content of says.split(/(?<=\s)/)) send({ delta: { content } });
    if (then === 'stalls') return;
    if (then === 'ends') {
      send({ delta: {}, finish_reason: 'stop' });
      response.write('data: [DONE]\n\n');
    }
    response.end();
  }

  async function transcribe(request: IncomingMessage, response: ServerResponse) {
    const headers = { 'Content-Type': request.headers['content-type'] ?? '' };
    const form: unknown = await new Response(await buffer(request), { headers }).formData();
    const file = new Map(form as Iterable<[string, unknown]>).get('file') as File;
    const heard = await hear(Buffer.from(await file.arrayBuffer()));
    const status = typeof heard === 'number' ? heard : 200;
    response.writeHead(status, { 'Content-Type': 'application/json' }).end(JSON.stringify(heard));
  }

  const server = createServer((request, response) => {
    const send = (body: object | undefined) => response.writeHead(body ? 200 : 404).end(JSON.stringify(body ?? {}));
    if (request.url === '/v1/chat/completions') void json(request).then((body) => converse(body as Asked, response));
    else if (request.url === '/v1/audio/transcriptions') void transcribe(request, response);
    else if (request.url === '/api/tags') send(lists.tags && { models: lists.tags });
    else if (request.url === '/api/ps') send(lists.loaded && { models: lists.loaded });
    else if (request.url === '/v1/models') send({ data: [{ id: 'only-one' }] });
    else send(undefined);
  }).unref();
  await once(server.listen(0, '127.0.0.1'), 'listening');

  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}/v1`;
  return {
    url,
    asked,
    lists,
    trial,
    stop: () => {
      server.close();
      server.closeAllConnections();
    },
  };
}
