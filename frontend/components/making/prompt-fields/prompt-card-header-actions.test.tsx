// @vitest-environment jsdom
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState, type ReactNode } from 'react'
import { afterEach, expect, it, vi } from 'vitest'
import { usePromptCardHeaderActions } from './prompt-card-header-actions'

afterEach(cleanup)

type Options = Parameters<typeof usePromptCardHeaderActions>[0]

/**
 * Counts publications over the whole file; nothing resets it, so a further test would start from
 * the count left here.
 */
const published = vi.fn()

/**
 * Keeps the published buttons in state, so each publication draws the editor again. If the hook
 * published after every drawing, this would never come to rest.
 */
function Card(options: Options) {
  const [actions, setActions] = useState<ReactNode>()
  return (
    <>
      {actions}
      <Editor
        {...options}
        onHeaderActions={(next) => {
          published()
          setActions(next)
        }}
      />
    </>
  )
}

function Editor(options: Options) {
  usePromptCardHeaderActions(options)
  return null
}

const buttons = () => screen.getAllByRole('button').map((button) => button.getAttribute('aria-label'))

it('publishes its buttons only when they look different, and always runs the newest handler', async () => {
  const [older, newer, save] = [vi.fn(), vi.fn(), vi.fn()]
  const { rerender } = render(<Card onClear={older} onSave={save} onInsertContext={() => {}} />)
  expect(buttons()).toEqual(['Insert context', 'Clear'])
  // The handler is there but `canInsertContext` is left out and defaults to false: the button is
  // shown, yet disabled.
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Insert context' }).disabled).toBe(true)

  // Only the function differs. What the buttons show still reads "false false false", so nothing
  // is published, and the click must reach `newer` through the buttons already standing.
  rerender(<Card onClear={newer} onSave={save} onInsertContext={() => {}} />)
  expect(published).toHaveBeenCalledOnce()
  await userEvent.click(screen.getByRole('button', { name: 'Clear' }))
  expect([older.mock.calls.length, newer.mock.calls.length]).toEqual([0, 1])

  // With content and `onSave` the Save button appears; without `onInsertContext` its button goes.
  // The changed flags and key cause the second publication.
  rerender(
    <Card onClear={newer} onSave={save} hasContent leadingActions="Safe" leadingActionsKey="a harbour" />,
  )
  expect(buttons()).toEqual(['Clear', 'Save'])
  expect(screen.getByText(/Safe/)).toBeTruthy()
})
