/*
 * Checks the search on whole sentences, and the tables for gaps. The first test sends each
 * sentence through plainText and findAll and compares the meanings in the order of the text; the
 * second only splits the word lists and counts them.
 */
import { expect, test } from 'vitest'
import { colourNames } from './colours'
import { directions } from './directions'
import { findAll, plainText } from './find-words'
import { languages } from './languages'
import { garmentWords, hairWords, hatWords } from './looks'
import { materials } from './materials'
import { poses, seats } from './poses'
import { landmarks, settings } from './settings'
import { animals, roles, things } from './subjects'
import { touches } from './touches'

const words = { ...roles, ...animals, ...things }

// Some rows are there for what must not be found: "hat" in the German row is a verb, "Ours" in the
// English one no bear, and "training" no train.
test.each<[string, string[]]>([
  ['The Hundredth Lamp', ['lantern']],
  ['Zwei Hunde und eine schwarze Katze', ['dog', 'cat']],
  ['Der Zauberer hat einen Hut', ['wizard', 'hat']],
  ['Man sieht ihren Schäferhund und zwölf Bären im Gartenhaus', ['dog', 'bear']],
  ['Ours is the training of ladies', ['woman']],
  ['Des chevaux et un ours', ['horse', 'bear']],
  ['Due gatti, un topo e dei pesci', ['cat', 'mouse', 'fish']],
  ['Os leões no barco, sem pessoas', ['lion']],
  ['A street without any people or dogs, but with a cat', ['cat']],
  ['猫と少女', ['cat', 'child']],
])('"%s" names %j', (text, expected) => {
  expect(findAll(words, plainText(text)).map(({ meaning }) => meaning)).toEqual(expected)
})

test('each meaning has words in every language', () => {
  const tables = {
    ...words,
    ...landmarks,
    ...settings,
    ...colourNames,
    ...touches,
    ...poses,
    ...seats,
    ...garmentWords,
    ...hairWords,
    ...hatWords,
    ...materials,
    ...directions,
  }
  const missing = Object.entries(tables).filter(([, lists]) => {
    // Beginnings without slashes give a single list here, so they would be reported, too.
    const own = lists.split(' / ')
    return own.length !== languages.length || own.some((list) => list.split(', ').includes(''))
  })
  expect(missing).toEqual([])
})
