// @vitest-environment jsdom
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { afterEach, expect, it, vi } from 'vitest'
import { ConfirmationModal, type ConfirmationModalProps } from './confirmation-dialog'
import { DropdownMenu, DropdownMenuContent, DropdownMenuItem, DropdownMenuTrigger } from './dropdown-menu'

// Unmounts after each test, or queries on the whole screen would also find the dialog of the test
// before.
afterEach(cleanup)

/**
 * Renders an open modal with spies for both callbacks. Given props come later and win, so a test
 * that passes its own onConfirm leaves the returned spy unused. Each call of show starts again
 * from the first props and doesn't add to the call before.
 */
function ask(props: Partial<ConfirmationModalProps>) {
  const onClose = vi.fn()
  const onConfirm = vi.fn()
  const modal = (more: Partial<ConfirmationModalProps> = {}) => (
    <ConfirmationModal isOpen title="Delete?" {...{ onClose, onConfirm }} {...props} {...more} />
  )
  const { rerender } = render(modal())
  return { onClose, onConfirm, show: (more: Partial<ConfirmationModalProps>) => rerender(modal(more)) }
}

const confirmButton = () => screen.getByRole<HTMLButtonElement>('button', { name: 'Confirm' })

it('confirms only when the phrase is typed exactly', async () => {
  const { onConfirm, onClose } = ask({ confirmPhrase: 'DELETE' })
  const field = screen.getByRole('textbox')
  // The trailing space makes seven characters of the six wanted, so neither the button nor Enter
  // may confirm. The Backspace below leaves exactly DELETE, and the same key then works.
  await userEvent.type(field, 'DELETE {Enter}')
  expect(confirmButton().disabled).toBe(true)
  expect(onConfirm).not.toHaveBeenCalled()
  await userEvent.type(field, '{Backspace}{Enter}')
  expect(onConfirm).toHaveBeenCalledOnce()
  expect(onClose).toHaveBeenCalledOnce()
})

it('reads out what will be lost', () => {
  ask({ itemName: 'Act One', consequences: ['12 scenes', '3 Cuts'] })
  // The spaces are optional in the pattern, because the description is joined from the text of
  // several elements.
  expect(
    screen.getByRole('dialog', { description: /delete “Act One”.* permanently delete: ?12 scenes ?3 Cuts/ }),
  ).toBeTruthy()
})

it('stays open when the operation declines or fails', async () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {})
  const failure = new Error('In use')
  // The first click gets false and the second a rejection, so one dialog goes through both
  // outcomes.
  const { onClose } = ask({ onConfirm: vi.fn().mockResolvedValueOnce(false).mockRejectedValueOnce(failure) })
  await userEvent.click(confirmButton())
  await userEvent.click(confirmButton())
  expect(onClose).not.toHaveBeenCalled()
  // After a failure the button must work again, so that the user can retry.
  expect(confirmButton().disabled).toBe(false)
  expect(logged).toHaveBeenCalledWith('Error during confirmation:', failure)
})

it('cannot be left while the operation runs, and closes nothing that opened after it', async () => {
  const finish = new AbortController()
  // The promise stays pending until abort is called, which lets the test choose when the operation
  // ends.
  const running = new Promise((resolve) => finish.signal.addEventListener('abort', resolve))
  const { onClose, show } = ask({ onConfirm: () => running })
  await userEvent.click(confirmButton())
  await userEvent.keyboard('{Escape}')
  expect(onClose).not.toHaveBeenCalled()

  // Closes the first question and opens another while the first operation is still running. Its
  // late result must not close the new one.
  show({ isOpen: false })
  show({ isOpen: true, title: 'Another question' })
  finish.abort()
  await running
  expect(onClose).not.toHaveBeenCalled()
})

it('keeps keys from page shortcuts and says when it is on screen', async () => {
  const open: boolean[] = []
  const hear = (event: Event) => open.push((event as CustomEvent<{ open: boolean }>).detail.open)
  const shortcut = vi.fn()
  addEventListener('tembrel:confirmation-modal-change', hear)
  // Stands for a page shortcut, which listens at the document and so hears only keys that bubble
  // out of the dialog.
  document.addEventListener('keydown', shortcut)

  const { show } = ask({ confirmPhrase: 'x' })
  await userEvent.type(screen.getByRole('textbox'), 'x')
  expect(shortcut).not.toHaveBeenCalled()
  show({ isOpen: false })
  // One event for opening and one for closing; typing in between announces nothing.
  expect(open).toEqual([true, false])

  removeEventListener('tembrel:confirmation-modal-change', hear)
  document.removeEventListener('keydown', shortcut)
})

/**
 * Opens the modal from a menu row, which is gone by the time the modal closes and can't take the
 * focus back.
 */
function DeleteMenu() {
  const [asking, setAsking] = useState(false)
  return (
    <>
      <DropdownMenu>
        <DropdownMenuTrigger>More</DropdownMenuTrigger>
        <DropdownMenuContent>
          <DropdownMenuItem onSelect={() => setAsking(true)}>Delete…</DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>
      <ConfirmationModal
        isOpen={asking}
        onClose={() => setAsking(false)}
        onConfirm={vi.fn()}
        title="Delete?"
      />
    </>
  )
}

it('gives the focus back to the menu whose row opened it', async () => {
  render(<DeleteMenu />)
  const trigger = screen.getByRole('button', { name: 'More' })
  await userEvent.click(trigger)
  await userEvent.click(await screen.findByRole('menuitem'))
  // The focus moves only after the menu has closed, so the test waits for it to reach Cancel
  // before pressing Escape.
  await vi.waitFor(() => expect(document.activeElement?.textContent).toBe('Cancel'))
  await userEvent.keyboard('{Escape}')
  expect(document.activeElement).toBe(trigger)
})
