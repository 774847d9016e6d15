/*
 * Checks how `cast` turns a wish and the notes about somebody into a look. Prompts go through the
 * real `readIdea` with a fixed seed, and the person found there goes to `cast` together with the
 * same idea. The cases cover which source wins when wish, notes, earlier picture and calling
 * disagree, and that words in several languages are understood. One case goes on to `person` to
 * build the figure itself.
 */
import { expect, test } from 'vitest'
import { readIdea } from '../idea'
import type { Known } from '../known'
import { cast } from './cast'
import { lookOf } from './look'
import { person } from './person'

const milo: Known = {
  kind: 'character',
  id: 'b7',
  name: 'Milo Fenn',
  told: 'He draws.',
  gender: 'male',
  age: 'nine',
}
const rose: Known = {
  kind: 'character',
  id: 'a4',
  name: 'Rose Hall',
  told: 'She once had a black beard, as a joke.',
  hair: 'Auburn, in long braids',
  clothes: 'Sea-green coat',
}

/**
 * Returns only traits that hold from picture to picture. Expression, gesture and the turn of the
 * head are left out, since they may be drawn from the idea's own random source and would differ
 * between two prompts.
 */
function looksOf(prompt: string, name: string) {
  const idea = readIdea(prompt, 3, 0, [milo, rose])
  const who = idea.people.find(({ known }) => known?.name === name)
  if (!who) throw new Error(`${name} isn’t in the picture.`)
  const { age, skin, hair, beard, garment, cloth, trousers, eyes } = cast(who, idea)
  return { age, skin, hair, beard, garment, cloth, trousers, eyes }
}

test('characters look as they were described, and the same in each picture', () => {
  const portrait = looksOf('Portrait of Rose', 'Rose Hall')
  expect(portrait).toMatchObject({
    age: 'adult',
    beard: undefined,
    garment: 'coat',
    hair: { style: 'ponytail' },
  })
  // The knight's armour must not pass to Rose, who stands in the same sentence.
  expect(looksOf('A knight meets Rose Hall in the rain, with Milo', 'Rose Hall')).toEqual(portrait)
  expect(looksOf('Milo and Rose asleep under a tree', 'Milo Fenn')).toMatchObject({
    age: 'child',
    beard: undefined,
  })
})

test.each([
  ['She hums.', undefined],
  ['He hums.', 'short'],
])('whoever has no record yet is drawn after what is told with the wish: %s', (told, beard) => {
  const wish = 'Portrait of Maren, an old lighthouse keeper'
  // The context counts as a story about the person only because the wish has a single person and
  // contains "Maren", a word of the name with more than three letters. Its pronoun then decides
  // whether a beard is possible.
  const idea = readIdea(`Context — inbox:\nMaren Voss. ${told}\n\nUser intent:\n${wish}`, 3, 0)
  expect(cast(idea.people[0]!, idea).beard).toBe(beard)
})

test('they stay as on the picture that stands for them, unless a wish or a note tells otherwise', () => {
  const idea = readIdea('Portrait d’un marin barbu, bonnet bleu, cheveux noirs', 3, 0)
  const look = lookOf(cast(idea.people[0]!, idea))
  expect(look).toMatchObject({ hat: { kind: 'beanie' }, beard: 'short' })
  // Reads with another seed than the first picture, so a trait that matches comes from the stored
  // look and not from equal chance.
  const drawn = (prompt: string, notes: Partial<Known> = {}) => {
    const yann = { kind: 'character', id: 'y', name: 'Yann', told: 'He came back.', look, ...notes } as const
    const other = readIdea(prompt, 5, 0, [yann])
    return lookOf(cast(other.people[0]!, other))
  }
  expect(drawn('Yann marche seul sur la plage')).toEqual(look)
  // Dressing up replaces the clothes of the stored look but leaves the body, here the hair, as it
  // was.
  expect(drawn('Yann as a knight')).toMatchObject({ garment: 'armour', hair: look.hair })
  expect(drawn('Yann in a red dress').garment).toBe('dress')
  expect(drawn('Yann on the beach', { hair: 'Bald' }).hair.style).toBe('bald')
  expect(drawn('Yann on the beach', { hair: 'Long and auburn, under a cap' }).hair.style).toBe('long')
})

test('on the page of somebody without a calling, "a sailor" is them', () => {
  const ada = { kind: 'character', id: 'n', name: 'Ada', told: 'She came back.', isMain: true } as const
  const { people } = readIdea('Portrait of a sailor with a green cap', 3, 0, [ada])
  expect(people).toMatchObject([{ count: 1, known: { name: 'Ada' } }])
})

test('the wish dresses them anew', () => {
  expect(looksOf('Rose in a red dress', 'Rose Hall')).toMatchObject({ garment: 'dress' })
})

test('boys have no beard yet', () => {
  // At 14 the age group is already "adult", so it is the separate check for teenagers that takes
  // the beard away.
  const beardAt = (age: string) => {
    const bo: Known = { ...milo, name: 'Bo', told: 'He has a beard.', age }
    const idea = readIdea('Bo', 1, 0, [bo])
    return cast(idea.people[0]!, idea).beard
  }
  expect([beardAt('14'), beardAt('40')]).toEqual([undefined, 'short'])
})

test.each([
  ['A baker with a grey apron', ['apron']],
  ['Eine Bäckerin mit grauer Schürze und Handschuhen', ['apron', 'gloves']],
  ['Un boulanger avec un tablier gris', ['apron']],
  ['Un hombre con corbata roja y botas negras', ['tie', 'shoes']],
  ['Un uomo con la cravatta e i guanti', ['tie', 'gloves']],
  ['Uma mulher de avental azul', ['apron']],
  ['エプロンをした女性', ['apron']],
  ['A man in a suit and tie', ['tie']],
  ['A sailor has to tie a knot', []],
])('“%s” wears %j', (prompt, worn) => {
  const idea = readIdea(prompt, 3, 0)
  const person = cast(idea.people[0]!, idea)
  // The result follows the order of this list, not that of the sentence, so the expected names
  // have to be written in the same order.
  expect((['apron', 'tie', 'gloves', 'shoes'] as const).filter((one) => person[one])).toEqual(worn)
})

test('“Black” before a calling tells of the skin, unless it speaks of hair or armour', () => {
  const skinOf = (prompt: string) => {
    const idea = readIdea(prompt, 3, 0)
    return cast(idea.people[0]!, idea).skin
  }
  const dark = skinOf('A dark-skinned judge')
  expect(['A Black judge', 'Un juge noir', 'Eine schwarze Richterin'].map(skinOf)).toEqual([dark, dark, dark])
  // Chance can't make this fail: without a word about skin, the tone comes from the first five of
  // the list, and the dark one is the sixth.
  expect(skinOf('A black-haired judge')).not.toEqual(dark)
  expect(skinOf('A black knight')).not.toEqual(dark)
})

test('bald people wear hats', () => {
  const idea = readIdea('A bald man with a hat', 3, 0)
  // With the beard gone as well, `addHair` has no form to add for such a head, which makes this
  // the case of empty hair.
  const bald = { ...cast(idea.people[0]!, idea), beard: undefined }
  expect(person(bald, false).height).toBeGreaterThan(1)
})
