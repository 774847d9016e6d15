// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { markUnsaved, saveAtTheEnd } from '@/frontend/lib/autosave/unsaved-work'
import { useSigningOut } from './use-signing-out'

// At first `save` clears the mark, so `begin` ends the session unasked: `[false, 1]`. Once `save`
// rejects, the work stays unsaved, `begin` asks and the count remains 1; `end` then signs out
// regardless, which makes 2. The mark lives outside the hook and is cleared last.
test('whoever signs out has all saved that quitting saves, and is asked when something is left', async () => {
  const endSession = vi.fn()
  vi.stubGlobal('tembrelAccount', { signOut: endSession })
  const workflow = {}
  const save = vi.fn(async () => markUnsaved(workflow, false))
  saveAtTheEnd(save)
  const { result } = renderHook(useSigningOut)
  const begin = async () => {
    markUnsaved(workflow, true)
    await act(result.current.begin)
    return [result.current.isAsking, endSession.mock.calls.length]
  }
  expect(await begin()).toEqual([false, 1])
  save.mockRejectedValue(new Error('Away.'))
  expect(await begin()).toEqual([true, 1])
  await act(result.current.end)
  expect(endSession).toHaveBeenCalledTimes(2)
  markUnsaved(workflow, false)
})
