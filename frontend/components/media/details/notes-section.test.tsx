// @vitest-environment jsdom
import { QueryClientProvider, useQuery } from '@tanstack/react-query'
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { assetQuery } from '@/frontend/lib/media/use-media-asset'
import { NotesSection } from './notes-section'

let held: { notes: string; updated_at: string }
/** Other services tell no times, and take every save. */
let knowsTimes: boolean

/**
 * Where times are unknown, updated_at is undefined and JSON leaves it out, so the client gets no
 * version to send back.
 */
const shown = () => ({
  id: 'gate',
  canonical_url: '/images/gate.png',
  metadata: { notes: held.notes },
  updated_at: knowsTimes ? held.updated_at : undefined,
})
/**
 * Appends a plus sign at each write: "1" becomes "1+", then "1++". Versions thus differ without
 * any clock.
 */
const keep = (notes: string) => (held = { notes, updated_at: `${held.updated_at}+` })

async function service(address: string, { method, body }: RequestInit = {}) {
  if (method === 'PATCH') {
    const seen = new URL(address, location.href).searchParams.get('seen')
    // A save made from an older version is refused, and the answer carries the current record, so
    // the client can join the two texts from it.
    if (knowsTimes && seen !== held.updated_at) return Response.json({ record: shown() }, { status: 409 })
    keep((JSON.parse(body as string) as { notes: string }).notes)
  }
  return Response.json(shown())
}

const OpenNotes = () => <NotesSection detail={useQuery(assetQuery('gate')).data} />
const field = () => screen.getByRole<HTMLTextAreaElement>('textbox', { name: 'Notes' })
const write = (value: string) => fireEvent.change(field(), { target: { value } })

beforeEach(async () => {
  // Only Date is faked. The autosave delay and waitFor need real timers to go on running.
  vi.useFakeTimers({ toFake: ['Date'] })
  vi.stubGlobal('fetch', service)
  held = { notes: 'Rusty\n\nFrom the north', updated_at: '1' }
})
afterEach(() => {
  cleanup()
  // The client is shared by the whole module, so notes cached by one run would otherwise show up
  // in the next.
  queryClient.clear()
  vi.useRealTimers()
})
const open = async () => {
  render(<OpenNotes />, {
    wrapper: ({ children }) => <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>,
  })
  await vi.waitFor(() => expect(field().value).toBe(held.notes))
}

test.each([true, false])('two who write notes keep their words (times are known: %s)', async (isKnown) => {
  knowsTimes = isKnown
  await open()
  // The other writer changes the last paragraph while the field still shows "From the north". The
  // edit below touches only the first, so both changes survive the join.
  keep('Rusty\n\nFrom the south')
  vi.setSystemTime(Date.now() + 61_000)
  write('Rusty and tall\n\nFrom the north')
  await vi.waitFor(() => expect(held.notes).toBe('Rusty and tall\n\nFrom the south'), 3000)
  await vi.waitFor(() =>
    expect([field().value, screen.getByRole('status').textContent]).toEqual([held.notes, 'Saved']),
  )

  // Now both change the first paragraph, to "Oiled" there and "Painted" here, which can't be
  // joined. Until someone chooses, neither side is overwritten.
  keep('Oiled\n\nFrom the east')
  vi.setSystemTime(Date.now() + 61_000)
  write('Painted\n\nFrom the south')
  const ownWords = await screen.findByRole('button', { name: /^Keep my edits/ }, { timeout: 3000 })
  expect([held.notes, field().value]).toEqual(['Oiled\n\nFrom the east', 'Painted\n\nFrom the south'])
  fireEvent.click(ownWords)
  // The choice settles only the contested paragraph: "Painted" wins, yet "From the east" stays, as
  // only the other writer had changed that one.
  await vi.waitFor(() => expect(held.notes).toBe('Painted\n\nFrom the east'))
  await vi.waitFor(() => expect([field().value, screen.queryByRole('alert')]).toEqual([held.notes, null]))
})
