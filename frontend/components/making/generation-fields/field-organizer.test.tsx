// @vitest-environment jsdom
import { QueryClientProvider } from '@tanstack/react-query'
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { useImageGenerationSettings } from '@/frontend/lib/making/generation-settings/use-image-settings'
import { AIGenerationPanel } from '../generation-panel/ai-generation-panel'
import { FieldOrganizer } from './field-organizer'

// Stands in for the real hook with no capabilities at all, so the panel draws without looking any
// up.
vi.mock('@/frontend/lib/making/models/use-video-model-capabilities', () => ({
  useVideoModelCapabilities: () => ({}),
}))
afterEach(cleanup)

/**
 * Owns the settings store as a page would and reports its settings on each render, so the test can
 * look at them beside the box. The nameless button switches the model and has to stay the first
 * button in the document, because the test finds it by position.
 */
function PictureForm({ onSettings }: { onSettings: (settings: unknown) => void }) {
  const store = useImageGenerationSettings()
  onSettings(store.settings)
  const form = { type: 'image', entityType: 'character' } as Parameters<typeof AIGenerationPanel>[0]
  return (
    <QueryClientProvider client={queryClient}>
      <button
        type="button"
        onClick={() => store.actions.updateModel('openai/gpt-image-2.6/flare/text-to-image')}
      />
      <AIGenerationPanel {...form} existingImageState={store}>
        <FieldOrganizer />
      </AIGenerationPanel>
    </QueryClientProvider>
  )
}

/**
 * Returns what the box shows after each change and once more after it is left, so two typed values
 * give three results.
 */
const type = (label: string, keys: string[]) => {
  const box = screen.getByLabelText<HTMLInputElement>(label)
  const shown = keys.map((value) => {
    fireEvent.change(box, { target: { value } })
    return box.value
  })
  // Leaving the box is what makes it settle on a number it can show.
  fireEvent.blur(box)
  return [...shown, box.value]
}

// Emptying the box must not bring back a number, or nobody could replace a digit. A typed 30
// stands until the box is left and then shows as 10, while the settings still hold 30: numImages
// may be larger than what is displayed.
test('a number can be typed digit by digit, and orders only what it shows', () => {
  const settings = vi.fn()
  render(<PictureForm onSettings={settings} />)
  fireEvent.click(screen.getAllByRole('button')[0] as HTMLElement)
  expect(type('Number of Images', ['', '3'])).toEqual(['', '3', '3'])
  expect(type('Number of Images', ['30'])).toEqual(['30', '10'])
  expect(settings).toHaveBeenLastCalledWith(expect.objectContaining({ numImages: 30 }))
})
