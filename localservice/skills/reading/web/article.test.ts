import assert from 'node:assert/strict';
import { test } from 'node:test';
import { readArticle } from './article.ts';

test('a page is read without its site, and whole where it is made of small boxes', () => {
  const box = (name: string) =>
    `<div><h2>${name}<span class="mw-editsection">[edit]</span></h2><div class="card"><div class="row"><div>The ${name}
    of a river is told from its other parts by the water</div></div></div></div>`;
  const long =
    '<p>A delta is a plain of mud, which the river builds, where it meets the sea, and where it slows down.</p>';
  const { title, blocks } = readArticle(`<html><head><title>Rivers - The Encyclopedia of the North</title></head><body>
    <nav><a href="/">Home</a> of all that is worth knowing of the rivers of the north</nav><h1>Rivers</h1>
    ${['Bend', 'Bank', 'Spring', 'Ford', 'Head', 'Bed'].map(box).join('')}<div>${long.repeat(3)}</div>
    <footer>Written by many friends of the rivers</footer></body></html>`);
  assert.equal(title, 'Rivers');
  assert.deepEqual(
    blocks.filter((block) => block.startsWith('#')),
    ['# Rivers', '# Rivers', '## Bend', '## Bank', '## Spring', '## Ford', '## Head', '## Bed'],
  );
  assert.ok(!blocks.some((block) => /Home|friends/.test(block)));
});

test('what only the looks of a page keep apart is read apart', () => {
  const { blocks } = readArticle(`<html><body><h2><span>2.1</span>Rivers</h2>
    <div><strong>Delta</strong><span>A plain of mud, which the river builds where it meets the sea.</span></div>
    <p>Below a <strong><span class="popup" title="A bend">meander</span></strong> the H<span>2</span>O is calm, and the
    <b>o</b><i>xbow</i> lake lies beside it, full of <span class="fachwort">silt</span>.</p>
    <table><tr><th><u>Ford</u></th></tr><tr><td>A shallow place</td></tr></table></body></html>`);
  assert.deepEqual(blocks, [
    '## 2.1 Rivers',
    '**Delta**: A plain of mud, which the river builds where it meets the sea.',
    'Below a **meander** the H2O is calm, and the **o**xbow lake lies beside it, full of **silt**.',
    '**Ford**: A shallow place',
  ]);
});

test('what stands in the margin of a textbook follows its paragraph, and the options of a quiz are left out', () => {
  const margin = (term: string, note: string) => `<span class="margin"><a>${term}</a><span>${note}</span></span>`;
  const { blocks } = readArticle(`<html><body>
    <p>Where a ${margin('river<em>(R)</em>', 'A stream of fresh water.')}, meets a
    ${margin('sea', 'A large body of salt water.')}, it slows down.</p>
    <p>There it leaves its mud behind, which in time becomes a plain.</p>
    <label><input type="radio"> Rivers carry gold.</label><input type="radio" id="a"><label for="a">No, salt.</label>
    </body></html>`);
  assert.deepEqual(blocks, [
    'Where a **river (R)**, meets a **sea**, it slows down.',
    '**river (R)**: A stream of fresh water.',
    '**sea**: A large body of salt water.',
    'There it leaves its mud behind, which in time becomes a plain.',
  ]);
});

test('a break ends a paragraph where a new line of its own begins behind it', () => {
  const { blocks } = readArticle(`<html><body><article>
    <p>• A bank of mud<br>• A bend of<br>the river<br><br>Mud fills both.<br><b>Ford:</b> a shallow place</p>
    </article></body></html>`);
  assert.deepEqual(blocks, [
    '• A bank of mud',
    '• A bend of the river',
    'Mud fills both.',
    '**Ford**: a shallow place',
  ]);
});

test('slides that are drawn into a page are read like any other text', () => {
  const slide = (text: string) =>
    `<svg viewBox="0 0 16 9"><foreignObject width="16" height="9"><section>${text}</section></foreignObject></svg>`;
  const { blocks } = readArticle(`<html><body>
    ${slide('<h1>Rivers</h1>')}${slide('<p><strong>Delta</strong>: a plain of mud</p>')}</body></html>`);
  assert.deepEqual(blocks, ['## Rivers', '**Delta**: a plain of mud']);
});

test('parts of a lesson that sound like parts of a site are read with it', () => {
  const water = 'The water of a reef is warm and clear, and holds little food.';
  const { title, blocks } = readArticle(`<html><head><title>Reefs | All seas</title></head><body>
    <header><h1>All seas</h1></header><header><h1>Reefs</h1><p>A ridge of coral that grows below the waves.</p></header><main>
    <section id="social-life"><h2 id="comment-they-live">How they live</h2><p>${water}</p></section>
    <section id="extraction"><h2>Extraction of lime</h2><p>Corals take lime out of the water, and build with it.</p></section>
    <div class="alert" role="alert">A polyp is a soft animal with many arms.</div>
    <aside class="sidebar">An atoll is a ring of reefs around a lagoon.</aside>
    <div class="card"><div class="card-header">Bleaching</div><p>The loss of the algae that live in a coral.</p></div>
    </main><div id="comments"><h2>2 comments</h2><p>What a fine page on reefs, my friends, and so well written!</p></div>
    </body></html>`);
  assert.equal(title, 'Reefs');
  assert.deepEqual(blocks, [
    '# Reefs',
    'A ridge of coral that grows below the waves.',
    '## How they live',
    water,
    '## Extraction of lime',
    'Corals take lime out of the water, and build with it.',
    'A polyp is a soft animal with many arms.',
    'An atoll is a ring of reefs around a lagoon.',
    '**Bleaching**: The loss of the algae that live in a coral.',
  ]);
});

test('what has its title only by its looks, or behind a button, is read with it', () => {
  const { blocks } = readArticle(`<html><body>
    <div class="glossary-term">Atoll</div><p>A ring of reefs around a lagoon.</p>
    <div class="glossary-term">Polyp</div><p>A soft animal with many arms.</p>
    <div><span class="icon"></span><button class="accordion-button">Lagoon</button></div>
    <div class="panel"><p>A lake of salt water behind a reef.</p><p>Its water is warm and calm, and full of fish.</p></div>
    <button class="send">Send</button><p>Nothing but the looks of this page tells what it is.</p></body></html>`);
  assert.deepEqual(blocks, [
    '**Atoll**: A ring of reefs around a lagoon.',
    '**Polyp**: A soft animal with many arms.',
    '###### Lagoon',
    'A lake of salt water behind a reef.',
    'Its water is warm and calm, and full of fish.',
    'Nothing but the looks of this page tells what it is.',
  ]);
});

test('a page that is nested without end is refused at once', () => {
  assert.throws(
    () => readArticle(`<body>${'<div>'.repeat(100_000)}<p>Osmosis moves water.</p></body>`),
    /within each other/,
  );
});
