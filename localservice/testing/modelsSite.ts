import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as delay } from 'node:timers/promises';
import type { PublishedModel } from '../models/ownModels/published.ts';
import { parrotFile } from './parrot.ts';
import { startTestSite } from './testSite.ts';

/** `pause` waits between the two halves of the file, and `break` ends after the first one. */
type Fault = 'break' | 'pause' | 'damage' | 'missing' | 'busy' | 'login';

const VOICE = join(import.meta.dirname, 'hummingVoice');
const PAUSE_MS = 500;

/** It hums a tone as long as its text. The engine takes it for its voice, and each speaker hums at a volume of their own. */
const voiceFiles = (): Record<string, Buffer> => ({
  ...Object.fromEntries(
    readdirSync(VOICE)
      .filter((name) => !name.endsWith('.py'))
      .map((name) => [name, readFileSync(join(VOICE, name))]),
  ),
  'unicode_indexer.bin': Buffer.from(Int32Array.from({ length: 0x10000 }, (_, code) => code).buffer),
});

/** No engine can read them. */
const hearingFiles = (): Record<string, Buffer> => ({
  'base-tokens.txt': Buffer.from('no tokens'),
  'base-encoder.int8.onnx': Buffer.alloc(1_500_000, 'encoder'),
  'base-decoder.int8.onnx': Buffer.alloc(2_500_000, 'decoder'),
});

const publish = (path: string, files: Record<string, Buffer>): PublishedModel => ({
  ...{ name: path, path },
  files: Object.entries(files).map(([name, content]) => ({
    ...{ name, bytes: content.length, sha256: createHash('sha256').update(content).digest('hex') },
  })),
});

/** A stand-in for the site of this machine's own models. Answers the setting for a service that fetches them there. */
export async function startModelsSite() {
  const models = { voice: voiceFiles(), hearing: hearingFiles(), language: { 'language.gguf': parrotFile() } };
  const faults: { name: string; fault: Fault }[] = [];
  const requests: string[] = [];

  const site = await startTestSite((request, response) => {
    const [, kind = '', name = ''] = request.url?.split('/') ?? [];
    const files: Record<string, Buffer> = models[kind as keyof typeof models];
    const content = files[name] ?? Buffer.alloc(0);
    const from = Number(/^bytes=(\d+)-$/.exec(request.headers.range ?? '')?.[1] ?? 0);
    requests.push(from > 0 ? `${name} from ${from}` : name);
    const place = faults.findIndex((each) => each.name === name);
    const fault = place < 0 ? undefined : faults.splice(place, 1)[0]?.fault;

    if (fault === 'missing') return response.writeHead(404).end();
    if (fault === 'busy') return response.writeHead(503).end();
    if (fault === 'login') {
      response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' }).write('<h1>Welcome to the library</h1>');
      return response.end();
    }
    const rest = fault === 'damage' ? Buffer.alloc(content.length - from, '?') : content.subarray(from);
    const half = Math.floor(rest.length / 2);
    response.writeHead(from > 0 ? 206 : 200, { 'Content-Length': rest.length });
    response.write(rest.subarray(0, half), () => {
      if (fault === 'break') setTimeout(() => response.destroy(), 100);
      else void delay(fault === 'pause' ? PAUSE_MS : 0).then(() => response.end(rest.subarray(half)));
    });
  });

  return {
    setting: {
      site,
      published: {
        voice: publish('voice', models.voice),
        hearing: publish('hearing', models.hearing),
        language: publish('language', models.language),
      },
    },
    /** What was asked for, with the place to go on from. */
    requests,
    /** The next so many requests for that file end like this. */
    spoil: (name: string, ...all: Fault[]) => void faults.push(...all.map((fault) => ({ name, fault }))),
  };
}
