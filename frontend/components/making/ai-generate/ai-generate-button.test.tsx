// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { AiGenerateButton } from './ai-generate-button'
import type { AIGenerateModalProps } from './dialog-props'

/**
 * The mock factories are hoisted above the imports, so the function they refer to has to be
 * hoisted with them.
 */
const generate = vi.hoisted(() => vi.fn())
vi.mock('@/frontend/lib/making/generations/orchestrator', () => ({ orchestrator: { generate } }))
vi.mock('./studios', () => ({ hasStudioFor: () => true }))
vi.mock('./ai-generate-modal', () => ({
  AIGenerateModal: ({ onGenerate }: AIGenerateModalProps) => (
    <button onClick={() => void onGenerate({ type: 'image', prompt: 'A lamp', settings: {} } as never)}>
      Send
    </button>
  ),
}))

test('a picture belongs to whom it was asked for, whoever the page shows by then', async () => {
  // Keeping the resolver lets the test hold the answer back until the page has moved on.
  const answers: ((result: object) => void)[] = []
  generate.mockReturnValueOnce(new Promise((resolve) => answers.push(resolve)))
  const [tove, vesper] = [vi.fn(), vi.fn()]
  const button = { type: 'image' as const, entityType: 'character', autoOpen: true }
  const page = render(<AiGenerateButton {...button} entityId="tove" onGenerated={tove} />)
  fireEvent.click(await screen.findByText('Send'))
  await expect.poll(() => generate.mock.calls).toHaveLength(1)
  // Going from one id to another raises the counter in the button's key from 0 to 1, so a new
  // control mounts while the old one's request is still pending.
  page.rerender(<AiGenerateButton {...button} entityId="vesper" onGenerated={vesper} />)
  await act(async () => answers[0]?.({ urls: ['/a.png'] }))
  await expect.poll(() => tove.mock.calls).toEqual([['/a.png']])
  // Checked only after the first page has its picture, when a wrong delivery would have shown.
  expect(vesper).not.toHaveBeenCalled()
})
