// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import { useSequenceView } from './use-sequence-view'

// Playing moves from a to b, and then a field outside the hook takes the focus. Playback must end
// there and b must stay open.
test('a sequence stops at the Shot for which somebody is about to write', () => {
  const shots = ['a', 'b'].map((id) => ({ id, scene_id: 'scene', semantic_version: 1 }))
  const { result } = renderHook(() => useSequenceView({ shots, requestedId: 'a', onShow: () => {} }))
  act(() => void result.current.togglePlayback())
  act(() => result.current.advance())
  expect(result.current).toMatchObject({ shot: { id: 'b' }, playback: { active: true } })

  // The field has to be in the document before it is focused, or no focusin would reach the
  // listener there.
  act(() => document.body.appendChild(document.createElement('textarea')).focus())
  expect(result.current).toMatchObject({ shot: { id: 'b' }, playback: { active: false } })
})
