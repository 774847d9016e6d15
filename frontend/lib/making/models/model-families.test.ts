/*
 * Checks that the model families recognise exactly the right model names, and that a few family
 * helpers give the expected answers. The first test runs every predicate on each name in its table
 * and compares the full list of those that said yes, so an unexpected match fails just like a
 * missing one. The remaining tests cover how FLUX variants are switched, the longest Seedance clip
 * and the lookup of MiniMax looks.
 */
import { expect, test } from 'vitest'
import { isFluxModel, resolveFluxVariant } from './flux'
import { isCurrentImageModel } from './image-models'
import {
  isKlingReferenceToVideoModel,
  isKlingVideoEditModel,
  isKlingVideoReferenceModel,
  isKlingVideoToVideoModel,
} from './kling'
import {
  MINIMAX_H3_LORA_PRESETS,
  findLoraPresetByUrl,
  isMinimaxH3FamilyModel,
  isMinimaxH3LoraModel,
  isMinimaxH3MaxModel,
  isMinimaxH3MaxTurboModel,
} from './minimax-h3'
import { getSeedanceMaxDuration } from './seedance'
import { isVideoGenerationModel, isVideoPostProcessingModel } from './video-models'

/**
 * The order matters: Object.entries keeps it, and toEqual compares lists in order, so each row of
 * the table has to name its families in this same sequence.
 */
const tests = {
  isFluxModel,
  isCurrentImageModel,
  isKlingReferenceToVideoModel,
  isKlingVideoEditModel,
  isKlingVideoReferenceModel,
  isKlingVideoToVideoModel,
  isMinimaxH3FamilyModel,
  isMinimaxH3LoraModel,
  isMinimaxH3MaxModel,
  isMinimaxH3MaxTurboModel,
  isVideoGenerationModel,
  isVideoPostProcessingModel,
}

test.each<[model: string, families: (keyof typeof tests)[]]>([
  ['blackforestlabs/flux-3.1/fast/edit-image', ['isFluxModel', 'isCurrentImageModel']],
  ['blackforestlabs/flux-3.1/nano-banana', []],
  ['fal-ai/nano-banana-3/edit', ['isCurrentImageModel']],
  ['fal-ai/nano-banana-2', []],
  [
    'kling/v4/reference-to-video',
    [
      'isKlingReferenceToVideoModel',
      'isKlingVideoReferenceModel',
      'isKlingVideoToVideoModel',
      'isVideoPostProcessingModel',
    ],
  ],
  [
    'fal-ai/kling-video/o3/pro/video-to-video/reference',
    ['isKlingVideoReferenceModel', 'isKlingVideoToVideoModel'],
  ],
  ['fal-ai/kling-video/o3/pro/reference-to-video', ['isKlingReferenceToVideoModel']],
  [
    'minimax/h3/text-to-video/lora',
    ['isMinimaxH3FamilyModel', 'isMinimaxH3LoraModel', 'isVideoGenerationModel'],
  ],
  ['minimax/h3-max/image-to-video', ['isMinimaxH3FamilyModel', 'isMinimaxH3MaxModel']],
  ['minimax-h3-max-turbo', ['isMinimaxH3FamilyModel', 'isMinimaxH3MaxTurboModel', 'isVideoGenerationModel']],
  ['fal-ai/video-upscaler', []],
])('%s belongs to %j', (model, families) => {
  const matching = Object.entries(tests).filter(([, belongs]) => belongs(model))
  expect(matching.map(([name]) => name)).toEqual(families)
})

test('the quality picks the FLUX model and leaves others alone', () => {
  // Without a quality the fast variant is chosen, so "fast/" is put in. With "pro" below it is
  // taken out again, and the rest of the path stays.
  expect(resolveFluxVariant('blackforestlabs/flux-3.1/edit-image')).toBe(
    'blackforestlabs/flux-3.1/fast/edit-image',
  )
  expect(resolveFluxVariant('blackforestlabs/flux-3.1/fast/text-to-image', 'pro')).toBe(
    'blackforestlabs/flux-3.1/text-to-image',
  )
  expect(resolveFluxVariant('google/nano-banana-3', 'pro')).toBe('google/nano-banana-3')
})

test('only Seedance 2.5 makes clips of half a minute', () => {
  expect(getSeedanceMaxDuration('bytedance/seedance-2.5/reference-to-video')).toBe(30)
  expect(getSeedanceMaxDuration('bytedance/seedance-2.0/image-to-video')).toBe(15)
})

test('a ready-made look is found by its address', () => {
  const [look] = MINIMAX_H3_LORA_PRESETS
  // The space added at the end shows that padding around an address doesn't prevent a match, while
  // a blank address finds nothing.
  expect(findLoraPresetByUrl(`${look?.url} `)).toBe(look)
  expect(findLoraPresetByUrl(' ')).toBeUndefined()
})
