// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { useFocusKeeper, useHeadingFocus } from './lost-focus'

afterEach(cleanup)

const focused = () => document.activeElement?.textContent

interface PageProps {
  path?: string
  title?: string
  layers?: readonly string[]
}

/**
 * The title is the key of the heading, so another title puts a new element in place of the old
 * one, and a focused heading is lost with it. The layers are keyed too: rows that stay keep their
 * elements.
 */
function Page({ path = '/one', title, layers = [] }: PageProps) {
  useFocusKeeper()
  useHeadingFocus(path)
  return (
    <main>
      {title && <h1 key={title}>{title}</h1>}
      <ul aria-label="Layers">
        {layers.map((layer) => (
          <li key={layer}>
            <input />
            <button type="button">{layer}</button>
          </li>
        ))}
      </ul>
    </main>
  )
}

// The next row gets the focus, or the one before if the last was removed. With no rows left it
// goes to the list itself, which has no text.
test.each([
  { held: 'sky', left: ['house', 'grass'], goesTo: 'house' },
  { held: 'grass', left: ['sky', 'house'], goesTo: 'house' },
  { held: 'house', left: [], goesTo: '' },
  // What is only moved loses the focus in browsers, too.
  { held: 'sky', left: ['house', 'grass', 'sky'], goesTo: 'sky' },
])('once $left are left, the focus of "$held" goes to "$goesTo"', async ({ held, left, goesTo }) => {
  const { rerender } = render(<Page layers={['sky', 'house', 'grass']} />)
  screen.getByRole('button', { name: held }).focus()
  rerender(<Page layers={left} />)
  // The observer reports after the change, and the focus moves a frame later still, so the test
  // has to wait for it.
  await vi.waitFor(() => expect(document.activeElement).not.toBe(document.body))
  expect(focused()).toBe(goesTo)
  expect(screen.getByRole('list').contains(document.activeElement)).toBe(true)
})

test('what is hidden passes the focus on, too', async () => {
  render(<Page layers={['sky', 'house']} />)
  const sky = screen.getByRole('button', { name: 'sky' })
  sky.focus()
  // jsdom lays nothing out, so the button and its row are made to say that they are hidden.
  for (const part of [sky, sky.closest('li')]) Object.assign(part ?? {}, { checkVisibility: () => false })
  // Stands for the browser taking the focus from something hidden. No node is added or removed
  // here, so it is the focusout listener that has to act.
  sky.blur()
  await vi.waitFor(() => expect(focused()).toBe('house'))
})

/** Gives false for a press that does nothing. */
const press = (repeat: boolean) => fireEvent.keyDown(screen.getByRole('button'), { key: 'Enter', repeat })

test('whoever was typing, or holds a key down, presses no neighbour', async () => {
  const { rerender } = render(<Page layers={['sky', 'house', 'grass']} />)
  // The focus is in a text field this time. It must end on the list, not on a button that the next
  // key would press.
  screen.getAllByRole('textbox')[0]?.focus()
  rerender(<Page layers={['house', 'grass']} />)
  await vi.waitFor(() => expect(document.activeElement).toBe(screen.getByRole('list')))

  screen.getByRole('button', { name: 'house' }).focus()
  rerender(<Page layers={['grass']} />)
  await vi.waitFor(() => expect(focused()).toBe('grass'))
  // The held Enter is stopped. The fresh press goes through and ends the watch, so the repeat
  // after it counts again.
  expect([press(true), press(false), press(true)]).toEqual([false, true, true])
})

test('the heading of a new page takes the focus once it is there, unless something else has it', async () => {
  const { rerender } = render(<Page title="One" />)
  // The page that is there from the start doesn't take the focus; only a change of path does that.
  expect(document.activeElement).toBe(document.body)

  rerender(<Page path="/two" />)
  rerender(<Page path="/two" title="Loading" />)
  await vi.waitFor(() => expect(focused()).toBe('Loading'))
  // The focused heading is replaced while the path stays the same, and the search goes on to the
  // new one.
  rerender(<Page path="/two" title="Two" layers={['sky']} />)
  await vi.waitFor(() => expect(focused()).toBe('Two'))

  rerender(<Page path="/three" layers={['sky']} />)
  act(() => screen.getByRole('button', { name: 'sky' }).focus())
  rerender(<Page path="/three" title="Three" layers={['sky']} />)
  // Nothing should happen, so there is no change to wait for. The pause gives observers and frames
  // the time to move the focus wrongly.
  await new Promise((resolve) => setTimeout(resolve, 80))
  expect(focused()).toBe('sky')
})

test('the heading also takes the focus from the header, where the menu that led here has left it', async () => {
  const header = document.body.appendChild(document.createElement('header'))
  header.dataset.wsRoot = ''
  header.innerHTML = '<button>Account</button>'
  const account = screen.getByRole('button', { name: 'Account' })
  const { rerender } = render(<Page title="One" />)

  // Makes the button the last one used in the header before the path changes, so it counts as the
  // opener.
  account.focus()
  account.blur()
  rerender(<Page path="/two" title="Two" />)
  // Plays the closing menu that gives the focus back. This is passed on to the heading once for
  // each new page.
  account.focus()
  expect(focused()).toBe('Two')
  // Now somebody has gone there.
  account.focus()
  expect(focused()).toBe('Account')
  // It was added outside of what render made, so cleanup would leave it in the document.
  header.remove()
})
