import type { Texts } from './texts.ts';

/** What a reply to a follow-up question says around the steps and results. */
export const REPLIES: Texts = {
  'I can go through a step again ("Explain step 2"), check your own answer ("Is x = 5 right?"), say what a term means, or work out a new problem.':
    [
      'Ich kann einen Schritt noch einmal durchgehen („Schritt 2“), deine eigene Antwort prüfen („Ist x = 5 richtig?“) oder eine neue Aufgabe lösen.',
      'Puedo repasar un paso («paso 2»), comprobar tu propia respuesta («¿Es x = 5?») o resolver un problema nuevo.',
      'Je peux revoir une étape (« étape 2 »), vérifier ta réponse (« Est-ce x = 5 ? ») ou résoudre un nouveau problème.',
    ],
  "Let's go through it again, one step at a time.": [
    'Gehen wir es noch einmal Schritt für Schritt durch.',
    'Repasémoslo, paso a paso.',
    'Reprenons, une étape à la fois.',
  ],
  '**Step {}:': ['**Schritt {}:', '**Paso {}:', '**Étape {} :'],
  '**Step {} of question {}:': [
    '**Schritt {} von Aufgabe {}:',
    '**Paso {} del problema {}:',
    '**Étape {} de la question {} :',
  ],
  'The step before it left us with:': [
    'Nach dem Schritt davor hatten wir:',
    'El paso anterior nos dejó:',
    'L’étape précédente nous a laissé :',
  ],
  'I have no steps for that question.': [
    'Für diese Aufgabe habe ich keine Schritte.',
    'No tengo pasos para ese problema.',
    'Je n’ai pas d’étapes pour cette question.',
  ],
  'That solution has steps {} to {}.': [
    'Diese Lösung hat die Schritte {} bis {}.',
    'Esa solución tiene los pasos {} a {}.',
    'Cette solution a les étapes {} à {}.',
  ],
  'Which of them shall I go through?': ['Welchen soll ich durchgehen?', '¿Cuál repaso?', 'Laquelle dois-je revoir ?'],
  'I tried my result on the problem before I gave it.': [
    'Ich habe mein Ergebnis an der Aufgabe geprüft, bevor ich es genannt habe.',
    'Comprobé mi resultado en el problema antes de darlo.',
    'J’ai vérifié mon résultat sur le problème avant de le donner.',
  ],
  'So compare the problem with your book: this is how I read it.': [
    'Vergleiche also die Aufgabe mit deinem Buch: So habe ich sie gelesen.',
    'Compara el problema con tu libro: así lo he leído.',
    'Compare donc le problème avec ton livre : voici comment je l’ai lu.',
  ],
  'If it is the same there, send me the other answer, and I try that one too.': [
    'Steht es dort genauso, dann schick mir die andere Antwort, und ich prüfe sie auch.',
    'Si ahí pone lo mismo, envíame la otra respuesta y la pruebo también.',
    'S’il y est identique, envoie-moi l’autre réponse, je l’essaie aussi.',
  ],
  'Gladly.': ['Gern.', 'De nada.', 'Avec plaisir.'],
  "I can't answer that.": [
    'Das kann ich nicht beantworten.',
    'No puedo responder a eso.',
    'Je ne peux pas répondre à cela.',
  ],
  "I can't tell what that changes in the question.": [
    'Ich kann nicht sagen, was das an der Aufgabe ändert.',
    'No sé qué cambia eso en el problema.',
    'Je ne sais pas ce que cela change dans la question.',
  ],
  'Write it out in full, and I work it out.': [
    'Schreib sie ganz aus, dann rechne ich sie.',
    'Escríbelo entero y lo calculo.',
    'Écris-la en entier, et je la calcule.',
  ],
  "I can't compare that with what I found: {}.": [
    'Das kann ich nicht mit meinem Ergebnis vergleichen: {}.',
    'No puedo comparar eso con lo que encontré: {}.',
    'Je ne peux pas comparer cela avec ce que j’ai trouvé : {}.',
  ],
  "I can't compare {} with what I found: {}.": [
    'Ich kann {} nicht mit meinem Ergebnis vergleichen: {}.',
    'No puedo comparar {} con lo que encontré: {}.',
    'Je ne peux pas comparer {} avec ce que j’ai trouvé : {}.',
  ],
  "I haven't solved this question, so I can't tell whether it is right.": [
    'Ich habe diese Aufgabe nicht gelöst, deshalb kann ich nicht sagen, ob es richtig ist.',
    'No he resuelto este problema, así que no sé si es correcto.',
    'Je n’ai pas résolu cette question, je ne sais donc pas si c’est juste.',
  ],
  "I haven't solved this question, so I can't tell whether {} is right.": [
    'Ich habe diese Aufgabe nicht gelöst, deshalb kann ich nicht sagen, ob {} richtig ist.',
    'No he resuelto este problema, así que no sé si {} es correcto.',
    'Je n’ai pas résolu cette question, je ne sais donc pas si {} est juste.',
  ],
  'Send me the sum or the equation that gave it, and I check that.': [
    'Schick mir die Rechnung oder Gleichung dazu, dann prüfe ich die.',
    'Envíame la operación o la ecuación que lo dio, y la compruebo.',
    'Envoie-moi le calcul ou l’équation d’où il vient, et je vérifie.',
  ],
  "**Yes,** that's right:": ['**Ja,** das stimmt:', '**Sí,** es correcto:', '**Oui,** c’est juste :'],
  '**Yes,** {} is right: both sides are {}.': [
    '**Ja,** {} ist richtig: Beide Seiten sind {}.',
    '**Sí,** {} es correcto: los dos lados son {}.',
    '**Oui,** {} est juste : les deux côtés valent {}.',
  ],
  '**Yes,** it is {}.': ['**Ja,** es ist {}.', '**Sí,** es {}.', '**Oui,** c’est {}.'],
  '**Yes.**': ['**Ja.**', '**Sí.**', '**Oui.**'],
  '**Not quite.**': ['**Nicht ganz.**', '**Casi.**', '**Pas tout à fait.**'],
  'That is equal to it, but the question asks for another form:': [
    'Das ist zwar gleich viel, aber gefragt ist eine andere Form:',
    'Vale lo mismo, pero se pide otra forma:',
    'C’est égal, mais on demande une autre forme :',
  ],
  "**Yes,** {} fits, but it isn't all.": [
    '**Ja,** {} passt, ist aber nicht alles.',
    '**Sí,** {} sirve, pero no es todo.',
    '**Oui,** {} convient, mais ce n’est pas tout.',
  ],
  "**Yes,** that fits, but it isn't all.": [
    '**Ja,** das passt, ist aber nicht alles.',
    '**Sí,** eso sirve, pero no es todo.',
    '**Oui,** cela convient, mais ce n’est pas tout.',
  ],
  "**Not quite,** {} fits, but it isn't all.": [
    '**Nicht ganz,** {} passt, ist aber nicht alles.',
    '**Casi,** {} sirve, pero no es todo.',
    '**Pas tout à fait,** {} convient, mais ce n’est pas tout.',
  ],
  "**Not quite,** that fits, but it isn't all.": [
    '**Nicht ganz,** das passt, ist aber nicht alles.',
    '**Casi,** eso sirve, pero no es todo.',
    '**Pas tout à fait,** cela convient, mais ce n’est pas tout.',
  ],
  '**No,** it is the other way round:': [
    '**Nein,** es ist umgekehrt:',
    '**No,** es al revés:',
    '**Non,** c’est l’inverse :',
  ],
  '**No.**': ['**Nein.**', '**No.**', '**Non.**'],
  'With {} the left side is {} and the right side is {}.': [
    'Mit {} ist die linke Seite {} und die rechte {}.',
    'Con {}, el lado izquierdo es {} y el derecho {}.',
    'Avec {}, le côté gauche vaut {} et le droit {}.',
  ],
  'It is {}.': ['Es ist {}.', 'Es {}.', 'C’est {}.'],
  "**No,** it isn't {}.": ['**Nein,** es ist nicht {}.', '**No,** no es {}.', '**Non,** ce n’est pas {}.'],
};
