// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { act, cleanup } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import { DEFAULT_BOOK_DESIGN } from '@/frontend/lib/records/book-design'
import type { Project } from '@/frontend/lib/records/entity-records'
import type { ChapterPage } from '@/frontend/lib/records/page'
import type { Chapter } from '../chapters/chapter'
import { applyBookDesignToPage } from '../pages/apply-book-design'
import { chapterDesignOf } from '../pages/chapter-styles'
import { createPage } from '../pages/create-page'
import { layoutUndoKey, parseLayoutBackups, storedLayoutBackups } from './layout-backups'
import { standingPreviews } from './preview-prose'
import { useBookStyle } from './use-book-style'
import { useComicProduction } from './use-comic-production'
import { useProseProduction } from './use-prose-production'

// Vitest hoists this call above the imports, so the hooks load with a session that already counts
// as signed in.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

const design = DEFAULT_BOOK_DESIGN
const book = { id: 'b', universe_id: 'u', name: 'Rules', book_design: design } as Project
/**
 * Saving this style sends no request, so a preview gets past its style step at once.
 */
const style = { design, save: () => Promise.resolve() }
/**
 * Tests of restoring tell layouts apart by the ids of such pages, since the service gives each one
 * it lays out the same name.
 */
const printed = (name: string, templateId = 'prose'): ChapterPage => ({
  ...applyBookDesignToPage(createPage({ presetId: design.pagePresetId, templateId }), design),
  name,
})
const chapterOf = (pages: ChapterPage[]) =>
  ({ id: 'c', title: 'The lamp', user_id: 'me', order: 0, pages, updated_at: '1' }) as Chapter

/** A service with one written chapter. */
let chapter: Chapter
/**
 * One entry for each request: its method, its path below the book and the names of the fields in
 * its body.
 */
let sent: string[]
/**
 * Runs after a request has taken effect and before it is answered, so throwing here imitates an
 * answer that got lost.
 */
let onRequest: (request: string) => void
beforeEach(() => {
  // Backups of layouts lie in this storage and would otherwise reach the next test.
  sessionStorage.clear()
  // A failing build step logs its failure, which several tests bring about on purpose.
  vi.spyOn(console, 'error').mockReturnValue()
  chapter = chapterOf([printed('Old')])
  sent = []
  onRequest = () => undefined
  vi.stubGlobal('fetch', async (address: string, { method = 'GET', body }: RequestInit) => {
    // The book's own address shortens to nothing: a PUT to it becomes 'PUT ' with the space kept,
    // while one to its chapter becomes 'PUT /chapters/c'.
    const request = `${method} ${address.replace(/\?.*/, '').replace('/api/universes/u/books/b', '')}`
    const fields = body ? (JSON.parse(body as string) as Record<string, unknown>) : {}
    sent.push(`${request} ${Object.keys(fields).join()}`)
    // The count of requests so far serves as the new version, so no two writes of a chapter get
    // the same one. The object is changed in place, which is why some tests give the hook a copy
    // of it.
    if (request === 'PUT /chapters/c') Object.assign(chapter, fields, { updated_at: `${sent.length}` })
    onRequest(request)
    if (request === 'PUT ') return Response.json({ ...book, ...fields })
    if (request.endsWith('/script-revisions'))
      return Response.json({ draft: { id: 'd', content: 'The lamp is late.' } })
    // Pages are made anew for each request, both for a preview and for a build.
    if (request.includes('/layout/')) return Response.json({ pages: [printed('Chapter 1')] })
    return Response.json(request.endsWith('/chapters') ? [chapter] : chapter)
  })
})
afterEach(cleanup)
/**
 * Each call gets a cache of its own. A test that needs two hooks to share one calls
 * `renderQueryHook` itself.
 */
const hook = <Result,>(use: () => Result) => renderQueryHook(new QueryClient(), use)

test('saving the style of a book sends nothing else of it', async () => {
  const { current } = hook(() => useBookStyle({ ...book, book_design: null }, design))
  await act(() => current.save())
  // The two spaces are right: one ends 'PUT ' with its empty path, the other stands before the
  // field names.
  expect(sent).toEqual(['PUT  book_design'])
})

test('a style for prose that was not saved ends when its book becomes a comic', () => {
  const comic = chapterDesignOf(null, 'comic')
  const prose = hook(() => useBookStyle(book, design))
  act(() => prose.current.change({ ...design, paperColor: '#ffffff' }))
  // Unmounting alone keeps the unsaved style, because the hook forgets it only while nothing is
  // edited.
  cleanup()
  const { current } = hook(() => useBookStyle({ ...book, format: 'comic' }, comic))
  expect(current.design).toBe(comic)
  // Back as prose, the book shows its stored design: the comic's hook didn't just pass over the
  // unsaved style, it removed it.
  expect(hook(() => useBookStyle(book, design)).current.design).toBe(design)
})

// In both cases the new pages were stored and only the answer failed. In the second, other pages
// then took their place, so no backup is offered and those pages stay.
test.each([
  ['stored and untouched', undefined, ['The lamp']],
  ['stored and edited since', printed('Edited'), []],
])(
  'the former pages can be restored after a build whose answer was lost: %s',
  async (_case, edited, offered) => {
    const known = [chapterOf(chapter.pages)]
    const panel = hook(() => useProseProduction(book, known, style))
    await act(() => panel.current.preview())
    onRequest = (request) => {
      if (request !== 'PUT /chapters/c') return
      if (edited) chapter.pages = [edited]
      // Only the first write fails. Without this the PUT of the restore below would be lost too.
      onRequest = () => undefined
      throw new TypeError('Failed to fetch')
    }
    await act(() => panel.current.replace())
    expect(panel.current.error).toMatch('Could not confirm the page update.')
    expect(panel.current.backups.map(({ title }) => title)).toEqual(offered)

    // With nothing offered this loop does nothing, and the edited page must still be there.
    for (const backup of panel.current.backups) await act(() => panel.current.restore(backup))
    expect(chapter.pages.map(({ name }) => name)).toEqual([edited ? 'Edited' : 'Old'])
  },
)

test('whoever left a build finds out later that it has failed', async () => {
  const client = new QueryClient()
  // Both hooks share one client, because the failure is kept in its mutation cache and not in the
  // state of a hook.
  const open = () => renderQueryHook(client, () => useProseProduction(book, [chapter], style))
  const left = open()
  await act(() => left.current.preview())
  onRequest = (request) => {
    if (request !== 'PUT /chapters/c') return
    // Unmounts the hook while its PUT is under way. Leaving clears only steps that have ended, so
    // this one stays and can report its failure.
    cleanup()
    throw new TypeError('Failed to fetch')
  }
  await act(() => left.current.replace())
  expect(open().current.error).toMatch('Could not confirm the page update.')
})

// Three builds make four layouts, 0 to 3. The first Restore is expected to lead from 3 to 2 and
// the second from 2 to 0, after which no backup is left.
test('each Restore leads one layout back, up to the pages from before the first build', async () => {
  const known = [chapterOf(chapter.pages)]
  const panel = hook(() => useProseProduction(book, known, style))
  const layouts = [chapter.pages]
  for (let build = 0; build < 3; build++) {
    await act(() => panel.current.preview())
    await act(() => panel.current.replace())
    // A chapter that was built is excluded from the next preview; toggling takes it in again, so
    // that the loop can build it once more.
    act(() => panel.current.toggle('c'))
    layouts.push(chapter.pages)
  }
  for (const layout of [layouts[2], layouts[0]]) {
    const [backup] = panel.current.backups
    await act(() => backup && panel.current.restore(backup))
    expect(chapter.pages[0]?.id).toBe(layout?.[0]?.id)
  }
  expect(panel.current.backups).toEqual([])
})

test('without room for a backup, the oldest one of another book goes', async () => {
  const other = layoutUndoKey('me', 'other')
  const old = ['2027-01-01', '2027-01-02'].map((version) => ({
    id: version,
    title: 'x'.repeat(2.499e6),
    version,
  }))
  sessionStorage.setItem(other, JSON.stringify(old))
  const panel = hook(() => useProseProduction(book, [chapter], style))
  await act(() => panel.current.preview())
  await act(() => panel.current.replace())
  expect(panel.current.backups.map(({ title }) => title)).toEqual(['The lamp'])
  expect(parseLayoutBackups(storedLayoutBackups(other)).map(({ id }) => id)).toEqual(['2027-01-02'])
})

test('a comic’s chapter on which somebody has begun to work since it was checked is left alone', async () => {
  chapter.pages = []
  const known = [chapterOf([])]
  const panel = hook(() => useComicProduction(book, known, style))
  await act(() => panel.current.preview())
  onRequest = (request) => {
    // The list is answered after this has run, so the check before the build already sees the
    // drawn page. The preview was made earlier and knew only a chapter without pages.
    if (request.endsWith('/chapters')) chapter = chapterOf([printed('Drawn', 'custom')])
  }
  await act(() => panel.current.build(() => undefined))
  expect(panel.current.error).toMatch('The lamp changed since the preview.')
  expect(sent.filter((request) => request.includes('apply'))).toEqual([])
})

test.each([
  ['unchanged', ['a', 'b', 'c'], ['a', 'c']],
  ['with a later one deleted', ['a', 'b'], ['a']],
  ['with an earlier one deleted', ['b', 'c'], []],
  ['in another order', ['c', 'b', 'a'], []],
])('of the previews of chapters 1 and 3 hold, %s', (_case, chapters, standing) => {
  // Ids and titles agree on both sides, so only the place of a chapter decides. Without 'a',
  // chapter 'c' moves from 3 to 2 and its preview falls too; without 'c', 'a' is still number 1
  // and holds.
  const previews = [
    { id: 'a', number: 1 },
    { id: 'c', number: 3 },
  ].map((preview) => ({ ...preview, title: preview.id, text: '', version: '', before: [], after: [] }))
  const present = chapters.map((id) => ({ ...chapterOf([]), id, title: id }))
  expect(standingPreviews(previews, present).map(({ id }) => id)).toEqual(standing)
})
