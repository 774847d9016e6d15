// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { fireEvent, render, screen, waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { use3DUploads } from './use-3d-uploads'

const target = { entityType: 'item', entityId: 'lamp', universeId: 'world' }

/**
 * The least that can use the hook: its drop handlers on a div, and its problems as text.
 */
function Gallery({ onStored }: { onStored: () => void }) {
  const { dropProps, problems } = use3DUploads(target, onStored, false)
  return (
    <div {...dropProps} data-testid="gallery">
      {problems.join('\n')}
    </div>
  )
}

test('of several dropped files, those that fail or are no 3D files are told of, and the others are stored', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const stored: string[] = []
  // Answers in place of the server: it refuses broken.glb with a reason, and notes the name and
  // media type of the other files it is sent.
  vi.stubGlobal('fetch', async (_address: string, { body }: { body: FormData }) => {
    const { name } = body.get('file') as File
    if (name === 'broken.glb') return Response.json({ error: 'This file holds no model.' }, { status: 415 })
    stored.push(`${name} as ${body.get('mediaType') as string}`)
    return Response.json({ url: `/models/${name}` })
  })
  const onStored = vi.fn<() => void>()
  render(
    <QueryClientProvider client={new QueryClient()}>
      <Gallery onStored={onStored} />
    </QueryClientProvider>,
  )
  // One file the server refuses, one model, one with an ending that isn't taken, and one splat
  // whose capitals show that the case of the ending doesn't matter.
  const names = ['broken.glb', 'lamp.glb', 'notes.txt', 'ROW.SPZ']
  const files = names.map((name) => new File(['x'], name))
  fireEvent.drop(screen.getByTestId('gallery'), { dataTransfer: { types: ['Files'], files } })

  await waitFor(() => expect(stored).toEqual(['lamp.glb as model_3d', 'ROW.SPZ as splat_3d']))
  // The refused file is named with the server's own reason, while the unsupported one is only
  // counted.
  await screen.findByText(/broken.glb: This file holds no model.\s+Skipped 1 unsupported file./)
  // Two of the four files were stored, so the callback runs once for each of them and not once for
  // the whole drop.
  expect(onStored).toHaveBeenCalledTimes(2)
})
