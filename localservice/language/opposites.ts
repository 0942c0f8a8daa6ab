import type { Language } from './languages/language.ts';
import { fold } from './words.ts';

/** English words, and the beginnings of others, by the name of their language. The two sides of a slash are opposites, and the words of a side are alike. */
const STEMS: Record<string, string> = {
  english: `increase rise raise grow go_up more high great large big / decrease reduce lower fall drop go_down shrink decline less low small little few;
    speed accelerate fast quick / slow; enter / leave exit; absorb take_in breathe_in / release emit reflect give_off give_out breathe_out;
    give donate provide / take accept receive; transmit let_through / block absorb; create build produce / destroy consume;
    melt / freeze solidify; evaporate / condense; dissolve / precipitate; join unite merge / separate split;
    allow permit / forbid ban prohibit; cause / prevent; support / oppose; introduce / abolish; protect / harm damage;
    profit / loss; surplus / deficit; predator / prey; oxidation / reduction; input / output; temporary / permanent;
    ancient / modern; up / down; unicellular / multicellular; half / double; gain / lose;
    attract / repel; expand / contract shrink; open / close; win / lose; left / right; north / south; east / west; positive / negative;
    maximum / minimum; hot warm / cold cool; true / false; same equal identical / different; before / after; above / below;
    inside / outside; from / to toward into; abroad foreign overseas / home domestic here; import buy / export sell; always / never; all / none; many / few;
    one single sole / many several multiple; itself / another; breathe_in inhale / breathe_out exhale;
    convex / concave; oxidise / reduce; acid / alkaline; start begin / end stop; run continue / stop halt; rich / poor; old / young`,
  german: `steig erhöh wachs gewachs zunehm zunimm zunahm zugenomm groß größ hoch höh höch mehr viel läng / sink senk fall fäll abnehm abnimm abnahm abgenomm klein niedrig gering wenig kürz;
    schnell beschleunig / langsam verlangsam brems; gleich selb / verschied unterschied ander gegenteil; warm wärm heiß / kalt kält kühl; dehn ausdehn / zieh zusammen;
    anzieh / abstoß; aufnehm aufnimm aufgenomm / abgeb abgib abgegeb; einfuhr import kauf / ausfuhr export verkauf; inland / ausland; immer / nie;
    abhäng / unabhäng selbständig; stark stärk / schwach schwäch; reich / arm; leicht / schwer; anfang beginn / ende; links / rechts;
    innen / außen; positiv / negativ; gewinn gewann / verlier verlor; erlaub / verbot verbiet`,
  french: `augment mont croît croiss grand plus haut / diminu baiss descend petit moins bas; vite rapid accélér accélèr / lent ralenti frein; même égal identique / différent contraire;
    chaud / froid; absorb / rejett reflèt émet; import achet / export vend; attir / repouss; gagn / perd; toujours / jamais; riche / pauvre;
    début commenc / fini; avant / après; fort / faible; gauche / droite; intérieur / extérieur; dilat / contract; positif / négatif`,
  spanish: `aument sube crec mayor grande alto más / disminu baja reduc menor pequeñ menos; much / poc; rápid aceler / lent ralentiz fren; mism igual / diferent distint contrari opuest;
    calient calor cálid / frío fría fresc; absorb / emit liber reflej; import compra / export vend; atra / repel; gana venc / pierd perd derrot; siempre / nunca;
    rico / pobre; comienz empez / termin; antes / después; fuert / débil; izquierd / derech; dentro interior / fuera exterior; positiv / negativ`,
};

type Side = { pair: number; side: number; stem: string };

const TABLES = new Map(
  Object.entries(STEMS).map(([name, text]) => [
    name,
    text.split(';').flatMap((sides, pair) =>
      sides.split('/').flatMap((words, side) =>
        words
          .trim()
          .split(/\s+/)
          .map((stem): Side => ({ pair, side, stem: fold(stem) })),
      ),
    ),
  ]),
);

const placesOf = (word: string, { commonWords = '' }: Language) =>
  (TABLES.get(commonWords) ?? []).filter(({ stem }) =>
    commonWords === 'english' ? word === stem : word.startsWith(stem),
  );

export const hasOpposite = (word: string, language: Language) => placesOf(word, language).length > 0;

/** Whether two words stand on different sides of a pair, or on the same one. */
export function sidesOf(a: string, b: string, language: Language): 'alike' | 'opposite' | undefined {
  const others = placesOf(b, language);
  for (const { pair, side } of placesOf(a, language)) {
    const match = others.find((other) => other.pair === pair);
    if (match) return match.side === side ? 'alike' : 'opposite';
  }
  return undefined;
}
