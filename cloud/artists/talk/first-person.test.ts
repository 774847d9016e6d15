/*
 * Checks how sentences about somebody become their own words, first with a gender given, so that
 * names and pronouns both change, then with a name alone.
 */
import { expect, test } from 'vitest'
import { inFirstPerson } from './first-person'

// What follows "her" decides its meaning: before "hands" it owns something and becomes "my",
// before "how" it is an object and becomes "me". "He" stays, being somebody else here.
test.each([
  ['She knows her town and has never left it.', 'I know my town and have never left it.'],
  ['Tove carries matches, washes her hands and goes home.', 'I carry matches, wash my hands and go home.'],
  ['They gave her a lamp and told her about Tove’s coat.', 'They gave me a lamp and told me about my coat.'],
  ['Everybody trusts Tove, who isn’t afraid.', 'Everybody trusts me, who isn’t afraid.'],
  ['As she grows older, she rarely cries.', 'As I grow older, I rarely cry.'],
  ['Tove says that she stayed at home.', 'I stayed at home.'],
  [
    'She’s quick, she’s been a thief, and she’d never admit it.',
    'I am quick, I have been a thief, and I’d never admit it.',
  ],
  ['He’s gone, and they taught her how to wait.', 'He’s gone, and they taught me how to wait.'],
  ['“I don’t do apologies,” she says.', 'I don’t do apologies.'],
  [
    'She haunts the moor, eats sheep, and weeps when it rains.',
    'I haunt the moor, eat sheep, and weep when it rains.',
  ],
  ['Ships and lamps are her world.', 'Ships and lamps are my world.'],
])('“%s” is said as “%s”', (told, said) => {
  expect(inFirstPerson(told, 'Tove Aldern', 'female')).toBe(said)
})

// "The Voss family" stays because a name right behind "the" is not replaced, while a lone "Voss"
// at the end becomes "me".
test.each([
  ['Dr. Henrik Voss', 'Dr. Voss left. The Voss family knows Voss.', 'I left. The Voss family knows me.'],
  ['Ysolde "Izzy" Lorn', 'Izzy Lorn knows Ysolde. Izzy cuts glass.', 'I know me. I cut glass.'],
  ['The Keeper', 'The Keeper guards the gate. The gate is old.', 'I guard the gate. The gate is old.'],
])('a story calls %s by parts of their name', (name, told, said) => {
  expect(inFirstPerson(told, name)).toBe(said)
})
