/*
 * Picks the text that a prompt field opens with, from the medium, the kind of record and the
 * model. The checks run from special to general and the first match wins, with the plain
 * description as the last resort. Pictures have rules of their own in `firstImagePrompt`.
 */
import { sanitizeDescription } from '@/frontend/lib/values/sanitize-description'
import { panelizableScene } from '@/frontend/lib/worlds/genres/scene-template'
import { LIP_SYNC_MODEL } from '../models/video-tools'
import { isImageCompositionModel, isImageGenerationModel, isImageUpscaleModel } from './image-model-roles'
import { isSceneScriptGeneration } from './scene-script-prompt'
import { getStoryboardFirstFramePrompt } from './storyboard-frame-prompts'

const sampleSpeech =
  "Hello, I'm excited to share this story with you. This is a demonstration of text-to-speech lip sync technology."

const soundOfAClip =
  'Begin with the distinct sound of the main action in the video. Add layered audio elements that enhance the scene. Include subtle ambient sounds and textures that match the visual environment. Finish with background atmosphere and fitting environmental sounds, for an immersive result that complements the visual story.'

interface OpenedForm {
  /** The medium, or the text field that is to be written. */
  type: string
  entityType?: string
  description?: string
  selectedGenre?: string
  model?: string
}

/** What a prompt field holds before anybody writes. */
export function initializeTemplate(form: OpenedForm): string {
  const { type, entityType, description = '', selectedGenre, model = '' } = form
  if (type === 'video') {
    if (model === LIP_SYNC_MODEL) return sampleSpeech
    return model.includes('mmaudio') ? soundOfAClip : description.trim()
  }
  // Any genre counts, even an empty text. This comes before the picture rules, so such a universe
  // keeps its description unchanged.
  if (entityType === 'universe' && selectedGenre !== undefined) return description
  if (type === 'image') return firstImagePrompt(entityType, description, model)
  if (type === 'audio' && model) return ''
  return isSceneScriptGeneration(entityType, type) ? panelizableScene.description : description
}

function firstImagePrompt(entityType: string | undefined, description: string, model: string): string {
  const words = sanitizeDescription(description)
  // A scene without a model is held back here, so that it gets the storyboard's first frame prompt
  // below.
  if (words && (!model || isImageGenerationModel(model)) && (model || entityType !== 'scene')) return words
  const composes = isImageCompositionModel(model)
  if (entityType === 'scene' && (!model || composes)) return getStoryboardFirstFramePrompt(description)
  // Models that start from a picture open with an empty field. Others get the description as it
  // was passed in, not the sanitized words.
  return composes || isImageUpscaleModel(model) ? '' : description
}
