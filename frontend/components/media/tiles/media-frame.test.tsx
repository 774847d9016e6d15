// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { resolveMediaFit } from './media-fit'
import { MediaFrame } from './media-frame'

// 1.7 lies about 4 percent below 16/9, within the tolerance, while 4/3 lies 25 percent below. In
// the last row the explicit fit skips that comparison.
test.each([
  [1.7, 'auto', 'cover'],
  [4 / 3, 'auto', 'contain'],
  [undefined, 'auto', 'cover'],
  [4 / 3, 'cover', 'cover'],
] as const)('a source of ratio %s with fit "%s" is shown as "%s"', (sourceRatio, prefer, fit) => {
  expect(resolveMediaFit({ sourceRatio, frameRatio: 16 / 9, prefer })).toBe(fit)
})

test('a picture that fails is replaced, and another one gets its chance', () => {
  const { container, rerender } = render(<MediaFrame src="images/gone.png" errorLabel="Cover unavailable" />)
  const status = () => container.firstElementChild?.getAttribute('data-media-status')
  expect(status()).toBe('loading')
  // jsdom loads no pictures by default, so the failure is fired by hand.
  fireEvent.error(container.querySelector('img') as Element)
  expect([status(), screen.getByText('Cover unavailable').textContent]).toEqual([
    'error',
    'Cover unavailable',
  ])
  // The new address changes the key inside MediaFrame, so the failure goes away with the old
  // instance.
  rerender(<MediaFrame src="images/new.png" />)
  expect(status()).toBe('loading')
  // Without live or a poster, a video's address gives the frame nothing to show, so it counts as
  // empty.
  rerender(<MediaFrame kind="video" src="videos/a.mp4" emptyLabel="No clip yet" />)
  screen.getByRole('img', { name: 'No clip yet' })
})
