import { formatDuration, formatTimestamp } from '@/core/clockTime';

test.each([
  [0, '0:00', '0:00'],
  [59_999, '0:59', '0:59'],
  [61_000, '1:01', '1:01'],
  [3_600_000, '1:00:00', '60:00'],
  [36_610_000, '10:10:10', '610:10'],
])('%i ms are %s as a timestamp and %s as a duration', (ms, timestamp, duration) => {
  expect([formatTimestamp(ms), formatDuration(ms)]).toEqual([timestamp, duration]);
});
