import { fakePlayer } from '@/features/audio/testing/fakePlayer';
import { playErrorSound, playSuccessSound } from '@/features/study/sound/answerSounds';
import { ERROR_TONE, SUCCESS_TONE, synthesise } from '@/features/study/sound/tones';
import { createSoundPlayer } from '@/platform/media/soundPlayer';
import { writeCacheFile } from '@/platform/storage/files';
import { soundSetting } from '@/ui/sound/useSoundEffects';

jest.mock('@/platform/media/soundPlayer');
jest.mock('@/platform/storage/files');

async function hear(play: () => void) {
  play();
  await jest.advanceTimersByTimeAsync(500);
}

describe('playing', () => {
  const player = fakePlayer();

  beforeEach(async () => {
    jest.useFakeTimers();
    jest.clearAllMocks();
    jest.mocked(createSoundPlayer).mockResolvedValue(player);
    jest.mocked(writeCacheFile).mockImplementation((name) => Promise.resolve({ name, uri: name }));
    await soundSetting.set(true);
  });
  afterEach(() => void jest.useRealTimers());

  test('a sound is made once, starts from its beginning each time, and obeys the switch', async () => {
    playSuccessSound();
    await hear(playSuccessSound);
    player.play.mockClear();
    await hear(playSuccessSound);
    await soundSetting.set(false);
    await hear(playSuccessSound);

    expect(jest.mocked(createSoundPlayer).mock.calls).toEqual([['success_sound.wav']]);
    expect(player.play).toHaveBeenCalledTimes(1);
    expect(player.seekTo).toHaveBeenLastCalledWith(0);
  });

  test('a sound that could not be written is tried again', async () => {
    jest.mocked(writeCacheFile).mockRejectedValueOnce(new Error('The disk is full'));
    await hear(playErrorSound);
    await hear(playErrorSound);

    expect(player.play).toHaveBeenCalledTimes(1);
  });
});

test.each([
  { name: 'success', tone: SUCCESS_TONE, samples: 52_920, silentFrom: 44_100 },
  { name: 'error', tone: ERROR_TONE, samples: 22_050, silentFrom: 17_640 },
])('the $name sound is a soft WAV that ends in silence', ({ tone, samples, silentFrom }) => {
  const bytes = synthesise(tone, 0.7);
  const header = new DataView(bytes.buffer);
  const levels = [...new Int16Array(bytes.buffer, 44)].map((sample) => Math.abs(sample) / 32_767);
  const peak = levels.reduce((highest, level) => Math.max(highest, level));

  expect(String.fromCharCode(...bytes.slice(0, 40))).toMatch(/^RIFF.{4}WAVEfmt .{20}data$/s);
  expect([4, 24, 40].map((offset) => header.getUint32(offset, true))).toEqual([36 + 2 * samples, 44_100, 2 * samples]);
  expect(levels).toHaveLength(samples);
  expect(peak).toBeGreaterThan(0.08);
  expect(peak).toBeLessThanOrEqual(0.28);
  expect(levels.slice(silentFrom).every((level) => level === 0)).toBe(true);
});
