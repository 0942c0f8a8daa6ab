import assert from 'node:assert/strict';
import { test } from 'node:test';
import { languageOf } from '../../../ground/language/languageOf.ts';
import { isSound } from './soundness.ts';

test('an answer holds in the language of its passage, also where little is known of that', () => {
  const passages = {
    hi: 'प्रकाश संश्लेषण वह प्रक्रिया है जिसके द्वारा हरे पौधे शर्करा बनाते हैं।',
    fi: 'Fotosynteesi on prosessi, jossa vihreät kasvit tuottavat sokeria valon avulla.',
    de: 'Die Photosynthese ist der Vorgang, bei dem grüne Pflanzen mit Licht Zucker bilden.',
  };
  const english = 'The process by which green plants make sugar from light';
  for (const passage of Object.values(passages)) {
    const language = languageOf(passage);
    const languages = { read: language, written: language };
    assert.deepEqual(
      [isSound(passage, passage, languages), isSound(english, passage, languages)],
      [true, false],
      passage,
    );
  }
});
