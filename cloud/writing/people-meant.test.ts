/*
 * Gives short texts in several languages to the search for whom a pronoun means, and compares the
 * names found for each text.
 */
import { expect, test } from 'vitest'
import type { StoredRecord } from '@/cloud/records/store'
import { peopleMeant } from './people-meant'

/**
 * Ilse has no gender on record, so neither "she" nor "he" rules her out.
 */
const characters = [
  { name: 'Tove', gender: 'female' },
  { name: 'Ilse' },
  { name: 'Gus', gender: 'male' },
].map((fields) => ({ kind: 'character', fields }) as unknown as StoredRecord)

const meant = (...texts: string[]) =>
  peopleMeant(texts, characters).map((people) => people.map(({ fields }) => fields.name))

test('“she” and “both” mean those of whom the texts before told', () => {
  expect(
    meant('Tove folgt einer Spur.', 'Im Salzlager findet sie die Laterne.', 'Il porto è vuoto.'),
  ).toEqual([[], ['Tove'], []])
  expect(meant('Tove sieht Ilse.', 'Beide erinnern sich.').at(-1)).toEqual(['Tove', 'Ilse'])
  // The nearest text names only Ilse, so she comes first, and Tove is added from the text before
  // it.
  expect(meant('Tove espera.', 'Ilse llega.', 'Ambas sonríen.').at(-1)).toEqual(['Ilse', 'Tove'])
  expect(meant('Tove wartet.', 'Ilse gesteht.', 'Gemeinsam gehen sie heim.').at(-1)).toEqual(['Ilse', 'Tove'])
  expect(meant('Gus greets Tove.', 'Tove waits.', 'They laugh.').at(-1)).toEqual(['Tove', 'Gus'])
  expect(meant('Gus enters.', 'Tove waits.', 'He rings the bell.').at(-1)).toEqual(['Gus'])
  // "Her" passes over Gus, whose gender is male.
  expect(meant('Gus greets Tove.', 'Close on her face.').at(-1)).toEqual(['Tove'])
})
