// @vitest-environment jsdom
import { fireEvent, render, renderHook, screen } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { createPage } from '@/frontend/lib/books/pages/create-page'
import { flattenReaderItems, groupChapterPages } from '@/frontend/lib/books/reading/reader-units'
import { ReaderScrollView } from './reader-scroll-view'
import { type PageTurning, useReaderKeys } from './use-reader-keys'
import { useReaderPlace } from './use-reader-place'

/**
 * Where `useReaderPlace('book')` keeps its place. The tests write and read the storage directly,
 * so this has to change together with the hook.
 */
const key = 'tembrel:reader:book'
beforeEach(() => localStorage.clear())

// Numbers are mended: 3.7 becomes 3 and -2 becomes 0. An unknown view mode discards the whole
// place, so the valid `book` and 3 beside `wall` are lost as well.
test.each([
  [{ readerMode: 'book', unitIndex: 3.7, viewMode: 'scroll' }, 'book scroll 3'],
  [{ readerMode: 'book', unitIndex: -2, viewMode: 'focus' }, 'book focus 0'],
  [{ readerMode: 'book', unitIndex: 3, viewMode: 'wall' }, 'page focus 0'],
  ['damaged', 'page focus 0'],
])('of the stored place %j the reader opens at “%s”', (stored, opened) => {
  localStorage.setItem(key, JSON.stringify(stored))
  const { place } = renderHook(() => useReaderPlace('book')).result.current
  expect([place.readerMode, place.viewMode, place.unitIndex].join(' ')).toBe(opened)
})

test('a page is kept that was turned just before leaving; looking alone writes nothing', () => {
  renderHook(() => useReaderPlace('book')).unmount()
  expect(localStorage.getItem(key)).toBeNull()

  const { result, rerender, unmount } = renderHook(() => useReaderPlace('book'))
  // Nothing waits between this move and the unmount, so a place that is written with a delay has
  // to be written on leaving, too.
  result.current.move({ unitIndex: 4 })
  rerender()
  unmount()
  expect(localStorage.getItem(key)).toContain('"unitIndex":4')
})

test('keys turn pages, except those that the focused control or an open menu uses', () => {
  const turned = vi.fn<(way: string) => void>()
  // Each function reports its own name, so a test can read which way was turned. The cast is
  // needed because `Object.fromEntries` forgets the names of the keys.
  const turning = Object.fromEntries(
    ['previous', 'next', 'first', 'last'].map((way) => [way, () => turned(way)]),
  ) as unknown as PageTurning
  function Reader({ hasMenu = false }) {
    useReaderKeys(turning)
    return (
      <>
        <button type="button">Spreads</button>
        <input />
        {hasMenu && <div role="menu" />}
      </>
    )
  }
  // Gives the names of the turns that one key press caused, or an empty text for none. Earlier
  // calls are cleared first, so the presses don't add up.
  const press = (target: Element, name: string, shiftKey = false) => {
    turned.mockClear()
    fireEvent.keyDown(target, { key: name, shiftKey })
    return turned.mock.calls.flat().join()
  }
  const { rerender } = render(<Reader />)
  const button = screen.getByRole('button')
  expect([press(document.body, ' '), press(document.body, ' ', true)]).toEqual(['next', 'previous'])
  // Space presses a focused button and so must not turn the page as well, while an arrow means
  // nothing to a button and still turns. In a text field the arrow moves the cursor.
  expect([press(button, ' '), press(button, 'ArrowRight')]).toEqual(['', 'next'])
  expect(press(screen.getByRole('textbox'), 'ArrowRight')).toBe('')
  rerender(<Reader hasMenu />)
  // The press goes to the body, not to the menu: that a menu is open anywhere is enough to hold
  // the keys back.
  expect(press(document.body, 'ArrowRight')).toBe('')
})

// Low pages: the next one already reaches into the middle.
const boxOf = ({ dataset }: HTMLElement) => ({
  top: 0,
  height: 0,
  bottom: Number(dataset.page) > 1 ? 1 : 0,
})

test('in a long column, the page that was opened counts until somebody scrolls', () => {
  // jsdom has no layout and no `IntersectionObserver`, so the test supplies an observer that never
  // reports, the boxes of the pages and the effect of scrolling to a page.
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      observe() {}
      disconnect() {}
    },
  )
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(function (this: Element) {
    return boxOf(this as HTMLElement) as DOMRect
  })
  Element.prototype.scrollIntoView = function () {
    screen.getByRole('region', { name: 'All pages' }).scrollTop = 500
  }
  const pages = ['a', 'b', 'c'].map((id) => ({ ...createPage(), id }))
  const chapters = groupChapterPages([{ id: 'one', title: 'One', order: 0, pages } as unknown as Chapter])
  const onRead = vi.fn<(page: number) => void>()
  render(
    <ReaderScrollView
      readerMode="page"
      chapters={chapters}
      items={flattenReaderItems(chapters)}
      openPage={1}
      onRead={onRead}
    />,
  )
  const column = screen.getByRole('region', { name: 'All pages' })
  // The column still stands at 500, where opening the page has put it, so the end of this
  // scrolling is not reading.
  fireEvent(column, new Event('scrollend'))
  expect(onRead).not.toHaveBeenCalled()
  // Another 20 pixels count as scrolling by a person. Now the boxes are asked, and they point to
  // page 2 although page 1 was opened.
  column.scrollTop = 520
  fireEvent(column, new Event('scrollend'))
  expect(onRead).toHaveBeenCalledWith(2)
})
