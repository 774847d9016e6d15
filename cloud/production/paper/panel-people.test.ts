/*
 * Checks that people who are meant but not named in a panel are found from the panels before it,
 * with one list per script.
 */
import { expect, test } from 'vitest'
import type { StoredRecord } from '@/cloud/records/store'
import { nameOf } from '../cast-of-part'
import { peopleMeant } from './panel-people'

test('“she” and “both” mean those of whom the panels before told', () => {
  const characters = ['Tove', 'Ilse'].map(
    (name) => ({ kind: 'character', fields: { name } }) as unknown as StoredRecord,
  )
  // Ilse only speaks in the first panel, so “sie” in the second means Tove alone.
  const scripts = [
    'Tove folgt einer Spur.\n**ILSE:** Wohin?',
    'Im Salzlager findet sie die Laterne.',
    'Tove sieht Ilse.',
    'Beide erinnern sich.',
    'Il porto è vuoto.',
  ]
  expect(peopleMeant(scripts, characters).map((people) => people.map(nameOf))).toEqual([
    [],
    ['Tove'],
    [],
    ['Tove', 'Ilse'],
    [],
  ])
})
