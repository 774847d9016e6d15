/*
 * Answers who is in a scene, chapter, film or book by reading its text, not a stored list. The
 * words after “in” are resolved to one record, the texts of that record and its direct children
 * are joined, and each character of the universe is tested against the joined text.
 */
import { sentText } from '@/cloud/records/sent-values'
import { readWorld } from '@/cloud/writing/read-world'
import { speaksOf } from '@/cloud/writing/speaks-of'
import { linkTo } from '@/cloud/writing/studio-address'
import { inWords } from '../in-words'
import type { Rule } from '../rule'
import { theOnlyOne } from '../wishes/the-only-one'
import { whoIsMeant } from '../world/who-is-meant'

const asking = /^who(?:['’]?s| is| are| appears| plays| speaks)? in (.{1,80}?)\?*$/i
const works = ['scene', 'chapter', 'movie', 'book']

/** "Who is in this scene?": those of whom its script speaks; of a film, those of all its scenes. */
export const castOfWork: Rule = (question, { call: { store } }) => {
  const { text, universe } = question
  const where = asking.exec(text)?.[1]
  if (!where || !universe) return undefined
  // `theOnlyOne` is asked only when no work is named. It isn't limited to `works`, so the kind is
  // checked again below.
  const [work = theOnlyOne(where, question, store)] = whoIsMeant(where, question, store, works)
  if (!work || !works.includes(work.kind)) return undefined
  const { records } = readWorld(universe, store)
  const story = records
    .filter(({ id, parentId }) => id === work.id || parentId === work.id)
    .map(({ script, fields }) => `${sentText(fields.description)}\n${script}`)
    .join('\n')
  const cast = records.filter((record) => record.kind === 'character' && speaksOf(story, record))
  return {
    content:
      cast.length > 0
        ? `In ${linkTo(work, store)}: ${inWords(cast.map((person) => linkTo(person, store)))}.`
        : `None of your characters is in ${linkTo(work, store)} yet.`,
  }
}
