// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import type { GalleryList } from './use-gallery-list'
import { useGalleryViewer } from './use-gallery-viewer'

const [one, two, three] = ['1', '2', '3'].map((id) => ({ id }) as MediaAsset) as [
  MediaAsset,
  MediaAsset,
  MediaAsset,
]

/**
 * Opens the second and last picture and turns forward, which asks for the next page. The request
 * stays open until answer is called, so a test can act in between.
 */
function openLast() {
  const asked: ((outcome: object) => void)[] = []
  // Keeps the resolver instead of answering, which leaves the viewer waiting.
  const fetchNextPage = () => new Promise((resolve) => asked.push(resolve))
  const list = { assets: [one, two], hasNextPage: true, fetchNextPage }
  const { result } = renderHook(() => useGalleryViewer(list as unknown as GalleryList))
  act(() => result.current.open(two))
  act(() => void result.current.navigate(0))
  return {
    viewer: result,
    // The async act lets the rest of navigate run before the test looks at the viewer.
    answer: (outcome: object) => act(async () => asked[0]?.(outcome)),
  }
}
/**
 * The viewer takes the first medium of the last page, which is the third picture here. The list
 * itself isn't extended, so the third is shown from what the viewer holds.
 */
const nextPage = { isError: false, data: { pages: [{ assets: [one, two] }, { assets: [three] }] } }

test('turning past the last picture goes on with the next page, and stays where it can’t', async () => {
  const { viewer, answer } = openLast()
  await answer(nextPage)
  expect(viewer.current.shown).toBe(three)

  // The data holds a following picture in this case too, so it is the error alone that keeps the
  // viewer in place.
  const failing = openLast()
  await failing.answer({ isError: true, data: nextPage.data })
  expect(failing.viewer.current.shown).toBe(two)
})

test('a viewer that was closed or turned back meanwhile isn’t moved by the next page', async () => {
  const closed = openLast()
  act(closed.viewer.current.close)
  await closed.answer(nextPage)
  expect(closed.viewer.current.shown).toBeUndefined()

  const turned = openLast()
  // Opening the first picture replaces the held one, so the late page no longer matches what
  // navigate started from.
  act(() => turned.viewer.current.open(one))
  await turned.answer(nextPage)
  expect(turned.viewer.current.shown).toBe(one)
})
