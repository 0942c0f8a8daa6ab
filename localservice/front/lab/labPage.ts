/*
 * Builds a Lab page as a single HTML document, with its styles, script and data inside it. The
 * markup holds the drawing and the empty frames of the tour and quiz. The page's script reads the
 * world from an attribute on main, fills the frames by their ids, and matches drawing, pins and
 * chips by part index.
 */
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { html, raw } from 'hono/html';
import { LAB_HOST_GLOBAL, type LabAppId } from '../../../src/contract/messages/lab.ts';
import { COLOURS, htmlDocument } from '../pages/layout.ts';
import { studyText, type World } from './world.ts';
import { WORLDS } from './worlds.ts';

const NOTICE = 'This page is a stand-in from the local service: a flat drawing in place of the 3D lab.';

/**
 * Path data for a box of 24 by 24 units, the viewBox that icon draws in.
 */
const ICONS = {
  close: 'M6 6l12 12M18 6L6 18',
  share: 'M12 15V4M8 8l4-4 4 4M5 13v5a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2v-5',
  previous: 'M14.5 6l-6 6 6 6',
};

const icon = (name: keyof typeof ICONS) =>
  html`<svg viewBox="0 0 24 24" aria-hidden="true"><path d="${ICONS[name]}" /></svg>`;

/** For the pointer only. The keyboard and screen readers reach every part by its name below. */
function stage({ topic, ground, backdrop, parts }: World) {
  // The origin is the centre of the drawing and y grows downwards, so a pin at [30, -40] sits
  // right of the centre and above it. Pins come after the parts because SVG paints later elements
  // on top. The drawings are markup and go in raw, while the topic is escaped.
  return html`<div class="stage" style="background: ${ground}">
    <svg viewBox="-200 -200 400 400" role="img" aria-label="${topic}">
      <g class="backdrop">${raw(backdrop)}</g>
      ${parts.map(({ drawing, isBase }, index) => html`<g class="${isBase ? 'part base' : 'part'}" data-part="${index}">${raw(drawing)}</g>`)}
      ${parts.map(
        ({ pin }, index) =>
          html`<g class="pin" data-part="${index}" transform="translate(${pin.join(' ')})">
            <circle class="reach" r="15" />
            <circle class="ripple" r="9" />
            <circle class="head" r="4.5" />
          </g>`,
      )}
    </svg>
  </div>`;
}

/**
 * The headings, count and next button are left empty here, since the script writes them whenever
 * the tour moves. The chips carry the same data-part index as the drawing, so both lead to the
 * same part.
 */
const tour = ({ parts }: World) =>
  html`<section id="tour" aria-label="Explore">
    <div class="card">
      <div class="reading" aria-live="polite">
        <h2 id="name"></h2>
        <p id="meaning"></p>
        <p id="more" class="muted"></p>
      </div>
      <div class="steps">
        <span id="count" class="muted"></span>
        <button id="previous" class="round" aria-label="Previous">${icon('previous')}</button>
        <button id="next" class="primary"></button>
      </div>
    </div>
    <div class="chips">${parts.map(({ name }, index) => html`<button data-part="${index}">${name}</button>`)}</div>
  </section>`;

/**
 * Hidden until the script shows the quiz. The question's tabindex of -1 lets the script focus it
 * without adding a stop for the Tab key.
 */
const QUIZ = html`<section id="quiz" class="card" aria-label="Quiz" hidden>
  <p id="round" class="muted"></p>
  <h2 id="question" tabindex="-1"></h2>
  <div id="options"></div>
  <div class="steps">
    <span id="verdict" role="status"></span>
    <button id="continue" class="primary"></button>
  </div>
</section>`;

const source = (name: string) => readFile(join(import.meta.dirname, name), 'utf8');

/** One document with all it needs, since in a browser's sandbox even its own origin is foreign to it. */
export async function labPage(app: LabAppId) {
  const world = WORLDS[app];
  const { title, topic, caveat } = world;
  // The drawings and pins are left out, because they are already in the markup and the script
  // needs just the words.
  const parts = world.parts.map(({ name, meaning, more }) => ({ name, meaning, more }));
  // This object is what page.js reads as its world, so a key renamed here must be renamed there
  // too. It is put in an attribute as JSON, whose quotes the html template escapes and the browser
  // restores.
  const data = { app, notice: NOTICE, title, topic, parts, studyText: studyText(world), hostGlobal: LAB_HOST_GLOBAL };
  // Read anew for each page, so an edit to either file shows at the next request. The script is
  // inserted raw, as escaping would break its operators, so it must not contain a closing script
  // tag. As a module it runs after the document is parsed, when the elements it looks up exist.
  const [style, script] = await Promise.all([source('page.css'), source('page.js')]);

  return htmlDocument(
    title,
    COLOURS + style,
    html`<header>
        <h1>${title}</h1>
        <button id="share" class="round hosted" aria-label="Share">${icon('share')}</button>
        <button id="close" class="round hosted" aria-label="Close">${icon('close')}</button>
      </header>
      <main data-world="${JSON.stringify(data)}">
        ${stage(world)}
        <div class="panel">
          <div class="modes" role="group" aria-label="Mode">
            <button id="show-tour">Explore</button>
            <button id="show-quiz">Quiz</button>
          </div>
          ${tour(world)} ${QUIZ}
          <div class="actions">
            <button id="make-study-set" class="hosted">Make a study set</button>
            <button id="start-over">Start over</button>
          </div>
          <p class="note">${caveat}</p>
        </div>
      </main>
      ${raw(`<script type="module">${script}</script>`)}`,
  );
}
