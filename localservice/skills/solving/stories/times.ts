// When something begins, how long it lasts, and when it is over.
import { ambiguous } from '../declined.ts';
import type { Problem } from '../problem.ts';
import { factorBetween, unitNamed } from '../quantities/units.ts';
import type { Facts } from './facts.ts';
import { storiesWith } from './story.ts';
import type { Token } from './tokens.ts';
import type { Words } from './words.ts';

/** Whoever leaves arrives, and what begins ends: "The film starts at 20:15, and I arrive at 20:40" tells of two things. */
const WORDS: Words = {
  leave: [
    'leave, leaves, left, leave home, leaves home, leave the house, leaves the house, departs, sets off, set off, takes off',
    'fährt, fahre, fuhr, ab, los, verlasst, startet, abfahrt, losfahrt',
    'sale, salgo, salió, parte, sale de, despega',
    'part, pars, partent, quitte, est parti, partait, decolle',
  ],
  arrive: [
    'arrive, arrives, arrived, gets there, get there, gets to, get to, get to school, gets to school, reaches, gets home, get home, lands',
    'kommt, kam, ankommt, ankam, kommt an, komme an, komme ich an, an, erreicht, bin ich da, ist er da, ist sie da',
    'llega, llego, llegó, aterriza',
    'arrive, arrivent, atterrit',
  ],
  begin: [
    'start, starts, started, begin, begins, began, opens, open',
    'beginnt, beginnen, begann, fangt, anfangt, anfing, startet, offnet',
    'empieza, empiezan, empezó, comienza, comienzan, comenzó, abre',
    'commence, commencent, debute, ouvre',
  ],
  end: [
    'end, ends, ended, finish, finishes, finished, is over, over, closes, close',
    'endet, enden, endete, zu ende, schliesst',
    'termina, terminan, terminó, acaba, acaban, acabó, cierra',
    'finit, finissent, termine, se termine, ferme',
  ],
  from: ['from, between', 'von, zwischen', 'desde, desde las, de las, entre, entre las', 'de, entre'],
  to: ['to, until, till', 'bis', 'hasta, hasta las, a las, y las', 'jusque, à'],
  trip: ['journey, trip, ride, drive, way', 'reise, fahrt, weg', 'viaje, trayecto', 'trajet, voyage'],
  /** There the clocks may differ. */
  abroad: [
    'plane, flight, flies, fly, flew, airport, local time, time zone',
    'flugzeug, flug, fliegt, flughafen, ortszeit, zeitzone',
    'avion, vuelo, vuela, aeropuerto, hora local',
    'avion, vol, vole, aeroport, heure locale',
  ],
  pause: [
    'break, lunch break, breaks, waits, wait, stops',
    'pause, mittagspause, pausen, wartet',
    'pausa, descanso, espera',
    'pause, attend',
  ],
  day: [
    'monday, tuesday, wednesday, thursday, friday, saturday, sunday, day, tomorrow, night',
    'montag, dienstag, mittwoch, donnerstag, freitag, samstag, sonntag, tag, morgen, nacht',
    'lunes, martes, miercoles, jueves, viernes, sabado, domingo, dia, manana, noche',
    'lundi, mardi, mercredi, jeudi, vendredi, samedi, dimanche, jour, lendemain, demain, nuit',
  ],
  at: ['at, in', 'um, in', 'a, a las, a la, en, dentro de, las', 'à, dans'],
  last: [
    'last, lasts, lasted, takes, take, took, is there, passes, pass',
    'dauert, dauern, dauerte, braucht, brauche, vergeht, liegt, liegen, unterwegs',
    'dura, duran, duró, tarda, tardo, tardó, hay, pasa, transcurre',
    "dure, durent, met, mets, s'ecoule, passe, y a, il y a",
  ],
  long: [
    'how long, how much time, how many hours, how many minutes, how much time is there, what is the duration of, how many hours and minutes',
    'wie lange, wie lang, wie viel zeit, wie viele stunden, wie viele minuten, wie viele stunden und minuten, wie lange ist das',
    'cuanto tiempo, cuanto, cuantas horas, cuantos minutos, cual es la duracion',
    "combien de temps, combien d'heures, combien de minutes, quelle est la duree",
  ],
  when: [
    'when, at what time, what time, what time will it be',
    'wann, um wie viel uhr, wie spat',
    'a que hora, cuando, que hora, que hora sera',
    'à quelle heure, quand, quelle heure, quelle heure sera',
  ],
};

/** Also "9 h 40", as one writes in French. */
const AT = 'at? {clock|measure}';
/**
 * All of it is optional, so that "leaves at 7:40" fits as well as a departure that names a place
 * before the time.
 */
const PLACE = '((at|from|to)? one? thing)?';
/**
 * The verb may stand on either side of the duration, as it does in German clauses.
 */
const LASTS = '(last {measure}|{measure} last)';

/**
 * Tested on the text as written, because the minutes no longer show it. "09:40", "13:05" and "9:40
 * pm" settle the half of the day, while "9:40" and "12:30" don't.
 */
const HAS_24_HOURS = /^(?:0\d|1[3-9]|2\d)|[ap]\.?m/i;
const MINUTE = unitNamed('min')!;

/** Minutes since midnight, or of a duration. Nothing, if it is no time. */
function minutesOf({ role, number, unit }: Token) {
  // A clock token already holds minutes since midnight. A measure of time is converted, so that "9
  // h 40", which is read as 580/60 hours, gives 580 as "9:40" does. Any other token gives nothing.
  const minutes =
    role === 'clock' ? number : unit?.kind === 'time' ? number.times(factorBetween(unit, MINUTE)) : undefined;
  // Only whole minutes below 1440 pass. This leaves out "30 s", a duration of a full day and also
  // "24:00", which `clockAt` reads as 1440.
  return minutes?.isWhole && minutes.toNumber() < 24 * 60 ? minutes.toNumber() : undefined;
}

/**
 * Asks for the time from the first token to the second, which must come in the order of the
 * events. Equal times give nothing, since they could be no time at all or a whole day. An
 * ambiguous pair throws instead of returning undefined, so that the reader is asked to write it
 * differently.
 */
function between(first: Token, second: Token): Problem | undefined {
  const [start, end] = [first, second].map(minutesOf);
  if (start === undefined || end === undefined || start === end) return undefined;
  // From 9:40 to 1:05, it may be night or noon.
  if (end < start && ![first, second].some(({ text }) => HAS_24_HOURS.test(text)))
    throw ambiguous('Write the times with 24 hours, as in `13:05`.');
  // `end` may be less than `start` here: 22:00 to 6:00 becomes 1320 and 360, which goes past
  // midnight. One time with a clear half of the day is enough to get this far.
  return { task: 'clock', ask: 'duration', start, end };
}

/** "Lea leaves at 7:40 and gets to school at 8:05." Whoever leaves also arrives, since nobody else is named between. */
function onTheWay({ tokens, numbers, says, asks, asksForNews }: Facts): Problem | undefined {
  // Taking a third number shows whether there is one. With it, it would be unclear which two
  // belong together.
  const [first, second, more] = numbers;
  if (!first || !second || more || !asks('long') || asksForNews || says('abroad', 'when', 'pause', 'day'))
    return undefined;
  // A shop that closes at six is closed until the morning.
  if (asks('begin', 'end')) return undefined;
  const [from, to] = [tokens.indexOf(first), tokens.indexOf(second)];
  // The last "and" or stop between the two times is where the second clause begins. For Lea it is
  // the "and" after 7:40.
  const link = tokens.findLastIndex(({ role }, at) => at > from && at < to && (role === 'and' || role === 'stop'));
  // Apart from words with the role "who", the verb must follow at once. In "and Anna arrives", the
  // name comes first as a "thing", so the story is refused: someone else may be arriving.
  const next = tokens.slice(link + 1).find(({ role }) => role !== 'who');
  const starts = tokens.slice(0, link).map(({ role }) => role);
  // Without a link, `link` is -1 and the two slices above mean nothing, so this has to come before
  // `starts` is used.
  if (link < 0 || (next?.role !== 'arrive' && next?.role !== 'end')) return undefined;
  // The verbs must be a pair: "end" needs a "begin" before the link, and "arrive" needs a "leave".
  // For Lea, this leads to `between` with 460 and 485 minutes, which are 25 minutes apart.
  return starts.includes(next.role === 'end' ? 'begin' : 'leave') ? between(first, second) : undefined;
}

/**
 * The plots ask in turn for the duration, the end (twice) and the beginning. A teller takes its
 * parts in the order in which the braces of its ways stand, so a new way must keep the order of
 * its group. That is why the end has two groups: one names the time first, the other the duration.
 */
export const TIMES = storiesWith(
  WORDS,
  [
    [
      [
        `(one? thing)? leave ${PLACE} ${AT} leave? (and|stop)+ arrive ${PLACE} ${AT} arrive? - long (trip last?|last trip|last thing?|thing last)`,
        `one? thing begin ${AT} (and|stop)+ end ${AT} end? - long (last? thing?|thing last)`,
        `long last? from {clock|measure} (to|at|and) {clock|measure} last?`,
        `one? thing last? from {clock} (to|at|and) {clock} last? - long (last|thing)*`,
      ],
      ([first, second]) => first && second && between(first, second),
    ],
    [
      [
        'at? {clock} now? stop when at {measure}',
        `one? thing begin ${AT} (and|stop)+ ${LASTS} - when (thing end+|end+ thing?)`,
        `(one? (thing|abroad))? leave ${PLACE} ${AT} leave? (and|stop)+ (trip|abroad)? ${LASTS} - when ((thing|abroad) arrive+|arrive+ thing?)`,
      ],
      ([time, lasts]) => {
        // "Begins at 20:15 and lasts 90 min" gives 1215 and 90, so the end asked for is 1305, or
        // 21:45. "2 h 35 min" is a single part too, since `tokensOf` adds it up to one measure.
        const [start, duration] = [time && minutesOf(time), lasts && minutesOf(lasts)];
        // Compared with undefined, because midnight is 0 and a valid start.
        return start === undefined || duration === undefined
          ? undefined
          : { task: 'clock', ask: 'end', start, duration };
      },
    ],
    [
      [`one? thing ${LASTS} (and|stop)+ begin ${AT} begin? - when (thing end+|end+ thing?)`],
      ([lasts, time]) => {
        // Here the duration is told first, so the parts come the other way round than in the group
        // above.
        const [start, duration] = [time && minutesOf(time), lasts && minutesOf(lasts)];
        return start === undefined || duration === undefined
          ? undefined
          : { task: 'clock', ask: 'end', start, duration };
      },
    ],
    [
      [
        `one? thing end ${AT} (and|stop)+ ${LASTS} - when (thing begin+|begin+ thing?)`,
        `(one? thing)? arrive ${PLACE} ${AT} arrive? (and|stop)+ trip? ${LASTS} - when (thing leave+|leave+ thing?)`,
      ],
      ([time, lasts]) => {
        // The time told is the end here, so the duration has to be counted back from it: 21:45 and
        // 90 min lead to 20:15.
        const [end, duration] = [time && minutesOf(time), lasts && minutesOf(lasts)];
        return end === undefined || duration === undefined ? undefined : { task: 'clock', ask: 'start', end, duration };
      },
    ],
  ],
  { freely: onTheWay },
);
