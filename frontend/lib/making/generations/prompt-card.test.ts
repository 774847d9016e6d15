/*
 * Checks which variant each kind of form gets, with partial forms that leave optional fields to
 * their defaults.
 */
import { expect, test } from 'vitest'
import { KLING_CREATE_VOICE_MODEL, VOICE_DESIGN_MODEL } from '../models/audio-models'
import { CRYSTAL_UPSCALER_MODEL } from '../models/image-models'
import { SUBTITLES_MODEL } from '../models/video-tools'
import { promptCardVariant } from './prompt-card'

/**
 * Three cases build on this: a character gets no field, a place without `worldPromptMode` counts
 * as made from text and gets a prompt, and one made from an image gets none.
 */
const shape = { type: 'image', purpose: 'gallery_3d' }

test.each([
  [{ type: 'upscale' }, 'hidden'],
  [{ type: 'image', model: CRYSTAL_UPSCALER_MODEL }, 'hidden'],
  [{ type: 'video', model: SUBTITLES_MODEL }, 'hidden'],
  [{ type: 'video', model: 'kling-v4' }, 'prompt'],
  [{ ...shape, entityType: 'character' }, 'hidden'],
  [{ ...shape, entityType: 'place' }, 'prompt'],
  [{ ...shape, entityType: 'place', worldPromptMode: 'image' }, 'hidden'],
  [{ type: 'audio', model: KLING_CREATE_VOICE_MODEL }, 'voice'],
  [{ type: 'audio', model: VOICE_DESIGN_MODEL }, 'prompt'],
  [{ type: 'name' }, 'prompt'],
])('a form of %j shows its words as %s', (form, variant) => {
  expect(promptCardVariant(form)).toBe(variant)
})
