// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { useOpenTools } from './use-open-tools'

test('a picture that is saved after its dialog was closed doesn’t close the dialog of the next', () => {
  const [first, second] = [{ id: 'first' }, { id: 'second' }] as MediaAsset[]
  const { result } = renderHook(useOpenTools)
  act(() => result.current.open('saveToEntity')(first))
  // Taken while the first dialog is open, as a save that is still running would hold it.
  const closeFirst = result.current.close('saveToEntity')
  act(closeFirst)
  act(() => result.current.open('saveToEntity')(second))
  // The late call finds another opening than the one it was made for, so it leaves the state
  // alone.
  act(closeFirst)
  expect(result.current.openings.saveToEntity).toMatchObject({ isOpen: true, asset: second })
  // A close function taken now belongs to the second opening, and so it does close the dialog.
  act(result.current.close('saveToEntity'))
  expect(result.current.openings.saveToEntity?.isOpen).toBe(false)
})
