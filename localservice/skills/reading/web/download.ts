/*
 * Fetches a page over HTTP or HTTPS and returns its unpacked bytes with their content type. The
 * loop in download follows redirects itself, so that request can look up and judge the addresses
 * of each hop before connecting. Failures leave as one of two errors: Unreadable, or SiteFailure
 * where another try may help. One time limit covers the whole chain.
 */
import { lookup } from 'node:dns/promises';
import { get as getPlain, type IncomingMessage } from 'node:http';
import { get as getSecure } from 'node:https';
import { BlockList, type LookupFunction } from 'node:net';
import { brotliDecompressSync, unzipSync } from 'node:zlib';
import { MIB } from '../../../../src/contract/rules/uploadLimits.ts';
import { Unreadable } from '../blocks.ts';

const MAX_BYTES = 20 * MIB;
const MAX_SECONDS = 20;
const MAX_REDIRECTS = 5;
/**
 * The encodings offered here have to match the table in bodyOf, which returns bytes in any other
 * encoding as they came.
 */
const HEADERS = {
  'User-Agent': 'Mozilla/5.0 (compatible; Kestova/1.0; support@kestova.app)',
  Accept: 'text/html,*/*;q=0.8',
  'Accept-Encoding': 'gzip, br',
};

const NOT_PUBLIC = new BlockList();
for (const range of [
  ...['0.0.0.0/8', '10.0.0.0/8', '100.64.0.0/10', '127.0.0.0/8', '169.254.0.0/16', '172.16.0.0/12', '192.0.0.0/24'],
  ...['192.168.0.0/16', '198.18.0.0/15', '224.0.0.0/3'],
  ...['::/96', '64:ff9b:1::/48', '2002::/16', 'fc00::/7', 'fe80::/9', 'ff00::/8'],
]) {
  const [network = '', bits] = range.split('/');
  NOT_PUBLIC.addSubnet(network, Number(bits), familyOf(network));
}

function familyOf(address: string) {
  return address.includes(':') ? 'ipv6' : 'ipv4';
}

export const isPublicAddress = (address: string) => !NOT_PUBLIC.check(address, familyOf(address));

/** Of the answers that refuse a page, only these may be others the next time. */
const PASSING = [408, 425, 429];

/** The site may answer at another time. Its message tells the reason in plain words. */
export class SiteFailure extends Error {}

/**
 * Thrown for two sizes: the bytes received, counted in bodyOf, and the unpacked ones, which zlib
 * limits.
 */
const tooLarge = () => new Unreadable(`The page is larger than ${MAX_BYTES / MIB} MB.`);

type IsAllowed = (address: string, url: URL) => boolean;

/** Fetches what a link leads to. Every address on the way there has to pass `isAllowed`. */
export async function download(link: string, isAllowed: IsAllowed, seconds = MAX_SECONDS) {
  const signal = AbortSignal.timeout(seconds * 1000);
  try {
    let url = new URL(link);
    // Counting from 0 up to and including 5 allows six requests, the first and five redirects.
    for (let redirects = 0; redirects <= MAX_REDIRECTS; redirects++) {
      const response = await request(url, isAllowed, signal);
      const { statusCode = 0, headers } = response;
      // Awaited inside the try, so errors while reading or unpacking are translated below as well.
      if (statusCode === 200) return { bytes: await bodyOf(response), contentType: headers['content-type'] ?? '' };
      // The body won't be read, so its connection is given up before the next hop.
      response.destroy();
      if (statusCode >= 400 || !headers.location) {
        const isPassing = statusCode >= 500 || PASSING.includes(statusCode);
        throw new (isPassing ? SiteFailure : Unreadable)(`The site answered with the status ${statusCode}.`);
      }
      // A relative target such as "/packed" is resolved against the current address, not the first
      // link.
      url = new URL(headers.location, url);
    }
    throw new Unreadable('The site keeps sending its visitors elsewhere.');
  } catch (error) {
    if (error instanceof Unreadable || error instanceof SiteFailure) throw error;
    const { code } = error as NodeJS.ErrnoException;
    if (code === 'ERR_BUFFER_TOO_LARGE') throw tooLarge();
    // The second look-up runs only for a name that wasn't found, to tell a wrong address from a
    // lost connection.
    if (code === 'ENOTFOUND' && (await isOnline())) throw new Unreadable('There is no site at that address.');
    throw new SiteFailure(
      signal.aborted
        ? `The site did not answer within ${seconds} seconds.`
        : "The site can't be reached. Check its address, and this machine's connection.",
    );
  }
}

/** Without a connection no name is found, and a name that is always there tells which it is. */
const isOnline = () =>
  lookup('wikipedia.org').then(
    () => true,
    () => false,
  );

async function request(url: URL, isAllowed: IsAllowed, signal: AbortSignal) {
  const get = { 'http:': getPlain, 'https:': getSecure }[url.protocol];
  if (!get) throw new Unreadable('The link leads to something other than a web page.');

  // The hostname of an IPv6 URL keeps its brackets, which a look-up doesn't take. With all
  // addresses asked for, a single forbidden one refuses the name.
  const addresses = await lookup(url.hostname.replace(/^\[|\]$/g, ''), { all: true });
  if (!addresses.every(({ address }) => isAllowed(address, url))) {
    throw new Unreadable('The link leads to this machine or to a private network.');
  }
  // The connection takes the addresses that were checked: a second look-up might give others.
  const checked: LookupFunction = (_host, _options, answer) => answer(null, addresses);
  return new Promise<IncomingMessage>((resolve, reject) => {
    // Without a shared agent no open connection is reused. The error listener stays on after the
    // response, when reject no longer has an effect.
    get(url, { headers: HEADERS, lookup: checked, agent: false, signal }, resolve).on('error', reject);
  });
}

async function bodyOf(response: IncomingMessage) {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of response as AsyncIterable<Buffer>) {
    size += chunk.length;
    // Checked before the chunk is kept, so memory stays bounded whatever length the site
    // announces. Throwing ends the loop and destroys the stream.
    if (size > MAX_BYTES) throw tooLarge();
    chunks.push(chunk);
  }
  const unpack = { gzip: unzipSync, br: brotliDecompressSync }[response.headers['content-encoding'] ?? ''];
  return unpack ? unpack(Buffer.concat(chunks), { maxOutputLength: MAX_BYTES }) : Buffer.concat(chunks);
}
