/*
 * Checks where readParts cuts a message into the text or question at its start and the orders
 * behind it. The first table holds messages that are cut, the second those that must stay whole
 * because the later words belong to the story, the writer or the question.
 */
import { expect, test } from 'vitest'
import { readParts } from './read-parts'

test.each<[string, string, string[], string[]?]>([
  [
    'Write a song about the sea and save it in the lore',
    'Write a song about the sea',
    [],
    ['save it in the lore'],
  ],
  ['Write a backstory for Isolde and draw her', 'Write a backstory for Isolde', ['draw her']],
  [
    'Write a backstory for Isolde, who wants to leave, and draw her',
    'Write a backstory for Isolde, who wants to leave',
    ['draw her'],
  ],
  [
    'Who is Isolde? And create a place called Reed Bank.',
    'Who is Isolde?',
    ['And create a place called Reed Bank.'],
  ],
  ['Write a song. And create a place.', 'Write a song.', ['And create a place.']],
  ['Could you tell me who Mara is and draw her?', 'tell me who Mara is', ['draw her?']],
  [
    'Write a scene where Mara finds a letter and draw it',
    'Write a scene where Mara finds a letter',
    [],
    ['draw it'],
  ],
  ['Who is Isolde? I forgot. Make her older.', 'Who is Isolde?', ['Make her older.']],
  ['Write a poem and keep it short', 'Write a poem', [], ['keep it short']],
  ['Write a poem. Call it Frost, and delete Milo.', 'Write a poem.', ['delete Milo.'], ['Call it Frost']],
])('%s', (message, first, orders, left = []) => {
  // What is done to the written text itself goes to left: “draw it” after a scene does, “draw her”
  // stays an order. isText is not compared here.
  expect(readParts(message)).toMatchObject({ first, orders, left })
})

test.each([
  'Write a story about a girl who must find a key and save the world',
  'Write a story about gods who wake up and create a universe called Ash',
  'Write a song in which she tells him to draw the curtain and delete the letter',
  'Write a dialogue: “Save it in the lore and draw her.”',
  'Write a scene at the harbour. Add a character who limps.',
  'Write a poem about the lamp. When it burns, everybody sings.',
  'Write a story about two thieves. They find a safe and open it.',
  'Write a poem about the sea. Make it three sentences long.',
  'Why did Mara leave and delete the letter?',
])('nothing is ordered behind the text or question of “%s”', (message) => {
  // The reasons differ. After “who must find a key”, saving the world is still the girl's goal;
  // quoted words are blanked before the search for joints; a character without a name, or a length
  // in sentences, is meant for the writer.
  expect(readParts(message)).toBeUndefined()
})
