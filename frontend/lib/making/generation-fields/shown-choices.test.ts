/*
 * Checks that what a form's selects show is also what gets ordered, for each listed model of each
 * medium. It spoils the stored settings, lets `withShownChoices` mend them, and then asks of each
 * select whether its value is among its options.
 */
import { expect, test } from 'vitest'
import { createAudioSettings } from '../generation-settings/use-audio-settings'
import { createImageSettings } from '../generation-settings/use-image-settings'
import { createVideoSettings } from '../generation-settings/use-video-settings'
import { MUSIC_MODEL, SPEECH_MODEL } from '../models/audio-models'
import { IMAGE_MODEL_OPTIONS } from '../models/image-models'
import { VIDEO_GENERATION_MODELS, VIDEO_POST_PROCESSING_MODELS } from '../models/video-models'
import { told } from './generation-field'
import { readSetting } from './setting-access'
import { listShownFields, withShownChoices } from './shown-choices'

const stores = { image: createImageSettings, video: createVideoSettings, audio: createAudioSettings }

test.each<[keyof typeof stores, readonly string[]]>([
  ['image', IMAGE_MODEL_OPTIONS.map(({ value }) => value)],
  ['video', [...VIDEO_GENERATION_MODELS, ...VIDEO_POST_PROCESSING_MODELS]],
  ['audio', [SPEECH_MODEL, MUSIC_MODEL]],
])('a form for %s orders what it shows, whatever an older version has left behind', (medium, models) => {
  const ordered = models.flatMap((model) => {
    const { read, actions } = stores[medium]()
    // Swaps each text setting for a value that no select offers. Numbers and switches keep their
    // defaults.
    const left = Object.entries(read()).map(([name, value]) => [
      name,
      typeof value === 'string' ? 'retired' : value,
    ])
    // The model is written last, over its own `retired`, since the blocks decide by the model
    // whether they show.
    actions.change((settings: object) => ({ ...settings, ...Object.fromEntries(left), model }) as never)
    const settings: object = withShownChoices(medium, read(), {})
    return listShownFields(medium, settings, {}).flatMap(({ key, control }) => {
      // A select with a placeholder may stand with nothing chosen, so it isn't held to its
      // options.
      if (control.kind !== 'choice' || control.placeholder) return []
      const options = told(control.options, settings, {}).map(({ value }) => value)
      return { model, key, isOffered: options.includes(readSetting(control, { settings, actions }, {})) }
    })
  })
  expect(ordered.filter(({ isOffered }) => !isOffered)).toEqual([])
  // Without this the check above would also pass on an empty list, for instance if no block showed
  // at all.
  expect(ordered.length).toBeGreaterThan(6)
})
