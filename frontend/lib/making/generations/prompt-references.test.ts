/*
 * Checks that a prompt counts as pictures only if each of its lines names one, and that repeats
 * fall away.
 */
import { expect, test } from 'vitest'
import { parsePromptReferenceImages } from './prompt-references'

/**
 * The query and the capital ending don't matter, as the path alone is matched, in either case.
 */
const [remote, stored] = ['https://lamps.example/a.PNG?v=1', 'images/ada/b.webp']

test.each([
  [`${remote}\r\n\n  ${stored} \n${remote}`, [remote, stored]],
  [`${remote}\nkeep her coat`, []],
  ['//lamps.example/a.png', []],
  ['https://lamps.example/a b.png', []],
  ['https://lamps.example/a.png/notes', []],
  ['', []],
])('the prompt %j shows the pictures %j', (prompt, pictures) => {
  expect(parsePromptReferenceImages(prompt)).toEqual(pictures)
})
