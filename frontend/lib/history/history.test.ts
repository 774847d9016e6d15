/*
 * Plays a run of edits against the history and checks which states Undo brings back.
 */
import { expect, test } from 'vitest'
import { emptyHistory, type History, recordStep, undoStep } from './history'

test('changes with one key are undone together, and what follows an Undo begins anew', () => {
  let history: History<number> = emptyHistory
  let shown = 0
  const change = (next: number, key?: string) => {
    history = recordStep(history, shown, 80, key)
    shown = next
  }
  const undo = () => {
    const travel = undoStep(history, shown)
    if (travel) ({ history, step: shown } = travel)
    return shown
  }
  for (const place of [1, 2, 3]) change(place, 'drag a clip')
  // A new key closes the drag before it: the past is now [0, 3], without 1 and 2.
  change(4, 'drag another')
  change(5)
  change(6)
  expect([undo(), undo(), undo()]).toEqual([5, 4, 3])
  // Undo dropped the key, so this is a step of its own.
  change(7, 'drag a clip')
  expect([undo(), undo(), undo()]).toEqual([3, 0, 0])
})
