/*
 * Finds the single record that words without a name can mean, from the open page and the order of
 * records in the store. A word for a kind is tried first, then a scene or chapter by its number or
 * position, counted within one film or book. Where several records fit and none is open, the
 * answer is undefined, so the caller has to handle that.
 */
import { numberOf } from '@/cloud/artists/texts/amounts'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { Question } from '../question'
import { kindNamed, projectKindOf } from './wish'

const ordinals = ['first', 'second', 'third', 'fourth', 'fifth', 'sixth', 'seventh', 'eighth']
const ofKind = /^(?:the|my|our) (\w+)$/i
const byNumber = /^(?:the )?(scene|chapter) (?:number )?#?(\w+)$/i
const byOrdinal = /^(?:the|my|our) (\w+) (scene|chapter)$/i

/** What needs no name: "the film" where one is open or there is no other, "scene 2", "the last chapter". */
export function theOnlyOne(whom: string, question: Question, store: Store): StoredRecord | undefined {
  const kind = kindNamed(ofKind.exec(whom)?.[1] ?? '')
  if (kind) {
    const open = openProjects(question, store).find((record) => record.kind === kind)
    const all = kind === 'universe' ? store.all(kind) : recordsOf(kind, question, store)
    return open ?? (all.length === 1 ? all[0] : undefined)
  }
  const [, noun = '', number = ''] = byNumber.exec(whom) ?? []
  const [, ordinal = '', ordered = noun] = byOrdinal.exec(whom) ?? []
  const parts = ordered ? recordsOf(ordered.toLowerCase(), question, store) : []
  if (/^last$/i.test(ordinal)) return parts.at(-1)
  const place = numberOf(number)
  // “Scene 2” reads parts[1], and “the third scene” gives 2 + 1 - 1, so parts[2]. An unknown word
  // gives index -1, which is undefined.
  return parts[(place || ordinals.indexOf(ordinal.toLowerCase()) + 1) - 1]
}

function openProjects({ shown, universe }: Question, store: Store): StoredRecord[] {
  const holder = store.find(['movie', 'book'], shown?.parentId ?? '')
  // The order is a ranking, as callers take the first record of the kind they want.
  return [shown, holder, universe].filter((record): record is StoredRecord => Boolean(record))
}

/** Scenes and chapters are counted within the open film or book, or within the only one. */
function recordsOf(kind: string, question: Question, store: Store): StoredRecord[] {
  const { universe } = question
  if (!universe) return []
  const shelf = projectKindOf(kind)
  if (!shelf) return store.children(kind, universe)
  const projects = store.children(shelf, universe)
  const open = openProjects(question, store).find((record) => record.kind === shelf)
  const project = open ?? (projects.length === 1 ? projects[0] : undefined)
  return project ? store.children(kind, project) : []
}
