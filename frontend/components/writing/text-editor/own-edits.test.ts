/*
 * Plays a text that one person and others write in turn, then undoes or redoes until nothing is
 * left and compares each text on the way. The newest text and edits are shared by both directions,
 * so redo goes on from where undo stopped and must run after it.
 */
import { expect, test } from 'vitest'
import { beginEdit, endEdit, noEdits, redoEdit, undoEdit } from './own-edits'

const at = (value: string) => ({ value, start: 0, end: 0 })

/** A text in which one person and others write in turn. */
function write(...steps: { own?: string; theirs?: string }[]) {
  let edits = noEdits
  let text = ''
  for (const { own, theirs } of steps) {
    // Needs the text as it was before this step. A step of others closes the open edit first, so
    // that their words don't count as part of it.
    edits = own === undefined ? endEdit(edits, at(text)) : beginEdit(edits, at(text))
    text = own ?? theirs ?? ''
  }
  const travel = (step: typeof undoEdit) => {
    const seen = []
    for (let next = step(edits, at(text)); next; next = step(edits, at(text))) {
      ;({ edits, value: text } = next)
      seen.push(text)
    }
    return seen
  }
  return { undo: () => travel(undoEdit), redo: () => travel(redoEdit) }
}

test('Undo and Redo change what one person has written, and leave the words of others', () => {
  const { undo, redo } = write(
    { own: 'A lamp' },
    { own: 'A lamp\n\nA map' },
    { theirs: 'A ship\n\nAn old lamp\n\nA map' },
    { own: 'A ship\n\nAn old lamp\n\nA map of the sea' },
    { theirs: 'A large ship\n\nAn old lamp\n\nA map of the sea' },
    { own: 'A large ship\n\nAn old lamp\n\nA map of the sea\n\nA key' },
  )
  // 'A lamp' is never taken back: others made it 'An old lamp', so joining changes nothing and
  // `undoEdit` passes over that edit.
  const steps = [
    'A large ship\n\nAn old lamp',
    'A large ship\n\nAn old lamp\n\nA map',
    'A large ship\n\nAn old lamp\n\nA map of the sea',
    'A large ship\n\nAn old lamp\n\nA map of the sea\n\nA key',
  ]
  expect(undo()).toEqual(steps.slice(0, -1).reverse())
  expect(redo()).toEqual(steps.slice(1))
})

test('whoever has changed the same paragraph since isn’t undone', () => {
  const { undo, redo } = write(
    { own: 'A map' },
    { own: 'A map\n\nA key' },
    { theirs: 'A large map\n\nA key' },
    { own: 'A large map\n\nA key and a lock' },
  )
  expect(undo()).toEqual(['A large map\n\nA key', 'A large map'])
  expect(redo()).toEqual(['A large map\n\nA key', 'A large map\n\nA key and a lock'])
})
