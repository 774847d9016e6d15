/*
 * Runs useSavedForm against a real query client and a stubbed fetch that keeps one character in
 * `stored`, then checks both that record and what the form shows. Time is faked, so delayed
 * answers and saves move only when a test calls pass. The tests open the form through open, change
 * it through the hook's result and let time go by. The shared variables are set anew before each
 * test, and tests bend them to play other writers, slow answers or a broken network.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, cleanup, renderHook } from '@testing-library/react'
import type { ReactNode } from 'react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { entityQuery } from '@/frontend/lib/records/entity-queries'
// @vitest-environment jsdom
import { wait } from '@/frontend/lib/values/wait'
import type { FormRecord } from '@/frontend/lib/worlds/entity-forms/use-form-record'
import { useSavedForm } from './use-saved-form'

/** What the service holds. Its answers tell of the moment when they were asked for, and take their time. */
let stored: Record<string, unknown>
/**
 * Milliseconds until an answer arrives. They are read as each request comes in, so a change
 * touches later requests only.
 */
let slowness: { read: number; save: number }
/**
 * While true, fetch throws before it touches `stored`, so a save leaves no trace in the record.
 */
let isDown: boolean
let client: QueryClient

/**
 * The async form lets promises settle between timers, and act applies the React updates that
 * follow from them.
 */
const pass = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds))

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  stored = {
    id: 'mara',
    name: 'Mara',
    description: 'A smith.',
    custom_role: 'Smith',
    profile_image: 'old.png',
  }
  slowness = { read: 10, save: 10 }
  isDown = false
  // With retries, a failed read would be repeated after waits on the fake clock, and tests would
  // have to pass time for them.
  client = new QueryClient({ defaultOptions: { queries: { retry: false } } })
  vi.stubGlobal('fetch', async (_path: string, init?: RequestInit) => {
    if (isDown) throw new TypeError('Failed to fetch')
    // A save is merged at once, before the wait below, so the record has changed although the form
    // hasn't heard yet. Fields missing from the body stay as they are.
    if (init?.method === 'PUT') stored = { ...stored, ...(JSON.parse(init.body as string) as object) }
    const answer = JSON.stringify(stored)
    await new Promise((resolve) =>
      setTimeout(resolve, init?.method === 'PUT' ? slowness.save : slowness.read),
    )
    return new Response(answer, { headers: { 'Content-Type': 'application/json' } })
  })
})
afterEach(async () => {
  // Unmounting comes first, because leaving a form can send a last save, which the ten seconds
  // then let finish.
  cleanup()
  // What is still being saved holds up the next save of the same record.
  await vi.advanceTimersByTimeAsync(10_000)
})

/**
 * Plays another writer. It changes the record without a request, so the form learns of it only
 * from a later answer.
 */
const storeElsewhere = (fields: object) => {
  stored = { ...stored, ...fields, updated_at: new Date().toISOString() }
}

/**
 * openForm fills the cache under this key, and readAgain marks the same entry as out of date.
 */
const reading = entityQuery('character', 'u1', 'mara')
/**
 * The new read isn't awaited: its answer needs time on the fake clock, which the test passes
 * afterwards.
 */
const readAgain = () => act(() => void client.invalidateQueries({ queryKey: reading.queryKey }))

/** Opens the page of a character whose record has been read. */
async function openForm() {
  // The stub ignores the path, so this reads the record as it stands now, including what an
  // earlier form or another writer stored.
  const record = (await (await fetch('')).json()) as FormRecord
  client.setQueryData(reading.queryKey, record)
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={client}>
      <MemoryRouter>{children}</MemoryRouter>
    </QueryClientProvider>
  )
  return renderHook(() => useSavedForm('character', 'u1', record), { wrapper })
}
/**
 * The read inside openForm ends only when the clock moves, so its promise is taken first and
 * awaited after the 10 ms that match slowness.read. A test that wants slower reads has to open its
 * form before it sets them.
 */
const open = async () => {
  const opening = openForm()
  await pass(10)
  return opening
}

test('the last words are saved when the page is left right after them', async () => {
  const { result, unmount } = await open()
  act(() => result.current.setDescription('A smith with one arm.'))
  // No time passes between the change and leaving, so the save can't depend on a waiting timer
  // having run.
  unmount()
  await pass(20)
  expect(stored.description).toBe('A smith with one arm.')
})

test('what a form has emptied stays empty, also after a save that failed halfway', async () => {
  const { result } = await open()
  act(() => result.current.patchParams({ customRole: '', archetype: 'Rebel' }))
  await pass(1000)
  expect(stored).toMatchObject({ custom_role: '', archetype: 'Rebel' })
  act(() => result.current.patchParams({ species: 'Fox' }))
  vi.stubGlobal(
    'fetch',
    new Proxy(fetch, {
      // The inner fetch is the stub from beforeEach. It stores the fields first, and only then
      // does the form get an error, as when a connection breaks before the answer.
      async apply(target, self, call: Parameters<typeof fetch>) {
        await Reflect.apply(target, self, call)
        throw new TypeError('Failed to fetch')
      },
    }),
  )
  await pass(1000)
  expect([result.current.status, stored.species]).toEqual(['error', 'Fox'])
  // The form has no answer telling it that 'Fox' was stored, so an empty species could pass for
  // unchanged. It has to be sent all the same.
  act(() => result.current.patchParams({ species: '' }))
  await pass(1000)
  expect(stored.species).toBe('')
})

test('what others change meanwhile stays, and shows as soon as nothing is left to save', async () => {
  const { result } = await open()
  const elsewhere = { profile_image: 'new.png', description: 'Rewritten.', archetype: 'Rebel', species: null }
  storeElsewhere(elsewhere)
  act(() => result.current.setName('Mara the '))
  await pass(1000)
  // The name is stored without its trailing space, and the other writer's four fields survive. A
  // save that sent the whole form would put 'A smith.' and 'old.png' back.
  expect(stored).toMatchObject({ name: 'Mara the', ...elsewhere })
  await pass(1000)
  expect(result.current).toMatchObject({
    // Somebody is about to write the next word.
    name: 'Mara the ',
    description: 'Rewritten.',
    paramsState: { archetype: 'Rebel' },
    status: 'saved',
  })
})

test('while there is no name, the record keeps its own and everything else is saved', async () => {
  const { result, unmount } = await open()
  act(() => result.current.setName(''))
  act(() => result.current.setDescription('A smith without a name.'))
  await pass(1000)
  expect(result.current.status).toBe('unsaved')
  unmount()
  // No time passes after leaving, so the description must have been stored in the second before.
  expect(stored).toMatchObject({ name: 'Mara', description: 'A smith without a name.' })
})

test('lore that was read before a save doesn’t come back after it', async () => {
  const { result } = await open()
  // The read below is answered for the moment it starts, with 'A smith.', but only after 2000 ms.
  // By then 'A baker.' is stored, and the late answer must not replace it.
  slowness.read = 2000
  readAgain()
  act(() => result.current.setDescription('A baker.'))
  await pass(3000)
  expect([result.current.description, stored.description]).toEqual(['A baker.', 'A baker.'])
  // A wrong save set off by the old answer would show up in this second stretch.
  await pass(3000)
  expect([result.current.description, stored.description]).toEqual(['A baker.', 'A baker.'])
})

test('lore that changes elsewhere shows in an untouched form, and gives way to what is being saved', async () => {
  const { result } = await open()
  storeElsewhere({ description: 'Rewritten.' })
  readAgain()
  await pass(20)
  expect([result.current.description, result.current.status]).toEqual(['Rewritten.', 'saved'])

  slowness.save = 500
  act(() => result.current.setDescription('Rewritten by me.'))
  await pass(950)
  readAgain()
  // Taken back while it is on its way to the service.
  act(() => result.current.setDescription('Rewritten.'))
  // 'Rewritten.' is what the form had read before the save, so it could look unchanged, though the
  // service has already taken 'Rewritten by me.'. Another save has to follow.
  await pass(3000)
  expect([result.current.description, stored.description]).toEqual(['Rewritten.', 'Rewritten.'])
})

test('words of a page that was left never arrive after those of its next opening', async () => {
  const first = await open()
  // Kept before the stub is replaced, since the new one hands its requests on to it.
  const service = fetch
  vi.stubGlobal('fetch', async (...call: Parameters<typeof fetch>) => {
    // Held up on the way.
    if (call[1]?.method === 'PUT') await wait(delay)
    return service(...call)
  })
  let delay = 5000
  act(() => first.result.current.setDescription('Older.'))
  first.unmount()
  const second = await open()
  // The delay is read when a save goes out. The older one is held for 5000 ms and this one for 10,
  // so if both went out independently, 'Older.' would land last and win.
  delay = 10
  act(() => second.result.current.setDescription('Newer.'))
  await pass(8000)
  expect(stored.description).toBe('Newer.')
})

test('words that couldn’t be saved on leaving are there again on coming back, on top of what others wrote', async () => {
  const first = await open()
  isDown = true
  act(() => first.result.current.setDescription('A smith.\n\nWritten on the train.'))
  first.unmount()
  await pass(1000)
  isDown = false
  storeElsewhere({ description: 'A baker.', archetype: 'Rebel' })
  const second = await open()
  await pass(1000)
  // Nothing is typed after the second opening. The other writer changed the first paragraph and
  // this one added the second, so both changes fit into one text.
  const description = 'A baker.\n\nWritten on the train.'
  expect(stored).toMatchObject({ description, archetype: 'Rebel' })
  expect(second.result.current).toMatchObject({ description, status: 'saved' })
})

test('lore that others store while somebody writes the same here waits for a decision, also after leaving', async () => {
  const { result, unmount } = await open()
  storeElsewhere({ description: 'Theirs.' })
  act(() => result.current.setDescription('Mine.'))
  readAgain()
  await pass(1000)
  // Both replaced the same words, 'A smith.', so they can't be joined. The words written here are
  // stored, and the others are kept beside the form.
  expect([stored.description, result.current.elsewhere?.text]).toEqual(['Mine.', 'Theirs.'])
  unmount()
  const second = await open()
  expect(second.result.current.elsewhere?.text).toBe('Theirs.')
  act(() => second.result.current.elsewhere?.forget())
  expect(second.result.current.elsewhere).toBeUndefined()
})

test('whoever writes on in a record that was deleted elsewhere is told all the time, and keeps the words', async () => {
  const { result } = await open()
  vi.stubGlobal('fetch', async () => new Response('Gone.', { status: 404 }))
  // The second round shows that the notice outlasts a further change and a further failed save.
  for (const description of ['A baker.', 'A baker in fog.']) {
    act(() => result.current.setDescription(description))
    await pass(1000)
    expect(result.current).toMatchObject({ description, isDeleted: true })
  }
  // No time passes here, so typing alone must not take the notice away before the service has
  // answered again.
  act(() => result.current.setDescription('More.'))
  expect(result.current.isDeleted).toBe(true)
})
