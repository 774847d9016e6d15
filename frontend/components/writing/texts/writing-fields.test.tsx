// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ChapterProseField } from './chapter-prose-field'

// The fake clock also drives `Date.now()`, by which the field measures pauses between changes.
beforeEach(() => void vi.useFakeTimers())
// Without it, fields of earlier tests would remain, and `getByRole('textbox')` fails when it finds
// several.
afterEach(cleanup)

/**
 * Keeps the text as a real page would, so undone words come back as `value`. The button sets
 * another text without going through the field.
 */
function Chapter() {
  const [text, setText] = useState('')
  return (
    <>
      <button type="button" onClick={() => setText('Another chapter')} />
      <ChapterProseField aria-label="Text" subject="this chapter" value={text} onValueChange={setText} />
    </>
  )
}

test('Undo takes back what was typed without a pause, and ends where another text came', () => {
  render(<Chapter />)
  const field = screen.getByRole<HTMLTextAreaElement>('textbox')
  const type = (value: string, pause: number) => {
    fireEvent.change(field, { target: { value } })
    vi.advanceTimersByTime(pause)
    return field.value
  }
  const press = (shiftKey = false) => {
    fireEvent.keyDown(field, { key: shiftKey ? 'Z' : 'z', ctrlKey: true, shiftKey })
    return field.value
  }
  // “O” and “One” are 100 ms apart and form one step. The 700 ms after “One” exceed the limit of
  // 650, so “One two” is a second. The third undo finds nothing left and changes nothing.
  type('O', 100)
  type('One', 700)
  type('One two', 0)
  expect([press(), press(), press()]).toEqual(['One', '', ''])
  expect([press(true), press(true)]).toEqual(['One', 'One two'])
  // “Another chapter” shares no word with “One two”, so the history starts anew and undo leaves it
  // alone.
  fireEvent.click(screen.getByRole('button'))
  expect(press()).toBe('Another chapter')
})

test('Undo takes back one’s own words alone when somebody else writes in the same text', () => {
  const onValueChange = vi.fn()
  const field = (value: string) => (
    <ChapterProseField subject="this chapter" value={value} onValueChange={onValueChange} />
  )
  const { rerender } = render(field('The sea is calm.'))
  const text = screen.getByRole('textbox')
  fireEvent.change(text, { target: { value: 'The sea.' } })
  // The mock keeps nothing, so the test hands the change back itself before the other person's
  // paragraph arrives.
  rerender(field('The sea.'))
  rerender(field('The sea.\n\nA gull.'))
  fireEvent.keyDown(text, { key: 'z', ctrlKey: true })
  expect(onValueChange).toHaveBeenLastCalledWith('The sea is calm.\n\nA gull.')
})

test('a title has one line', () => {
  const onValueChange = vi.fn()
  render(
    <ChapterProseField subject="this chapter name" variant="title" value="" onValueChange={onValueChange} />,
  )
  // The line breaks and all the spaces around them turn into a single space.
  fireEvent.change(screen.getByRole('textbox'), { target: { value: 'The \n\n  Bridge' } })
  expect(onValueChange).toHaveBeenCalledWith('The Bridge')
})
