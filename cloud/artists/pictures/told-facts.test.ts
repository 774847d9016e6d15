/*
 * Checks which looks are read out of a character's lore, in several languages and with near misses
 * that must yield nothing. Each row lists only the facts it cares about, and an empty string
 * states that no such fact may be found. Expected phrases are in lower case without accents,
 * because the text is simplified before matching.
 */
import { expect, test } from 'vitest'
import type { Known } from './known'
import { withToldFacts } from './told-facts'

test.each<[told: string, facts: Partial<Known>]>([
  [
    'Mila ist acht Jahre alt und hat rote Zöpfe. Sie trägt eine gelbe Regenjacke. Ihr bester Freund ist ein Hund.',
    { age: '8', species: '', clothes: 'sie tragt eine gelbe regenjacke' },
  ],
  ['Krümel ist ein kleiner brauner Hund mit Schlappohren.', { species: 'ein kleiner brauner hund' }],
  ['A small grey cat.', { species: 'a small grey cat' }],
  ['Léo est un chat noir. Il porte un secret.', { species: 'un chat', clothes: '' }],
  ['Lucía tiene 9 años y lleva un vestido rojo.', { age: '9', species: '' }],
  ['ポチは小さな犬です。', { species: '小さな犬' }],
  [
    'Vierzehn, barfuß, ein blauer Mantel mit zu vielen Taschen. Sammelt Geräusche.',
    { age: '14', clothes: 'vierzehn, barfuss, ein blauer mantel mit zu vielen taschen' },
  ],
  ['A potter in a red apron.', { occupation: 'a potter', clothes: 'a potter in a red apron' }],
  ['A girl of ten with a green coat.', { clothes: 'a girl of ten with a green coat' }],
  ['Eine Bäckerin mit blauer Schürze', { clothes: 'eine backerin mit blauer schurze' }],
  [
    'A clockmaker of seventy who winds the clock. He has a white beard and a blue coat.',
    { age: '70', hair: 'white', clothes: 'he has a white beard and a blue coat' },
  ],
  ['A captain of twelve ships.', { age: '' }],
  ['A detective who hunts a man in a black coat.', { clothes: '' }],
  ['Rex is a dog trainer.', { species: '', occupation: '' }],
  ['A lonely dog barks outside her house.', { species: '' }],
  ['Tove was eight years old when the lamp went out.', { age: '' }],
])('"%s" tells %j', (told, facts) => {
  // All five facts start empty, since lore is consulted only for blank ones.
  const noted = { age: '', species: '', occupation: '', hair: '', clothes: '' }
  const known: Known = { kind: 'character', id: 'k', name: 'K', told, ...noted }
  expect(withToldFacts(known)).toMatchObject(facts)
  // Facts already noted must win over the lore: a row that tells of a dog still keeps the fox and
  // the hat.
  expect(withToldFacts({ ...known, species: 'fox', clothes: 'a hat' })).toMatchObject({
    species: 'fox',
    clothes: 'a hat',
  })
})
