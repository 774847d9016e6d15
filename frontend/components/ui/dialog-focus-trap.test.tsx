/*
 * Runs the focus trap in real dialogs under jsdom and checks which dialog answers a key and where
 * the focus goes. A small `Dialog` wraps the hook, and `Page` offers two of them with buttons that
 * stay clickable while they are open. Since the hook moves the focus in a timer, a test has to
 * call `settle` after opening a dialog before it can rely on the focus.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { type ReactNode, useState } from 'react'
import { afterEach, expect, it, vi } from 'vitest'
// @vitest-environment jsdom
import { wait } from '@/frontend/lib/values/wait'
import { closeOnPress } from './backdrop'
import { useDialogFocusTrap, type DialogFocusTrapOptions } from './dialog-focus-trap'

// Unmounting runs the hook's cleanup, which takes a dialog left open off the shared overlay stack
// before the next test.
afterEach(cleanup)

function Dialog({
  name,
  open,
  onClose,
  children,
  ...options
}: { name: string; open: boolean; onClose: () => void; children?: ReactNode } & DialogFocusTrapOptions) {
  // Called before the early return, so the hook runs on every render and sees `open` change both
  // ways.
  const { dialogRef } = useDialogFocusTrap(open, onClose, options)
  if (!open) return null
  return (
    <div ref={dialogRef} role="dialog" aria-label={name} tabIndex={-1}>
      <button type="button">{name} first</button>
      <button type="button">{name} last</button>
      {children}
    </div>
  )
}

/** Two dialogs, each with a button that opens and closes it. */
function Page({ second }: { second?: DialogFocusTrapOptions }) {
  const [open, setOpen] = useState({ one: false, two: false })
  const toggle = (name: 'one' | 'two') => setOpen((now) => ({ ...now, [name]: !now[name] }))
  return (
    <>
      <button type="button" onClick={() => toggle('one')}>
        one
      </button>
      <button type="button" onClick={() => toggle('two')}>
        two
      </button>
      <Dialog name="One" open={open.one} onClose={() => toggle('one')} />
      <Dialog name="Two" open={open.two} onClose={() => toggle('two')} {...second} />
    </>
  )
}

/**
 * Lists names in document order, not in the order of opening: `['One', 'Two']` does not tell which
 * is on top.
 */
const openDialogs = () => screen.queryAllByRole('dialog').map((dialog) => dialog.getAttribute('aria-label'))
const focused = () => document.activeElement?.textContent

/** Dialogs take the focus on the next turn of the event loop. */
const settle = () => act(() => wait(5))

async function press(name: string) {
  // The click focuses the button before the dialog opens, which makes it the element that gets the
  // focus back.
  await userEvent.click(screen.getByRole('button', { name }))
  await settle()
}

it('closes the dialog opened last with each Escape and gives the focus back', async () => {
  render(<Page />)
  await press('one')
  expect(focused()).toBe('One first')
  await press('two')
  await userEvent.keyboard('{Escape}')
  expect(openDialogs()).toEqual(['One'])
  expect(focused()).toBe('two')

  // Closes and reopens One while Two is open. One is then the dialog opened last, though it comes
  // first in the document, so Escape has to close it and leave Two.
  await press('two')
  await press('one')
  await press('one')
  await userEvent.keyboard('{Escape}')
  expect(openDialogs()).toEqual(['Two'])
})

it('closes one dialog however long Escape is held', async () => {
  render(<Page />)
  await press('one')
  await press('two')
  // Presses Escape five times over before letting it go. Closing on the repeats as well would take
  // One down after Two.
  await userEvent.keyboard('{Escape>5/}')
  expect(openDialogs()).toEqual(['One'])
})

// The top dialog keeps the key to itself even when it does nothing with it. Passing it down would
// close One behind the dialog in front.
it.each([
  ['its keys are suspended', { suspendKeyboard: true }],
  ['it does not close on Escape', { closeOnEscape: false }],
])('leaves the dialog beneath alone while %s', async (_case, second) => {
  render(<Page second={second} />)
  await press('one')
  await press('two')
  await userEvent.keyboard('{Escape}')
  expect(openDialogs()).toEqual(['One', 'Two'])
})

it('leaves Escape to the composition of Japanese text', async () => {
  render(<Page />)
  await press('one')
  // Here Escape belongs to the text being composed, so it must not close the dialog as well.
  fireEvent.keyDown(document.body, { key: 'Escape', isComposing: true })
  expect(openDialogs()).toEqual(['One'])
})

it('keeps Tab inside the top dialog, also from outside', async () => {
  render(<Page />)
  await press('one')
  await press('two')
  // The focus is on the first button, so going backwards wraps to the last, and the next Tab wraps
  // to the first again.
  await userEvent.tab({ shift: true })
  expect(focused()).toBe('Two last')
  await userEvent.tab()
  expect(focused()).toBe('Two first')
  // Puts the focus into the dialog beneath by script. The next Tab has to bring it back to the top
  // dialog, not move on within One.
  screen.getByRole('button', { name: 'One first' }).focus()
  await userEvent.tab()
  expect(focused()).toBe('Two first')
})

it('never takes the focus from a dialog above, and returns it past a dialog that is gone', async () => {
  const onClose = vi.fn()
  // Both dialogs are driven by props, so One can close beneath Two without a click that would move
  // the focus.
  const dialogs = (one: boolean, two: boolean) => (
    <>
      <button type="button">opener</button>
      <Dialog name="One" open={one} onClose={onClose} />
      <Dialog name="Two" open={two} onClose={onClose} />
    </>
  )
  const { rerender } = render(dialogs(false, false))
  const opener = screen.getByRole('button', { name: 'opener' })
  opener.focus()
  rerender(dialogs(true, false))
  await settle()
  rerender(dialogs(true, true))
  await settle()
  // One closes from below. Its opener must not get the focus yet, because Two is still open.
  rerender(dialogs(false, true))
  expect(focused()).toBe('Two first')
  // Two was opened from a button in One, which no longer exists. The focus therefore goes on to
  // what had opened One.
  rerender(dialogs(false, false))
  expect(document.activeElement).toBe(opener)
})

it('keeps Tab inside when what has the focus lies behind the last button, outside the tab order', async () => {
  render(
    <Dialog name="One" open onClose={vi.fn()}>
      <p tabIndex={-1}>note</p>
    </Dialog>,
  )
  await settle()
  // The note follows both buttons and is not in the tab order itself, so nothing in the dialog
  // lies ahead of it and Tab has to wrap to the first button.
  screen.getByText('note').focus()
  await userEvent.tab()
  expect(focused()).toBe('One first')
})

it('takes the second press of a double-click for the button that has opened it', async () => {
  const onClose = vi.fn<() => void>()
  render(<div data-testid="backdrop" {...closeOnPress(onClose)} />)
  const backdrop = screen.getByTestId('backdrop')
  // `detail` counts the clicks in a row. A 2 is the second press of a double-click whose first
  // press opened the dialog, and it must not close it.
  fireEvent.mouseDown(backdrop, { detail: 2 })
  expect(onClose).not.toHaveBeenCalled()
  fireEvent.mouseDown(backdrop, { detail: 1 })
  expect(onClose).toHaveBeenCalledOnce()
})

/**
 * The menu names its button through `aria-labelledby`, which is the link the hook follows from a
 * menu row to the button that opened the menu.
 */
function PageWithMenu({ hasMenu = false, open = false }) {
  return (
    <>
      <button type="button" id="more">
        More
      </button>
      {hasMenu && (
        <div role="menu" aria-labelledby="more">
          <button type="button">Delete</button>
        </div>
      )}
      <Dialog name="One" open={open} onClose={() => {}} />
    </>
  )
}

it('gives the focus back to the button of a menu whose row is gone by then', async () => {
  const { rerender } = render(<PageWithMenu hasMenu />)
  screen.getByRole('button', { name: 'Delete' }).focus()
  // The dialog opens while the row still has the focus, so the hook looks up the menu's button at
  // this moment.
  rerender(<PageWithMenu hasMenu open />)
  await settle()
  // The menu goes first and the dialog after it, so by the time the focus is given back the row no
  // longer exists.
  rerender(<PageWithMenu open />)
  rerender(<PageWithMenu />)
  expect(focused()).toBe('More')
})

it('leaves the focus where somebody has put it before the dialog could', async () => {
  render(<Dialog name="One" open onClose={vi.fn()} />)
  // Moves the focus before the hook's timer has run. The timer then finds it inside the dialog and
  // leaves it there.
  screen.getByRole('button', { name: 'One last' }).focus()
  await settle()
  expect(focused()).toBe('One last')
})
