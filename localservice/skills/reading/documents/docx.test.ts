import assert from 'node:assert/strict';
import { test } from 'node:test';
import { docxFile, zipFile } from '../../../testing/testFiles.ts';
import { joinBlocks } from '../blocks.ts';
import { readDocx } from './docx.ts';
import { readPptx } from './pptx.ts';

const run = (text: string, properties = '') => `<w:r><w:rPr>${properties}</w:rPr><w:t>${text}</w:t></w:r>`;
const p = (...runs: string[]) => `<w:p>${runs.map((each) => (each.startsWith('<') ? each : run(each))).join('')}</w:p>`;
const item = (text: string) => `<w:p><w:pPr><w:numPr><w:numId w:val="1"/></w:numPr></w:pPr>${run(text)}</w:p>`;
const bold = (text: string) => run(text, '<w:b/>');
const underlined = (text: string) => run(text, '<w:u w:val="single"/>');
const shifted = (text: string, way: 'super' | 'sub') => run(text, `<w:vertAlign w:val="${way}script"/>`);

const cell = (text: string, properties = '') =>
  `<w:tc><w:tcPr>${properties}</w:tcPr>${text.startsWith('<w:p>') || text.startsWith('<w:tbl>') ? text : p(text)}</w:tc>`;
const across = (columns: number, text: string) => cell(text, `<w:gridSpan w:val="${columns}"/>`);
const merged = (text?: string) => cell(text ?? '', `<w:vMerge${text ? ' w:val="restart"' : ''}/>`);
const row = (...cells: string[]) =>
  `<w:tr>${cells.map((each) => (each.startsWith('<w:tc>') ? each : cell(each))).join('')}</w:tr>`;
const table = (...rows: string[]) => `<w:tbl>${rows.join('')}</w:tbl>`;

const slideText = (runs: string) => `<p:sp><p:ph type="body"/><a:p>${runs}</a:p></p:sp>`;
const readSlide = (shapes: string, files: Record<string, string> = {}) =>
  readPptx(
    zipFile({
      ...files,
      'ppt/presentation.xml': '<p:sldId r:id="a"/>',
      'ppt/_rels/presentation.xml.rels': '<Relationship Id="a" Target="slides/1.xml"/>',
      'ppt/slides/1.xml': `<p:sld>${shapes}</p:sld>`,
    }),
  ).blocks;

const read = (...body: string[]) => joinBlocks(readDocx(docxFile(body.join(''))).blocks).split('\n\n');

test('signs that a font draws in the places of letters are read as they are seen', () => {
  const sign = (font: string, place: string) => `<w:r><w:sym w:font="${font}" w:char="${place}"/></w:r>`;
  assert.deepEqual(
    read(
      p('heat ', sign('Wingdings', 'F0E0'), ' steam at 100', sign('Symbol', 'F0B0')),
      p(run('a \uf0a3 b', '<w:rFonts w:ascii="Symbol"/>'), sign('Wingdings', 'F028')),
    ),
    ['heat → steam at 100°', 'a ≤ b'],
  );
  // The font stays on what is typed behind the arrow.
  const symbols = (text: string) => `<a:r><a:rPr><a:sym typeface="Wingdings"/></a:rPr><a:t>${text}</a:t></a:r>`;
  assert.deepEqual(readSlide(slideText(symbols('ice \uf0e0') + symbols(' water à 0 °C'))), ['- ice → water à 0 °C']);
});

test('all boxes that are tied to a paragraph are read, and each only once', () => {
  const box = (text: string) => {
    const content = `<w:txbxContent>${p(text)}</w:txbxContent>`;
    return `<w:r><mc:AlternateContent><mc:Choice><wps:txbx>${content}</wps:txbx></mc:Choice>
      <mc:Fallback><w:pict>${content}</w:pict></mc:Fallback></mc:AlternateContent></w:r>`;
  };
  const blocks = ['Why do seasons change?', 'The axis of the earth is tilted.', 'In summer the sun is higher.'];
  const organiser = p(box(blocks[1]!), blocks[0]!, box(blocks[2]!));
  assert.deepEqual(read(organiser), blocks);
  assert.deepEqual(read(table(row(across(2, organiser)), row('Spit', 'A beach in the sea'))), [
    ...blocks,
    'Spit: A beach in the sea',
  ]);
});

test('a line that is underlined throughout is a title, unless it is a link', () => {
  const link = `<w:hyperlink>${underlined('A film on rivers')}</w:hyperlink>`;
  assert.deepEqual(read(p(underlined('Rivers')), p('They ', underlined('always'), ' flow'), p(link)), [
    '#### Rivers',
    'They always flow',
    'A film on rivers',
  ]);
});

test('tables that lay out a page are read cell by cell, with each list below its title', () => {
  const organiser = table(
    row(across(2, p(bold('Coasts')))),
    row(cell(p(bold('Waves')) + p('They wear the cliff') + p('They carry sand')), cell(item('Spit') + item('Bar'))),
    row(across(2, 'The sea never rests.')),
    row('Advantages', 'Disadvantages'),
    row(cell(item('Cheap') + item('Quick')), cell(item('Ugly') + item('Short-lived'))),
  );
  assert.deepEqual(read(organiser, p('Both wear away.')), [
    '#### Coasts',
    ...['Waves:', '- They wear the cliff', '- They carry sand', '- Spit', '- Bar'],
    'The sea never rests.',
    ...['Advantages:', '- Cheap', '- Quick', 'Disadvantages:', '- Ugly', '- Short-lived'],
    'Both wear away.',
  ]);
  const cues = table(row('What is a delta?', cell(item('A plain') + item('Built by a river'))), row('Ria', 'A bay'));
  assert.deepEqual(read(cues), ['What is a delta?', '- A plain', '- Built by a river', 'Ria: A bay']);
  const pairs = (...terms: string[]) => row(...terms.flatMap((term) => [cell(p(bold(term))), `what ${term} means`]));
  assert.deepEqual(read(table(pairs('spit', 'bar'), pairs('ria', 'fjord'))), [
    ...['spit: what spit means', 'ria: what ria means', 'bar: what bar means', 'fjord: what fjord means'],
  ]);
});

test('what a merged cell says stands in all its columns and rows', () => {
  const coasts = table(
    row('', 'Ria', 'Fjord'),
    row('Made by', 'a river', 'a glacier'),
    row(across(3, p(bold('Today')))),
    row('Lies', across(2, 'below the sea')),
    row('Found', merged('in Spain'), cell(p('Norway') + p('Chile'))),
    row('Used', merged(), 'for salmon'),
  );
  assert.deepEqual(read(coasts), [
    '|  | Ria | Fjord |\n| --- | --- | --- |\n| Made by | a river | a glacier |',
    '#### Today',
    [
      '|  | Ria | Fjord |\n| --- | --- | --- |',
      '| Lies | below the sea | below the sea |',
      '| Found | in Spain | Norway; Chile |',
      '| Used | in Spain | for salmon |',
    ].join('\n'),
  ]);
  const besides = table(row(merged('Who was hit?'), 'Farmers', 'lost crops'), row(merged(), 'Children', 'no school'));
  assert.deepEqual(read(besides), ['Who was hit?', 'Farmers: lost crops', 'Children: no school']);
});

test('titles above a table are known by what stands below, and sentences side by side stay whole', () => {
  const waves = table(
    row('Wave', 'Swash', 'Backwash'),
    row('Constructive', 'It is strong and carries sand', cell(p('It is weak') + p('It leaves the sand'))),
  );
  assert.deepEqual(read(waves), [
    [
      '| Wave | Swash | Backwash |\n| --- | --- | --- |',
      '| Constructive | It is strong and carries sand | It is weak; It leaves the sand |',
    ].join('\n'),
  ]);
  const sentences = ['Speed is how fast a wave moves.', 'Height is how far it rises.', 'Fetch is how far it has come.'];
  assert.deepEqual(read(table(row(...sentences))), sentences);
  const bare = ['|  |  |  |', '| --- | --- | --- |', '| 1 | 12 | 7 |', '| 2 | 14 | 9 |'];
  assert.deepEqual(read(table(row('1', '12', '7'), row('2', '14', '9'))), [bare.join('\n')]);
});

test('two lists side by side stay a table, and only what names the rest comes before a colon', () => {
  const dams = [
    ['Vorteile', 'Nachteile'],
    ['Ein Damm gibt viel Strom ab', 'Viele Menschen verlieren ihr Haus'],
    ['Das Tal wird nicht überschwemmt', 'Der Fluss trägt keinen Sand mehr'],
  ];
  const lines = dams.map((cells) => `| ${cells.join(' | ')} |`).toSpliced(1, 0, '| --- | --- |');
  assert.deepEqual(read(table(...dams.map((cells) => row(...cells)))), [lines.join('\n')]);
  const vocabulary = table(row('la petite maison', 'das kleine Haus'), row('avoir faim', 'Hunger haben'));
  assert.deepEqual(read(vocabulary), ['la petite maison: das kleine Haus', 'avoir faim: Hunger haben']);
});

test('columns that are set by tabs are those of a table', () => {
  const verbs = [
    ['INF', 'aller', 'faire', 'voir', 'dire'],
    ['je', 'vais', 'fais', 'vois', 'dis'],
    ['tu', 'vas', 'fais', 'vois', 'dis'],
  ];
  const lines = verbs.map((cells) => `| ${cells.join(' | ')} |`).toSpliced(1, 0, '| --- | --- | --- | --- | --- |');
  const typed = verbs.map((cells) => cells.join('</w:t><w:tab/><w:t>'));
  assert.deepEqual(read(p(typed.join('</w:t><w:br/><w:t>'))), [lines.join('\n')]);
  assert.deepEqual(read(...typed.map((line) => p(line))), [lines.join('\n')]);
  const lens = [
    ['Brennweite', 'Linse bis Brennpunkt', 'f'],
    ['Bildweite', 'Linse bis Bild', 'b'],
    ['Bildgrösse', 'Höhe des Bildes', 'B'],
  ];
  assert.deepEqual(
    read(...lens.map((cells) => p(cells.join('</w:t><w:tab/><w:t>')))),
    lens.map(([name, ...told]) => `${name}: ${told.join(', ')}`),
  );
});

test('edges of cells that lie a few points apart are one', () => {
  const grid = [1400, 3300, 60, 3300].map((width) => `<w:gridCol w:w="${width}"/>`).join('');
  const drawn = table(
    `<w:tblGrid>${grid}</w:tblGrid>`,
    row('', 'Ria', across(2, 'Fjord')),
    row('Made by', across(2, 'a river'), 'a glacier'),
  );
  assert.deepEqual(read(drawn), ['|  | Ria | Fjord |\n| --- | --- | --- |\n| Made by | a river | a glacier |']);
});

test('long texts in a table stand below the title of their column', () => {
  const long = 'The sea wears the foot of the cliff away. '.repeat(25).trim();
  const coasts = table(row('', bold('Cliffs'), bold('Beaches')), row('Waves', long, 'They bring sand.'));
  assert.deepEqual(read(coasts), ['#### Waves', '##### Cliffs', long, '##### Beaches', 'They bring sand.']);
});

test('a line ends where its writer has ended it', () => {
  const long =
    'The cliff is undercut by the waves until the roof of the notch can no longer carry all the rock that lies above it';
  const cases = {
    [p(bold('mass'), ' (kg)<w:br/>', bold('length'), ' (m)')]: ['**mass** (kg)', '**length** (m)'],
    [p(`${long}<w:br/>The notch grows`)]: [long, 'The notch grows'],
    [p('Waves wear away the foot of the cliff and carry off the<w:br/>Sand that has gathered')]: [
      'Waves wear away the foot of the cliff and carry off the Sand that has gathered',
    ],
  };
  for (const [body, lines] of Object.entries(cases))
    assert.deepEqual(read(body.replaceAll('<w:br/>', '</w:t><w:br/><w:t>')), lines);
});

test('a numbered title opens the text below it', () => {
  const title = item('Waves').replace('<w:rPr>', '<w:rPr><w:b/>');
  assert.deepEqual(read(p('Contents'), title, p('They wear the cliff.'), title, item('Tides')), [
    ...['Contents', '#### Waves', 'They wear the cliff.', '- Waves', '- Tides'],
  ]);
});

test('entries that are typed side by side stay apart', () => {
  assert.deepEqual(
    read(p(bold('Ebb'), ' – falling water \t', bold('Flood'), ' – rising water'), p(bold('Tide'), '\tboth')),
    ['**Ebb** – falling water', '**Flood** – rising water', '**Tide**: both'],
  );
});

test('a power keeps all its signs, and what is no power stays a word', () => {
  const cases = [
    [['N = N', shifted('0', 'sub'), 'e', shifted('-', 'super'), shifted('kt', 'super')], 'N = $N_{0}e^{-kt}$'],
    [['X', shifted('t+1', 'sub'), ' follows X', shifted('t', 'sub')], '$X_{t+1}$ follows $X_{t}$'],
    [['the n', shifted('th', 'super'), ' term, XIX', shifted('e', 'super'), ' siècle'], 'the nth term, XIXe siècle'],
    [['M', shifted('me', 'super'), ' Curie'], 'Mme Curie'],
  ] as const;
  for (const [runs, text] of cases) assert.deepEqual(read(p(...runs)), [text]);
});

test('a formula keeps its words, its gaps, its accents and its rows', () => {
  const t = (text: string) => `<m:r><m:t>${text}</m:t></m:r>`;
  const e = (...parts: string[]) => `<m:e>${parts.join('')}</m:e>`;
  const mean = `<m:acc><m:accPr><m:chr m:val="̅"/></m:accPr>${e(t('x'))}</m:acc>`;
  const matrix = `<m:m><m:mr>${e(t('a')) + e(t('b'))}</m:mr><m:mr>${e(t('c')) + e(t('d'))}</m:mr></m:m>`;
  const cases = {
    [t('rate of growth = r     v=at s=vt')]: '$\\text{rate of growth} = r\\qquad v=at\\ s=vt$',
    [t('a + b = c')]: '$a + b = c$',
    [`${mean}${t('=2')}`]: '$\\bar{x}=2$',
    [matrix]: '$\\begin{matrix}a&b\\\\c&d\\end{matrix}$',
    [`<m:nary><m:naryPr><m:chr m:val="∑"/></m:naryPr><m:sub/><m:sup/>${e(t('x'))}</m:nary>`]: '$∑{x}$',
  };
  for (const [formula, tex] of Object.entries(cases))
    assert.deepEqual(read(p(`<m:oMath>${formula}</m:oMath>`, ' holds')), [`${tex} holds`]);
  assert.deepEqual(read(p('from', `<m:oMath>${t(' A')}</m:oMath>`, ' on')), ['from $A$ on']);
  assert.deepEqual(read(p(`<m:oMathPara><m:oMath>${t('F=ma')}</m:oMath></m:oMathPara>`, bold('Work'), ' is done')), [
    ...['$F=ma$', '**Work** is done'],
  ]);
});

test('a formula on a slide keeps the powers that are set high by hand, and is read once', () => {
  const t = (text: string, baseline = 0) => `<m:r><a:rPr baseline="${baseline}"/><m:t>${text}</m:t></m:r>`;
  const shape = (runs: string) => `<mc:AlternateContent>${runs}</mc:AlternateContent>`;
  const formula = `<a14:m><m:oMath>${t('(1+i)')}${t('-', 30000)}${t('n', 30000)}${t('x')}${t('1', -25000)}</m:oMath></a14:m>`;
  assert.deepEqual(
    readSlide(shape(`<mc:Choice>${slideText(formula)}</mc:Choice><mc:Fallback>${slideText('<a:r/>')}</mc:Fallback>`)),
    ['- $(1+i)^{-n}x_{1}$'],
  );
});

test('what a diagram is drawn from is read as a list, and a box of code as code', () => {
  const point = (id: string, text: string) =>
    `<dgm:pt modelId="${id}"><dgm:t><a:p><a:r><a:t>${text}</a:t></a:r></a:p></dgm:t></dgm:pt>`;
  const tie = (from: string, to: string, order: number) =>
    `<dgm:cxn srcId="${from}" destId="${to}" srcOrd="${order}"/><dgm:cxn type="presOf" srcId="${from}" destId="${to}"/>`;
  const diagram = [
    ...['<dgm:pt modelId="0" type="doc"/>', point('1', 'Bar'), point('2', 'Spit'), point('3', 'grows into the sea')],
    ...[tie('0', '1', 1), tie('0', '2', 0), tie('2', '3', 0)],
  ];
  const line = (text: string) => `<a:p><a:r><a:rPr/><a:t>${text}</a:t></a:r></a:p>`;
  const font = '<a:lstStyle><a:latin typeface="Consolas"/></a:lstStyle>';
  const slide = `<dgm:relIds r:dm="d"/><p:sp>${font}${line('if (wet) {')}${line('  dry();')}${line('}')}</p:sp>`;
  const blocks = readSlide(slide, {
    'ppt/slides/_rels/1.xml.rels': '<Relationship Id="d" Target="../diagrams/data1.xml"/>',
    'ppt/diagrams/data1.xml': `<dgm:dataModel>${diagram.join('')}</dgm:dataModel>`,
  });
  assert.deepEqual(blocks, [...['```\nif (wet) {\n  dry();\n}\n```', '- Spit', '  - grows into the sea', '- Bar']]);
});

test('a list that is set in below a point of another belongs to it', () => {
  const point = (text: string, list: number, level = 0, properties = '') =>
    `<w:p><w:pPr><w:numPr><w:ilvl w:val="${level}"/><w:numId w:val="${list}"/></w:numPr>${properties}</w:pPr>${run(text)}</w:p>`;
  const form = (id: number, indent: number) =>
    `<w:abstractNum w:abstractNumId="${id}"><w:lvl><w:pPr><w:ind w:left="${indent}"/></w:pPr></w:lvl></w:abstractNum>
      <w:num w:numId="${id}"><w:abstractNumId w:val="${id}"/></w:num>`;
  const body = [
    ...[point('Rivers', 1), point('Rhine', 2), point('Nile', 2), point('Seas', 1), point('in Europe', 1, 1)],
    ...[p('They are salty.'), point('Lakes', 2), point('Como', 1, 0, '<w:ind w:left="1600"/>'), point('No point', 0)],
  ];
  const docx = zipFile({
    'word/document.xml': `<w:document><w:body>${body.join('')}</w:body></w:document>`,
    'word/numbering.xml': `<w:numbering>${form(1, 720)}${form(2, 1080)}</w:numbering>`,
  });
  assert.deepEqual(readDocx(docx).blocks, [
    ...['- Rivers', '  - Rhine', '  - Nile', '- Seas', '  - in Europe'],
    ...['They are salty.', '- Lakes', '  - Como', 'No point'],
  ]);
});
