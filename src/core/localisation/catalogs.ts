import type { AppLocale } from '@/contract/locales';
import type english from '@/core/localisation/locales/en.json';

/** An English source text. A text that the English catalog lacks fails the type check. */
export type MessageKey = keyof typeof english;

export type MessageCatalog = Partial<Record<MessageKey, string>>;

/** The catalog index. Each catalog is fetched when its language is first used. */
const CATALOGS: Partial<Record<AppLocale, () => Promise<{ default: MessageCatalog }>>> = {
  af: () => import('@/core/localisation/locales/af.json'),
  ar: () => import('@/core/localisation/locales/ar.json'),
  bg: () => import('@/core/localisation/locales/bg.json'),
  bn: () => import('@/core/localisation/locales/bn.json'),
  ca: () => import('@/core/localisation/locales/ca.json'),
  cs: () => import('@/core/localisation/locales/cs.json'),
  cy: () => import('@/core/localisation/locales/cy.json'),
  da: () => import('@/core/localisation/locales/da.json'),
  de: () => import('@/core/localisation/locales/de.json'),
  el: () => import('@/core/localisation/locales/el.json'),
  es: () => import('@/core/localisation/locales/es.json'),
  et: () => import('@/core/localisation/locales/et.json'),
  fa: () => import('@/core/localisation/locales/fa.json'),
  fi: () => import('@/core/localisation/locales/fi.json'),
  fil: () => import('@/core/localisation/locales/fil.json'),
  fr: () => import('@/core/localisation/locales/fr.json'),
  gu: () => import('@/core/localisation/locales/gu.json'),
  hi: () => import('@/core/localisation/locales/hi.json'),
  hr: () => import('@/core/localisation/locales/hr.json'),
  hu: () => import('@/core/localisation/locales/hu.json'),
  hy: () => import('@/core/localisation/locales/hy.json'),
  id: () => import('@/core/localisation/locales/id.json'),
  is: () => import('@/core/localisation/locales/is.json'),
  it: () => import('@/core/localisation/locales/it.json'),
  ja: () => import('@/core/localisation/locales/ja.json'),
  ka: () => import('@/core/localisation/locales/ka.json'),
  kk: () => import('@/core/localisation/locales/kk.json'),
  ko: () => import('@/core/localisation/locales/ko.json'),
  lt: () => import('@/core/localisation/locales/lt.json'),
  lv: () => import('@/core/localisation/locales/lv.json'),
  mk: () => import('@/core/localisation/locales/mk.json'),
  ml: () => import('@/core/localisation/locales/ml.json'),
  mn: () => import('@/core/localisation/locales/mn.json'),
  ms: () => import('@/core/localisation/locales/ms.json'),
  nl: () => import('@/core/localisation/locales/nl.json'),
  no: () => import('@/core/localisation/locales/no.json'),
  pl: () => import('@/core/localisation/locales/pl.json'),
  'pt-BR': () => import('@/core/localisation/locales/pt-BR.json'),
  'pt-PT': () => import('@/core/localisation/locales/pt-PT.json'),
  ro: () => import('@/core/localisation/locales/ro.json'),
  ru: () => import('@/core/localisation/locales/ru.json'),
  sk: () => import('@/core/localisation/locales/sk.json'),
  sl: () => import('@/core/localisation/locales/sl.json'),
  sq: () => import('@/core/localisation/locales/sq.json'),
  sr: () => import('@/core/localisation/locales/sr.json'),
  sv: () => import('@/core/localisation/locales/sv.json'),
  ta: () => import('@/core/localisation/locales/ta.json'),
  th: () => import('@/core/localisation/locales/th.json'),
  tr: () => import('@/core/localisation/locales/tr.json'),
  uk: () => import('@/core/localisation/locales/uk.json'),
  ur: () => import('@/core/localisation/locales/ur.json'),
  vi: () => import('@/core/localisation/locales/vi.json'),
  zh: () => import('@/core/localisation/locales/zh.json'),
  'zh-Hant': () => import('@/core/localisation/locales/zh-Hant.json'),
  // English maps every text to itself, so there is nothing to fetch.
  en: () => Promise.resolve({ default: {} }),
};

export function hasCatalog(locale: AppLocale): boolean {
  return locale in CATALOGS;
}

/** Empty for a language without a catalog, whose texts then show in English. */
export async function loadCatalog(locale: AppLocale): Promise<MessageCatalog> {
  return (await CATALOGS[locale]?.())?.default ?? {};
}
