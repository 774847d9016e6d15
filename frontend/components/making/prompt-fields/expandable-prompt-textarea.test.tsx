// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, it, vi } from 'vitest'
import { useExpandablePromptTextarea } from './expandable-prompt-textarea'

afterEach(cleanup)

/**
 * A hook can't be rendered alone, so this places both of its parts the way a caller would.
 */
function Prompt(options: Parameters<typeof useExpandablePromptTextarea>[0]) {
  const { textarea, fullscreenModal } = useExpandablePromptTextarea(options)
  return (
    <>
      {textarea}
      {fullscreenModal}
    </>
  )
}

const field = () => screen.getByRole<HTMLTextAreaElement>('textbox')
const enlarge = () => userEvent.click(screen.getByRole('button', { name: /larger editor/ }))

async function writeInEditor(words: string) {
  await enlarge()
  // Looks inside the dialog, because the small field is a textarea too and stays mounted behind
  // it.
  const editor = (await screen.findByRole('dialog')).querySelector('textarea') as HTMLTextAreaElement
  await userEvent.type(editor, words)
}

it('shows what arrives from outside only when nobody types', async () => {
  const onChange = vi.fn()
  const { rerender } = render(<Prompt value="A harbour" onChange={onChange} />)
  await userEvent.type(field(), ' at dawn')
  expect(onChange).toHaveBeenLastCalledWith('A harbour at dawn')
  // The mock never feeds the typing back, so the value changes straight from "A harbour" to "A
  // template" while the field has the focus.
  rerender(<Prompt value="A template" onChange={onChange} />)
  expect(field().value).toBe('A harbour at dawn')
  // Leaving the field drops the typed draft and uncovers the value that arrived meanwhile.
  fireEvent.blur(field())
  expect(field().value).toBe('A template')
})

it('follows its value again after it was disabled under the caret', async () => {
  const { rerender } = render(<Prompt value="" onChange={() => {}} />)
  await userEvent.type(field(), 'A harbour')
  // No blur is fired here. If the field still counted as focused, the old draft would hide the
  // template below.
  rerender(<Prompt value="A harbour" onChange={() => {}} disabled />)
  rerender(<Prompt value="A template" onChange={() => {}} />)
  expect(field().value).toBe('A template')
})

it('hands over what the large editor holds only when it is saved', async () => {
  const onChange = vi.fn()
  render(<Prompt value="A harbour" onChange={onChange} maxLength={12} />)
  await writeInEditor('!')
  await userEvent.click(screen.getByRole('button', { name: 'Cancel' }))
  expect(onChange).not.toHaveBeenCalled()

  // Opening the editor starts again from the value, so the cancelled "!" is gone. "A harbour" has
  // 9 characters, which leaves room for 3 of the 8 typed now: " at".
  await writeInEditor(' at dawn')
  expect(screen.getByText('12/12')).toBeTruthy()
  await userEvent.click(screen.getByRole('button', { name: 'Save' }))
  // Comparing the whole list of calls also proves that typing in the editor reported nothing
  // before the save.
  expect(onChange.mock.calls).toEqual([['A harbour at']])
})

it('submits by keys, keeps other keys from the page and leaves Escape to the dialog around it', () => {
  const onSubmit = vi.fn()
  const heard = vi.fn()
  // Stands in for page shortcuts: it hears just the keys whose events get past the field.
  document.addEventListener('keydown', heard)
  render(<Prompt value="A harbour" onChange={() => {}} onSubmit={onSubmit} />)
  // Neither may submit: the first belongs to an unfinished composition, the second is a plain line
  // break.
  fireEvent.keyDown(field(), { key: 'Enter', ctrlKey: true, isComposing: true })
  fireEvent.keyDown(field(), { key: 'Enter' })
  expect(onSubmit).not.toHaveBeenCalled()
  fireEvent.keyDown(field(), { key: 'Enter', metaKey: true })
  expect(onSubmit).toHaveBeenCalledOnce()
  expect(heard).not.toHaveBeenCalled()
  fireEvent.keyDown(field(), { key: 'Escape' })
  expect(heard).toHaveBeenCalledOnce()
  // The document outlives this test, and cleanup removes rendered components but not this
  // listener.
  document.removeEventListener('keydown', heard)
})
