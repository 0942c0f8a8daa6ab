import assert from 'node:assert/strict';
import { test } from 'node:test';
import { splitSentences } from './sentences.ts';

test('sentences end where a reader ends them', () => {
  const paragraphs = [
    ['Dr. Hale met J. R. Ward in the U.S. Senate.', 'He had 3.5 hours, e.g. Monday.'],
    ['Limes hold vitamin C.', 'The navy carried them.'],
    ['They beheaded Charles I.', 'Cromwell ruled.'],
    ['Heinrich VIII. (1491–1547) gilt nach § 2 Abs. 3 als Gründer.', 'Er war König.'],
    ['Am 14. Juli fiel die Bastille, z. B. durch Verrat.', 'Paris jubelte.'],
    ['A pen costs Rs. 50 (in towns more. Ink is dear.) and lasts.', 'Paper (engl. ‘paper’) is cheap.'],
    ['Take $a. B$ as **given.**', 'Is it “true?”', 'Yes.'],
    ['Zwischen 58 und 51 v. Chr. Gallien erobernd, wurde er reich.', 'Um 44 v. Chr. starb er.', 'Rom trauerte.'],
    ['Alejandro murió en el 323 a. C. en Babilonia, no en el 330 a. C.', 'Su imperio se dividió.'],
    ['La ville est prise en 52 av. J.-C.', 'Elle renaît vers 20 apr. J.-C. sous Auguste.'],
    ['In 44 B.C. Caesar was killed, and in 27 B.C. Octavian became Augustus.', 'He ruled until A.D. 14.'],
    ['El oso mide aprox. 2 m.', 'Mme. Curie pesa máx. 60 kg.'],
    ['Sie war mind. 4 m hoch.', 'Am 5. Mai 1789 gab es sie im 18. Jahrhundert schon.'],
    ['Am 9. Nov. 1989 fiel die Mauer, im Okt. 1990 die Grenze.', 'Hitler fled on Nov. 9.', 'He fell on 30 abr. 1945.'],
    ['水は液体です。', '氷は固体です。'],
    ['ما هي الخلية؟', 'هي وحدة صغيرة جدًا.', 'منها يتكون الجسم.'],
  ];
  for (const sentences of paragraphs) assert.deepEqual(splitSentences(sentences.join(' ')), sentences);
});
