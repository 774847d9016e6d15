/*
 * Checks which length counts when the chosen one comes from another model, from shots or from a
 * film that is being changed. The first half lays small changes over one base record and runs
 * getClipLength and settleClipLength on it; the second half starts from the default settings and
 * hands a measured film to settleFilmLength and settleNoiseLength. Rows can share their records
 * because these functions return settings instead of changing what they get.
 */
import { expect, test } from 'vitest'
import { DEFAULT_AUDIO_GENERATION_SETTINGS } from './audio-settings'
import { getClipLength, settleClipLength } from './clip-length'
import { settleFilmLength, settleNoiseLength } from './film-length'
import { DEFAULT_VIDEO_GENERATION_SETTINGS } from './video-settings'

const settings = {
  model: 'kling-v4',
  duration: 20,
  veo3Duration: '8s',
  seedanceDuration: 'auto',
  klingPromptMode: 'single',
  klingMultiPrompt: [{ prompt: '', duration: '5' }],
}
/**
 * The shot with an empty length adds nothing, so these three come to 5 + 20 = 25.
 */
const shots = ['5', '20', ''].map((duration) => ({ prompt: 'Rain', duration }))

// A single shot counts only in 'multi' mode, which gives its 5 instead of the 20 in duration. A
// blank shot is left out beside described ones, but if none has words all count: 5 + 12 = 17. A
// model without shots ignores them and keeps its 7.
test.each([
  [{}, 20],
  [{ model: 'minimax-h3-max-turbo' }, 15],
  [{ model: 'bytedance/seedance-2.5/image-to-video' }, 'auto'],
  [{ model: 'bytedance/seedance-2.0/image-to-video', seedanceDuration: '20' }, 15],
  [{ model: 'fal-ai/veo3.1/image-to-video' }, 8],
  [{ model: 'fal-ai/mmaudio-v2', duration: 2 }, 2],
  [{ klingMultiPrompt: shots }, 25],
  [{ klingPromptMode: 'multi' }, 5],
  [{ klingMultiPrompt: [...shots, { prompt: ' ', duration: '5' }] }, 25],
  [{ klingMultiPrompt: ['5', '12'].map((duration) => ({ prompt: '', duration })) }, 17],
  [{ klingMultiPrompt: shots, model: 'minimax-h3-max-turbo', duration: 7 }, 7],
])('a clip of %j lasts %s', (change, length) => {
  expect(getClipLength({ ...settings, ...change })).toBe(length)
})

test('price and request read the length that the select shows', () => {
  expect(settleClipLength({ ...settings, klingMultiPrompt: shots })).toMatchObject({ duration: 25 })
  const seedance = { model: 'bytedance/seedance-2.0/image-to-video', seedanceDuration: '20' }
  expect(settleClipLength({ ...settings, ...seedance })).toMatchObject({
    duration: 15,
    seedanceDuration: '15',
  })
  // This response offers 4 seconds alone, so the chosen '8s' moves to 4 in both fields.
  const lengths = { models: [{ model: 'fal-ai/veo3.1/image-to-video', duration_options_sec: [4] }] }
  const veo = { ...settings, model: 'fal-ai/veo3.1/image-to-video' }
  expect(settleClipLength(veo, lengths as never)).toMatchObject({ duration: 4, veo3Duration: '4s' })
})

// Lip sync and the Kling edit take the film's length whatever was chosen, or 5 until it is
// measured. Added sound is only ever shortened: 20 becomes 3.2 for the short film and stays 20 for
// one of 40. The last model changes no film, so its length stands.
test.each([
  ['kwaivgi/kling-lip-sync', 3.2, 3.2],
  ['kwaivgi/kling-lip-sync', undefined, 5],
  ['kling/v4/video-to-video/edit', 40, 40],
  ['fal-ai/mmaudio-v2', 3.2, 3.2],
  ['fal-ai/mmaudio-v2', 40, 20],
  ['kling-v4', 3.2, 20],
])(
  'a length of 20 seconds, chosen for another clip, counts for %s after a film of %s as %s',
  (model, film, length) => {
    const chosen = { ...DEFAULT_VIDEO_GENERATION_SETTINGS, model, duration: 20 }
    expect(settleFilmLength(chosen, film).duration).toBe(length)
  },
)

test('subtitles are priced by the length of their film, unless somebody has typed one', () => {
  const chosen = { ...DEFAULT_VIDEO_GENERATION_SETTINGS, model: 'veed/subtitles' }
  expect(settleFilmLength(chosen, 130.2).veedSourceDurationSeconds).toBe(131)
  const typed = { ...chosen, veedSourceDurationSeconds: 90 }
  expect(settleFilmLength(typed, 130.2)).toEqual(typed)
})

test('noises end with their film', () => {
  const noises = { ...DEFAULT_AUDIO_GENERATION_SETTINGS, model: 'mirelo-ai/sfx2.0/video-to-audio' }
  // The missing soundDuration is read as 10, which is cut to 4 here; a film of 40 leaves it alone
  // and gives back the very same object.
  expect(settleNoiseLength(noises, 4).soundDuration).toBe(4)
  expect(settleNoiseLength(noises, 40)).toBe(noises)
})
