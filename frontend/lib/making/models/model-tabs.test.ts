/*
 * Follows a form's model from the tabs on offer to the model that will be used. Each row gives a
 * scope and a chosen model, then the label of the tab that should open, what its select shows and
 * the replacement. An undefined replacement means that the chosen model may stay.
 */
import { expect, test } from 'vitest'
import { MUSIC_MODEL, SPEECH_MODEL, VOICE_CLONE_MODEL } from './audio-models'
import { FLUX_FAST_TEXT_TO_IMAGE_MODEL } from './flux'
import { CRYSTAL_UPSCALER_MODEL } from './image-models'
import { findActiveTab, keepLockedTab, listModelTabs, replacementModel, shownModel } from './model-tabs'
import { PIXAL3D_MODEL, TRIPO_MODEL } from './models-3d'
import { NANO_BANANA_EDIT_MODEL, NANO_BANANA_MODEL } from './nano-banana'

/**
 * The universe matters for sound: without one, listModelTabs offers only the voice makers and
 * leaves out music, noise and the speech model.
 */
const hero = { entityType: 'character', universeId: 'u' }
const shape = { type: 'image', purpose: 'gallery_3d' }

// What a form offers, which tab is open, what its select shows, and what replaces a model that isn't offered.
test.each([
  [
    'an edit model',
    { type: 'image' },
    NANO_BANANA_EDIT_MODEL,
    'Image Generation',
    NANO_BANANA_MODEL,
    undefined,
  ],
  ['the upscaler', { type: 'image' }, CRYSTAL_UPSCALER_MODEL, 'Upscale', CRYSTAL_UPSCALER_MODEL, undefined],
  [
    'a picture model that is gone',
    { type: 'image' },
    'flux-1',
    'Image Generation',
    FLUX_FAST_TEXT_TO_IMAGE_MODEL,
    FLUX_FAST_TEXT_TO_IMAGE_MODEL,
  ],
  ['a place’s world', { ...shape, entityType: 'place' }, PIXAL3D_MODEL, '3D Generation', 'atlas', 'atlas'],
  ['a 3D model', { ...shape, ...hero }, TRIPO_MODEL, '3D Generation', TRIPO_MODEL, undefined],
  [
    'a 3D model that is gone',
    { ...shape, ...hero },
    'marble-1.1',
    '3D Generation',
    PIXAL3D_MODEL,
    PIXAL3D_MODEL,
  ],
  ['music', { type: 'audio', ...hero }, MUSIC_MODEL, 'Music', MUSIC_MODEL, undefined],
  [
    'a voice without a universe',
    { type: 'audio' },
    SPEECH_MODEL,
    'Speech',
    VOICE_CLONE_MODEL,
    VOICE_CLONE_MODEL,
  ],
  [
    'a locked tab',
    { type: 'audio', lockedTabId: 'music', ...hero },
    SPEECH_MODEL,
    'Music',
    MUSIC_MODEL,
    MUSIC_MODEL,
  ],
  [
    'an unknown lock',
    { type: 'audio', lockedTabId: 'x', ...hero },
    SPEECH_MODEL,
    'Speech',
    SPEECH_MODEL,
    undefined,
  ],
])(
  '%s',
  (_case, { lockedTabId, ...scope }: { type: string; lockedTabId?: string }, model, label, shown, next) => {
    // The lock is applied before the active tab is sought, so a model from another tab can't open
    // its own. With an unknown lock all tabs remain. No row asks for video, so its model list can
    // be empty.
    const tabs = keepLockedTab(listModelTabs({ ...scope, videoModels: [] }), lockedTabId)
    const active = findActiveTab(tabs, model)
    expect(active?.label).toBe(label)
    expect(active && shownModel(active, model)).toBe(shown)
    expect(replacementModel(tabs, model)).toBe(next)
  },
)
