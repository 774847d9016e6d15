/*
 * Describes what the 3D gallery form asks for. A place gets a world made from words, pictures or a
 * video, and anything else gets an object made from one source image. The tests at the top look at
 * the form and not only at the settings, because the purpose and the kind of entity aren't
 * settings. The Hunyuan block adds its options to the object's form when that model is chosen.
 */
import { text } from '@/frontend/lib/language/text'
import type { ImageGenerationSettings } from '@/frontend/lib/making/generation-settings/image-settings'
import type { ImageSettingsStore } from '@/frontend/lib/making/generation-settings/use-image-settings'
import { HUNYUAN_DEFAULT_FACE_COUNT, HUNYUAN3D_PRO_MODEL } from '@/frontend/lib/making/models/models-3d'
import { sourceImage, worldImages, worldVideo } from '@/frontend/lib/making/pick-targets/image-targets'
import { typedWhole } from '@/frontend/lib/values/typed-numbers'
import { type FieldBlock, type FieldForm, single } from './generation-field'

type ImageBlock = FieldBlock<ImageSettingsStore>

/**
 * Never true together with `isObject`, so a form shows either the world's inputs or the object's
 * image.
 */
const isWorld = ({ purpose, entityType }: FieldForm) => purpose === 'gallery_3d' && entityType === 'place'
/**
 * A 3D form that names no entity type counts as an object, because only `place` is singled out. A
 * form with another purpose, or with none, is neither of the two.
 */
const isObject = ({ purpose, entityType }: FieldForm) => purpose === 'gallery_3d' && entityType !== 'place'
/**
 * Makes a `shows` test for one source type. With `worldPromptMode` at `image`, only the field
 * built with `startsFrom('image')` passes; at `text` none of the three does, and the mode select
 * stands alone. The strings have to match the values of that select.
 */
const startsFrom =
  (mode: string) =>
  ({ worldPromptMode }: ImageGenerationSettings) =>
    worldPromptMode === mode

/** What a place's world is made from: words, pictures or a video. */
export const worldInput: ImageBlock = {
  key: 'world-input',
  section: 'media',
  shows: (_, form) => isWorld(form),
  fields: [
    {
      key: 'world-mode',
      label: text('Media Input'),
      hint: text('Choose the source type first. The matching fields will appear below.'),
      control: {
        kind: 'choice',
        options: [
          { value: 'text', label: text('Text prompt') },
          { value: 'image', label: text('Single image') },
          { value: 'multi-image', label: text('Multiple images') },
          { value: 'video', label: text('Video') },
        ],
        setting: 'worldPromptMode',
      },
    },
    {
      key: 'world-image',
      shows: startsFrom('image'),
      label: text('Source Image'),
      hint: text('Use one image prompt for World Labs place generation.'),
      isRequired: true,
      control: { kind: 'media', target: worldImages, size: 'sm' },
    },
    {
      key: 'world-images',
      shows: startsFrom('multi-image'),
      label: text('Source Images'),
      hint: text('Use 2-8 images for World Labs multi-image world generation.'),
      isRequired: true,
      control: { kind: 'media', target: worldImages },
    },
    {
      key: 'world-video',
      shows: startsFrom('video'),
      label: text('Source Video'),
      hint: text('Use a video prompt for World Labs place generation.'),
      isRequired: true,
      control: { kind: 'media', target: worldVideo },
    },
  ],
}

export const sourceImageOf3D: ImageBlock = single({
  key: 'source-image-3d',
  section: 'media',
  // The first argument holds the settings, which don't matter here: the image is asked for
  // whichever 3D model is chosen.
  shows: (_, form) => isObject(form),
  label: text('Source Image'),
  hint: text('Use an existing image or paste a URL for 3D model generation.'),
  isRequired: true,
  control: { kind: 'media', target: sourceImage },
})

export const hunyuanOptions: ImageBlock = {
  key: 'hunyuan-3d',
  section: 'controls',
  // Needs both the form and the model, so the options stay away from a place even if the settings
  // still name the Hunyuan model.
  shows: ({ model }, form) => isObject(form) && model === HUNYUAN3D_PRO_MODEL,
  fields: [
    {
      key: 'hunyuan-type',
      label: text('Generate type'),
      hint: text('Normal = textured model. Geometry = white mesh only.'),
      control: {
        kind: 'choice',
        options: [
          { value: 'Normal', label: text('Normal (textured)') },
          { value: 'Geometry', label: text('Geometry only') },
        ],
        read: ({ hunyuanGenerateType }) => hunyuanGenerateType,
        write: ({ updateHunyuanGenerateType }, type: string) => updateHunyuanGenerateType(type),
      },
    },
    {
      key: 'hunyuan-faces',
      label: text('Face count'),
      hint: [
        text('Target polygon count (40,000–1,500,000). Default {0}. Custom values add $0.15.'),
        HUNYUAN_DEFAULT_FACE_COUNT,
      ],
      control: {
        kind: 'number',
        min: 40_000,
        max: 1_500_000,
        step: 1000,
        // The setting is a number and the field works with text, so it is turned into text here
        // and back into a whole number in `write`.
        read: ({ hunyuanFaceCount }) => String(hunyuanFaceCount),
        write: ({ updateHunyuanFaceCount }, typed) =>
          updateHunyuanFaceCount(typedWhole(typed, HUNYUAN_DEFAULT_FACE_COUNT)),
      },
    },
    {
      key: 'hunyuan-pbr',
      // White meshes have no materials to generate. Hiding the switch only leaves it out of the
      // form; nothing in this table resets `hunyuanEnablePbr`.
      shows: ({ hunyuanGenerateType }) => hunyuanGenerateType !== 'Geometry',
      label: text('PBR materials'),
      hint: text('Generate metallic, roughness, and normal textures. Adds $0.15 per run.'),
      control: {
        kind: 'switch',
        label: text('Enable PBR materials'),
        setting: 'hunyuanEnablePbr',
      },
    },
    { key: 'hunyuan-views', draws: 'hunyuan-views' },
    {
      key: 'hunyuan-seed',
      label: text('Seed'),
      hint: text('Optional seed for reproducible meshes.'),
      control: {
        kind: 'number',
        placeholder: text('Random'),
        // Compares with `undefined` and not by truth, so that a seed of 0 is shown as `0` and not
        // as an empty field.
        read: ({ seed }) => (seed === undefined ? '' : String(seed)),
        // Uses `change` to edit the settings as a whole, and returns a copy with only the seed
        // replaced.
        write: ({ change }, typed) =>
          change((settings) => {
            // `parseInt` reads the leading digits: `42` gives 42 and `7.9` gives 7. An emptied
            // field gives `NaN`, which is stored as `undefined` and so reads back as an empty
            // field.
            const seed = Number.parseInt(typed, 10)
            return { ...settings, seed: Number.isNaN(seed) ? undefined : seed }
          }),
      },
    },
  ],
}

/**
 * A place passes the test of the first block only. An object passes the second, and the third as
 * well when its model is Hunyuan.
 */
export const model3DFields: readonly ImageBlock[] = [worldInput, sourceImageOf3D, hunyuanOptions]
