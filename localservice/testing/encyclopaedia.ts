import { startTestSite } from './testSite.ts';

type Page = { title: string; extract: string; pageprops?: { disambiguation: string } };

const PHOTOSYNTHESIS = `<p class="mw-empty-elt">
</p>
<p><b>Photosynthesis</b> (<span>/ˌfoʊtəˈsɪnθəsɪs/</span>) is the process by which plants, algae and some bacteria turn the energy of light into chemical energy. They store it in sugars that they build from carbon dioxide and water. Nearly all life on Earth depends on photosynthesis, since it feeds the plants that animals eat and releases the oxygen that they breathe.
</p><p>In plants, photosynthesis takes place in the leaves. A <b>chloroplast</b> is a small part of a leaf cell in which light is caught and sugar is made. Its green colour comes from <b>chlorophyll</b>, a pigment that absorbs red and blue light and reflects green light.
</p>
<h2><span id="Light_reactions">Light reactions</span></h2>
<p>The light reactions take place in the <b>thylakoids</b>, flat sacs inside the chloroplast. There the energy of light splits water into oxygen, hydrogen ions and electrons. The oxygen leaves the leaf through its <b>stomata</b>, which are tiny pores on the underside. The electrons pass along a chain of proteins and charge two molecules with energy: <b>ATP</b> and NADPH.
</p>
<h2><span id="Calvin_cycle">Calvin cycle</span></h2>
<p>The <b>Calvin cycle</b> is the series of reactions that builds sugar from carbon dioxide. It takes place in the <b>stroma</b>, the fluid that surrounds the thylakoids, and uses the energy that the light reactions have stored. The cycle is named after Melvin Calvin, who received the Nobel Prize in Chemistry for its discovery in 1961. Its first step is carried out by <b>RuBisCO</b>, the most common enzyme on Earth.
</p>
<h2><span id="What_limits_it">Limiting factors</span></h2>
<p>The rate of photosynthesis depends on the brightness of the light, on the temperature and on the amount of carbon dioxide in the air. The factor that is in shortest supply sets the rate. In hot and dry weather many plants close their stomata in order to save water, and then lack carbon dioxide.
</p>
<h2><span id="See_also">See also</span></h2>
<ul><li>Cellular respiration</li>
<li>Jan Ingenhousz</li></ul>
<h2><span id="References">References</span></h2>`;

const PHOTOSYNTHESE = `<p>Die <b>Photosynthese</b> (auch <b>Fotosynthese</b>) ist der Vorgang, bei dem Pflanzen, Algen und einige Bakterien mit der Energie des Lichts energiereiche Stoffe aufbauen. Aus Kohlenstoffdioxid und Wasser entsteht dabei Traubenzucker, und Sauerstoff wird frei. Fast alles Leben auf der Erde hängt von der Photosynthese ab.
</p><p>Bei Pflanzen findet die Photosynthese in den Blättern statt. Ein <b>Chloroplast</b> ist ein kleiner Bestandteil der Pflanzenzelle, in dem das Licht eingefangen wird. Seine grüne Farbe stammt vom <b>Chlorophyll</b>, einem Farbstoff, der rotes und blaues Licht aufnimmt.
</p>
<h2><span id="Lichtreaktion">Lichtreaktion</span></h2>
<p>Die <b>Lichtreaktion</b> ist der erste Abschnitt der Photosynthese, in dem Wasser mit der Energie des Lichts gespalten wird. Sie läuft in den <b>Thylakoiden</b> ab, flachen Säckchen im Inneren des Chloroplasten. Der Sauerstoff verlässt das Blatt durch die <b>Spaltöffnungen</b>, winzige Poren an der Unterseite des Blattes.
</p>
<h2><span id="Calvin-Zyklus">Calvin-Zyklus</span></h2>
<p>Der <b>Calvin-Zyklus</b> ist eine Folge von Reaktionen, die aus Kohlenstoffdioxid Zucker aufbaut. Er läuft im <b>Stroma</b> ab, der Flüssigkeit zwischen den Thylakoiden, und verbraucht die Energie, die in der Lichtreaktion gespeichert wurde. Benannt ist er nach Melvin Calvin, der dafür 1961 den Nobelpreis für Chemie erhielt.
</p>
<h2><span id="Literatur">Literatur</span></h2>
<ul><li>Anna Beispiel: <i>Das grüne Blatt.</i> Musterverlag, Bonn 2001.</li></ul>`;

const TIDES = `<p>A <b>tide</b> is the regular rise and fall of the sea. On most coasts the water rises and falls twice a day. Sailors, fishermen and builders of harbours have to know when it comes, and tables tell them the hours for years ahead. In narrow bays the difference can be as high as a house.
</p>
<h2>Life between the tides</h2>
<p>${'The animals of the shore live under water for one half of the day and in the air for the other. '.repeat(100)}
</p>
<h2>Causes</h2>
<p>The pull of the Moon raises the water on the side that faces it, and on the opposite one. The Sun does the same, but less than half as strongly. When both pull along one line, the tides are highest. When they pull at a right angle, the water rises and falls least.
</p>`;

const PAGES: Record<string, Page> = {
  'en:photosynthesis': { title: 'Photosynthesis', extract: PHOTOSYNTHESIS },
  'de:photosynthese': { title: 'Photosynthese', extract: PHOTOSYNTHESE },
  'de:fotosynthese': { title: 'Photosynthese', extract: PHOTOSYNTHESE },
  'en:mercury': {
    title: 'Mercury',
    extract: `<p><b>Mercury</b> most commonly refers to:</p><ul>${'<li>Mercury (planet), a planet</li>'.repeat(50)}</ul>`,
    pageprops: { disambiguation: '' },
  },
  'en:tide': { title: 'Tide', extract: TIDES },
  'en:stub': { title: 'Stub', extract: '<p>A <b>stub</b> is a short article.</p>' },
  'en:everything': {
    title: 'Everything',
    extract: PHOTOSYNTHESIS.repeat(2000),
  },
};

/** The whole text of the articles is searched, and so something is found for whatever is asked. */
const searchText = (language: string, topic: string) =>
  Object.entries(PAGES).find(([key]) => topic.includes(key.replace(`${language}:`, '')))?.[1] ??
  PAGES[`${language}:photosynthesis`];

/**
 * An encyclopaedia that answers as Wikipedia's `api.php` does, with a few articles, and notes what it was asked. It is
 * silent on "Silence", and sends those who ask for "Elsewhere" to another site.
 */
export async function startEncyclopaedia(asked: string[] = []) {
  const site = await startTestSite(({ url = '' }, response) => {
    const { pathname, searchParams } = new URL(url, 'http://localhost');
    const [, language = '', ...path] = pathname.split('/');
    const topic = searchParams.get('gsrsearch')?.toLowerCase() ?? '';
    asked.push(topic);
    if (topic === 'silence') return;
    if (topic === 'elsewhere') return void response.writeHead(302, { Location: 'http://127.0.0.2:9/' }).end();
    if (path.join('/') !== 'w/api.php') return void response.writeHead(404).end();

    const isSearch = searchParams.get('gsrwhat') === 'text';
    const page = isSearch ? searchText(language, topic) : PAGES[`${language}:${topic}`];
    const answer = {
      batchcomplete: true,
      ...(page && { query: { pages: [{ pageid: 1, ns: 0, index: 1, ...page }] } }),
    };
    response.writeHead(200, { 'Content-Type': 'application/json; charset=utf-8' }).end(JSON.stringify(answer));
  });
  return `${site}/*`;
}
