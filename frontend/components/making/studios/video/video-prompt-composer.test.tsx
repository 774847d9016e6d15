// @vitest-environment jsdom
import { QueryClientProvider } from '@tanstack/react-query'
import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { AIGenerationPanel } from '@/frontend/components/making/generation-panel/ai-generation-panel'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { useVideoGenerationSettings } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { VideoPromptComposer } from './video-prompt-composer'

// Vitest hoists these mocks above the imports, so the components load with them in place. The
// empty object has no `data`, so a reader of this hook sees undefined capabilities.
vi.mock('@/frontend/lib/making/models/use-video-model-capabilities', () => ({
  useVideoModelCapabilities: () => ({}),
}))
vi.mock('@/frontend/lib/session/session-gate', () => ({ useSessionGate: () => ({ isSignedIn: false }) }))

/**
 * One store goes to both the panel and the composer, so a prompt mode changed by the button is
 * seen by both.
 */
function ClipForm() {
  const store = useVideoGenerationSettings()
  // The cast lets two fields stand for the full props; a panel that starts reading another one
  // gets undefined here, without a type error.
  const form = { type: 'video', setTemplateAction: () => undefined } as unknown as Parameters<
    typeof AIGenerationPanel
  >[0]
  return (
    <QueryClientProvider client={queryClient}>
      <AIGenerationPanel {...form} existingVideoState={store}>
        <button onClick={() => store.actions.updateKlingPromptMode('multi')}>Shot by shot</button>
        <VideoPromptComposer store={store} canGenerate onGenerate={() => undefined} />
      </AIGenerationPanel>
    </QueryClientProvider>
  )
}

const prompt = { name: 'Your creative direction' }

test('while shots tell the clip, no words can be written that would not be sent', async () => {
  render(<ClipForm />)
  await userEvent.type(screen.getByRole('textbox', prompt), 'Rain')
  await userEvent.click(screen.getByText('Shot by shot'))
  // `queryByRole` returns null for a missing field, where `getByRole` would throw before the
  // assertion.
  expect(screen.queryByRole('textbox', prompt)).toBeNull()
  await userEvent.type(screen.getByRole('textbox', { name: 'Shot 1 prompt' }), 'A bell')
  await userEvent.click(screen.getByRole('button', { name: 'Single prompt' }))
  // The first words must outlive the switch, and the shot's "A bell" must not replace them.
  expect(screen.getByRole('textbox', prompt)).toHaveProperty('value', 'Rain')
})
