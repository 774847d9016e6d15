// @vitest-environment jsdom
import { renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import { type SelectedShot, usePublishSelectedShot, useSelectedShot } from './workspace-selection'

const shotCalled = (shotLabel: string): SelectedShot => ({
  workspace: 'direct',
  shotId: shotLabel,
  shotLabel,
  sceneId: 's',
  storyboardId: 'b',
  universeId: 'u',
  projectId: 'p',
})

// The reader counts its draws, so the test sees both which record is shown and whether an
// unchanged one causes a new draw.
test('a page that closes late takes back only what it has told itself', () => {
  let drawn = 0
  const reader = renderHook(() => {
    drawn++
    return useSelectedShot()?.shotLabel
  })
  const first = renderHook(({ shot }) => usePublishSelectedShot(shot), {
    initialProps: { shot: shotCalled('01') },
  })
  // The rerender passes a new object with equal contents, and the reader must not draw again for
  // it.
  const drawnBefore = drawn
  first.rerender({ shot: shotCalled('01') })
  expect(drawn).toBe(drawnBefore)

  const second = renderHook(() => usePublishSelectedShot(shotCalled('02')))
  // The first page closes after '02' was published, so its cleanup must leave that record alone.
  first.unmount()
  expect(reader.result.current).toBe('02')
  second.unmount()
  expect(reader.result.current).toBeUndefined()
})
