// @vitest-environment jsdom
import { act, cleanup, renderHook } from '@testing-library/react'
import { useSyncExternalStore } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { RequestError } from '../api/request-error'
import { createAutosave } from './autosave'
import { useIsSavingFailing } from './failing-work'
import { useOpenWork } from './open-work'

// Saves wait for timers, so time moves only through `pass`. The `service` below isn't reset here:
// its text and version carry over from test to test.
beforeEach(() => void vi.useFakeTimers())
afterEach(cleanup)
/**
 * The async form lets promises settle between timers, and `act` applies the React updates they
 * cause.
 */
const pass = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds))

/** A service with one document, which takes only what builds on its newest version. */
const service = { text: 'A bridge.', version: 1, isDown: false, isDeleted: false }
/**
 * Versions start at 1, so a save without one counts as 0 and is refused with 409. A save that
 * brings version 1 while the service is at 1 stores the text and returns 2.
 */
async function save(text: string, version = 0) {
  if (service.isDown) throw new RequestError('Away.', { status: 503 })
  if (service.isDeleted) throw new RequestError('Gone.', { status: 404 })
  if (version !== service.version) throw new RequestError('Changed elsewhere.', { status: 409 })
  Object.assign(service, { text, version: version + 1 })
  return service.version
}

const isValid = (text: string) => text !== ''
/**
 * Reads the service when called, so work begun later starts from what is stored by then.
 */
const begin = () => createAutosave(service.text, { save, isValid }, service.version)
const tellFailure = vi.fn()
const openPage = () =>
  renderHook(() => {
    const work = useOpenWork('document', begin, tellFailure)
    return { ...work, ...useSyncExternalStore(work.subscribe, work.read) }
  })

/** Whether the window closes without a question. */
const closes = () => window.dispatchEvent(new Event('beforeunload', { cancelable: true }))

// `closes()` is false when a listener has prevented the event, which makes the browser ask.
test('whoever comes back after a failed save finds every word, and the window asks before it closes', async () => {
  const first = openPage()
  service.isDown = true
  first.result.current.write('A bridge in fog.')
  first.unmount()
  await pass(1000)
  expect([service.text, closes(), tellFailure.mock.calls.length]).toEqual(['A bridge.', false, 1])

  const second = openPage()
  expect([second.result.current.value, second.result.current.status]).toEqual(['A bridge in fog.', 'error'])
  // No page is mounted from here on, so the words must reach the service without one.
  second.unmount()
  service.isDown = false
  await pass(30_000)
  expect([service.text, closes()]).toEqual(['A bridge in fog.', true])
  service.text = 'Written elsewhere.'
  expect(openPage().result.current.value).toBe('Written elsewhere.')
})

test('words are kept while several things on a page that is left try to save them', async () => {
  const first = openPage()
  service.isDown = true
  first.result.current.write('A bridge at noon.')
  first.unmount()
  // A second attempt beside the one that leaving the page sets off; neither may drop the words
  // when it fails.
  void first.result.current.flush()
  await pass(1000)
  expect([closes(), openPage().result.current.value]).toEqual([false, 'A bridge at noon.'])
  service.isDown = false
  // Also unmounts the page opened inside the `expect`. The time after it lets the words be stored,
  // so the next test can begin with no failed save.
  cleanup()
  await pass(30_000)
})

test('screens that show nothing else of a document know of a failed save until the words are safe', async () => {
  const { current: work } = openPage().result
  const { result } = renderHook(useIsSavingFailing)
  const seen = [result.current]
  service.isDown = true
  act(() => work.write('A bridge at night.'))
  await pass(1000)
  seen.push(result.current)
  act(() => work.write('A bridge at midnight.'))
  // No time has passed since the new words were written: writing alone doesn't end the failure, a
  // successful save does.
  seen.push(result.current)
  service.isDown = false
  await pass(1000)
  expect([...seen, result.current]).toEqual([false, true, true, false])
})

test('what can’t be stored goes with its page', async () => {
  const first = openPage()
  first.result.current.write('')
  first.unmount()
  await pass(1000)
  expect([closes(), openPage().result.current.value]).toEqual([true, service.text])
})

test('nobody is told that words wait for them in what was deleted', async () => {
  const first = openPage()
  // The mock is shared, and earlier tests have already called it.
  tellFailure.mockClear()
  service.isDeleted = true
  // Unlike the 503 of the first test, a 404 leaves no unsaved words behind and isn't told.
  first.result.current.write('A bridge at dawn.')
  first.unmount()
  await pass(1000)
  expect([closes(), tellFailure.mock.calls]).toEqual([true, []])
  service.isDeleted = false
})

test('what somebody else has stored is replaced only by choice', async () => {
  const { result } = openPage()
  // Raising the version makes the page's next save build on an outdated one, which the service
  // refuses with 409.
  Object.assign(service, { text: 'Theirs.', version: service.version + 1 })
  act(() => result.current.write('Mine.'))
  await pass(1000)
  act(() => result.current.write('Mine, longer.'))
  await pass(5000)
  expect([result.current.status, await result.current.flush(), service.text]).toEqual([
    'conflict',
    false,
    'Theirs.',
  ])
  // Handing over the service's current version lets the save pass, and it stores the latest words,
  // not those that met the conflict.
  await act(() => result.current.keepOwn(service.version))
  expect([result.current.status, service.text]).toEqual(['saved', 'Mine, longer.'])

  Object.assign(service, { text: 'Theirs again.', version: service.version + 1 })
  act(() => result.current.write('Mine again.'))
  await pass(1000)
  // The time that follows shows that no save of `Mine again.` is still waiting to overwrite the
  // adopted text.
  act(() => result.current.adopt(service.text, service.version))
  await pass(5000)
  expect([result.current.value, result.current.status, service.text]).toEqual([
    'Theirs again.',
    'saved',
    'Theirs again.',
  ])
})
