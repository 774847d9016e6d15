// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { ImageViewer, type ImageViewerProps } from './image-viewer'

afterEach(cleanup)

const viewer = (props: Partial<ImageViewerProps>) => (
  <ImageViewer
    imageUrl="/images/a.png"
    summary={undefined}
    onShowDetails={undefined}
    onClose={vi.fn()}
    {...props}
  />
)
const press = (key: string) => fireEvent.keyDown(document.body, { key })
const click = (name: string) => fireEvent.click(screen.getByRole('button', { name }))

// With three pictures the step wraps: (0 - 1 + 3) % 3 = 2 and (2 + 1 + 3) % 3 = 0. At -1 the shown
// picture isn't in the gallery, so the key leads nowhere and there is no first call.
test.each([
  [0, 'ArrowLeft', [2, 'c']],
  [2, 'ArrowRight', [0, 'a']],
  [1, 'ArrowRight', [2, 'c']],
  [-1, 'ArrowRight', undefined],
])('from picture %i, %s leads to %j', (currentIndex, key, shown) => {
  const onNavigate = vi.fn()
  render(viewer({ galleryImages: ['a', 'b', 'c'], currentIndex, onNavigate }))
  press(key)
  expect(onNavigate.mock.calls[0]).toEqual(shown)
})

// The second render reuses the same component, so state from the first picture could leak into it.
// While a point is being chosen, Escape ends the choice and leaves the viewer open; after saving,
// it closes the viewer.
test('the point of one profile picture is never saved for the next', () => {
  const [onFocalPointChange, onClose] = [vi.fn(), vi.fn()]
  const profile = { isProfileImage: true, onFocalPointChange, onClose }
  const { rerender } = render(viewer({ ...profile, currentFocalPoint: { x: 10, y: 20 } }))
  click('Set focus')
  press('Escape')
  expect(onClose).not.toHaveBeenCalled()

  rerender(viewer({ ...profile, imageUrl: '/images/b.png', currentFocalPoint: { x: 70, y: 80 } }))
  click('Set focus')
  click('Save focus')
  expect(onFocalPointChange.mock.calls).toEqual([[{ x: 70, y: 80 }]])
  press('Escape')
  expect(onClose).toHaveBeenCalledOnce()
})
