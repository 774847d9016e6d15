// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { toast } from '@/frontend/components/ui/toast'
import type {
  GenerationRequest,
  GenerationResult,
} from '@/frontend/lib/making/generations/generation-request'
import { addEntityGalleryMedia } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import type { DialogType } from './studio-choice'
import { useButtonGeneration } from './use-button-generation'

/**
 * Calls of vi.mock are moved above the imports, so the functions they use must be hoisted as well.
 */
const { generate, cancelVideoGeneration } = vi.hoisted(() => ({
  generate: vi.fn(),
  cancelVideoGeneration: vi.fn(() => Promise.resolve(true)),
}))
vi.mock('@/frontend/lib/making/generations/orchestrator', () => ({
  orchestrator: { generate, cancelVideoGeneration },
}))
vi.mock('@/frontend/lib/worlds/entity-media/entity-media-requests', () => ({
  addEntityGalleryMedia: vi.fn(),
}))

beforeEach(() => {
  // Also drops answers that an earlier test queued but never used.
  generate.mockReset()
  vi.spyOn(console, 'error').mockImplementation(() => {})
})

const scope = { entityType: 'character', entityId: 'c', universeId: 'u' }
const request = (type: string, settings: object = {}) =>
  ({ type, prompt: 'A lamp', settings: { model: 'kling-v4', ...settings }, ...scope }) as GenerationRequest

/**
 * Renders the hook as for an open dialog of this type. The page's callbacks are spies, and
 * '/own.png' stands for what the page showed before.
 */
function open(type: DialogType) {
  const page = {
    onGenerated: vi.fn<(value: string) => void | Promise<void>>(),
    onGenerationStart: vi.fn(),
    onGenerationError: vi.fn(),
    onGenerationCancel: vi.fn(),
    pictureBefore: '/own.png',
  }
  const options = { type, isOpen: true, callbacks: page, onSent: () => {} }
  const { result, rerender } = renderHook(useButtonGeneration, { initialProps: options })
  // Queues one answer, sends one request and returns what generate resolves to. The kind may
  // differ from the dialog's type, as for a clip made in an image dialog.
  const make = async (answer: GenerationResult, kind: string = type, settings = {}) => {
    generate.mockResolvedValueOnce(answer)
    let delivered
    await act(async () => (delivered = await result.current.generate(request(kind, settings))))
    return delivered
  }
  const received = () => page.onGenerated.mock.calls.map(([value]) => value)
  // The button is the ref from renderHook: read its current value each time, or the functions of
  // an old render are called.
  return { button: result, page, options, rerender, make, received }
}

test('every picture reaches the page, though one can’t be stored', async () => {
  const { page, make, received } = open('image')
  // Only the first hand-over fails; the second must still be tried.
  page.onGenerated.mockRejectedValueOnce(new Error('The gallery is full.'))
  const urls = ['/a.png', '/b.png']
  const delivered = await make({ urls }, 'image', { model: 'google/nano-banana-3', numImages: 10 })
  expect(received()).toEqual(urls)
  expect(delivered).toMatchObject({ urls, deliveryError: 'The gallery is full.' })
  // Ten were asked for, but the page is told the number that getImageCount allows this model.
  expect(page.onGenerationStart).toHaveBeenCalledWith(4)
  expect(page.onGenerationError).toHaveBeenCalledOnce()
})

test('a page whose new picture is deleted gets the one before it, and at last its own', async () => {
  const { button, make, received } = open('image')
  await make({ urls: ['/a.png', '/b.png', '/c.png'] }, 'image', { model: 'google/nano-banana-3' })
  // Taking back '/a.png' changes nothing for the page, which shows '/c.png', and '/earlier.png'
  // was not made here. Without '/c.png' the last one left is '/b.png'; without that, none is left
  // and pictureBefore returns.
  for (const deleted of ['/a.png', '/earlier.png', '/c.png', '/b.png'])
    await act(() => button.current.takeBack(deleted))
  // The first three calls are the pictures as they were made.
  expect(received().slice(3)).toEqual(['/b.png', '/own.png'])
})

test('where there is room for one picture, the page gets the one that is shown when the dialog closes', async () => {
  const { button, make, received } = open('image')
  const urls = ['/a.png', '/b.png', '/c.png']
  await make({ urls }, 'image', { model: 'google/nano-banana-3' })
  // The page took '/c.png' last, so choosing '/b.png' hands it over once more.
  act(() => button.current.finish('/b.png'))
  // It has the last one already, and an earlier picture was only looked at.
  for (const shown of ['/c.png', '/earlier.png', null]) act(() => button.current.finish(shown))
  expect(received()).toEqual([...urls, '/b.png'])
  // Unless somebody asks for it.
  for (const asked of ['/earlier.png', '/a.png']) act(() => button.current.takeUp(asked))
  expect(received().slice(4)).toEqual(['/earlier.png'])
})

test('a clip made of a picture goes to the entity’s own gallery', async () => {
  const { page, make } = open('image')
  await make({ videoUrl: '/a.mp4' }, 'video')
  expect(addEntityGalleryMedia).toHaveBeenCalledWith(expect.objectContaining(scope), 'video', '/a.mp4')
  // Should the window be gone by then, the service puts it there.
  expect(generate.mock.lastCall?.[0]).toMatchObject({ joinsGallery: true })
  expect(page.onGenerated).not.toHaveBeenCalled()
  expect(page.onGenerationStart).not.toHaveBeenCalled()
})

test('of several texts the page gets one: the chosen, else the last', async () => {
  const name = open('name')
  for (const text of ['Ida', 'Ada', 'Mara']) await name.make({ text })
  // Texts wait until the dialog closes, unlike pictures, which are handed over as they arrive.
  expect(name.received()).toEqual([])
  act(() => name.button.current.finish())
  expect(name.received()).toEqual(['Mara'])

  const title = open('title')
  await title.make({ text: '# The **Tide**' })
  // The choice is made by the raw text and outlasts the later 'Another'. The Markdown is stripped
  // only on the way to the page, and only for a title.
  act(() => title.button.current.chooseText('# The **Tide**'))
  await title.make({ text: 'Another' })
  act(() => title.button.current.finish())
  expect(title.received()).toEqual(['The Tide'])
})

test('a result that comes after the dialog has closed reaches the page as it is by then', async () => {
  const { button, page, options, rerender } = open('description')
  // Keeps the resolver, so that the answer can be given after the dialog has closed.
  const answers: ((result: GenerationResult) => void)[] = []
  generate.mockReturnValueOnce(new Promise<GenerationResult>((resolve) => answers.push(resolve)))
  let ended: Promise<unknown> = Promise.resolve()
  // The promise is stored rather than returned, or act would wait for an answer that comes only
  // later.
  await act(async () => void (ended = button.current.generate(request('description'))))
  act(() => button.current.finish())
  expect(page.onGenerationCancel).toHaveBeenCalledOnce()
  const later = vi.fn()
  // The request was sent with the old callbacks; the result must go to the new onGenerated.
  rerender({ ...options, isOpen: false, callbacks: { ...page, onGenerated: later } })
  await act(async () => {
    answers[0]?.({ text: 'Late, but here.' })
    await ended
  })
  expect(later).toHaveBeenCalledWith('Late, but here.')
})

test('a dialog that is opened again makes the next picture beside the last one', async () => {
  const { button, options, rerender, make, received } = open('image')
  // Never settles, so this request stays under way to the end of the test.
  generate.mockReturnValueOnce(new Promise(() => {}))
  await act(async () => void button.current.generate(request('image')))
  // Refused while the first is under way, so its queued answer is left over and has to be reset.
  expect(await make({ urls: ['/b.png'] })).toBeUndefined()
  generate.mockReset()
  rerender({ ...options, isOpen: false })
  // Opening again lets go of the earlier request, which frees the way for another without stopping
  // the first.
  rerender({ ...options, isOpen: true })
  await make({ urls: ['/b.png'] })
  expect(received()).toEqual(['/b.png'])
  // Two were running and one has ended, so the count is still one.
  expect(button.current.isGenerating).toBe(true)
})

test('a cancelled clip is no result and no failure', async () => {
  const { page, make } = open('video')
  // The usage that comes with a cancelled clip doesn't make it a result.
  expect(await make({ status: 'canceled', usage: { cost: 1 } })).toBeUndefined()
  expect(page.onGenerationCancel).toHaveBeenCalledOnce()
  expect(page.onGenerated).not.toHaveBeenCalled()
  expect(page.onGenerationError).not.toHaveBeenCalled()
})

test('a clip that is cancelled at once is stopped as soon as the service has taken it', async () => {
  const { button } = open('video')
  generate.mockReturnValueOnce(new Promise(() => {}))
  await act(async () => void button.current.generate(request('video')))
  act(() => button.current.cancel())
  // Without a request id there is nothing to cancel yet; the request is only marked as unwanted.
  expect(cancelVideoGeneration).not.toHaveBeenCalled()
  const [, { onStarted }] = generate.mock.calls[0] as [unknown, { onStarted: (started: object) => void }]
  // The id arrives, the mark is found, and the cancelling is sent with the model of the request.
  onStarted({ requestId: 'r1' })
  await vi.waitFor(() => expect(cancelVideoGeneration).toHaveBeenCalledWith('r1', 'kling-v4'))

  // The request is still under way, so it can be cancelled again; this time the service declines,
  // and the user is told.
  cancelVideoGeneration.mockResolvedValueOnce(false)
  const say = vi.spyOn(toast, 'error')
  act(() => button.current.cancel())
  await vi.waitFor(() => expect(say).toHaveBeenCalledWith(expect.stringMatching(/^Couldn’t cancel/)))
})
