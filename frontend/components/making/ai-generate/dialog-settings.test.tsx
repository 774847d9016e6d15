// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import type { GenerationSceneData } from '@/frontend/lib/making/generations/generation-scene-data'
import { FLUX_FAST_EDIT_MODEL, FLUX_FAST_TEXT_TO_IMAGE_MODEL } from '@/frontend/lib/making/models/flux'
import { GPT_IMAGE_MODEL } from '@/frontend/lib/making/models/gpt-image'
import { CRYSTAL_UPSCALER_MODEL } from '@/frontend/lib/making/models/image-models'
import { KLING_V4_MODEL, KLING_VIDEO_EDIT_MODEL } from '@/frontend/lib/making/models/kling'
import { NANO_BANANA_EDIT_MODEL } from '@/frontend/lib/making/models/nano-banana'
import { SEEDANCE_25_MODEL } from '@/frontend/lib/making/models/seedance'
import { VEO_MODEL } from '@/frontend/lib/making/models/veo'
import { openDialogSettings } from './dialog-settings'
import { handOffActions } from './hand-offs'
import { chooseStudio, type HandOff } from './studio-choice'
import { useArrivingSceneData } from './use-arriving-scene-data'
import { useDialogSettings } from './use-dialog-settings'
import { usePromptDrafts } from './use-prompt-drafts'
import { useUnsentWords, useWaitingRequest } from './waiting-request'

// All of them exist, so every way leads on.
vi.mock('./studios', () => ({ studios: new Proxy({}, { get: () => () => null }) }))

beforeEach(() => localStorage.clear())

const savedImageModel = () => openDialogSettings({ type: 'image' }).image.read().model

test('what a page gives along concerns only the medium that it asks for', () => {
  openDialogSettings({ type: 'image' }).image.actions.updateModel(FLUX_FAST_TEXT_TO_IMAGE_MODEL)
  const prefills = { prefillImageModel: CRYSTAL_UPSCALER_MODEL, prefillImageUrl: '/a.png' }
  const { upscale } = openDialogSettings({ type: 'upscale', ...prefills })
  expect(upscale.read()).toMatchObject({ model: CRYSTAL_UPSCALER_MODEL, inputImageUrl: '/a.png' })
  expect(savedImageModel()).toBe(FLUX_FAST_TEXT_TO_IMAGE_MODEL)
})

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

test('a panel’s picture has its shape, also where a model makes sizes', () => {
  openDialogSettings({ type: 'image' }).image.actions.updateModel(GPT_IMAGE_MODEL)
  const { image } = openDialogSettings({ type: 'image', sceneData: { imageAspectRatioPrefill: '2:3' } })
  expect(image.read().imageSize).toBe('portrait_4_3')
})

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
  expect(video.read().structuredPrompt).toEqual({
    activeReferences: 'ACTIVE REFERENCES\n- Mara (character)',
    scene: 'Mara waits.',
    cameraMode: 'kinetic',
    stylePrefix: 'Ink\nCAMERA MODE: KINETIC — motivated restless camera.',
    shotDuration: '4s',
    camera: { lens: '85mm' },
  })
})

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
beforeEach(() => (trail = []))

test('the way back from an edit finds the references, and keeps what was chosen meanwhile', () => {
  const dialog = openDialog()
  act(() => dialog.current.image.actions.updateFlux2EditCharacterImageUrls(['/mara.png']))
  act(() => dialog.current.onEditImage?.('/made.png'))
  expect(dialog.current.image.settings.flux2EditCharacterImageUrls).toEqual(['/made.png'])
  act(() => dialog.current.image.actions.updateModel(FLUX_FAST_TEXT_TO_IMAGE_MODEL))
  act(() => dialog.current.onExitEditMode?.())
  expect(dialog.current.image.settings).toMatchObject({
    model: FLUX_FAST_EDIT_MODEL,
    flux2EditCharacterImageUrls: ['/mara.png'],
  })
})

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

test('a changed clip takes nothing over from the one that was made before, and the way back finds it', () => {
  const dialog = openDialog()
  const shots = [1, 2].map((number) => ({ prompt: `Shot ${number}`, duration: '5' }))
  const before = { klingPromptMode: 'multi', klingMultiPrompt: shots, klingV2VImageUrls: ['/mara.png'] }
  act(() => dialog.current.video.actions.change((settings) => ({ ...settings, ...before })))
  act(() => dialog.current.onEditVideo?.('/made.mp4'))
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
  openDialogSettings({ type: 'video' }).video.actions.updateKlingMultiPrompt([shot, shot])
  const dialog = openDialog()
  act(() => dialog.current.onMakeVideo?.('/made.png'))
  expect(dialog.current.video.settings.klingMultiPrompt).toHaveLength(1)
  act(() => dialog.current.onEditVideo?.('/made.mp4'))
  expect(dialog.current.video.settings).toMatchObject({
    model: KLING_VIDEO_EDIT_MODEL,
    videoUrl: '/made.mp4',
  })
  act(() => dialog.current.onExitEditMode?.())
  const back = { model: KLING_V4_MODEL, videoUrl: '', startImageUrl: '/made.png' }
  expect(dialog.current.video.settings).toMatchObject(back)
  act(() => dialog.current.video.actions.updateModel(VEO_MODEL))
  expect(dialog.current.video.settings.inputImageUrl).toBe('/made.png')
})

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
  expect(setTemplateAction.mock.calls).toEqual([[expect.stringMatching(/^Mara waits\..*Tense/)]])

  act(() => result.current.actions.updateAspectRatio('1:1'))
  rerender({ ...arriving, shotReferencePrefill: [{ ...mara }] })
  expect(result.current.settings.aspectRatio).toBe('1:1')
})

const openWithWaiting = () =>
  renderHook(() => {
    const { waiting, wait } = useWaitingRequest({ type: 'image', entityId: 'mara' })
    const stores = useDialogSettings({ type: 'image' }, waiting?.settings)
    return { wait, stores, prompt: usePromptDrafts('image', '', waiting?.drafts) }
  })

test('a request that lacked credits is there again after they were bought, once', () => {
  const { result, unmount } = openWithWaiting()
  const pictures = ['/mara.png', 'blob:chosen']
  act(() => result.current.prompt.setTemplateAction('Mara waits.'))
  act(() => result.current.stores.image.actions.updateFlux2EditCharacterImageUrls(pictures))
  act(() => result.current.wait(result.current.prompt.drafts, result.current.stores))
  unmount()

  const again = openWithWaiting()
  expect(again.result.current.prompt.template).toBe('Mara waits.')
  expect(again.result.current.stores.image.settings.flux2EditCharacterImageUrls).toEqual(['/mara.png'])
  again.unmount()
  expect(openWithWaiting().result.current.prompt.template).toBe('')
})

const openForWords = () =>
  renderHook(() => {
    const { place, waiting } = useWaitingRequest({ type: 'image', entityId: 'mara' })
    const stores = useDialogSettings({ type: 'image' }, waiting?.settings)
    const prompt = usePromptDrafts('image', 'A portrait', waiting?.drafts)
    return { prompt, stores, send: useUnsentWords(place, prompt.drafts, stores, false) }
  })

test('words wait for the next dialog until something is made of them', async () => {
  const untouched = openForWords()
  untouched.unmount()
  const first = openForWords()
  expect(first.result.current.prompt.template).toBe('A portrait')
  act(() => first.result.current.prompt.setTemplateAction('Mara waits.'))
  act(() => first.result.current.stores.image.actions.updateAspectRatio('9:16'))
  first.unmount()

  // The dialog was closed when the refusal came.
  const second = openForWords()
  expect(second.result.current.stores.image.settings.aspectRatio).toBe('9:16')
  const refusals: ((reason: Error) => void)[] = []
  const answer = new Promise<string>((_, refuse) => refusals.push(refuse))
  let ended: Promise<unknown> = Promise.resolve()
  act(() => void (ended = second.result.current.send(() => answer).catch(() => undefined)))
  second.unmount()
  const meanwhile = openForWords()
  expect(meanwhile.result.current.prompt.template).toBe('A portrait')
  meanwhile.unmount()
  refusals[0]?.(new Error('The lamp went out.'))
  await ended

  const third = openForWords()
  expect(third.result.current.prompt.template).toBe('Mara waits.')
  await act(() => third.result.current.send(async () => 'made'))
  third.unmount()
  expect(openForWords().result.current.prompt.template).toBe('A portrait')
})

/** Opens the dialog with what its page hands over, has something written there, and closes it. */
function visit(opening: Parameters<typeof useWaitingRequest>[0], ...written: string[]) {
  const { result, unmount } = renderHook(() => {
    const { place, waiting } = useWaitingRequest(opening)
    const stores = useDialogSettings(opening, waiting?.settings)
    const prompt = usePromptDrafts(chooseStudio(opening), 'A clip', waiting?.drafts)
    useUnsentWords(place, prompt.drafts, stores, false)
    return { prompt, stores }
  })
  const { settings } = result.current.stores.video
  const { template } = result.current.prompt
  for (const words of written) act(() => result.current.prompt.setTemplateAction(words))
  return { settings, template, video: result.current.stores.video.actions, unmount }
}
const clipFrom = (currentPanelImageUrl: string) => ({
  type: 'video' as const,
  sceneData: { currentPanelImageUrl },
})

test.each([KLING_V4_MODEL, VEO_MODEL, SEEDANCE_25_MODEL])(
  'a clip by %s begins with the picture it was opened on, whatever waited',
  (model) => {
    const first = visit(clipFrom('/mara.png'), 'She turns around.')
    act(() => {
      first.video.updateModel(model)
      first.video.updateSeedanceReferenceImageUrls(['/mara.png', '/pier.png'])
    })
    first.unmount()

    const plain = visit({ type: 'video' })
    expect(JSON.stringify(plain.settings)).not.toContain('/mara.png')
    plain.unmount()

    const second = visit(clipFrom('/ben.png'))
    expect(second.template).toBe('She turns around.')
    expect(second.settings.startImageUrl || second.settings.inputImageUrl).toBe('/ben.png')
    expect(JSON.stringify(second.settings)).not.toContain('/mara.png')
    second.unmount()
  },
)

test('what is to change in a clip doesn’t wait for a new one', () => {
  const edit = visit({ type: 'video', prefillVideoEditSourceUrl: '' }, 'Make it rain.')
  act(() => edit.video.updateVideoSource('/storm.mp4'))
  edit.unmount()
  expect(visit({ type: 'video' }).settings.videoUrl).toBe('')
})
