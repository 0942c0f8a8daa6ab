// Small materials to make sets from.
import { readFileSync } from 'node:fs';
import { bookFile, photoFile, zipFile } from '../../localservice/testing/testFiles.ts';

export type SourceFile = { name: string; contentType: string; bytes: Buffer };

const SENTENCES = [
  'A river is a stream of water that flows towards the sea.',
  'Erosion is the wearing away of rock by water, wind and ice.',
  'Where the current slows down it drops its sand, and over the years a delta grows.',
  'A meander is a bend that wanders as the outer bank is cut away and the inner bank is built up.',
];

export const RIVER_TEXT = `${SENTENCES.join(' ')}\n\n`.repeat(6).trim();
export const RIVER_LINES = SENTENCES.map((text, index) => ({ text, offset: index * 20_000 }));

export const pdf = (): SourceFile => ({ name: 'Rock_types.pdf', contentType: 'application/pdf', bytes: bookFile(3) });

export async function photo(): Promise<SourceFile> {
  const { jpeg } = await photoFile(`<big>Rivers</big>\n\n${SENTENCES.join('\n\n')}`);
  return { name: 'Blackboard.jpg', contentType: 'image/jpeg', bytes: jpeg };
}

/** The same page in the form in which many phones keep their photos. */
export const phonePhoto = (): SourceFile => ({
  name: 'Blackboard.heic',
  contentType: 'image/heic',
  bytes: readFileSync(new URL('rivers.heic', import.meta.url)),
});

/** Ninety seconds of a hum, as a WAV file of 8000 bytes a second. */
export function sound(): SourceFile {
  const samples = Buffer.from(Array.from({ length: 90 * 8000 }, (_, at) => 128 + 20 * Math.sin(at / 6)));
  const header = Buffer.from('RIFF....WAVEfmt ....................data....', 'latin1');
  header.writeUInt32LE(36 + samples.length, 4);
  [16, 0x10001, 8000, 8000, 0x80001].forEach((field, index) => header.writeUInt32LE(field, 16 + index * 4));
  header.writeUInt32LE(samples.length, 40);
  return { name: 'Lecture.wav', contentType: 'audio/wav', bytes: Buffer.concat([header, samples]) };
}

const ATTACK = "top.localStorage.setItem('attacked', 'yes')";

/**
 * Two chapters with a nested entry. It also tries every way to run a script or to call `stranger`, lacks files that it
 * lists, and has a style sheet of 6 MB.
 */
export function ebook(stranger = 'https://stranger.invalid'): SourceFile {
  const page = (body: string) =>
    `<html xmlns="http://www.w3.org/1999/xhtml" xmlns:epub="http://www.idpf.org/2007/ops" lang="en">
      <head><title>Rivers</title><link rel="preconnect" href="${stranger}"/><link rel="stylesheet" href="${stranger}/a.css"/>
      <link rel="stylesheet" href="../look.css"/><link rel="stylesheet" href="../endless.css"/></head><body>${body}</body></html>`;
  const prose = `<p>${SENTENCES.join(' ')}</p>`.repeat(10);
  const item = (href: string, type: string, more = '') =>
    `<item id="${href.replace(/\W/g, '')}" href="${href}" media-type="${type}" ${more}/>`;

  const bytes = zipFile({
    mimetype: 'application/epub+zip',
    'META-INF/container.xml':
      '<container><rootfiles><rootfile full-path="book/package.opf" media-type="application/oebps-package+xml"/></rootfiles></container>',
    'book/package.opf': `<package xmlns="http://www.idpf.org/2007/opf" version="3.0">
      <metadata xmlns:dc="http://purl.org/dc/elements/1.1/"><dc:title>Rivers</dc:title></metadata>
      <manifest>
        ${item('lost.png', 'image/png')} ${item('text/lost.xhtml', 'application/xhtml+xml')}
        ${item('wave.svg', 'image/svg+xml')} ${item('look.css', 'text/css')} ${item('endless.css', 'text/css')}
        ${item('text/contents.xhtml', 'application/xhtml+xml', 'properties="nav"')}
        ${item('text/one.xhtml', 'application/xhtml+xml')} ${item('text/two.xhtml', 'application/xhtml+xml')}
      </manifest>
      <spine><itemref idref="textonexhtml"/><itemref idref="textlostxhtml"/><itemref idref="texttwoxhtml"/></spine></package>`,
    'book/look.css': `@import "${stranger}/b.css"; p { color: #333 !important; } h1::after { content: " ≈"; }
      h1 { background: url(${stranger}/c.png); }`,
    'book/endless.css': 'h1 { font-style: italic; }'.padEnd(6_000_000),
    'book/wave.svg': `<svg xmlns="http://www.w3.org/2000/svg" width="240" height="40" onload="${ATTACK}">
      <path d="M4 20Q33 0 62 20T120 20T178 20T236 20" fill="none" stroke="#1E9BF0" stroke-width="6"/></svg>`,
    'book/text/contents.xhtml': page(`<nav epub:type="toc"><ol>
      <li><a href="one.xhtml">The source</a></li>
      <li><a href="two.xhtml">The mouth</a><ol><li><a href="two.xhtml#deltas">Deltas</a></li></ol></li>
      <li><a href="torn-out.xhtml">Appendix</a></li></ol></nav>`),
    'book/text/one.xhtml': page(`<h1>The source</h1><img src="../wave.svg" alt="A wave" onload="${ATTACK}"/>
      <img src="${stranger}/d.png" alt=""/><iframe src="${stranger}/e" hidden=""></iframe>
      <script>${ATTACK}</script><iframe hidden="" srcdoc="&lt;script&gt;${ATTACK}&lt;/script&gt;"></iframe>
      <p><a href="javascript://%0A${ATTACK}">A free gift</a> awaits at <a href="two.xhtml">the mouth</a>.</p>${prose}`),
    'book/text/two.xhtml': page(`<h1>The mouth</h1>${prose}<h2 id="deltas">Deltas</h2>${prose}`),
  });
  return { name: 'Rivers.epub', contentType: 'application/epub+zip', bytes };
}
