import { readIdea } from '../artists/pictures/idea'
import type { StoredRecord } from '../records/store'
import { nameOf } from './cast-of-part'

/**
 * What the next picture is to show. "A red hat, please" changes what was wished for; a note that tells of a picture of its
 * own takes the place of that, or the new one would still show what nobody wants there.
 */
export function wishWithNote(wish: string, note: string, characters: readonly StoredRecord[]): string {
  const known = characters.map((one) => ({
    kind: 'character' as const,
    id: one.id,
    name: nameOf(one),
    told: '',
  }))
  // What somebody wears or holds fits into any picture.
  const { people, animals, landmarks, settings } = readIdea(note, 0, 0, known)
  const subjects = [people, animals, landmarks, settings].flat()
  return subjects.length > 1 ? note : [wish, note].filter(Boolean).join('\n')
}
