/*
 * Checks which controls the image form offers for a model, and in which order. Each case chooses a
 * model in a new settings store, builds the field registry from it and lists the keys that remain
 * visible.
 */
import { expect, test } from 'vitest'
import { createImageSettings } from '../generation-settings/use-image-settings'
import { buildFieldRegistry, selectFieldScope } from './field-registry'
import { imageFields } from './image-fields'

const keysFor = (model: string, purpose?: string) => {
  const { read, actions } = createImageSettings()
  actions.updateModel(model)
  // Read after updateModel, so that the registry is built for the chosen model and not for the
  // default.
  const registry = buildFieldRegistry(imageFields, read(), { purpose })
  // A field without a shows rule counts as visible.
  return selectFieldScope(registry, 'controls').flatMap(({ fields }) =>
    fields.filter(({ shows }) => shows?.(read(), { purpose }) ?? true).map(({ key }) => key),
  )
}

test('a form of pictures shows what the chosen model understands', () => {
  expect(keysFor('blackforestlabs/flux-3.1/fast/text-to-image')).toEqual([
    'resolution',
    'flux-ratio',
    'number-of-images',
    'flux-quality',
    'output-format',
  ])
  expect(keysFor('openai/gpt-image-2.6/flare/text-to-image')).toEqual([
    'maximum-charge',
    'reasoning',
    'background',
    'gpt-size',
    'number-of-images',
    'gpt-image-quality',
    'output-format',
  ])
  // Only the first four keys are compared, so later controls may change without failing this.
  expect(keysFor('google/nano-banana-3').slice(0, 4)).toEqual([
    'maximum-charge',
    'background',
    'number-of-images',
    'nano-resolution',
  ])
  expect(keysFor('tripo', 'gallery_3d')).toEqual([])
})
