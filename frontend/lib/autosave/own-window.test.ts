// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'

/** A window's page with modules of its own, as after it was loaded anew. */
async function loadWindow() {
  // Fresh modules start with no writer and no forms, while sessionStorage and the window's
  // listeners carry over, so the imports have to come after this.
  vi.resetModules()
  const { renderHook } = await import('@testing-library/react')
  const { useIsOwnWindow } = await import('./own-window')
  const forms = await import('./unsaved-forms')
  const signedIn = renderHook((userId?: string) => useIsOwnWindow(userId))
  return { ...forms, ...signedIn }
}

beforeEach(() => sessionStorage.clear())

test('drafts outlive that the window loads anew, for whoever wrote them', async () => {
  const first = await loadWindow()
  first.rerender('ada')
  first.keepDraft('new ticket', { title: 'Lamp' })
  first.keepDraft('sent ticket', { title: 'Rope' })
  // The place stays in the set of drafts, but its words are gone, so nothing is handed on for it.
  first.forgetUnsavedForm('sent ticket')
  first.keepUnsavedForm('character/1', { name: 'Tove' })
  window.dispatchEvent(new Event('pagehide'))
  // Takes away this page's pagehide listener, which would otherwise store Ada's lamp again at the
  // second pagehide below.
  first.unmount()

  const next = await loadWindow()
  expect(next.unsavedForm('new ticket')).toEqual({ title: 'Lamp' })
  expect(next.unsavedForm('sent ticket')).toBeUndefined()
  // The service may have it by now, and somebody else may have changed it since.
  expect(next.unsavedForm('character/1')).toBeUndefined()

  // The writer taken up from storage is still Ada, so Ben's id stops the handing on. Reading had
  // already emptied the storage.
  next.rerender('ben')
  expect(next.result.current).toBe(false)
  window.dispatchEvent(new Event('pagehide'))
  expect((await loadWindow()).unsavedForm('new ticket')).toBeUndefined()
})

test('whoever signs in after somebody else begins at the start, though the window was loaded anew between', async () => {
  const first = await loadWindow()
  first.rerender('ada')
  // Without any drafts, the writer's id is still stored, and that alone tells Ben from Ada.
  window.dispatchEvent(new Event('pagehide'))
  first.unmount()
  const next = await loadWindow()
  next.rerender('ben')
  expect(next.result.current).toBe(false)
})
