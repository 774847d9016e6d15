/*
 * Checks that a link of one or two relationships can be sent again after a failure without storing
 * a half twice. A small service stands in for the requests: it fails creations in a given order
 * and logs each create and update, and the tests compare that log. A retry must call the same
 * maker again, because what was already made is remembered inside it.
 */
import { expect, test } from 'vitest'
import { RequestError } from '@/frontend/lib/api/request-error'
import type { NewRelationship, Relationship } from '../universes/use-universe-relationships'
import { createLinkMaker } from './link-creation'

const link = (source_id: string, type: string, target_id: string, description = ''): NewRelationship => ({
  type,
  description,
  source_type: 'character',
  source_id,
  target_type: 'character',
  target_id,
})
const stored = (fields: NewRelationship): Relationship => ({
  id: `${fields.source_id} ${fields.type}`,
  ...fields,
})

/** Each creation fails as listed, or succeeds. A lost one was stored, but its answer never came. */
function startService(list: Relationship[], ...failures: (409 | 500 | 'lost' | undefined)[]) {
  const asked: string[] = []
  const make = createLinkMaker({
    create: async (fields) => {
      // Once the listed failures are used up, shift gives undefined and further creations succeed.
      const failure = failures.shift()
      asked.push(`create ${fields.source_id} ${fields.type}`)
      // Stored before the throw below, so that a later read finds the lost half. Reads return this
      // same array, new entries included.
      if (!failure || failure === 'lost') list.push(stored(fields))
      if (failure === 'lost') throw new TypeError('Failed to fetch')
      if (failure) throw new RequestError('No', { status: failure })
      return stored(fields)
    },
    update: async ({ relationshipId, type, description }) => {
      asked.push(`update ${relationshipId}: ${type}, ${description}`)
    },
    read: async () => list,
  })
  return { make, asked }
}

const mentor = link('a', 'Mentor', 'b')
const student = link('b', 'Student', 'a')

test('pressed again after a failure, only the missing half is sent', async () => {
  const rival = stored(link('b', 'Rival', 'a', 'Since the fire'))
  const { make, asked } = startService([rival], undefined, 500)
  await expect(make(mentor, student)).rejects.toThrow('No')
  await make(mentor, student)
  // Before the second try the list is read for a Student from b to a. It holds only the Rival,
  // which isn't taken for the missing half, so the creation is sent again.
  expect(asked).toEqual(['create a Mentor', 'create b Student', 'create b Student'])
})

test('what was changed before pressing again reaches the half that is stored', async () => {
  const { make, asked } = startService([], undefined, 500)
  await expect(make(mentor, student)).rejects.toThrow('No')
  await make({ ...mentor, description: 'At sea' }, student)
  expect(asked[2]).toBe('update a Mentor: Mentor, At sea')
})

test('a half whose answer was lost counts as made, and takes what was written since', async () => {
  const { make, asked } = startService([], 'lost', 'lost')
  await expect(make(mentor, student)).rejects.toThrow('fetch')
  await expect(make({ ...mentor, description: 'At sea' }, student)).rejects.toThrow('fetch')
  // The lost half is looked up by the label it was sent with, Student, and only then renamed to
  // Ward. The first half has nothing new by now and sends no request.
  await make({ ...mentor, description: 'At sea' }, { ...student, type: 'Ward' })
  expect(asked).toEqual([
    'create a Mentor',
    'update a Mentor: Mentor, At sea',
    'create b Student',
    'update b Student: Ward, ',
  ])
})

test.each([
  [
    'of the same label',
    [link('b', 'Rival', 'a'), link('b', 'student', 'a', 'Old')],
    'b student: Student, Old',
  ],
  ['if it is the only one', [link('b', 'Rival', 'a')], 'b Rival: Student, '],
])('a reverse that exists already is brought up to date %s', async (_which, known, change) => {
  // The first half succeeds and the reverse meets a conflict, which makes the maker look for the
  // relationship that is in the way.
  const { make, asked } = startService(known.map(stored), undefined, 409)
  await make(mentor, student)
  // The label matches whatever its case, and the empty new description leaves "Old" in place. In
  // the second case no label matches, but a single candidate is enough.
  expect(asked.at(-1)).toBe(`update ${change}`)
})

test('no relationship is guessed', async () => {
  const known = [link('b', 'Rival', 'a'), link('b', 'Friend', 'a')].map(stored)
  const { make, asked } = startService(known, undefined, 409)
  await expect(make(mentor, student)).rejects.toThrow('No')
  // Two candidates and neither a Student: the conflict is passed on after the two creations, and
  // no update is sent.
  expect(asked).toHaveLength(2)
})
