/*
 * Pins how stored node kinds and model names, which may be old, misspelt or missing, resolve to
 * present ones. It also covers the switch between an image model and its editing twin, and the
 * models that new nodes start with.
 */
import { expect, test } from 'vitest'
import {
  getWorkflowModelLabel,
  resolveWorkflowNodeModel,
  switchImageModelForReferences,
  WORKFLOW_DEFAULT_MODELS,
} from './workflow-models'

// An exact tool model moves a node to that tool's kind. Otherwise a name that contains a listed
// one counts, as "mmaudio-v2" does once "fal-ai/" is dropped, and "kling-v3" matches none, so it
// gets the first video model. A note has no models and keeps the name it was given.
test.each([
  ['video', 'veed/subtitles', 'veed_subtitles', 'veed/subtitles'],
  ['video', 'fal-ai/mmaudio-v2', 'video_sound', 'fal-ai/mmaudio-v2'],
  ['audio', 'fal-ai/minimax/voice-design', 'voice', 'fal-ai/minimax/voice-design'],
  ['sfx', '', 'video_sound', 'fal-ai/mmaudio-v2'],
  ['video_sound', 'mmaudio-v2', 'video_sound', 'fal-ai/mmaudio-v2'],
  ['video', ' Veo3-Fast ', 'video', 'fal-ai/veo3.1/fast/image-to-video'],
  ['video', 'FAL-AI/VEO3.1/IMAGE-TO-VIDEO', 'video', 'fal-ai/veo3.1/image-to-video'],
  ['video', 'kling-v3', 'video', 'kling-v4'],
  ['lip_sync', 'kling-v4', 'lip_sync', 'kwaivgi/kling-lip-sync'],
  ['image', 'openai/gpt-image-2.6/flare/edit', 'image', 'openai/gpt-image-2.6/flare/text-to-image'],
  ['text', 'gpt-3', 'text', 'gpt-6-luna'],
  ['Image', 'kling-v4', 'note', 'kling-v4'],
])('a stored %s node with the model "%s" is a %s node on %s', (storedKind, stored, kind, model) => {
  expect(resolveWorkflowNodeModel(storedKind, stored)).toEqual({ kind, model })
})

// A place offers the set builder alone, other entities the object models, and without an entity
// type both are accepted, so "atlas" stays.
test.each([
  ['place', 'fal-ai/pixal3d', 'atlas'],
  ['character', 'atlas', 'fal-ai/pixal3d'],
  [undefined, 'atlas', 'atlas'],
])('3D on a %s, stored with %s, is made by %s', (entityType, stored, model) => {
  expect(resolveWorkflowNodeModel('model_3d', stored, entityType).model).toBe(model)
})

test.each([
  ['google/nano-banana-3', 'google/nano-banana-3/edit'],
  ['openai/gpt-image-2.6/flare/text-to-image', 'openai/gpt-image-2.6/flare/edit'],
  ['blackforestlabs/flux-3.1/fast/text-to-image', 'blackforestlabs/flux-3.1/fast/edit-image'],
])('%s edits pictures as %s under the same name', (words, edit) => {
  expect(switchImageModelForReferences(words, true)).toBe(edit)
  expect(switchImageModelForReferences(edit, false)).toBe(words)
  expect(getWorkflowModelLabel(edit, 'image')).toBe(getWorkflowModelLabel(words, 'image'))
  // A model that no list holds would be labelled with its raw id, slash included.
  expect(getWorkflowModelLabel(edit, 'image')).not.toContain('/')
})

// Apart from the fixed tools, each default is the first entry of its kind's list, so reordering a
// list changes it.
test('new nodes start with these models', () => {
  expect(WORKFLOW_DEFAULT_MODELS).toEqual({
    text: 'gpt-6-luna',
    image: 'blackforestlabs/flux-3.1/fast/text-to-image',
    video: 'kling-v4',
    lip_sync: 'kwaivgi/kling-lip-sync',
    video_sound: 'fal-ai/mmaudio-v2',
    veed_subtitles: 'veed/subtitles',
    video_upscaler: 'fal-ai/video-upscaler',
    voice: 'fal-ai/minimax/voice-clone',
    video_to_audio: 'fal-ai/kling-video/video-to-audio',
    audio: 'minimax/speech-2.8-hd',
    image_upscale: 'tembrel/crystal-upscaler',
    model_3d: 'fal-ai/pixal3d',
  })
})
