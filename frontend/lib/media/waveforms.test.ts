/*
 * Checks the bars of waveforms, the addresses sounds are read from and the way play times are
 * written. The sounds are built in memory with one loudness per second, so no audio is decoded and
 * the expected bars can be worked out by hand.
 */
import { expect, test, vi } from 'vitest'
import { resolveAudioUrl } from './audio-urls'
import { soundTime, videoTime } from './play-time'
import { momentsPerSecond, type SoundLoudness } from './sound-loudness'
import { clipWaveform, fallbackClipWaveform, soundWaveform } from './waveforms'

/** One loudness for every second. */
function soundOf(...levels: number[]): SoundLoudness {
  // Powers are squared levels: the waveform code takes the root of their mean, which gives the
  // level back.
  const powers = levels.flatMap((level) => Array<number>(momentsPerSecond).fill(level ** 2))
  return { duration: levels.length, powers: new Float32Array(powers) }
}

const rounded = (bars: number[]) => bars.map((height) => Math.round(height * 100) / 100)

test('a sound is drawn from its quietest to its loudest stretch', () => {
  // The levels span 0 to 0.4, so 0.2 gives 0.08 + 0.92 × 0.2 / 0.4 = 0.54. Silence stays 0 instead
  // of 0.08.
  expect(rounded(soundWaveform(soundOf(0, 0.2, 0.4, 0.1), 4))).toEqual([0, 0.54, 1, 0.31])
  expect(rounded(soundWaveform(soundOf(0.2, 0.2), 2))).toEqual([0.5, 0.5])
  expect(rounded(soundWaveform(soundOf(0, 0), 2))).toEqual([0, 0])
})

test('a clip shows its own stretch of the sound', () => {
  const sound = soundOf(0.9, 0, 0.2, 0.4, 0.3, 0.9)
  // The three bars start at 1, 2.4 and 3.8 s and meet the levels 0, 0.2 and 0.4. The loud seconds
  // at both ends lie outside and must not affect the scale.
  expect(rounded(clipWaveform(sound, { clipIn: 1, clipOut: 5.2, numBars: 3 }))).toEqual([0.3, 0.3, 1])
  // Beyond its end a sound is silent.
  expect(rounded(clipWaveform(sound, { clipIn: 4.5, clipOut: 8.5, numBars: 4 }))).toEqual([0.3, 1, 0.3, 0.3])
})

// Both counts are 100 bars a second up to 120, but the least is 40 for a read sound and 20 for an
// invented one, so 0.3 s gives 40 and 30.
test.each([
  [0.3, 40, 30],
  [0.9, 90, 90],
  [5, 120, 120],
])('a clip of %s s has %s bars, and %s while nothing is known of it', (clipDuration, count, invented) => {
  expect(clipWaveform(soundOf(0, 0, 0, 0, 0), { clipDuration })).toHaveLength(count)
  expect(fallbackClipWaveform({ clipDuration })).toHaveLength(invented)
})

test.each([
  ['', ''],
  ['/voices/a.mp3', 'https://app/api/voices/a.mp3'],
  ['https://api.tembrel.example/api/audios/x.wav?sig=1#t=3', 'https://app/api/audios/x.wav?sig=1'],
  [
    'https://storage.googleapis.com/b/audios/x.mp3?sig=1',
    'https://app/api/audio-proxy?url=https%3A%2F%2Fstorage.googleapis.com%2Fb%2Faudios%2Fx.mp3%3Fsig%3D1',
  ],
  ['https://else.example/audios/x.mp3', 'https://else.example/audios/x.mp3'],
])('the sound at "%s" is read from "%s"', (stored, address) => {
  // The expected addresses depend on the page's origin, so it is fixed here.
  vi.stubGlobal('location', new URL('https://app/studio'))
  expect(resolveAudioUrl(stored)).toBe(address)
})

// Fractions are cut off, not rounded. 3725 s is 1 h 2 min 5 s; a sound counts on in minutes, to
// 62.
test.each([
  [65.9, '1:05', '1:05'],
  [3725, '1:02:05', '62:05'],
  [Number.NaN, '0:00', '0:00'],
  [Infinity, '0:00', '0:00'],
])('%s seconds read %s for a video and %s for a sound', (seconds, video, sound) => {
  expect([videoTime(seconds), soundTime(seconds)]).toEqual([video, sound])
})
