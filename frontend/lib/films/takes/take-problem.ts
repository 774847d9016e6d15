/*
 * Finds the first thing that keeps the next take from being made and words it. The checks go from
 * the model to what depends on it, and the first that fails ends the search.
 */
import { englishTranslator } from '@/frontend/lib/language/translator'
import { isDurationOffered, type TakeChoices } from './take-choices'

const mostSeedanceReferences = 9

/** How many pictures a Frame can be made from. */
export const frameReferenceLimit = (model: string) => (model.includes('gpt-image-2') ? 9 : 4)

/** Why the next take can't be made yet, with the first thing to mend; nothing when it can. */
export function takeProblem(choices: TakeChoices, copy = englishTranslator): string | undefined {
  const { target, model, modelAvailable, unavailableModel, duration, videoCapability } = choices
  const { isSeedanceClip, clipSource, hasApprovedClip } = choices
  const { referenceCount, missingReferenceCount, availableReferenceCount } = choices
  const tooMany = (limit: number) =>
    referenceCount > limit ? copy('This model accepts at most {0} reference images.', limit) : undefined

  // A model that is gone also has `modelAvailable` false, so this has to come first or the general
  // message below would hide it.
  if (unavailableModel) return copy('The saved model is unavailable. Choose another model.')
  if (!model || !modelAvailable) return copy('Choose a model.')
  if (target === 'image') {
    if (missingReferenceCount === 1) return copy('{0} selected reference image is missing.', 1)
    if (missingReferenceCount > 1) {
      return copy('{0} selected reference images are missing.', missingReferenceCount)
    }
    return tooMany(frameReferenceLimit(model))
  }
  // Holds for clips of every model; the checks after it concern Seedance alone.
  if (!isDurationOffered(duration, videoCapability)) return copy('Choose a duration supported by this model.')
  if (!isSeedanceClip) return undefined
  if (clipSource === 'continue_clip') {
    return hasApprovedClip ? undefined : copy('Approve a Clip before continuing it.')
  }
  // Here the take may go without any pictures, so none are asked for.
  if (clipSource === 'automatic') return undefined
  if (availableReferenceCount === 0) return copy('Choose a Shot reference with an image.')
  // The limit of the model's capability goes first, even if it is 0; the constant serves only
  // where none is given.
  return tooMany(videoCapability?.max_reference_images ?? mostSeedanceReferences)
}
