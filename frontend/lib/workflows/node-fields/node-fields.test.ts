/*
 * Tests the settings blocks of nodes by working them like a panel over a small store in memory.
 * `open` takes blocks and node data and returns functions that find a control by its label and
 * read or write through it. The shown fields are worked out anew on each call, so a test can write
 * one setting and then see which fields and values follow from it.
 */
import { expect, test } from 'vitest'
import { told } from '@/frontend/lib/making/generation-fields/generation-field'
import { readSetting, writeSetting } from '@/frontend/lib/making/generation-fields/setting-access'
import { GPT_IMAGE_EDIT_MODEL, GPT_IMAGE_MODEL } from '@/frontend/lib/making/models/gpt-image'
import { HUNYUAN3D_PRO_MODEL } from '@/frontend/lib/making/models/models-3d'
import { NANO_BANANA_MODEL } from '@/frontend/lib/making/models/nano-banana'
import { MMAUDIO_MODEL, SUBTITLES_MODEL } from '@/frontend/lib/making/models/video-tools'
import type { NodeSettingsStore } from '../use-node-settings'
import type { WorkflowNodeData } from '../workflow-graph'
import { clipNodeBlocks } from './clip-node-fields'
import { imageNodeBlocks } from './image-node-fields'
import { model3dNodeBlocks } from './model-3d-node-fields'
import type { NodeBlock } from './node-field'

/** The panel of a node, with what is stored behind it. */
function open(blocks: readonly NodeBlock[], data: Partial<WorkflowNodeData>, entityType = 'character') {
  // The default 'character' keeps the place-only block of the 3D fields out; a test has to pass
  // 'place' to see it.
  const form = { entityType }
  // `change` runs the edit at once and replaces `settings` with its result. The functions below
  // therefore go through `store.settings` each time; a copy taken here would go stale after the
  // first write.
  const store: NodeSettingsStore = {
    settings: { kind: 'image', label: '', model: '', status: 'idle', ...data },
    actions: { change: (edit) => void (store.settings = edit(store.settings)) },
  }
  // Filters blocks first, then their fields. A field without `shows` counts as shown, one without
  // `control` is left out, and a note adds nothing because its block has no fields.
  const fields = () =>
    blocks
      .filter(({ shows }) => shows(store.settings, form))
      .flatMap((block) => block.fields)
      .flatMap((field) =>
        'control' in field && (field.shows?.(store.settings, form) ?? true) ? [field] : [],
      )
  // Searches only what is shown, so reading or writing a hidden field throws instead of quietly
  // reaching its setting.
  const control = (label: string) => {
    const field = fields().find((field) => field.label === label)
    if (!field || field.control.kind === 'media') throw new Error(`${label} isn't shown.`)
    return field.control
  }
  return {
    stored: (name: string) => store.settings[name],
    labels: () => fields().map(({ label }) => label),
    read: (label: string): unknown => readSetting(control(label), store, form),
    write: (label: string, value: unknown) => writeSetting(control(label), store, value),
    // Gives `undefined` for anything but a choice, which makes a `toContain` on it fail.
    options(label: string) {
      const shown = control(label)
      return shown.kind === 'choice'
        ? told(shown.options, store.settings, form).map(({ value }) => value)
        : undefined
    },
  }
}

test('shows what the model of an image node knows', () => {
  expect(open(imageNodeBlocks, { model: NANO_BANANA_MODEL }).labels()).toEqual([
    'Number of images',
    'Resolution',
    'Aspect ratio',
    'Output format',
  ])
  // Nothing is stored here, so the same label yields a different default for each of the two
  // models.
  expect(open(imageNodeBlocks, { model: GPT_IMAGE_EDIT_MODEL }).read('Image size')).toBe('auto')
  expect(open(imageNodeBlocks, { model: GPT_IMAGE_MODEL }).read('Image size')).toBe('landscape_16_9')
})

test('keeps the length of a clip where its family looks for it', () => {
  // The first read shows the default, as no length is stored. The typed '12' must then land in
  // `mmaudioDuration`, as the text it was typed as.
  const panel = open(clipNodeBlocks, { model: MMAUDIO_MODEL })
  expect(panel.read('Duration')).toBe('8')
  panel.write('Duration', '12')
  expect([panel.stored('mmaudioDuration'), panel.read('Duration')]).toEqual(['12', '12'])
})

// The stored 45 has to read as '30', while '12' stays as it is. The second check makes sure that
// the length shown is also one that can be picked.
test.each([
  ['a length chosen for another model', 'minimax-h3-max-turbo', '12', '12'],
  ['a longer clip of another client', 'kling-v4', 45, '30'],
])('shows %s, which is paid for', (_name, model, videoDuration, seconds) => {
  const panel = open(clipNodeBlocks, { model, videoDuration })
  expect(panel.read('Duration')).toBe(seconds)
  expect(panel.options('Duration')).toContain(seconds)
})

test('shows the number with which a node runs', () => {
  const panel = open(clipNodeBlocks, { model: SUBTITLES_MODEL })
  // The number control stores '1200' untouched and clamps to its maximum of 900 on reading. Weight
  // has no usual value, so a cleared box stays empty instead of jumping to the minimum of 100.
  panel.write('Baseline weight', '1200')
  expect(panel.read('Baseline weight')).toBe('900')
  panel.write('Baseline weight', '')
  expect(panel.read('Baseline weight')).toBe('')
})

test('takes the materials away from a model without textures, and keeps its faces in range', () => {
  const panel = open(model3dNodeBlocks, { model: HUNYUAN3D_PRO_MODEL, hunyuanEnablePbr: true })
  panel.write('Generate type', 'Geometry')
  expect(panel.stored('hunyuanEnablePbr')).toBe(false)
  expect(panel.labels()).not.toContain('PBR materials')
  // The face count is clamped on writing, so these checks look at what is stored, not at what is
  // read.
  panel.write('Face count', '9000000')
  expect(panel.stored('hunyuanFaceCount')).toBe(1_500_000)
  panel.write('Face count', '')
  expect(panel.stored('hunyuanFaceCount')).toBe(500_000)
  // 'atlas' is no Hunyuan model, yet the world block shows, because places aren't asked for their
  // model. The video address stays hidden while the mode isn't 'video'.
  expect(open(model3dNodeBlocks, { model: 'atlas' }, 'place').labels()).toEqual(['Media input'])
})
