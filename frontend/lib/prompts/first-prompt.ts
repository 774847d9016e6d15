/*
 * Chooses the text that a prompt field starts with, by medium, entity and model. The checks run
 * from the special cases to the general one, so their order matters: video, a universe with a
 * genre, images, audio with a model, and finally the description or the template for a scene
 * script. Images have their own function, since models that edit pictures start differently from
 * those that make them from text.
 */
import { panelizableScene } from '../genres/scene-template'
import { FLUX_FAST_EDIT_MODEL, FLUX_FAST_TEXT_TO_IMAGE_MODEL } from '../models/flux'
import { GPT_IMAGE_EDIT_MODEL, GPT_IMAGE_MODEL } from '../models/gpt-image'
import { CRYSTAL_UPSCALER_MODEL } from '../models/image-models'
import { NANO_BANANA_EDIT_MODEL, NANO_BANANA_MODEL } from '../models/nano-banana'
import { LIP_SYNC_MODEL } from '../models/video-tools'
import { sanitizeDescription } from '../writing/sanitize-description'
import { isSceneScriptGeneration } from './scene-script-prompt'
import { getStoryboardFirstFramePrompt } from './storyboard-frame-prompts'

/** Older models have prompts of their own, or none. */
const generationModels = [FLUX_FAST_TEXT_TO_IMAGE_MODEL, NANO_BANANA_MODEL, GPT_IMAGE_MODEL]
/**
 * These start empty, except for a scene, which gets the storyboard's prompt for a first frame.
 */
const compositionModels = [FLUX_FAST_EDIT_MODEL, NANO_BANANA_EDIT_MODEL, GPT_IMAGE_EDIT_MODEL]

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
  // `selectedGenre` gets no default because a later check tells `undefined` from an empty string.
  const { type, entityType, description = '', selectedGenre, model = '' } = form
  if (type === 'video') {
    if (model === LIP_SYNC_MODEL) return sampleSpeech
    // Matches a part of the model's name, so any model whose name contains it gets the sound
    // prompt.
    return model.includes('mmaudio') ? soundOfAClip : description.trim()
  }
  // Stands before the image check, so with a genre given, even an empty one, a universe's
  // description is returned uncleaned.
  if (entityType === 'universe' && selectedGenre !== undefined) return description
  if (type === 'image') return firstImagePrompt(entityType, description, model)
  if (type === 'audio' && model) return ''
  return isSceneScriptGeneration(entityType, type) ? panelizableScene.description : description
}

function firstImagePrompt(entityType: string | undefined, description: string, model: string): string {
  const words = sanitizeDescription(description)
  // The cleaned description is used for a listed model, or without a model for anything but a
  // scene. A scene without a model goes on to the storyboard prompt below.
  if (words && (!model || generationModels.includes(model)) && (model || entityType !== 'scene')) return words
  const composes = compositionModels.includes(model)
  if (entityType === 'scene' && (!model || composes)) return getStoryboardFirstFramePrompt(description)
  // What is left starts empty for editing and upscaling models, and otherwise with the description
  // as it came.
  return composes || model === CRYSTAL_UPSCALER_MODEL ? '' : description
}
