export type Lane = { dx: number; rotate: number };

const LEFT: Lane = { dx: -60, rotate: -12 };
const RIGHT: Lane = { dx: 60, rotate: 12 };

export function launchesInFlight(tick: number): number[] {
  return [tick - 1, tick].filter((launch) => launch >= 0);
}

export function laneForLaunch(launch: number): Lane {
  return launch % 2 === 0 ? LEFT : RIGHT;
}

export function itemForLaunch<Item>(items: readonly Item[], launch: number): Item | undefined {
  return items[launch % items.length];
}
