/*
 * Checks which messages count as a suggestion of the open page in other words, and which only
 * share some words with one. The suggestions come from the frontend, so the expected texts must be
 * spelled as the panel shows them.
 */
import { expect, test } from 'vitest'
import { ravoContextSuggestions } from '@/frontend/lib/ravo/chat/context-suggestions'
import { closeSuggestion } from './close-suggestion'

// “List unused clips” works because “unused” is read as “not used”, the words of the suggestion.
// An undefined in the last column means that the message has to be left to others: “Delete the
// next scene” must not be answered with an idea for that scene.
test.each<[page: string, says: string, suggestion: string | undefined]>([
  ['Cut', 'Where would a cut help?', 'Suggest where a cut would help'],
  ['Cut', 'Suggest where I should cut', 'Suggest where a cut would help'],
  ['Cut', 'List unused clips', 'Which clips are not used yet?'],
  ['Movie', 'Write me a logline for this film', 'Draft a one-paragraph logline'],
  ['Movie', 'What should the next scene be?', 'Suggest the next scene'],
  ['Sequence', 'Which shots have no coverage?', 'Which shots are missing coverage?'],
  ['Character', 'How does she speak?', 'Describe how this character speaks'],
  // Other wishes that share a word with a suggestion.
  ['Cut', 'Cut out the second clip', undefined],
  ['Movie', 'Write the next scene', undefined],
  ['Movie', 'Delete the next scene', undefined],
  ['Universe', 'Write a short story about Milo', undefined],
  ['Chapter', 'What happens in this chapter?', undefined],
  ['Sequence', 'What is the plan?', undefined],
])('on the page of a %s, “%s” asks “%s”', (page, says, suggestion) => {
  expect(closeSuggestion(says, ravoContextSuggestions(page))).toBe(suggestion)
})
