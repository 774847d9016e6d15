// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import type { KeyboardEvent } from 'react'
import { expect, test } from 'vitest'
import { useLibrarySelection } from './use-library-selection'

test('arrows lead through the list, but not while they choose among Japanese readings', () => {
  // Without saved prompts the list holds only the presets, so the test needs at least two of type
  // text.
  const { result } = renderHook(() => useLibrarySelection())
  const place = () => result.current.entries.findIndex((entry) => entry === result.current.selected)
  const pressDown = (isComposing: boolean) =>
    act(() => {
      // Carries just what `moveSelection` reads from an event.
      const event = { key: 'ArrowDown', nativeEvent: { isComposing }, preventDefault() {} }
      result.current.moveSelection(event as KeyboardEvent)
    })
  // The composing press must leave the first entry selected; the plain one moves by one.
  pressDown(true)
  expect(place()).toBe(0)
  pressDown(false)
  expect(place()).toBe(1)
})
