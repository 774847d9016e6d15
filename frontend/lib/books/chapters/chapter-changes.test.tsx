// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { beforeEach, expect, test, vi } from 'vitest'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import type { Chapter } from './chapter'
import { useCreateChapter, useDeleteChapter, useUpdateChapter } from './use-chapter-mutations'

// Vitest lifts this above the imports, so the hooks already load with a session that is signed in.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

const book = { universeId: 'u', projectId: 'b' }
const address = { ...book, chapterId: 'one' }
const context = { characters: [], places: [], items: [] }
const chapter = (id: string, order: number) => ({ id, title: id, order, context, pages: [{ id: 'p' }] })
const list = queryKeys.chapters('u', 'b')

let client: QueryClient
const service = vi.fn<typeof fetch>()
beforeEach(() => {
  client = new QueryClient()
  // The orders leave a gap. Numbered by the count, a new chapter would get 2 and come before the
  // second one, which has 4.
  client.setQueryData(list, [chapter('one', 0), chapter('two', 4)])
  // Clears earlier calls as well, since sent() reads the first one.
  service.mockReset()
  vi.stubGlobal('fetch', service)
})
const sent = () => JSON.parse(service.mock.calls[0]?.[1]?.body as string)
const shown = () => client.getQueryData<Chapter[]>(list)
const hook = <Result,>(use: () => Result) => renderQueryHook(client, use).current
/**
 * Runs the hook on a movie's address, where the page itself doesn't name the book.
 */
const fromMovie = <Result,>(use: () => Result) =>
  renderQueryHook(client, use, '/studio/universes/u/movies/m/').current

test('a new chapter stands last, also in books that were brought into another order', async () => {
  // Echoes what was sent, so the new chapter's place in the list depends on the order that the
  // hook gave it.
  service.mockImplementation(async (_path, { body } = {}) =>
    Response.json({ ...JSON.parse(body as string), id: 'three' }),
  )
  await hook(useCreateChapter).mutateAsync({ ...book, title: 'Three' })
  expect(shown()?.map(({ id }) => id)).toEqual(['one', 'two', 'three'])
})

test('a change sends nothing but itself, shows at once, and is taken back when it is refused', async () => {
  const titles: unknown[] = []
  service.mockImplementation(async () => {
    // Looks into the cache while the request is still open, which shows that the title changed
    // before any answer.
    titles.push(shown()?.[0]?.title)
    return new Response('Not now.', { status: 503 })
  })
  const change = hook(useUpdateChapter).mutateAsync({ ...address, updatedData: { title: 'Dusk' } })
  await expect(change).rejects.toThrow('Not now.')
  // In turn: the body sent, the title during the request, and the title after the refusal.
  expect([sent(), titles, shown()?.[0]?.title]).toEqual([{ title: 'Dusk' }, ['Dusk'], 'one'])
})

test('a chapter that can’t be deleted comes back', async () => {
  service.mockResolvedValue(new Response(null, { status: 500 }))
  // The answer has no body, so the error carries a message of its own. The refused update above
  // passes on the service's text instead.
  await expect(hook(useDeleteChapter).mutateAsync(address)).rejects.toThrow('Failed to delete chapter')
  expect(shown()).toHaveLength(2)
})

test('a book’s chapters are changed in their book, also from a movie’s page', async () => {
  service.mockImplementation(async () => Response.json(chapter('one', 0)))
  await fromMovie(() => useCreateChapter('book')).mutateAsync({ ...book, title: 'Three' })
  await fromMovie(() => useUpdateChapter('book')).mutateAsync({ ...address, updatedData: { title: 'Dusk' } })
  await fromMovie(() => useDeleteChapter('book')).mutateAsync(address)
  // The address of the list, which hides the query key of the same name above.
  const list = '/api/universes/u/books/b/chapters'
  // Creating uses the list's address, changing and deleting the chapter's. Comparing the whole
  // array also rules out further requests.
  expect(service.mock.calls.map(([path]) => path)).toEqual([list, `${list}/one`, `${list}/one`])
})
