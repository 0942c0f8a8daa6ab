import type { Language } from '../../language/languages/language.ts';
import { fold, wordSet } from '../../language/words.ts';

/** Nouns with which a meaning begins. Below "Erosion", a point on "rocks that …" only tells of the rocks. */
const KINDS =
  wordSet(`ability act action amount attempt behaviour behavior belief branch capacity collection condition degree device
  disease disorder feeling field force framework group idea inability language layer measure mechanism method model molecule number organ organism
  organisation organization particle person phenomenon place practice principle process property pursuit quantity ratio reaction region relationship
  science set share skill state strategy structure study style substance sum system technique tendency theory tissue tool unit
  value way
  anteil fähigkeit fertigkeit gebiet gefühl größe gruppe krankheit lehre maß menge methode modell organ prozess
  stoff strategie summe system technik teilgebiet theorie verbund vereinigung zusammenschluss versuch vorstellung maßnahme maßnahmen massnahmen abgabe abgaben vertrag regel regeln
  energie erscheinung kraft mechanismus molekül phänomen reaktion schicht teilchen verbindung
  objekt objekte karte katalog eigenschaft verfahren verhältnis vorgang wert wissenschaft zustand
  action branche capacité couche croyance ensemble état étude groupe grandeur maladie mécanisme mesure méthode modèle molécule organe organisme
  particule phénomène principe processus procédé quantité rapport réaction science somme stratégie structure substance système technique
  théorie valeur
  appareil aptitude champ comportement compétence condition degré dispositif domaine force idée incapacité langage langue lieu
  nombre organisation outil personne pratique propriété région relation sentiment tendance tissu trouble unité
  durée espèce intervalle ligne niveau partie suite
  acción cantidad capa capacidad ciencia conjunto creencia enfermedad estado estrategia estructura estudio fenómeno fuerza grupo
  magnitud mecanismo medida método modelo molécula órgano organismo principio proceso procedimiento rama reacción relación sistema suma sustancia técnica
  teoría valor
  acontecimiento acto actividad aparato área cambio comportamiento condición conducta diferencia disciplina disposición dispositivo distancia división documento
  etapa facultad fracción habilidad herramienta intención movimiento norma número objeto operación organización partícula pérdida período porcentaje práctica
  propiedad proporción región regla representación sentimiento serie sustitución tarea tasa tejido tendencia transferencia trastorno unidad unión variación zona
  categoría dato elemento espacio forma línea lugar manera nivel palabra parte persona punto secuencia símbolo subconjunto texto
  tiempo tipo`);
/** Of these, German makes longer words, and some of them are words of another language. */
const GERMAN_KINDS =
  /(?:gebiet|größe|lehre|maß|menge|methode|prozess|summe|system|theorie|verfahren|vorgang|wert|wissenschaft|abstand|algorithmus|änderung|annahme|(?:an|zu|^|s)ordnung|aussage|behauptung|darstellung|differenz|erfahrung|fähigkeit|folge|form|gesamtheit|grad|haltung|handlung|kennzahl|konzept|prinzip|sammlung|strategie|struktur|technik|überzeugung|zusammenhang)(?:e?n|e)?$/i;

/** With these one may begin too, where nothing but a meaning is expected. */
const OTHER_KINDS =
  wordSet(`absence area arrangement change class combination compound conversion decrease discipline distance document exchange
  expression extent increase institution instrument liquid loss maintenance manner material measurement mixture
  movement operation passage pattern period place product representation resource response rule sequence series set
  situation space speed stage statement surface territory transfer transformation variety zone
  abbau abwesenheit anstieg aufbau austausch behörde bereich betrag bewegung dauer disziplin einheit einrichtung
  element ereignis fläche flüssigkeit gegenstand gemisch gerät gesamtheit gewebe handel handlung instrument
  kombination körper lebewesen material mischung organisation organismus ort personen raum region ressourcen rückgang
  situation stelle stellen struktur substanz tätigkeit tendenz transport übergang übertragung umwandlung unternehmen
  veränderung verhalten verlust vermehrung verteilung verzicht wachstum wechsel werkzeug zeitpunkt zeitraum zerfall
  zunahme zusammenspiel
  absence accord acte activité augmentation changement combinaison composé convention discipline dispositif document
  domaine échange élément énergie espace étape événement faculté indicateur instrument lieu liquide manifestation
  matière mélange milieu modification moment mouvement norme objet obligation opération organisation outil passage
  période personne personnes perte phase produit programme propriété règle relation remplacement représentation réseau
  ressources série situation succession suppression surface tendance territoire tissu transfert transformation unité
  variation vitesse zone
  acuerdo aumento ausencia bienes combinación convenio elemento energía espacio expresión institución instrumento
  intercambio líquido lugar manifestación material mezcla modificación momento normas obligación obligaciones periodo
  persona personas producto recurso recursos registro situación sucesión territorio transformación unidades velocidad`);

/** "Valores", "sustancias" */
const isAmong = (kinds: ReadonlySet<string>, word: string) =>
  ['', /s$/, /es$/].some((ending) => kinds.has(fold(word).replace(ending, '')));

/** "Process", "Gesamtwert" */
export const isKindOfThing = (word: string, { capitals }: Language) =>
  isAmong(KINDS, word) || (capitals === 'nouns' && GERMAN_KINDS.test(word));

/** "Area", "Lugar" */
export const mayBeKindOfThing = (word: string, language: Language) =>
  isAmong(OTHER_KINDS, word) || isKindOfThing(word, language);
