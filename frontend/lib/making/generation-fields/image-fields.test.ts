/*
 * Checks the image and text forms from the outside, through the same registry and setting access
 * that serve all media. The first table fixes which fields a model and purpose bring up, and in
 * what order. The second takes one control through a full round: what it shows, what typing
 * stores, and what it shows afterwards. Both open a form on a new store, so no case sees the
 * changes of another.
 */
import { expect, test } from 'vitest'
import { createTextSettings } from '../generation-settings/text-settings'
import { createImageSettings } from '../generation-settings/use-image-settings'
import { allFields } from './all-fields'
import { buildFieldRegistry, selectFieldScope } from './field-registry'
import type { FieldForm, GenerationField, SettingField } from './generation-field'
import { readSetting, writeSetting } from './setting-access'

const stores = { image: createImageSettings, text: createTextSettings }

/**
 * Gives the store and a function that lists the visible fields. Only the sections for media and
 * controls are listed, in that order; a field in another section would not appear in the expected
 * keys.
 */
function openForm(medium: keyof typeof stores, changes: object, form: FieldForm = {}) {
  const { read, actions } = stores[medium]()
  const change = actions.change as (edit: (settings: object) => object) => void
  // Merges the changes straight into the settings instead of going through actions such as
  // updateNumImages. That way a case can start from a stored value that no control offers, such as
  // an imageSize of 'huge'.
  change((settings) => ({ ...settings, ...changes }))
  // A function rather than a list, because it reads the settings anew on each call.
  const fields = () => {
    const registry = buildFieldRegistry(allFields[medium], read(), form)
    const blocks = [...selectFieldScope(registry, 'media'), ...selectFieldScope(registry, 'controls')]
    return blocks.flatMap((block) =>
      (block.fields as readonly GenerationField<never>[]).filter(
        ({ shows }) => shows?.(read() as never, form) ?? true,
      ),
    )
  }
  return { read, actions, fields }
}

/**
 * The same Hunyuan model shows its own options for a character, but only world-mode for a place:
 * the form decides here, not the model alone.
 */
const place = { purpose: 'gallery_3d', entityType: 'place' }
const character = { purpose: 'gallery_3d', entityType: 'character' }
const hunyuan = 'fal-ai/hunyuan-3d/v3.1/pro/image-to-3d'

// prettier-ignore
test.each<[keyof typeof stores, object, FieldForm, string]>([
  ['image', { model: 'blackforestlabs/flux-3.1/fast/text-to-image' }, {},
    'resolution flux-ratio number-of-images flux-quality output-format'],
  ['image', { model: 'openai/gpt-image-2.6/flare/text-to-image' }, {},
    'maximum-charge reasoning background gpt-size number-of-images gpt-image-quality output-format'],
  ['image', { model: 'google/nano-banana-3' }, {},
    'maximum-charge background number-of-images nano-resolution nano-ratio nano-web-search nano-limit nano-thinking output-format'],
  ['image', { model: 'an-older-model' }, {}, ''],
  ['image', { model: hunyuan }, character,
    'source-image-3d hunyuan-type hunyuan-faces hunyuan-pbr hunyuan-views hunyuan-seed'],
  ['image', { model: hunyuan, hunyuanGenerateType: 'Geometry' }, character,
    'source-image-3d hunyuan-type hunyuan-faces hunyuan-views hunyuan-seed'],
  ['image', { model: hunyuan }, place, 'world-mode'],
  ['image', { model: 'atlas', worldPromptMode: 'multi-image' }, place, 'world-mode world-images'],
  ['text', { model: 'gpt-6-luna' }, {},
    'text-images primary-text-image max-tokens temperature top-p presence-penalty frequency-penalty'],
  ['text', { model: 'gpt-5.6' }, {},
    'text-images primary-text-image max-tokens verbosity reasoning-effort'],
])('a form for %s with %j %j shows what the model understands', (medium, changes, form, keys) => {
  // Joining the keys makes the order part of the check, so moving a block in its table fails here
  // too.
  expect(openForm(medium, changes, form).fields().map(({ key }) => key).join(' ')).toBe(keys)
})

// prettier-ignore
test.each<[object, FieldForm, key: string, shown: unknown, typed: unknown, stored: object, shownThen: unknown]>([
  [{ model: 'google/nano-banana-3' }, {}, 'number-of-images', '1', '30', { numImages: 30 }, '4'],
  [{ model: 'google/nano-banana-3' }, {}, 'maximum-charge', '1', '2,5', { imageMaxCostUSD: 2.5 }, '2.5'],
  [{ model: 'google/nano-banana-3', aspectRatio: '2:1' }, {}, 'nano-ratio', '16:9', '1:8', { aspectRatio: '1:8' }, '1:8'],
  [{ model: 'google/nano-banana-3', imageSize: 'huge' }, {}, 'nano-resolution', '1K', '8K',
    { imageSize: { width: 8192, height: 8192 } }, '8K'],
  [{ model: 'google/nano-banana-3', numImages: 4 }, {}, 'nano-limit', false, true, { numImages: 1 }, true],
  [{ model: hunyuan }, character, 'hunyuan-faces', '500000', '20000', { hunyuanFaceCount: 40_000 }, '40000'],
  [{ model: hunyuan }, character, 'hunyuan-faces', '500000', '1,200,000', { hunyuanFaceCount: 1_200_000 }, '1200000'],
  [{ model: hunyuan, hunyuanFaceCount: 800_000 }, character, 'hunyuan-faces', '800000', '', { hunyuanFaceCount: 500_000 }, '500000'],
  [{ model: hunyuan, seed: 7 }, character, 'hunyuan-seed', '7', '', { seed: undefined }, ''],
])('with %j, %j, %s shows %j; typing %j stores %j', (changes, form, key, shown, typed, stored, shownThen) => {
  const { read, actions, fields } = openForm('image', changes, form)
  const { control } = fields().find((field) => field.key === key) as SettingField<never>
  // A media control has neither a setting nor read and write, so this also narrows the type for
  // the two calls below.
  if (control.kind === 'media') throw new Error('Media are read through their target.')
  // Passes the current settings each time, so the second call sees what was written in between.
  const shownNow = () => readSetting(control, { settings: read(), actions } as never, form)
  expect(shownNow()).toBe(shown)
  writeSetting(control, { settings: read(), actions } as never, typed)
  // Compares only the listed settings; the rest may hold anything.
  expect(read()).toMatchObject(stored)
  // Stored and shown may differ: typing 30 images stores 30, yet the box then shows 4, the most
  // that the model makes. Turning on nano-limit with four images stores numImages 1, which is what
  // lets the switch read true.
  expect(shownNow()).toBe(shownThen)
})
