/*
 * Runs useSetReferences against an invented universe that is served page by page. The tests cover
 * the search for an initial picture, which fetches one page after another until the picture is
 * found or somebody chooses, and the description, which outlives a single opening of the hook.
 */
import { QueryClient } from '@tanstack/react-query'
import { act, cleanup } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
// @vitest-environment jsdom
import { wait } from '@/frontend/lib/values/wait'
import { useSetReferences } from './use-set-references'

let pagesRead: number

/** A universe of forty pictures on each of a hundred pages. */
beforeEach(() => {
  pagesRead = 0
  vi.stubGlobal('fetch', async (address: string) => {
    // An empty or absent cursor gives 0, the first page.
    const page = Number(new URL(address, location.origin).searchParams.get('cursor'))
    pagesRead += 1
    const assets = Array.from({ length: 40 }, (_, place) => {
      const id = `${page * 40 + place}`
      return { id, canonical_url: `/images/${id}.png` }
    })
    return Response.json({ assets, next_cursor: page < 99 ? `${page + 1}` : '' })
  })
})
afterEach(cleanup)

const scope = { universe_id: 'u', entity_type: 'scene', entity_id: 's' } as const
const open = (initialImageUrl?: string) =>
  renderQueryHook(new QueryClient(), () => useSetReferences({ scope, initialImageUrl }))

test('a picture from far below is chosen, whatever its version, and stands in front', async () => {
  const references = open('/api/images/130.png?v=7#top')
  await vi.waitFor(() => expect(references.current.chosen).toEqual(['130']))
  // Picture 130 is the eleventh on page 3, counted from 0 (3 * 40 + 10), so four pages are read.
  // Only 40 pictures are shown at first, and this one is put before them, which makes 41.
  expect(pagesRead).toBe(4)
  expect(references.current.pictures.map(({ id }) => id).slice(0, 2)).toEqual(['130', '0'])
  expect(references.current.pictures).toHaveLength(41)
  act(() => references.current.toggle('130'))
  // An empty choice is still a choice, so the initial picture isn't chosen again.
  expect(references.current.chosen).toEqual([])
})

test('the search for it ends as soon as somebody chooses', async () => {
  const references = open('/images/none.png')
  await vi.waitFor(() => expect(references.current.pictures).toHaveLength(40))
  act(() => references.current.toggle('3'))
  const read = pagesRead
  await wait(50)
  expect([references.current.chosen, pagesRead - read < 2]).toEqual([['3'], true])
})

test('a description waits for the next opening until a picture was ordered with it', () => {
  const first = open()
  act(() => first.current.setPrompt('A lane at night'))
  const second = open()
  expect(second.current.prompt).toBe('A lane at night')
  act(() => second.current.spendPrompt())
  // spendPrompt forgets the stored draft but not the text in the open hook, so only a later
  // opening starts empty.
  expect([second.current.prompt, open().current.prompt]).toEqual(['A lane at night', ''])
})
