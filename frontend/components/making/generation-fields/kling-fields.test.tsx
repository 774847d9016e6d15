// @vitest-environment jsdom
import { QueryClientProvider } from '@tanstack/react-query'
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test, vi } from 'vitest'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { getClipLength } from '@/frontend/lib/making/generation-settings/clip-length'
import { useVideoGenerationSettings } from '@/frontend/lib/making/generation-settings/use-video-settings'
import type { VideoGenerationSettings } from '@/frontend/lib/making/generation-settings/video-settings'
import { isMultiShot } from '@/frontend/lib/making/generations/multi-shot'
import { AIGenerationPanel } from '../generation-panel/ai-generation-panel'
import { FieldOrganizer } from './field-organizer'

// Replaces the capabilities hook with one that knows nothing about any model, so the fields rest
// on their own rules.
vi.mock('@/frontend/lib/making/models/use-video-model-capabilities', () => ({
  useVideoModelCapabilities: () => ({}),
}))
// Draws the form as somebody signed out would see it.
vi.mock('@/frontend/lib/session/session-gate', () => ({ useSessionGate: () => ({ isSignedIn: false }) }))
afterEach(cleanup)

/**
 * Returns the click's promise. It has to be awaited, or the next step may run before the form has
 * changed.
 */
const press = (name: string) => userEvent.click(screen.getByRole('button', { name }))
/**
 * Shots count from 1 here. The query throws if the box is missing, so finding a shot also proves
 * that it is drawn.
 */
const shot = (number: number) => screen.getByRole('textbox', { name: `Shot ${number} prompt` })

test('a clip of one shot can be written and timed, and one prompt leaves no shot behind', async () => {
  // Replaced on each render of ClipForm, so the expectations read the settings of the latest one.
  let settings = {} as VideoGenerationSettings
  // The store belongs to this component and not to the fields, so it outlives a change of section.
  function ClipForm({ section = 'elements' }: { section?: 'elements' | 'voice' }) {
    const store = useVideoGenerationSettings()
    settings = store.settings
    const form = { type: 'video' } as Parameters<typeof AIGenerationPanel>[0]
    return (
      <QueryClientProvider client={queryClient}>
        <AIGenerationPanel {...form} existingVideoState={store}>
          <FieldOrganizer section={section} />
        </AIGenerationPanel>
      </QueryClientProvider>
    )
  }
  const { rerender } = render(<ClipForm />)

  // One shot is enough for a multi-shot clip: it lasts 5 seconds, and a second brings the clip to
  // 10.
  await press('Multi-shot')
  await userEvent.type(shot(1), 'Rain')
  expect([isMultiShot(settings), getClipLength(settings)]).toEqual([true, 5])
  await press('Add shot')
  await userEvent.type(shot(2), 'Sun')
  expect(getClipLength(settings)).toBe(10)

  // Going back to one prompt must end the multi-shot clip as far as isMultiShot is concerned,
  // though the written shots are kept for later.
  await press('Single prompt')
  expect(isMultiShot(settings)).toBe(false)
  // Shows another section and comes back, so that the text of shot 2 has to come from the settings
  // and not from a box that stayed on the page.
  rerender(<ClipForm section="voice" />)
  rerender(<ClipForm />)
  await press('Multi-shot')
  expect(shot(2)).toHaveProperty('value', 'Sun')
})
