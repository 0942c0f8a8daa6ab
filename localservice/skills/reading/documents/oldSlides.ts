// Slides in their binary form: a tree of records. Saving appends to the file, so it also holds slides that were
// deleted or rewritten, and only its directories tell which ones count.
import { heading, listItem, locked } from '../blocks.ts';

const TYPE = {
  slideEntry: 1011,
  role: 3999,
  wideText: 4000,
  narrowText: 4008,
  looks: 4001,
  slideList: 4080,
  place: 0xf010,
};
const TITLE_ROLES = [0, 6];
const LOCKED = 0xf3d1c4df;
const HEAD_SIZE = 8;

type Entry = { type: number; instance: number; holdsRecords: boolean; data: Buffer };

function recordAt(bytes: Buffer, at: number): Entry {
  const [flags, start] = [bytes.readUInt16LE(at), at + HEAD_SIZE];
  return {
    type: bytes.readUInt16LE(at + 2),
    instance: flags >> 4,
    holdsRecords: (flags & 0x0f) === 0x0f,
    data: bytes.subarray(start, start + bytes.readUInt32LE(at + 4)),
  };
}

/** Every record inside, at any depth, in the order of the file. */
function* within({ holdsRecords, data }: Entry): Generator<Entry> {
  for (let at = 0; holdsRecords && at + HEAD_SIZE <= data.length;) {
    const record = recordAt(data, at);
    yield record;
    yield* within(record);
    at += HEAD_SIZE + record.data.length;
  }
}

/** Where each object lies. Every save leaves a directory of what it changed, and points to the save before it. */
function placesOf(stream: Buffer, lastSave: number) {
  const places = new Map<number, number>();
  for (let save = lastSave; save > 0;) {
    const { data } = recordAt(stream, save);
    const directory = recordAt(stream, data.readUInt32LE(12)).data;
    for (let at = 0; at < directory.length;) {
      const range = directory.readUInt32LE(at);
      const [firstId, count] = [range & 0xfffff, range >>> 20];
      for (let index = 0; index < count; index++) {
        if (!places.has(firstId + index)) places.set(firstId + index, directory.readUInt32LE(at + 4 + index * 4));
      }
      at += 4 + count * 4;
    }
    save = data.readUInt32LE(8) < save ? data.readUInt32LE(8) : 0;
  }
  return places;
}

export function oldSlideBlocks(stream: Buffer, currentUser: Buffer) {
  if (currentUser.readUInt32LE(12) === LOCKED) throw locked();
  const lastSave = currentUser.readUInt32LE(16);
  const places = placesOf(stream, lastSave);
  function contentOf(id: number) {
    const place = places.get(id);
    return place === undefined ? [] : [...within(recordAt(stream, place))];
  }

  const presentation = contentOf(recordAt(stream, lastSave).data.readUInt32LE(16));
  const list = presentation.find(({ type, instance }) => type === TYPE.slideList && instance === 0);
  // The list holds the texts of a slide's outline, and the slide itself all others.
  const slides: { outline: Entry[]; own: Entry[] }[] = [];
  for (const record of list ? within(list) : []) {
    if (record.type === TYPE.slideEntry) slides.push({ outline: [], own: contentOf(record.data.readUInt32LE(0)) });
    else slides.at(-1)?.outline.push(record);
  }
  const seen = new Set<string>();
  return slides.flatMap(({ outline, own }) => slideBlocks([...outline, ...withoutRunningHeads(own, seen)]));
}

/** The name of a course stands in the same place on every slide. */
function withoutRunningHeads(records: Entry[], seen: Set<string>) {
  let place = '';
  return records.filter(({ type, data }) => {
    if (type === TYPE.place) place = data.toString('hex');
    if (!place || (type !== TYPE.wideText && type !== TYPE.narrowText)) return true;
    const key = `${place} ${data.toString('hex')}`;
    return !seen.has(key) && seen.add(key);
  });
}

/** What an entry of a text's looks may hold: the bits that tell so, and its size. */
const SETTINGS = [0x0f, 0x80, 0x10, 0x40, 0x20, 0x800, 0x1000, 0x2000, 0x4000, 0x100, 0x400, 0x8000, 0x100000].concat([
  0x10000, 0xe0000, 0x200000,
]);
const [BULLET_COLOUR, TAB_STOPS] = [0x20, 0x100000];

/** How deep the line that begins at `place` stands in a list. Lines that look alike share an entry, which counts their letters. */
function depthAt(looks: Buffer, place: number) {
  for (let [at, end] = [0, 0]; at + 10 <= looks.length;) {
    end += looks.readUInt32LE(at);
    if (end > place) return looks.readUInt16LE(at + 4);
    const held = looks.readUInt32LE(at + 6);
    at += 10;
    for (const bits of SETTINGS.filter((each) => held & each)) {
      if (bits === TAB_STOPS) at += 4 * looks.readUInt16LE(at);
      at += bits === BULLET_COLOUR ? 4 : 2;
    }
  }
  return 0;
}

function slideBlocks(records: Entry[]) {
  const titles: string[] = [];
  const lines: string[] = [];
  let isTitle = false;
  for (const [index, { type, data }] of records.entries()) {
    if (type === TYPE.role) isTitle = TITLE_ROLES.includes(data[0] ?? -1);
    if (type !== TYPE.wideText && type !== TYPE.narrowText) continue;
    const text = data.toString(type === TYPE.wideText ? 'utf16le' : 'latin1');
    if (isTitle) titles.push(heading(2, text));
    else {
      const next = records.slice(index + 1).find((record) => [TYPE.role, TYPE.looks].includes(record.type));
      const looks = next?.type === TYPE.looks ? next.data : Buffer.alloc(0);
      for (const line of text.matchAll(/[^\r]+/g))
        lines.push(listItem([{ text: line[0] }], depthAt(looks, line.index)));
    }
  }
  return [...titles, ...lines];
}
