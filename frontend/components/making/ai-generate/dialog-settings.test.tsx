// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import type { GenerationSceneData } from '@/frontend/lib/making/generations/generation-scene-data'
import { FLUX_FAST_EDIT_MODEL, FLUX_FAST_TEXT_TO_IMAGE_MODEL } from '@/frontend/lib/making/models/flux'
import { GPT_IMAGE_MODEL } from '@/frontend/lib/making/models/gpt-image'
import { CRYSTAL_UPSCALER_MODEL } from '@/frontend/lib/making/models/image-models'
import { KLING_V4_MODEL, KLING_VIDEO_EDIT_MODEL } from '@/frontend/lib/making/models/kling'
import { NANO_BANANA_EDIT_MODEL } from '@/frontend/lib/making/models/nano-banana'
import { VEO_MODEL } from '@/frontend/lib/making/models/veo'
import { openDialogSettings } from './dialog-settings'
import { handOffActions } from './hand-offs'
import type { HandOff } from './studio-choice'
import { useArrivingSceneData } from './use-arriving-scene-data'
import { useDialogSettings } from './use-dialog-settings'

// All of them exist, so every way leads on.
vi.mock('./studios', () => ({ studios: new Proxy({}, { get: () => () => null }) }))

// Choices outlast an opening through local storage, so a model picked in one test would otherwise
// be the starting point of the next.
beforeEach(() => localStorage.clear())

/**
 * Opens the settings anew, so it reads what was stored and not what an earlier store still holds
 * in memory.
 */
const savedImageModel = () => openDialogSettings({ type: 'image' }).image.read().model

// Every opening builds the image settings too, even one for upscaling. Were the prefills handed to
// all media, the upscaler would be saved as the person's image model.
test('what a page gives along concerns only the medium that it asks for', () => {
  openDialogSettings({ type: 'image' }).image.actions.updateModel(FLUX_FAST_TEXT_TO_IMAGE_MODEL)
  const prefills = { prefillImageModel: CRYSTAL_UPSCALER_MODEL, prefillImageUrl: '/a.png' }
  const { upscale } = openDialogSettings({ type: 'upscale', ...prefills })
  expect(upscale.read()).toMatchObject({ model: CRYSTAL_UPSCALER_MODEL, inputImageUrl: '/a.png' })
  expect(savedImageModel()).toBe(FLUX_FAST_TEXT_TO_IMAGE_MODEL)
})

// The references are sorted by kind: the place becomes the background and the character joins the
// list of characters. No model was chosen before, so a scene gets the edit model that can take
// both.
test('a panel’s picture begins with the pictures of whom it must show', () => {
  const shotReferencePrefill = [
    { entityType: 'character' as const, entityName: 'Mara', imageUrl: '/mara.png' },
    { entityType: 'place' as const, entityName: 'The pier', imageUrl: '/pier.png' },
  ]
  const sceneData = { shotReferencePrefill, imageAspectRatioPrefill: '3:4' }
  const { image } = openDialogSettings({ type: 'image', entityType: 'scene', sceneData })
  expect(image.read()).toMatchObject({
    model: NANO_BANANA_EDIT_MODEL,
    aspectRatio: '3:4',
    flux2EditBackgroundImageUrl: '/pier.png',
    flux2EditCharacterImageUrls: ['/mara.png'],
  })
})

// No entity type is given, which shows that the frame's shape doesn't depend on the opening being
// for a scene. For this model the ratio 2:3 has to arrive in `imageSize`, as `portrait_4_3`.
test('a panel’s picture has its shape, also where a model makes sizes', () => {
  openDialogSettings({ type: 'image' }).image.actions.updateModel(GPT_IMAGE_MODEL)
  const { image } = openDialogSettings({ type: 'image', sceneData: { imageAspectRatioPrefill: '2:3' } })
  expect(image.read().imageSize).toBe('portrait_4_3')
})

// The shot names a text-to-image model but also brings a picture of Mara, so the edit model of the
// same family is expected in its place.
test('a shot brings its direction, and keeps the model that reads its pictures', () => {
  const sceneData = {
    shotMetadataPrefill: {
      frame_generation_model: FLUX_FAST_TEXT_TO_IMAGE_MODEL,
      action_dialogue: 'Mara waits.',
      lens: '85mm',
      camera_mode: 'kinetic',
      duration: 4,
      shot_references: [{ entity_type: 'character', entity_id: 'mara' }],
    },
    artDirection: 'Ink',
    content: 'Panel 1',
    context: { characters: [{ id: 'mara', name: 'Mara' }] },
    shotReferencePrefill: [{ entityType: 'character' as const, entityName: 'Mara', imageUrl: '/mara.png' }],
  }
  const { image } = openDialogSettings({ type: 'image', entityType: 'scene', sceneData })
  expect(image.read()).toMatchObject({
    model: FLUX_FAST_EDIT_MODEL,
    structuredPrompt: { scene: 'Mara waits.', camera: { lens: '85mm' } },
  })
  const { video } = openDialogSettings({ type: 'video', entityType: 'scene', sceneData })
  // An exact comparison, unlike the one for the image: the panel's `content` must not slip into
  // the prompt. The reference `mara` is resolved to her name through `context.characters`, the
  // duration 4 becomes `4s`, and the camera mode adds its own line below the art direction.
  expect(video.read().structuredPrompt).toEqual({
    activeReferences: 'ACTIVE REFERENCES\n- Mara (character)',
    scene: 'Mara waits.',
    cameraMode: 'kinetic',
    stylePrefix: 'Ink\nCAMERA MODE: KINETIC — motivated restless camera.',
    shotDuration: '4s',
    camera: { lens: '85mm' },
  })
})

/**
 * Runs the real settings and hand-off actions together, with `trail` in the part of the dialog
 * that remembers the steps taken. The trail is a plain variable, so pushing to it renders nothing
 * by itself; the hook sees the latest step at its next render.
 */
function openDialog(sceneData?: GenerationSceneData) {
  return renderHook(() => {
    const stores = useDialogSettings({ type: 'image' })
    const ways = handOffActions({
      stores,
      sceneData,
      handOff: trail.at(-1),
      onHandOff: (next) => void trail.push(next),
      onHandBack: () => void trail.pop(),
    })
    return { ...stores, ...ways }
  }).result
}
let trail: HandOff[] = []
// A step left over from an earlier test would be taken for the current hand-off.
beforeEach(() => (trail = []))

// Editing puts the made picture where the references were, so they have to be kept aside and
// brought back.
test('the way back from an edit finds the references, and keeps what was chosen meanwhile', () => {
  const dialog = openDialog()
  act(() => dialog.current.image.actions.updateFlux2EditCharacterImageUrls(['/mara.png']))
  act(() => dialog.current.onEditImage?.('/made.png'))
  expect(dialog.current.image.settings.flux2EditCharacterImageUrls).toEqual(['/made.png'])
  // Chosen during the edit, this model must survive the way back. As Mara's picture returns with
  // it, the family stays but its edit model is expected.
  act(() => dialog.current.image.actions.updateModel(FLUX_FAST_TEXT_TO_IMAGE_MODEL))
  act(() => dialog.current.onExitEditMode?.())
  expect(dialog.current.image.settings).toMatchObject({
    model: FLUX_FAST_EDIT_MODEL,
    flux2EditCharacterImageUrls: ['/mara.png'],
  })
})

// The shot's direction fills the prompt when the first clip is begun. A second clip from another
// picture changes only the start frame, because filling the prompt again would overwrite what was
// written in between.
test('a clip is directed as its shot is, and keeps its words when it is made of another picture', () => {
  const dialog = openDialog({ shotMetadataPrefill: { action_dialogue: 'Mara waits.', mood: 'Tense' } })
  act(() => dialog.current.onMakeVideo?.('/made.png'))
  expect(dialog.current.video.settings.structuredPrompt).toMatchObject({
    scene: 'Mara waits.',
    mood: 'Tense',
  })
  act(() => dialog.current.video.actions.updateStructuredPrompt({ scene: 'Mara runs.', mood: 'Tense' }))
  act(() => dialog.current.onExitEditMode?.())
  act(() => dialog.current.onMakeVideo?.('/another.png'))
  expect(dialog.current.video.settings).toMatchObject({
    startImageUrl: '/another.png',
    structuredPrompt: { scene: 'Mara runs.', mood: 'Tense' },
  })
})

// The earlier settings hold two shots and a reference picture. None of it may reach the edit of a
// finished clip, yet all of it must be there again after stepping back.
test('a changed clip takes nothing over from the one that was made before, and the way back finds it', () => {
  const dialog = openDialog()
  const shots = [1, 2].map((number) => ({ prompt: `Shot ${number}`, duration: '5' }))
  const before = { klingPromptMode: 'multi', klingMultiPrompt: shots, klingV2VImageUrls: ['/mara.png'] }
  act(() => dialog.current.video.actions.change((settings) => ({ ...settings, ...before })))
  act(() => dialog.current.onEditVideo?.('/made.mp4'))
  // The multi-shot mode has to fall back to `single`, or the old shots would still direct the
  // edit.
  expect(dialog.current.video.settings).toMatchObject({
    videoUrl: '/made.mp4',
    klingPromptMode: 'single',
    klingV2VImageUrls: [],
  })
  act(() => dialog.current.onExitEditMode?.())
  expect(dialog.current.video.settings).toMatchObject(before)
})

test('a clip begins with its picture alone, which follows to another model', () => {
  const shot = { prompt: 'An old shot', duration: '10' }
  // Stored before the dialog opens, so the two shots come from an earlier session and not from
  // this one.
  openDialogSettings({ type: 'video' }).video.actions.updateKlingMultiPrompt([shot, shot])
  const dialog = openDialog()
  act(() => dialog.current.onMakeVideo?.('/made.png'))
  // One shot is left of the two, so the old ones are cleared away and not merely hidden.
  expect(dialog.current.video.settings.klingMultiPrompt).toHaveLength(1)
  act(() => dialog.current.onEditVideo?.('/made.mp4'))
  expect(dialog.current.video.settings).toMatchObject({
    model: KLING_VIDEO_EDIT_MODEL,
    videoUrl: '/made.mp4',
  })
  // Two hand-offs lie behind by now, from picture to clip and from clip to edit. One step back
  // undoes only the second, so the clip still has its start picture and the edited video is gone.
  act(() => dialog.current.onExitEditMode?.())
  const back = { model: KLING_V4_MODEL, videoUrl: '', startImageUrl: '/made.png' }
  expect(dialog.current.video.settings).toMatchObject(back)
  // The models keep their picture in different fields. Changing from one to the other must carry
  // it from `startImageUrl` to `inputImageUrl`, or the clip would lose its beginning.
  act(() => dialog.current.video.actions.updateModel(VEO_MODEL))
  expect(dialog.current.video.settings.inputImageUrl).toBe('/made.png')
})

// The dialog opens with empty scene data, and the page supplies it in a later render. It has to
// take effect then, but only once, since pages hand over new objects with the same content.
test('who and what a page hands over while the dialog is open is made, and asked for, once', () => {
  const mara = { entityType: 'character' as const, entityName: 'Mara', imageUrl: '/mara.png' }
  const shot = { action_dialogue: 'Mara waits.', mood: 'Tense' }
  const setTemplateAction = vi.fn<(text: string) => void>()
  const { result, rerender } = renderHook(
    (sceneData: GenerationSceneData) => {
      const stores = useDialogSettings({ type: 'image', entityType: 'scene', sceneData })
      useArrivingSceneData({ type: 'image', sceneData, stores, setTemplateAction })
      return stores.image
    },
    { initialProps: {} },
  )
  const arriving = { shotReferencePrefill: [mara], imageAspectRatioPrefill: '3:4', shotMetadataPrefill: shot }
  rerender(arriving)
  expect(result.current.settings).toMatchObject({
    model: NANO_BANANA_EDIT_MODEL,
    aspectRatio: '3:4',
    flux2EditCharacterImageUrls: ['/mara.png'],
    structuredPrompt: { scene: 'Mara waits.' },
  })
  // One call with one text is expected. The pattern also wants the action first and the mood after
  // it on the same line, as the dot doesn't match a line break.
  expect(setTemplateAction.mock.calls).toEqual([[expect.stringMatching(/^Mara waits\..*Tense/)]])

  // The person now departs from the 3:4 that the page asked for.
  act(() => result.current.actions.updateAspectRatio('1:1'))
  // The array and the object in it are new, but their content is the same. Compared by identity
  // they would count as a new arrival, and 3:4 would overwrite the person's 1:1.
  rerender({ ...arriving, shotReferencePrefill: [{ ...mara }] })
  expect(result.current.settings.aspectRatio).toBe('1:1')
})
