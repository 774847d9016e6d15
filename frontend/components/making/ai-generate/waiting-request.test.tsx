// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { beforeEach, expect, test } from 'vitest'
import { KLING_V4_MODEL } from '@/frontend/lib/making/models/kling'
import { NANO_BANANA_MODEL } from '@/frontend/lib/making/models/nano-banana'
import { SEEDANCE_25_MODEL } from '@/frontend/lib/making/models/seedance'
import { VEO_MODEL } from '@/frontend/lib/making/models/veo'
import { chooseStudio } from './studio-choice'
import { useDialogSettings } from './use-dialog-settings'
import { usePromptDrafts } from './use-prompt-drafts'
import { useUnsentWords, useWaitingRequest } from './waiting-request'

// Requests are meant to outlast a dialog, so without this one test could find what another had
// left in storage.
beforeEach(() => localStorage.clear())

/**
 * Used for each opening in the first two tests, so they all share one place, and a later dialog
 * looks where an earlier one kept its request.
 */
const mara = { type: 'image', entityId: 'mara' } as const

/**
 * The order of the hooks matters: the waiting request is read first, because its settings and
 * drafts are taken up by the other two when they mount.
 */
const openWithWaiting = () =>
  renderHook(() => {
    const { waiting, wait } = useWaitingRequest(mara)
    const stores = useDialogSettings({ type: 'image' }, waiting?.left)
    return { wait, stores, prompt: usePromptDrafts('image', '', waiting?.drafts) }
  })

// Three mounts stand for three openings. The first keeps the request, the second takes it up, and
// the third finds nothing, since `useWaitingRequest` forgets a request once it has been read.
test('a request that lacked credits is there again after they were bought, once', () => {
  const { result, unmount } = openWithWaiting()
  // A blob address means nothing after its page is gone. The second opening is therefore expected
  // to have '/mara.png' alone.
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

/**
 * Like `openWithWaiting`, but words are kept without a call of `wait`. 'A portrait' is the
 * suggested text, which shows when no draft waits.
 */
const openForWords = () =>
  renderHook(() => {
    const { waiting } = useWaitingRequest(mara)
    const stores = useDialogSettings({ type: 'image' }, waiting?.left)
    const prompt = usePromptDrafts('image', 'A portrait', waiting?.drafts)
    return { prompt, stores, send: useUnsentWords(mara, prompt.drafts, stores, false) }
  })

// Follows the same words through typing, closing, a late refusal and a success, with a new mount
// for each opening.
test('words wait for the next dialog until something is made of them', async () => {
  // Suggested text isn't anyone's own, so closing this dialog leaves nothing behind.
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
  // Stays pending until the test calls the stored `refuse`, so the refusal can come after the
  // dialog was closed.
  const answer = new Promise<string>((_, refuse) => refusals.push(refuse))
  let ended: Promise<unknown> = Promise.resolve()
  // The callback returns nothing, so `act` doesn't wait for the pending answer. `ended` is kept to
  // wait for it later, and the catch stops the refusal from failing the test.
  act(() => void (ended = second.result.current.send(() => answer).catch(() => undefined)))
  second.unmount()
  const meanwhile = openForWords()
  // Words that are on their way count as sent and don't wait, so this dialog starts with the
  // suggestion.
  expect(meanwhile.result.current.prompt.template).toBe('A portrait')
  meanwhile.unmount()
  // `send` still finishes after its dialog is unmounted. It puts the words back because nothing
  // else waits in their place: `meanwhile` was closed untouched.
  refusals[0]?.(new Error('The lamp went out.'))
  await ended

  const third = openForWords()
  expect(third.result.current.prompt.template).toBe('Mara waits.')
  // Any result but undefined counts as made, so the words aren't put back and the last opening
  // shows the suggestion again.
  await act(() => third.result.current.send(async () => 'made'))
  third.unmount()
  expect(openForWords().result.current.prompt.template).toBe('A portrait')
})

/** Opens the dialog with what its page hands over, has something written there, and closes it. */
function visit(opening: Parameters<typeof useWaitingRequest>[0], ...written: string[]) {
  const { result, unmount } = renderHook(() => {
    const { waiting } = useWaitingRequest(opening)
    const stores = useDialogSettings(opening, waiting?.left)
    const prompt = usePromptDrafts(chooseStudio(opening), 'A clip', waiting?.drafts)
    useUnsentWords(opening, prompt.drafts, stores, false)
    return { prompt, stores }
  })
  const { image, video } = result.current.stores
  // Read before anything is written, so it is the text the dialog opened with, not the last of
  // `written`.
  const { template } = result.current.prompt
  for (const words of written) act(() => result.current.prompt.setTemplateAction(words))
  return { image, video, template, unmount }
}
/**
 * The place records only that there is a picture, not which one. '/mara.png' and '/ben.png'
 * therefore share waiting words, while a clip opened without a picture has a place of its own.
 */
const clipFrom = (currentPanelImageUrl: string) => ({
  type: 'video' as const,
  sceneData: { currentPanelImageUrl },
})

// Each model goes through the same three visits: one with Mara's picture, one without a picture,
// and one with Ben's.
test.each([KLING_V4_MODEL, VEO_MODEL, SEEDANCE_25_MODEL])(
  'a clip by %s begins with the picture it was opened on, whatever waited',
  (model) => {
    const first = visit(clipFrom('/mara.png'), 'She turns around.')
    act(() => {
      first.video.actions.updateModel(model)
      // '/mara.png' is now also a reference, so it could come back by a second way besides the
      // start picture.
      first.video.actions.updateSeedanceReferenceImageUrls(['/mara.png', '/pier.png'])
    })
    first.unmount()

    const plain = visit({ type: 'video' })
    expect(JSON.stringify(plain.video.settings)).not.toContain('/mara.png')
    plain.unmount()

    const second = visit(clipFrom('/ben.png'))
    expect(second.template).toBe('She turns around.')
    // The start picture may be in either field, depending on the model, so the first one that is
    // filled is compared.
    expect(second.video.settings.startImageUrl || second.video.settings.inputImageUrl).toBe('/ben.png')
    expect(JSON.stringify(second.video.settings)).not.toContain('/mara.png')
    second.unmount()
  },
)

// The studio is part of the place, so a dialog for changing a clip and one for making a clip don't
// share what waits.
test('what is to change in a clip doesn’t wait for a new one', () => {
  const edit = visit({ type: 'video', prefillVideoEditSourceUrl: '' }, 'Make it rain.')
  act(() => edit.video.actions.updateVideoSource('/storm.mp4'))
  edit.unmount()
  expect(visit({ type: 'video' }).video.settings.videoUrl).toBe('')
})

test('what waited with its words is no choice for other clips', () => {
  // Opens a dialog for the record, closes it untouched, and tells which model it began with.
  const modelFor = (entityId: string) => {
    const { video, unmount } = visit({ type: 'video', entityId })
    unmount()
    return video.settings.model
  }
  visit({ type: 'video', entityId: 'mara' }, 'She turns around.').unmount()
  const other = visit({ type: 'video', entityId: 'ben' })
  act(() => other.video.actions.updateModel(SEEDANCE_25_MODEL))
  other.unmount()
  // The order counts. Mara's dialog takes up her waiting Kling settings first; if that passed for
  // a choice, Ben's would begin with Kling too instead of the Seedance chosen last.
  expect([modelFor('mara'), modelFor('ben')]).toEqual([KLING_V4_MODEL, SEEDANCE_25_MODEL])
})

/**
 * One character reference is made per address in `cast`; without any, the panel shows nobody.
 */
const panel = (imageAspectRatioPrefill: string, ...cast: string[]) => ({
  type: 'image' as const,
  sceneData: {
    imageAspectRatioPrefill,
    shotReferencePrefill: cast.map((imageUrl) => ({
      entityType: 'character' as const,
      entityName: 'Mara',
      imageUrl,
    })),
  },
})

// Shape and cast aren't part of the place, so all these openings share one waiting request
// although their pages hand over different things.
test('words for a panel wait, and its shape and whom it shows are those of today', () => {
  const first = visit(panel('3:4', '/mara.png'), 'She turns around.')
  act(() => first.image.actions.updateFlux2EditItemImageUrls(['/lamp.png']))
  first.unmount()

  const again = visit(panel('3:4', '/mara.png'))
  // The lamp was added by hand and isn't given by the page, so it has to come back with the words.
  expect(again.image.settings.flux2EditItemImageUrls).toEqual(['/lamp.png'])
  again.unmount()
  // The page now gives another shape and another picture of Mara. Both replace what waited, while
  // the words stay.
  const redressed = visit(panel('16:9', '/mara-in-red.png'))
  expect(redressed.template).toBe('She turns around.')
  expect(redressed.image.settings).toMatchObject({
    aspectRatio: '16:9',
    flux2EditCharacterImageUrls: ['/mara-in-red.png'],
  })
  redressed.unmount()
  // With nobody in the panel, the character from the earlier opening must go too, rather than stay
  // as if someone had chosen it.
  expect(visit(panel('16:9')).image.settings).toMatchObject({
    model: NANO_BANANA_MODEL,
    flux2EditCharacterImageUrls: [],
  })
})
