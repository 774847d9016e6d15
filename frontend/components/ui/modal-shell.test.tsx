// @vitest-environment jsdom
import { renderHook } from '@testing-library/react'
import type { PanInfo } from 'motion/react'
import { expect, it, vi } from 'vitest'
import { usePageScrollLock } from './scroll-lock'
import { dragCloses, useSheetDragToDismiss } from './sheet-drag'
import { nextViewportBox } from './visual-viewport'

// Both limits are exclusive: 140 px stays open and 141 px closes, and after a pull of only 20 px,
// 700 px/s stays open and 701 px/s closes. In the last row both numbers are negative, an upward
// pull, which doesn't close however far or fast it goes.
it.each([
  [140, 0, false],
  [141, 0, true],
  [20, 700, false],
  [20, 701, true],
  [-300, -900, false],
])('a sheet pulled %i px and let go at %i px/s closes: %s', (y, speed, closes) => {
  expect(dragCloses({ offset: { x: 0, y }, velocity: { x: 0, y: speed } })).toBe(closes)
})

it('stays open when it was pulled and put back, which ends as a press', async () => {
  const onClose = vi.fn()
  const { result } = renderHook(() => useSheetDragToDismiss(onClose, true))
  const still = { offset: { x: 0, y: 0 }, velocity: { x: 0, y: 0 } } as PanInfo
  result.current.onDrag(undefined, still)
  result.current.onDragEnd(undefined, still)
  result.current.onHandleClick()
  expect(onClose).not.toHaveBeenCalled()
  // The press right after a drag is swallowed only until pending timers have run. Once this wait
  // is over, the next press counts as a real one.
  await new Promise((resolve) => setTimeout(resolve))
  result.current.onHandleClick()
  expect(onClose).toHaveBeenCalledOnce()
})

it('lays a sheet out again only for real changes of the visible area', () => {
  const box = { height: 800, offsetTop: 0 }
  // `toBe` asks for the very same object, so a state set to it brings no new render.
  expect(nextViewportBox(box, { height: 799, offsetTop: 1 })).toBe(box)
  expect(nextViewportBox(box, { height: 798, offsetTop: 0 })).toEqual({ height: 798, offsetTop: 0 })
})

const isLocked = () => document.documentElement.hasAttribute('data-scroll-lock')
const lock = () => renderHook(({ open }) => usePageScrollLock(open), { initialProps: { open: true } })

it('lets the page scroll again when the last of several surfaces has closed, in whatever order', () => {
  const outer = lock()
  const inner = lock()
  outer.unmount()
  // The inner surface still holds the lock, although the outer one opened first.
  expect(isLocked()).toBe(true)
  inner.rerender({ open: false })
  expect(isLocked()).toBe(false)
})
