// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import type { AiGenerateButtonProps } from '@/frontend/components/making/ai-generate/ai-generate-button'
import { deleteEntityMediaFile } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import { InboxMediaActions } from './media-asset-studio-preview'

/**
 * Hoisted because vi.mock factories are moved above the imports, where an ordinary constant would
 * not exist yet.
 */
const answered = vi.hoisted(() => vi.fn())
vi.mock('@/frontend/lib/worlds/entity-media/entity-media-requests', () => ({
  deleteEntityMediaFile: vi.fn(),
}))
// Replaces the making dialog with one button that passes '/a.png' to onDeleteGenerated and records
// what the promise resolves to.
vi.mock('@/frontend/components/making/ai-generate/ai-generate-button', () => ({
  AiGenerateButton: ({ onDeleteGenerated }: AiGenerateButtonProps) => (
    <button onClick={async () => answered(await onDeleteGenerated?.('/a.png', 'image'))}>Throw away</button>
  ),
}))

test('a picture that is thrown away while more are made leaves the inbox, too', async () => {
  const actions = { collectionName: 'Inbox', userId: 'ada', aiContext: '', collectionMembers: [] }
  render(
    <QueryClientProvider client={new QueryClient()}>
      <InboxMediaActions
        {...actions}
        canGenerate
        isUploading={false}
        onGenerate={vi.fn()}
        onUpload={vi.fn()}
      />
    </QueryClientProvider>,
  )
  fireEvent.click(screen.getByRole('button', { name: /Generate/ }))
  fireEvent.click(await screen.findByRole('menuitem', { name: 'Generate image' }))
  fireEvent.click(await screen.findByText('Throw away'))
  // The mocked button has another name, so this one belongs to the deletion dialog that
  // InboxMediaActions draws itself.
  fireEvent.click(await screen.findByRole('button', { name: 'Delete' }))
  // Polled, as the answer comes only after awaited steps. The list must hold exactly one call,
  // with true.
  await expect.poll(() => answered.mock.calls).toEqual([[true]])
  // Only the entity type is fixed, not its id; address and kind must arrive unchanged.
  expect(deleteEntityMediaFile).toHaveBeenCalledWith(
    expect.objectContaining({ entityType: 'inbox' }),
    '/a.png',
    'image',
  )
})
