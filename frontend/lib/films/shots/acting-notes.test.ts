/*
 * Checks that `joinIntents` merges the two notes of one character separately, including a note
 * that one side has emptied.
 */
import { expect, test } from 'vitest'
import { joinIntents } from './acting-notes'

test('of a character’s first notes, one person writes what it does and another what it feels', () => {
  const action = { entity_id: 'mara', action_note: 'waits' }
  const emotion = { entity_id: 'mara', action_note: '', emotion_note: 'hope' }
  // The order matters: `action` comes last so that "waits" replaces the empty action note.
  const both = [{ ...emotion, ...action }]
  expect(joinIntents([], [action], [emotion])).toEqual({ own: both, theirs: both })
  // Whoever empties a note has changed it.
  expect(joinIntents(both, [emotion], both)).toEqual({
    own: [{ entity_id: 'mara', emotion_note: 'hope' }],
    theirs: [{ entity_id: 'mara', emotion_note: 'hope' }],
  })
})
