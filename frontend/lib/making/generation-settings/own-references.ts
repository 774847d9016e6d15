/*
 * Takes out of a video settings record the reference media that its chosen model does not read. A
 * table pairs each reference field with a test on the model's name; `withOwnReferences` runs the
 * tests against `settings.model` and puts the default back wherever the test fails. A field
 * without a row in the table passes through untouched, so a new kind of reference needs a row to
 * be cleared.
 */
import {
  isKlingV4Model,
  isKlingVideoToVideoModel,
  KLING_V3_MODEL,
  KLING_V4_MODEL,
} from '@/frontend/lib/making/models/kling'
import { isMinimaxH3OrMaxModel } from '@/frontend/lib/making/models/minimax-h3'
import { isSeedance25Model, isSeedanceModel } from '@/frontend/lib/making/models/seedance'
import { isVeoModel } from '@/frontend/lib/making/models/veo'
import { isVideoGenerationModel } from '@/frontend/lib/making/models/video-models'
import { DEFAULT_VIDEO_GENERATION_SETTINGS, type VideoGenerationSettings } from './video-settings'

const takesElements = (model: string) =>
  [KLING_V4_MODEL, KLING_V3_MODEL].includes(model) || isKlingVideoToVideoModel(model)

/** Which models read the pictures, clips and sounds that settings hold. */
const readers: [field: keyof VideoGenerationSettings, reads: (model: string) => boolean][] = [
  ['startImageUrl', (model) => isVideoGenerationModel(model) && !isVeoModel(model)],
  ['endImageUrl', isVideoGenerationModel],
  ['inputImageUrl', isVeoModel],
  ['klingMiddleImageUrls', isKlingV4Model],
  ['klingV2VImageUrls', (model) => isKlingV4Model(model) || isKlingVideoToVideoModel(model)],
  ['klingElements', takesElements],
  ['h3ReferenceImageUrls', isMinimaxH3OrMaxModel],
  ['h3ReferenceVideoUrls', isMinimaxH3OrMaxModel],
  ['h3ReferenceAudioUrls', isMinimaxH3OrMaxModel],
  ['seedanceReferenceImageUrls', isSeedanceModel],
  ['seedanceReferenceVideoUrls', isSeedance25Model],
  ['seedanceReferenceAudioUrls', isSeedance25Model],
]

/** The settings with the references of the chosen model alone. Its form shows no others, so nobody pays for them. */
export function withOwnReferences(settings: VideoGenerationSettings): VideoGenerationSettings {
  const others = readers.filter(([, reads]) => !reads(settings.model))
  // With a Veo model, for example, `startImageUrl` falls back to its default while `inputImageUrl`
  // stays. The defaults are shared, not copied, so an array in the result must not be changed in
  // place.
  const none = others.map(([field]) => [field, DEFAULT_VIDEO_GENERATION_SETTINGS[field]])
  // The blanks come last so that they win over the given values.
  return { ...settings, ...Object.fromEntries(none) }
}
