import assert from 'node:assert/strict';
import { test } from 'node:test';
import { SAMPLE_RATE } from '../../ground/sound/pcm.ts';
import { sealFormulas } from '../writing/page/markup.ts';
import { inWords } from './inWords.ts';
import { pronounced } from './pronunciation.ts';
import { speak } from './speak.ts';
import { SPEAKERS, type Speaker } from './voices.ts';
import { speakableSentences } from './weightiest.ts';

const english = (speaker: Speaker) => ({ speaker, language: 'en' as const });
const loudnessOf = (samples: Int16Array) => Math.sqrt(samples.reduce((sum, x) => sum + x * x, 0) / samples.length);

test('every speaker has a voice of their own, about as loud as the others', async () => {
  const spoken = await Promise.all(
    SPEAKERS.map((speaker) => speak('-o Water moves toward the salt.', english(speaker))),
  );

  for (const samples of spoken) {
    assert.ok(samples.length > SAMPLE_RATE && samples.length < 4 * SAMPLE_RATE, `${samples.length} samples`);
    assert.ok(loudnessOf(samples) > 2500 && loudnessOf(samples) < 3700, `loudness ${loudnessOf(samples)}`);
  }
  assert.equal(new Set(spoken.map((samples) => samples.join())).size, SPEAKERS.length);
});

test('what can’t be spoken or is no longer wanted is refused, and the next call is served', async () => {
  await assert.rejects(speak('細胞膜とは何ですか。', english('zorra')), /English only/);
  await assert.rejects(speak('Hello.', english('zorra'), { signal: AbortSignal.abort() }), { name: 'AbortError' });
  assert.ok((await speak('It cost $1,000,000.505 million.', english('zorra'))).length > 0);
});

test('formulas and signs become words, and a sentence with one that can’t is left out', () => {
  const cases = [
    ['It holds that $a^2 + b^2 = c^2$.', 'It holds that a squared plus b squared equals c squared.'],
    ['Energy is $\\frac{1}{2}mv^2$.', 'Energy is one half m v squared.'],
    ['Take $\\frac{a+b}{2}$ or $2\\pi r$.', 'Take the quantity a plus b, over 2 or 2 pi r.'],
    [
      'So $f(x) = 3(x - 1)$ and $x_1 \\le 90^\\circ$.',
      'So f of x equals 3 times the quantity x minus 1 and x 1 is at most 90 degrees.',
    ],
    ['A ticket costs $5 and a pass $40.', 'A ticket costs $5 and a pass $40.'],
    ['CO₂ and β-cells at 37 °C cover 4 m².', 'CO2 and beta-cells at 37 degrees Celsius cover 4 square metres.'],
    ['Demand is inelastic where 0 < PED < 1.', 'Demand is inelastic where PED is between 0 and 1.'],
    [
      'It bears 250 N/m² at 9.8 m/s², and/or less.',
      'It bears 250 newtons per square metre at 9.8 metres per second squared, and/or less.',
    ],
    [
      'It bears $250\\text{ N/m}^2$, so $L = \\frac{1}{Y}\\frac{F}{A}$.',
      'It bears 250 newtons per square metre, so L equals 1 over Y times F over A.',
    ],
    ['Assets = Liabilities + Equity', 'Assets equals Liabilities plus Equity'],
    ['More light = faster growth → more sugar', 'More light means faster growth leads to more sugar'],
    ['Price ↑ → total revenue ↓', 'Price up leads to total revenue down'],
    ['The area is $\\int_0^1 x\\,dx$.', undefined],
    ['The root is $\\sqrt[3]{x}$.', undefined],
    ['Assign with x <- c(1, 2) or `lm(y ~ x)`.', undefined],
    ['The word is 細胞.', undefined],
  ] as const;
  for (const [sentence, said] of cases) assert.equal(inWords(sealFormulas(sentence), 'en'), said);
});

test('quantities become words in other languages, and a word that only begins like a unit stays', () => {
  const cases = [
    [
      'fr',
      'Il pleut 800 mm par an sur 12 mètres, soit 3 %.',
      'Il pleut 800 millimètres par an sur 12 mètres, soit 3 pour cent.',
    ],
    [
      'de',
      'Das Land misst 357.588 km² (§ 1), und es gilt 5 m/s.',
      'Das Land misst 357.588 Quadratkilometer, und es gilt 5 Meter pro Sekunde.',
    ],
    ['ko', '부피의 90%까지 차지한다.', '부피의 90퍼센트까지 차지한다.'],
    ['de', 'Warschau (russisch Варшава) liegt an der Weichsel.', 'Warschau liegt an der Weichsel.'],
    ['es', 'Vale $a^2 + b^2$.', undefined],
  ] as const;
  for (const [language, sentence, said] of cases) assert.equal(inWords(sealFormulas(sentence), language), said);
});

test('the voice is given plain letters, and abbreviations in full', () => {
  const cases = [
    ['Schrödinger’s “cat” (e.g. Tom) weighs 4 kg.', "Schrodinger's cat, for example, Tom, weighs 4 kilograms."],
    ['It cost €2.5 million in 1914–1918, etc.', 'It cost 2.5 million euros in 1914 to 1918, and so on.'],
    ['A pascal is one N/m squared, and/or a bar/torr.', 'A pascal is one N per m squared, and or a bar or torr.'],
  ] as const;
  for (const [text, said] of cases) assert.equal(pronounced(text), said);
});

const pointsOf = (text: string) => speakableSentences({ name: 'Cells', text }).points;

test('a key point says what it is about, and takes along what would make no sense without it', () => {
  const cases: [text: string, points: string[]][] = [
    [
      '**Osmosis** is the movement of water through a membrane. It needs no energy from the cell.',
      ['Osmosis is the movement of water through a membrane. It needs no energy from the cell.'],
    ],
    [
      "Let's get started. Osmosis is the movement of water through a membrane. It needs no energy.",
      ['Osmosis is the movement of water through a membrane. It needs no energy.'],
    ],
    [
      '# Streams\n\nThese were dug by hand. A canal joins the two rivers of the plain.',
      ['A canal joins the two rivers of the plain.'],
    ],
    [
      'Lender: the person who lends money\nBorrower: the person who owes it',
      ['Lender: The person who lends money.', 'Borrower: The person who owes it.'],
    ],
    [
      'Who ruled Crete?\nMinos\n\nWho built the maze?\nDaedalus',
      ['Who ruled Crete? Minos.', 'Who built the maze? Daedalus.'],
    ],
    [
      'Three things limit the output of a firm:\n\n- Land\n- Labour\n- Machines',
      ['Three things limit the output of a firm: Land; Labour; Machines.'],
    ],
    [
      '| Rock | Origin |\n|---|---|\n| Basalt | the cooling of lava |\n| Marble | the pressing of lime |',
      ['Basalt: The cooling of lava.', 'Marble: The pressing of lime.'],
    ],
    [
      '| Rock | Origin | Use |\n|---|---|---|\n| Basalt | the cooling of lava | paving |\n| Marble | the pressing of lime | statues |',
      [],
    ],
  ];
  for (const [text, points] of cases) assert.deepEqual(pointsOf(text), points);
});

test('key points are spoken in the language of their text, with its quantities in words', () => {
  const cases: [text: string, language: string, points: string[]][] = [
    [
      'Die **Lava** ist 1200 °C heiß und fließt mit 60 km/h ins Tal. Sie erstarrt dort nach wenigen Tagen. Für sie gilt $v = s / t$.',
      'de',
      [
        'Die Lava ist 1200 Grad Celsius heiß und fließt mit 60 Kilometer pro Stunde ins Tal. Sie erstarrt dort nach wenigen Tagen.',
      ],
    ],
    [
      'マグマは地下の岩石がとけたものである。その温度は1000℃をこえる。火山は、マグマが地表に出る場所である。',
      'ja',
      [
        'マグマは地下の岩石がとけたものである。その温度は摂氏1000度をこえる。',
        '火山は、マグマが地表に出る場所である。',
      ],
    ],
    [
      'Komórka to najmniejsza część organizmu, która może żyć sama. Ma ona jądro, w którym jest to, co dostaliśmy od rodziców.',
      'pl',
      [
        'Komórka to najmniejsza część organizmu, która może żyć sama. Ma ona jądro, w którym jest to, co dostaliśmy od rodziców.',
      ],
    ],
    ['细胞是生命的基本单位。它有一个细胞核，里面有遗传物质。', 'en', []],
  ];
  for (const [text, language, points] of cases)
    assert.deepEqual(speakableSentences({ name: 'Set', text }), { language, points });
});
