// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, render, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test, vi } from 'vitest'
import { PromptEditorModal } from './prompt-editor-modal'

// Unmounts what a test rendered. An editor left behind would give the next test two fields called
// "Name", and `getByRole` fails on more than one match.
afterEach(cleanup)

const fog = {
  id: '7',
  title: 'Fog',
  type: 'text' as const,
  content: 'Fog over {context}',
  created_at: '2024',
}

/**
 * The tree has the same shape on every call, so a rerender keeps the modal mounted. What changes
 * between open and closed thus comes from `isOpen` and not from a new mount.
 */
function editor(isOpen: boolean, onClose = () => {}) {
  return (
    <QueryClientProvider client={new QueryClient()}>
      <PromptEditorModal isOpen={isOpen} onClose={onClose} editingPrompt={fog} />
    </QueryClientProvider>
  )
}
/**
 * Looks the field up anew each time, as switching sections or reopening may replace the element.
 */
const name = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'Name' })

test('a refused prompt stays as it was written, and can be saved again', async () => {
  // Used up in order: the first save gets the 500, the second gets the prompt. Any further request
  // would meet a network error.
  const answers = [new Response('{"error":"Disk full"}', { status: 500 }), Response.json(fog)]
  const service = vi.fn(
    async (_path: string, _request: { body: string }) => answers.shift() ?? Response.error(),
  )
  vi.stubGlobal('fetch', service)
  const onClose = vi.fn()
  render(editor(true, onClose))
  await userEvent.type(name(), ' at dawn')

  await userEvent.click(screen.getByRole('button', { name: 'Save changes' }))
  // The button reads "Saving…" during a request, so its usual label means another try is possible.
  await screen.findByRole('button', { name: 'Save changes' })
  expect(onClose).not.toHaveBeenCalled()
  expect(name().value).toBe('Fog at dawn')

  await userEvent.click(screen.getByRole('button', { name: 'Save changes' }))
  await waitFor(() => expect(onClose).toHaveBeenCalledOnce())
  const [path, request] = service.mock.lastCall ?? []
  expect(path).toContain('?id=7')
  // `toMatchObject` ignores extra fields in the body, but the id, creation date and content must
  // be sent along with the new title.
  expect(JSON.parse(request?.body ?? '')).toMatchObject({ ...fog, title: 'Fog at dawn' })
})

test('closing drops what was typed, and a change of type keeps it', async () => {
  const { rerender } = render(editor(true))
  await userEvent.type(name(), '!')
  await userEvent.click(screen.getByRole('button', { name: 'Image' }))
  await userEvent.click(screen.getByRole('button', { name: 'Text' }))
  expect(name().value).toBe('Fog!')
  expect(screen.getByRole<HTMLTextAreaElement>('textbox', { name: 'Prompt' }).value).toBe(fog.content)
  // Closes and reopens the same mounted modal; the typed "!" must be gone and the saved name back.
  rerender(editor(false))
  rerender(editor(true))
  await waitFor(() => expect(name().value).toBe('Fog'))
})
