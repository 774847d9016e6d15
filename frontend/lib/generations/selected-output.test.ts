// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import type { GeneratedMedia, GeneratedOutput } from './generated-output'
import { useSelectedOutput } from './selected-output'

const take = (type: GeneratedMedia['type'], url: string): GeneratedOutput => ({
  id: url,
  kind: 'media',
  createdAt: 0,
  media: { type, urls: [url] },
})

test('a picture stays chosen while a clip is made of it, until there is a newer one', () => {
  // The newest comes first, as the hook takes the first address for the newest.
  const pictures = [take('image', '/second.png'), take('image', '/first.png')]
  const { result, rerender } = renderHook(([outputs, type]) => useSelectedOutput(outputs, type), {
    initialProps: [pictures, 'image'] as [GeneratedOutput[], GeneratedMedia['type']],
  })
  // The choice is stored along with the newest picture at that moment, '/second.png'.
  act(() => result.current.setSelectedOutputUrl('/first.png'))
  const withClip = [take('video', '/clip.mp4'), ...pictures]
  rerender([withClip, 'video'])
  expect(result.current.selectedOutputUrl).toBe('/clip.mp4')
  // The clip isn't among the pictures, so their newest is still '/second.png' and the choice of
  // '/first.png' holds.
  rerender([withClip, 'image'])
  expect(result.current.selectedOutputUrl).toBe('/first.png')
  // Now the newest picture differs from the one stored with the choice, so the choice lapses
  // although '/first.png' is still in the list.
  rerender([[take('image', '/third.png'), ...withClip], 'image'])
  expect(result.current.selectedOutputUrl).toBe('/third.png')
})
