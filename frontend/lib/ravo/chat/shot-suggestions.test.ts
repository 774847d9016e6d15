/*
 * Checks the way from a review to a request: which changes or directions are read from it, how the
 * prompts are worded, and what `chosenWords` leaves of them for the person to see. The tables pair
 * a review with what must be found, mostly at the edges of the limits. The prompts are built by
 * the real builders, so a change of their wording that `chosenWords` can't follow fails here.
 */
import { expect, test } from 'vitest'
import { chosenWords } from './chosen-words'
import { buildDirectionProposalPrompt, extractShotDirection } from './shot-direction'
import { buildRevisionApplyPrompt, extractSuggestedRevisions } from './suggested-revisions'

const items = (count: number) => Array.from({ length: count }, (_, at) => `- Change ${at + 1}`).join('\n')

// A wrapped line joins its item, while an empty line closes it, so "and" belongs to none. Twelve
// items are taken, but thirteen or a single one give nothing. The last three rows lack a
// suggesting phrase, lack a word about pictures, or are longer than what is read.
test.each([
  [
    'I suggest for the lighting:\n1. **Dim** it\n   by half\n\nand\n* Turn it\nBut first:',
    ['**Dim** it\nby half', 'Turn it\nBut first:'],
  ],
  [`I would change the frame:\n${items(12)}`, Array.from({ length: 12 }, (_, at) => `Change ${at + 1}`)],
  [`I would change the frame:\n${items(13)}`, []],
  ['I would change the frame:\n- Only this', []],
  [`The frame holds:\n${items(2)}`, []],
  [`I would change the soup:\n${items(2)}`, []],
  [`I would change the frame:\n${items(2)}${' '.repeat(16_000)}`, []],
])('of %j, some can be applied', (review, revisions) => {
  expect(extractSuggestedRevisions(review)).toEqual(revisions)
})

const direction = { shot: 'Shot 3: “Rain”', directions: ['tense', 'tender'], choice: true }

test('people see what they have chosen, and not what is told to the assistant beside it', () => {
  expect(chosenWords(buildRevisionApplyPrompt('Long', ['**Dim** it', 'Turn it']))).toBe(
    'Selected changes:\n1. Dim it\n2. Turn it',
  )
  expect(chosenWords(buildDirectionProposalPrompt(direction, 'tense'))).toBe(
    'Proposed direction:\nShot 3: “Rain”: tense',
  )
  // Words that only resemble the opening of the prompt must stay visible.
  expect(chosenWords('Apply the selected revisions below, please.')).toMatch(/please/)
})

test('the chosen changes are counted anew, and the review is only quoted', () => {
  // Splitting at empty lines gives two paragraphs of instructions, the changes and the quote. The
  // review stays in one piece because JSON writes its line break as `\n`.
  const [, , changes, quoted] = buildRevisionApplyPrompt('Say "no"\n- A', ['A', 'C']).split('\n\n')
  expect(changes).toBe('Selected changes:\n1. A\n2. C')
  expect(quoted?.split('\n')[1]).toBe(String.raw`"Say \"no\"\n- A"`)
})

/**
 * With 75 characters it passes both lower limits: 30 for an objective and 60 for a paragraph.
 */
const long = 'The camera waits until she has passed the last lamp, and only then follows.'

// Five choices are too many, so that row falls through to its objective. "Too short" has nine
// characters and gives nothing.
test.each([
  [
    '**Shot 3: “Rain”** waits.\nChoose a direction: tense, tender, or hopeful.',
    'Shot 3: “Rain”',
    ['tense', 'tender', 'hopeful'],
  ],
  ['Shot 4\nChoose one for the night: calm or loud. Then go on', 'Shot 4', ['calm', 'loud']],
  [`Shot 4. Choose one: a, b, c, d, e.\nUse this objective for the proposal: “${long}”`, 'Shot 4', [long]],
  [`Shot 4 is slow.\n\nFor this revision: ${long}\n\nGood luck.`, 'Shot 4', [long]],
  ['Shot 4. Use this objective: “Too short”', undefined, undefined],
  ['Screenshot 4. Choose one: a or b.', undefined, undefined],
])('%j takes a Shot somewhere', (review, shot, directions) => {
  const direction = extractShotDirection(review)
  expect([direction?.shot, direction?.directions]).toEqual([shot, directions])
})

test('only a proposed direction can be asked for', () => {
  expect(buildDirectionProposalPrompt(direction, 'tense')).toContain(
    'Proposed direction:\nShot 3: “Rain”: tense\n',
  )
  expect(() => buildDirectionProposalPrompt(direction, 'loud')).toThrow('Choose a proposed direction.')
})
