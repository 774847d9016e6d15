// @vitest-environment jsdom
import { renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { usePublishWorkspaceActions, useWorkspaceActions } from './workspace-actions'

// Two separately rendered hooks stand for the page and for what lists its commands, so the
// commands must reach one from the other.
test('a workspace offers its commands while it is open, and runs them as they are now', () => {
  const launcher = renderHook(() => useWorkspaceActions())
  const [early, late] = [vi.fn<() => void>(), vi.fn<() => void>()]
  const workspace = renderHook(
    ({ run }) => usePublishWorkspaceActions([{ id: 'play', label: 'Play', category: 'Run', run }]),
    { initialProps: { run: early } },
  )
  // Only the function changes here, while id, label and category stay equal. The launcher must
  // still run the new one.
  workspace.rerender({ run: late })
  launcher.result.current[0]?.run()
  expect([early, late].map((run) => run.mock.calls.length)).toEqual([0, 1])

  workspace.unmount()
  expect(launcher.result.current).toEqual([])
})
