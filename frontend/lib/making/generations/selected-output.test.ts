// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import type { GeneratedMedia, GeneratedOutput } from './generated-output'
import { useSelectedOutput } from './selected-output'

const take = (type: GeneratedMedia['type'], url: string, createdAt: number): GeneratedOutput => ({
  id: url,
  kind: 'media',
  createdAt,
  media: { type, urls: [url] },
})

test('a picture stays chosen while a clip is made of it or another one deleted, until there is a newer one', () => {
  // Newest first, since the hook reads the newest time from the first take.
  const pictures = [take('image', '/second.png', 2), take('image', '/first.png', 1)]
  const { result, rerender } = renderHook(([outputs, type]) => useSelectedOutput(outputs, type), {
    initialProps: [pictures, 'image'] as [GeneratedOutput[], GeneratedMedia['type']],
  })
  // Remembers 2 as the newest time along with the choice.
  act(() => result.current.setSelectedOutputUrl('/first.png'))
  const withClip = [take('video', '/clip.mp4', 3), ...pictures]
  // Clips have a selection of their own, still empty, so the first video shows.
  rerender([withClip, 'video'])
  expect(result.current.selectedOutputUrl).toBe('/clip.mp4')
  rerender([withClip, 'image'])
  expect(result.current.selectedOutputUrl).toBe('/first.png')
  // The newest picture is now from 1, which isn't above the remembered 2, so the choice holds.
  rerender([withClip.filter(({ id }) => id !== '/second.png'), 'image'])
  expect(result.current.selectedOutputUrl).toBe('/first.png')
  // 4 is above 2, so the choice gives way to the first picture.
  rerender([[take('image', '/third.png', 4), ...withClip], 'image'])
  expect(result.current.selectedOutputUrl).toBe('/third.png')
})
