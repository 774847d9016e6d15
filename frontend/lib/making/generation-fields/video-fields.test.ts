/*
 * Checks the video form through the same registry, read and write functions that serve its fields,
 * without rendering anything. The first table fixes which controls a model shows and in which
 * order. The second opens a form with some settings changed, compares the value that a field
 * shows, and where a choice is given, writes it and looks at the settings that result. Each case
 * starts from a store of its own, so no case depends on another.
 */
import { expect, test } from 'vitest'
import { createVideoSettings } from '../generation-settings/use-video-settings'
import type { VideoGenerationSettings } from '../generation-settings/video-settings'
import { soundEffectOptions } from './added-sound-fields'
import { buildFieldRegistry, selectFieldScope } from './field-registry'
import { type GenerationField, type SettingField, told } from './generation-field'
import { readSetting, writeSetting } from './setting-access'
import { subtitleOptions } from './subtitle-fields'
import { videoFields } from './video-fields'

type Changes = Partial<VideoGenerationSettings>

/**
 * Lays the changes over the default settings. The fields come back as a function, so each call
 * reads the settings afresh and sees what was written in between. A field without its own test
 * counts as shown, provided that its block made it into the scope.
 */
function openForm(changes: Changes) {
  const { read, actions } = createVideoSettings()
  actions.change((settings) => ({ ...settings, ...changes }))
  const fields = () =>
    selectFieldScope(
      buildFieldRegistry([...videoFields, soundEffectOptions, subtitleOptions], read(), {}),
      'controls',
    ).flatMap((block) =>
      (block.fields as readonly GenerationField<never>[]).filter(
        ({ shows }) => shows?.(read() as never, {}) ?? true,
      ),
    )
  return { read, actions, fields }
}

test.each([
  ['kling-v4', ['video-duration', 'kling-tier', 'video-aspect', 'kling-native-audio']],
  [
    'minimax/h3/text-to-video/lora',
    // prettier-ignore
    [
      'lora-style', 'lora-file', 'video-duration', 'video-aspect', 'video-cfg-scale', 'video-negative-prompt',
      'video-prompt-optimizer',
    ],
  ],
  [
    'bytedance/seedance-2.5/image-to-video',
    // prettier-ignore
    [
      'video-duration', 'video-prompt-optimizer', 'seedance-resolution', 'seedance-aspect', 'seedance-seed',
      'seedance-user', 'seedance-sound',
    ],
  ],
  ['fal-ai/video-upscaler', ['video-scale']],
])('a form for %s shows what it understands', (model, keys) => {
  // Order counts in this comparison, so moving a block within videoFields can fail a case even
  // though the same fields are shown.
  expect(
    openForm({ model })
      .fields()
      .map(({ key }) => key),
  ).toEqual(keys)
})

const sfx = 'mirelo-ai/sfx2.0/video-to-video'
const subtitles = 'veed/subtitles'
/**
 * Two shots of 5 and 12 seconds, which add up to the 17 that the locked duration field must show.
 */
const shots = ['5', '12'].map((duration) => ({ prompt: 'Rain', duration }))

// A row holds the changed settings, the field, the value it shows and, optionally, a value to
// choose with the settings expected afterwards. Several rows pin down conversions: a duration of
// 20 is shown as 15 where the model allows no more, 9 samples are stored as 4, and an emptied seed
// becomes -1 for Veo but 0 for Seedance.
test.each<[Changes, key: string, shown: unknown, chosen?: unknown, stored?: Changes]>([
  [{ model: 'minimax-h3-max-turbo', duration: 20 }, 'video-duration', '15', '7', { duration: 7 }],
  [
    { model: 'fal-ai/veo3.1/image-to-video' },
    'video-duration',
    '8',
    '6',
    { veo3Duration: '6s', duration: 5 },
  ],
  [{ model: 'kling-v4', klingMultiPrompt: shots }, 'video-duration', '17'],
  [{ model: 'kling-v4', aspectRatio: 'adaptive' }, 'video-aspect', '16:9', '1:1', { aspectRatio: '1:1' }],
  [{ model: 'kling-v3' }, 'kling-tier', 'standard', '4k', { klingV3Tier: '4k', klingO3Tier: 'standard' }],
  [{ model: 'fal-ai/veo3.1/image-to-video', seed: 0 }, 'video-seed', '0', '', { seed: -1 }],
  [
    { model: 'bytedance/seedance-2.5/image-to-video', seedanceSeed: 7 },
    'seedance-seed',
    '7',
    '',
    { seedanceSeed: 0 },
  ],
  [
    { model: 'x/lora', h3LoraUrl: 'https://own.example/a' },
    'lora-style',
    'custom',
    'custom',
    { h3LoraUrl: 'https://own.example/a' },
  ],
  [{ model: sfx, numSamples: 2 }, 'samples', '2', '9', { numSamples: 4 }],
  [{ model: sfx, duration: 0 }, 'sound-length', 10],
  [{ model: subtitles }, 'position', '', 'top', { veedPosition: 'top' }],
  [{ model: subtitles, veedPosition: 'top' }, 'position', 'top', '', { veedPosition: '' }],
  [{ model: subtitles }, 'baseline-weight', '', '350', { veedBaselineWeight: 350 }],
  [{ model: subtitles }, 'source-duration', '', '90.7', { veedSourceDurationSeconds: 90 }],
  [{ model: subtitles }, 'source-duration', '', '-5', { veedSourceDurationSeconds: 0 }],
])('with %j, %s shows %j', (changes, key, shown, chosen, stored) => {
  const { read, actions, fields } = openForm(changes)
  const { control } = fields().find((field) => field.key === key) as SettingField<never>
  // Besides stopping a wrongly written row, this narrows the type to controls that readSetting and
  // writeSetting can take.
  if (control.kind === 'media') throw new Error('Media are read through their target.')
  // Compares strictly, so the type matters too: clip lengths are texts such as '15', while the
  // sound length is the number 10.
  expect(readSetting(control, { settings: read(), actions } as never, {})).toBe(shown)
  if (control.kind === 'choice') {
    const options = told(control.options, read() as never, {})
    // A choice must also offer the value that it shows. The 17 seconds of the Kling shots test
    // this, as that length comes from a sum and not from a pick.
    expect(options.map(({ value }) => value)).toContain(shown)
  }
  // Rows without a choice test the display only.
  if (chosen === undefined) return
  writeSetting(control, { settings: read(), actions } as never, chosen)
  // Looks only at the settings named in the row. The Veo row names duration as well, to prove that
  // choosing 6 seconds leaves it at 5.
  expect(read()).toMatchObject(stored ?? {})
})
