import { useState } from 'react';
import { chooseLibraryGreeting, type LibraryGreeting } from '@/contract/rules/libraryGreeting';
import type { MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';

/** Drawn once for the whole run, so that the greeting doesn't change with every visit. */
const ROLLS = { weekday: Math.random(), variant: Math.random() };

const WEEKDAY_TEXTS = {
  monday: "New week, {name}. What's first?",
  friday: 'Friday, {name}. One more push?',
  sunday: "Sunday reset, {name}. What's this week?",
} as const;

const TIME_OF_DAY_TEXTS = {
  earlyMorning: ['Early start, {name}?', 'Morning, {name}. What are we learning?'],
  morning: ["Good morning, {name}. What's on today?", 'Hey {name}, what do you wanna master?'],
  afternoon: ["Afternoon, {name}. What's next?", 'Hey {name}, what are we tackling?'],
  evening: ['Evening, {name}. What are we studying?', 'Evening session, {name}?'],
  lateNight: ["Late night, {name}? Let's make it count.", 'Up late, {name}?'],
} as const;

function textOf(greeting: LibraryGreeting): MessageKey {
  switch (greeting.kind) {
    case 'firstStudySet':
      return 'Hey {name}, what do you wanna master?';
    case 'welcomeBack':
      return 'Welcome back, {name}. What are we picking up?';
    case 'weekday':
      return WEEKDAY_TEXTS[greeting.weekday];
    case 'timeOfDay':
      return TIME_OF_DAY_TEXTS[greeting.slot][greeting.variant];
  }
}

type Facts = { firstName: string; hasStudySets: boolean; lastViewedAt?: string; isLibraryLoaded: boolean };

/** The line above the library. It is chosen once, when the library has loaded; until then there is none. */
export function useLibraryGreeting({ firstName, hasStudySets, lastViewedAt, isLibraryLoaded }: Facts) {
  const translate = useTranslate();
  const [greeting, setGreeting] = useState<LibraryGreeting>();

  if (!firstName) return translate('What do you wanna master?');
  if (!greeting && isLibraryLoaded) {
    setGreeting(chooseLibraryGreeting({ now: new Date(), rolls: ROLLS, hasStudySets, lastViewedAt }));
  }
  return greeting && translate(textOf(greeting), { name: firstName });
}
