// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { useVideoGenerationSettings } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { type GenerationForm, GenerationProvider } from '@/frontend/lib/making/generations/generation-context'
import { seedanceImages } from '@/frontend/lib/making/pick-targets/video-targets'
import { TargetInput } from './target-input'

/**
 * Hoisted because vi.mock is lifted above the imports: a plain const would not be set yet when the
 * mocked module is built.
 */
const load = vi.hoisted(() => vi.fn<() => Promise<boolean>>())
vi.mock('@/frontend/lib/media/can-load-medium', () => ({ canLoadMedium: load }))
vi.mock('@/frontend/components/media/tiles/media-picture', () => ({
  MediaPicture: ({ src }: { src: string }) => <img src={src} alt="" />,
}))
afterEach(cleanup)

/**
 * Reads the attribute as written, such as "/b"; the src property would give a full address with
 * the page's origin.
 */
const shown = () => [...document.images].map((picture) => picture.getAttribute('src'))

function References() {
  // The button and the input share this store, so the list can change from outside the input.
  const store = useVideoGenerationSettings()
  return (
    <GenerationProvider {...({ type: 'video' } as GenerationForm)}>
      <button type="button" onClick={() => store.actions.updateSeedanceReferenceImageUrls(['/a', '/b'])} />
      <TargetInput target={seedanceImages} store={store} />
    </GenerationProvider>
  )
}

const typeAddress = (address: string) => {
  fireEvent.click(screen.getAllByRole('button', { name: 'Enter image URL' }).at(-1) as HTMLElement)
  const box = screen.getByRole('textbox', { name: 'Enter Image URL' })
  fireEvent.change(box, { target: { value: address } })
  fireEvent.keyDown(box, { key: 'Enter' })
  return box
}

// The check of "/late" begins while "/a" and "/b" are held, and "/a" is removed before it ends.
// Adding to the list as it was at typing time would bring "/a" back; the expected result is "/b"
// and "/late".
test('an address that is checked for long joins the pictures of that moment, once it has loaded', async () => {
  // Keeps the resolver of each check in the order of typing: 0 belongs to "/late" and 1 to
  // "/nowhere", so the test decides when each one ends.
  const checks: ((isGood: boolean) => void)[] = []
  load.mockImplementation(() => new Promise((resolve) => checks.push(resolve)))
  render(<References />)
  fireEvent.click(screen.getAllByRole('button')[0] as HTMLElement)
  fireEvent.keyDown(typeAddress(' /late '), { key: 'Escape' })
  fireEvent.click(screen.getAllByRole('button', { name: 'Remove image' })[0] as HTMLElement)
  expect(shown()).toEqual(['/b'])
  // The async act lets the promise and the updates that follow it finish before the pictures are
  // read.
  await act(async () => checks[0]?.(true))
  expect(shown()).toEqual(['/b', '/late'])

  // A failed check must leave the list alone and say why.
  typeAddress('/nowhere')
  await act(async () => checks[1]?.(false))
  expect(screen.getByRole('status').textContent).toBe('Could not load that image URL.')
  expect(shown()).toEqual(['/b', '/late'])
})
