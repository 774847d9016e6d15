/*
 * Sets each model in a fresh video store and checks which media fields its form shows, in what
 * order. A block's own condition is applied by the registry, a field's by the filter below.
 */
import { expect, test } from 'vitest'
import { createVideoSettings } from '../generation-settings/use-video-settings'
import { buildFieldRegistry, selectFieldScope } from './field-registry'
import { videoFields } from './video-fields'

test.each([
  ['kling-v4', 'start-image end-image kling-references kling-middle-frames'],
  ['minimax-h3-max', 'h3-images h3-videos h3-sounds'],
  ['minimax-h3-max-turbo', 'start-image end-image'],
  ['bytedance/seedance-2.0/image-to-video', 'seedance-images'],
  ['fal-ai/veo3.1/image-to-video', 'veo-start-image end-image'],
  ['kwaivgi/kling-lip-sync', ''],
])('a form for %s takes the media that guide it', (model, keys) => {
  const { read, actions } = createVideoSettings()
  actions.updateModel(model)
  const blocks = selectFieldScope(buildFieldRegistry(videoFields, read(), {}), 'media')
  // A field without a condition of its own shows whenever its block does, hence the fallback to
  // true.
  const fields = blocks.flatMap((block) =>
    block.fields.filter(({ shows }) => shows?.(read() as never, {}) ?? true),
  )
  expect(fields.map(({ key }) => key).join(' ')).toBe(keys)
})
