// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import { useTrackedGenerations } from './use-tracked-generations'

/**
 * Each call mounts the hook anew for the same storyboard, so it reads sessionStorage as a reloaded
 * page would.
 */
const open = () => renderHook(() => useTrackedGenerations('b')).result

test('an order whose answer nobody awaits any more is looked for', () => {
  const ordered = { operationId: 'key', mediaType: 'video', status: 'pending', answer: 'awaited' } as const
  const first = open()
  act(() => first.current.track('s', () => ordered))
  expect(first.current.generations.s).toEqual(ordered)
  // The second mount finds the stored record and turns 'awaited' into 'lost'; the first one keeps
  // its own state.
  expect(open().current.generations.s).toEqual({ ...ordered, answer: 'lost' })
})
