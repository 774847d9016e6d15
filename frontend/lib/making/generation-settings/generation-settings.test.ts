// @vitest-environment jsdom
import { beforeEach, describe, expect, test } from 'vitest'
import { settleClipQuality } from './clip-quality'
import { createAudioSettings } from './use-audio-settings'
import { createImageSettings } from './use-image-settings'
import { clearVideoSourceInputs, createVideoSettings } from './use-video-settings'

/**
 * These must be the keys that the settings are read from, or the records saved below would go
 * unseen.
 */
const imageKey = 'tembrel_image_generation_settings'
const videoKey = 'tembrel_video_generation_settings'
const nano = 'google/nano-banana-3'
const flux = 'blackforestlabs/flux-3.1/fast/text-to-image'

const save = (key: string, record: unknown) => localStorage.setItem(key, JSON.stringify(record))

// Settings outlive the store that wrote them, so without this a test would begin with what the one
// before it saved.
beforeEach(() => localStorage.clear())

describe('pictures', () => {
  // Each row holds a name, the saved record, the entity type, the mode and the fields to expect.
  // Replacing a model leaves the other usable values alone: the upscaler gives way but its aspect
  // ratio stays, and the 3D row keeps its 3 images. A value of the wrong type falls back to the
  // default, so the string '7' gives 1 image.
  test.each([
    ['nothing saved', undefined, 'character', 'image', { model: nano }],
    ['a scene without references', undefined, 'scene', 'image', { model: nano }],
    ["a place's model", undefined, 'place', '3d', { model: 'atlas' }],
    [
      'an older FLUX model',
      { model: 'fal-ai/flux-2-pro' },
      'item',
      'image',
      { model: flux, flux2Quality: 'pro' },
    ],
    [
      'an upscaler',
      { model: 'some/upscaler', aspectRatio: '1:1' },
      'item',
      'image',
      { model: nano, aspectRatio: '1:1' },
    ],
    [
      'the first 3D model',
      { model: nano, numImages: 3 },
      'item',
      '3d',
      { model: 'fal-ai/pixal3d', numImages: 3 },
    ],
    [
      'values that no field can hold',
      { model: 7, numImages: '7', seed: null, flux2EditItemImageUrls: ['/a.png'] },
      'item',
      'image',
      { model: nano, numImages: 1, flux2EditItemImageUrls: [] },
    ],
    ['a list in place of a record', ['x'], 'item', 'image', { model: nano }],
  ] as const)('%s', (_name, saved, entityType, mode, expected) => {
    if (saved) save(imageKey, saved)
    expect(createImageSettings(entityType, mode).read()).toMatchObject(expected)
  })

  test('a file from the disk is forgotten: its address ends with the page', () => {
    const { actions } = createImageSettings('item', '3d')
    actions.updateImageUrl('blob:https://app/1')
    actions.updateHunyuanBackImageUrl('/back.png')
    // A second store stands for a reloaded page, as it knows only what was saved.
    const saved = createImageSettings('item', '3d').read()
    expect(saved).toMatchObject({ imageUrl: '', hunyuanBackImageUrl: '/back.png' })
  })

  test('references choose the model that reads them, and a person may go back', () => {
    const { read, actions } = createImageSettings('character')
    const model = () => read().model
    // The first reference moves the settings from the text model to the edit model of the same
    // family.
    actions.updateFlux2EditCharacterImageUrls(['/tove.png'])
    expect(model()).toBe(`${nano}/edit`)
    // References were there before and the previous model was in the family, so the text model
    // counts as the person's own choice.
    actions.updateModel(nano)
    // One more reference doesn't undo that choice, because the settings before this change had
    // references already.
    actions.updateFlux2EditItemImageUrls(['/lamp.png'])
    expect(model()).toBe(nano)
    // Here the previous model belongs to another family, so this isn't a return by hand, and the
    // references call for the edit model.
    actions.updateModel(flux)
    expect(model()).toBe('blackforestlabs/flux-3.1/fast/edit-image')
    // A blank address counts as no reference, but the lamp still holds the edit model until the
    // next call removes it.
    actions.updateFlux2EditCharacterImageUrls([''])
    actions.updateFlux2EditItemImageUrls([])
    expect(model()).toBe(flux)
  })

  test('the safety check of a FLUX model stays off once a person has switched it off', () => {
    const { read, actions } = createImageSettings()
    actions.updateEnableSafetyChecker(false)
    // Arriving at a FLUX model switches the check on, even though it was off for the model before.
    actions.updateModel(flux)
    expect(read().enableSafetyChecker).toBe(true)
    actions.updateEnableSafetyChecker(false)
    // An unrelated change settles the settings again; since the model is the same as before, the
    // checks aren't set anew.
    actions.updateNumImages(2)
    expect(read().enableSafetyChecker).toBe(false)
  })

  test('a deleted picture is no reference any more', () => {
    const { read, actions } = createImageSettings()
    actions.updateFlux2EditCharacterImageUrls(['/api/images/a.png'])
    // The reference is kept under /api/images/ while the path to forget begins with /images/, and
    // both have to count as one file. With the last reference gone, the text model is back as
    // well.
    actions.forgetFile('/images/a.png')
    expect(read()).toMatchObject({ flux2EditCharacterImageUrls: [], model: nano })
  })
})

describe('clips', () => {
  // Only a saved name is replaced in this way. In a running store 'kling/v4/video-to-video/edit'
  // can still be chosen, as tests further down do.
  test.each([
    ['hailuo-02', 'kling-v4'],
    ['kling-v3', 'kling-v4'],
    ['kling/v4/reference-to-video', 'kling-v4'],
    ['kling/v4/video-to-video/edit', 'kling-v4'],
    ['mirelo-ai/sfx1.6/video-to-video', 'mirelo-ai/sfx2.0/video-to-video'],
    ['fal-ai/veo3.1/fast/image-to-video', 'fal-ai/veo3.1/image-to-video'],
  ])('a saved %s goes on as %s', (stored, current) => {
    save(videoKey, { model: stored })
    expect(createVideoSettings().read().model).toBe(current)
  })

  test('a fast Veo that was saved with the usual mode stays fast', () => {
    // Reading replaces the fast model name by the usual one, so the mode is all that can carry the
    // speed on; the name therefore wins over the saved 'normal'.
    save(videoKey, { model: 'fal-ai/veo3.1/fast/image-to-video', veo3Mode: 'normal' })
    expect(createVideoSettings().read().veo3Mode).toBe('fast')
  })

  // A length moves to the nearest one that the chosen model makes: 20 falls to 15 for kling-v3,
  // and 2 rises to 3 for the reference model. Seedance keeps its length as a string in a field of
  // its own, yet duration follows it, so '40' becomes 30. Its 1080p falls to 720p for 2.5 and
  // stays for 2.0.
  test.each([
    ['kling-v3', { duration: 20 }, { duration: 15, cfgScale: 0.5 }],
    ['kling/v4/reference-to-video', { duration: 2 }, { duration: 3, aspectRatio: 'auto' }],
    ['fal-ai/veo3.1/fast/image-to-video', {}, { veo3Mode: 'fast' }],
    ['fal-ai/veo3.1/image-to-video', { veo3Mode: 'fast' }, { veo3Mode: 'normal', cfgScale: 0.75 }],
    [
      'bytedance/seedance-2.5/image-to-video',
      { seedanceDuration: '40', seedanceResolution: '1080p' },
      { duration: 30, seedanceResolution: '720p' },
    ],
    [
      'bytedance/seedance-2.0/image-to-video',
      { seedanceDuration: '20', seedanceResolution: '1080p' },
      { duration: 15, seedanceResolution: '1080p' },
    ],
  ])('choosing %s sets what it can do', (model, before, after) => {
    const { read, actions } = createVideoSettings()
    // The earlier choices have to be in place before the model changes, as that change is what
    // adjusts them.
    actions.applySettingsSnapshot(before)
    actions.updateModel(model)
    expect(read()).toMatchObject(after)
  })

  test('a quality that a model lacks is neither shown nor ordered, and is there again for the next', () => {
    const { read, actions } = createVideoSettings()
    actions.updateKlingO3Tier('4k')
    actions.updateModel('kling/v4/video-to-video/edit')
    expect(settleClipQuality(read()).klingO3Tier).toBe('standard')
    // The new store reads the saved edit model as kling-v4, which offers 4k. The choice shows
    // again because settling returned a copy and left the stored tier alone.
    expect(settleClipQuality(createVideoSettings().read()).klingO3Tier).toBe('4k')
  })

  // The middle and end pictures belong to the old start, so a new first frame has to empty them.
  const old = { startImageUrl: '/old.png', klingMiddleImageUrls: ['/pier.png'], endImageUrl: '/end.png' }
  // The frame goes where the model reads it: into inputImageUrl for Veo, with startImageUrl left
  // empty, and for Seedance 2.5 also to the front of its references.
  test.each([
    ['kling-v4', old, { startImageUrl: '/frame.png', klingMiddleImageUrls: [], endImageUrl: '' }],
    ['fal-ai/veo3.1/image-to-video', {}, { inputImageUrl: '/frame.png', startImageUrl: '' }],
    [
      'bytedance/seedance-2.5/image-to-video',
      { seedanceReferenceImageUrls: ['/mara.png'] },
      { startImageUrl: '/frame.png', seedanceReferenceImageUrls: ['/frame.png', '/mara.png'] },
    ],
  ])('%s goes on from the last frame of a clip', (model, before, after) => {
    const { read, actions } = createVideoSettings()
    actions.applySettingsSnapshot({ model, ...before })
    actions.updateStartFrame('/frame.png')
    expect(read()).toMatchObject(after)
    // Another model begins with it, too, whatever references were chosen for that one earlier.
    actions.updateH3ReferenceImageUrls(['/mara.png'])
    // In the Veo row the frame sits in inputImageUrl, so the change of model has to carry it over
    // to startImageUrl and put it before '/mara.png'.
    actions.updateModel('minimax-h3')
    expect(read()).toMatchObject({
      startImageUrl: '/frame.png',
      h3ReferenceImageUrls: ['/frame.png', '/mara.png'],
    })
  })

  test('a video stays while another way to change it is tried', () => {
    const { read, actions } = createVideoSettings()
    actions.updateModel('kling/v4/video-to-video/edit')
    // The address is stored in the field that the current model reads, and each change of model
    // takes it along: to lipSyncVideoUrl for lip sync, to videoUrl for subtitles.
    actions.updateVideoSource('/pier.mp4')
    actions.updateModel('kwaivgi/kling-lip-sync')
    expect(read().lipSyncVideoUrl).toBe('/pier.mp4')
    actions.updateVideoSource('/harbour.mp4')
    actions.updateModel('veed/subtitles')
    expect(read().videoUrl).toBe('/harbour.mp4')
  })

  test('nothing of the last clip is sent with the next one', () => {
    const { read, actions } = createVideoSettings()
    // Two shots are enough to switch the mode to 'multi', and the duration becomes their sum, 5 +
    // 7 = 12.
    actions.updateKlingMultiPrompt([
      { prompt: 'A bell', duration: '5' },
      { prompt: 'A lamp', duration: '7' },
    ])
    actions.updateKlingMiddleImageUrls(['/middle.png'])
    actions.updateH3ReferenceImageUrls(['/mara.png'])
    expect(read()).toMatchObject({ klingPromptMode: 'multi', duration: 12 })
    // One blank shot of five seconds is left afterwards, not an empty list.
    clearVideoSourceInputs(actions)
    expect(read()).toMatchObject({
      klingPromptMode: 'single',
      klingMultiPrompt: [{ prompt: '', duration: '5' }],
      klingMiddleImageUrls: [],
      h3ReferenceImageUrls: [],
    })
  })
})

test('speech saved in kilobits is spoken at full quality', () => {
  // A bitrate of 128 is taken as kilobits and read as 128,000 bits.
  save('tembrel_audio_generation_settings', { model: 'minimax/speech-2.8-hd', bitrate: 128, text: 'kept?' })
  const { read, actions } = createAudioSettings()
  expect(read().bitrate).toBe(128_000)
  actions.updateEmotion('happy')
  actions.updateText('Good evening')
  // The emotion is one of the lasting fields and comes back in a new store; the text belongs to
  // one request and starts empty.
  expect(createAudioSettings().read()).toMatchObject({ emotion: 'happy', text: '' })
})
