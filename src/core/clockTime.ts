const twoDigits = (value: number) => String(value).padStart(2, '0');

/** "1:01", and from an hour on "1:01:01". */
export function formatTime(seconds: number): string {
  const [hours, minutes] = [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60];
  return `${hours > 0 ? `${hours}:${twoDigits(minutes)}` : minutes}:${twoDigits(seconds % 60)}`;
}

export const formatTimestamp = (ms: number) => formatTime(Math.floor(ms / 1000));

/** Minutes and seconds; the minutes never turn into hours. */
export function formatDuration(ms: number): string {
  const seconds = Math.floor(ms / 1000);
  return `${Math.floor(seconds / 60)}:${twoDigits(seconds % 60)}`;
}
