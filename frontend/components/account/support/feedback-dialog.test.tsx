// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { fireEvent, render, screen, waitFor } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { expect, test, vi } from 'vitest'
import { FeedbackDialog } from './feedback-dialog'

// The dialog is tested as somebody who is signed in sees it, without a real session.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

const write = (label: string, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } })
const send = () => fireEvent.click(screen.getByRole('button', { name: 'Send feedback' }))

test('a ticket that was sent leaves alone what was begun meanwhile', async () => {
  // Each request hands over its resolver here, so the test decides when an answer arrives and can
  // act while a ticket is still on its way.
  const answers: ((answer: Response) => void)[] = []
  const service = vi.fn<typeof fetch>(() => new Promise((answer) => answers.push(answer)))
  vi.stubGlobal('fetch', service)
  const client = new QueryClient()
  const dialog = (isOpen: boolean) => (
    <QueryClientProvider client={client}>
      <MemoryRouter>
        <FeedbackDialog isOpen={isOpen} onOpenChange={() => {}} />
      </MemoryRouter>
    </QueryClientProvider>
  )
  const { rerender } = render(dialog(true))
  // Trimmed, this is 2 characters and is refused; " Abc " below has 3 and passes.
  write('Summary', ' Ab ')
  write('Details', 'Too little ')
  send()
  expect(screen.getByRole('alert').textContent).toBe('Add a short summary.')
  write('Summary', ' Abc ')
  send()
  // Exactly one request after two presses shows that the refused try sent nothing.
  await waitFor(() => expect(answers).toHaveLength(1))
  expect(JSON.parse(service.mock.calls[0]?.[1]?.body as string)).toMatchObject({
    type: 'issue',
    title: 'Abc',
    message: 'Too little',
  })

  // Closed and reopened while the first ticket is unanswered, then a new summary is begun. The
  // late answer must neither empty it nor replace the form.
  rerender(dialog(false))
  rerender(dialog(true))
  write('Summary', 'The next one')
  answers[0]?.(Response.json({}))
  await screen.findByRole('button', { name: 'Send feedback' })
  expect(screen.getByLabelText<HTMLInputElement>('Summary').value).toBe('The next one')

  // Without an interruption, the answer does lead to "Send another", which starts with an empty
  // summary.
  send()
  await waitFor(() => expect(answers).toHaveLength(2))
  answers[1]?.(Response.json({}))
  fireEvent.click(await screen.findByRole('button', { name: 'Send another' }))
  expect(screen.getByLabelText<HTMLInputElement>('Summary').value).toBe('')
})
