import { clockTex, durationTex, step, type ProblemOf, type Step, type Working } from '../problem.ts';

const HOUR = 60;
const DAY = 24 * HOUR;

/** By way of the full hours, as one counts in the head. */
export function workWithClock(problem: ProblemOf<'clock'>): Working {
  if (problem.ask === 'duration') return countFrom(problem.start, problem.end);
  const { duration, ask } = problem;
  const [from, sign] = ask === 'end' ? [problem.start, 1] : [problem.end, -1];
  const hours = Math.floor(duration / HOUR) * HOUR;
  const [between, to] = [from + sign * hours, from + sign * duration];
  const verb = sign > 0 ? 'Add' : 'Take away';
  const move = (title: string, start: number, minutes: number) =>
    minutes > 0
      ? [
          step(
            title,
            '',
            `${clockTex(start)} ${sign > 0 ? '+' : '-'} ${durationTex(minutes)} = ${clockTex(start + sign * minutes)}`,
          ),
        ]
      : [];
  const steps = [...move(`${verb} the hours`, from, hours), ...move(`${verb} the minutes`, between, duration - hours)];
  const isOtherDay = Math.floor(to / DAY) !== 0 || to === DAY;
  const midnight = step('Mind midnight', 'A new day begins at midnight, and the hours begin again at zero.');
  return working([...steps, ...(isOtherDay ? [midnight] : [])], clockTex(to));
}

function countFrom(start: number, sameDayEnd: number): Working {
  const end = sameDayEnd < start ? sameDayEnd + DAY : sameDayEnd;
  const [firstHour, lastHour] = [Math.ceil(start / HOUR) * HOUR, Math.floor(end / HOUR) * HOUR];
  const stops = [...new Set(firstHour > lastHour ? [start, end] : [start, firstHour, lastHour, end])];
  const parts = stops.slice(1).map((stop, at) => ({ from: stops[at] ?? start, to: stop }));
  const lines = parts.map(
    ({ from, to }) => `${clockTex(from)} \\rightarrow ${clockTex(to)}: \\; ${durationTex(to - from)}`,
  );
  const words =
    end > DAY
      ? 'It goes on after midnight. Count to the next full hour, then in full hours, then the rest.'
      : 'Count to the next full hour, then in full hours, then the rest.';
  const total = durationTex(end - start);
  const steps = [step('Go from one time to the other', parts.length > 1 ? words : '', ...lines)];
  if (parts.length > 1)
    steps.push(
      step(
        'Add up',
        'Sixty minutes make one hour.',
        `${parts.map(({ from, to }) => durationTex(to - from)).join(' + ')} = ${total}`,
      ),
    );
  return working(steps, total);
}

const working = (steps: Step[], tex: string): Working => ({
  topic: 'clock',
  steps,
  result: { kind: 'expression', value: { tex } },
});
