import { isNotFound } from '@/frontend/lib/api/request-error'
import { findOpenWork } from '@/frontend/lib/autosave/open-work'
import { saveActingNotes } from '@/frontend/lib/films/shots/acting-notes'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { text } from '@/frontend/lib/language/text'

/** Saves all that is being written in a sequence, for what is made from many of its Shots. Fails when that can't be saved. */
export async function saveSequence(
  storyboardId: string,
  shots: readonly Shot[],
  flush: (shotId: string) => Promise<unknown>,
): Promise<void> {
  const look = findOpenWork(`storyboard/${storyboardId}/art-direction`)?.flush()
  const saved = await Promise.all([look, ...shots.map(({ id }) => saveActingNotes(id))])
  if (saved.includes(false)) throw new Error(text('Could not save your changes'))
  await Promise.all(shots.map(({ id }) => flush(id).catch(unlessDeleted)))
}

const unlessDeleted = (failure: unknown) => {
  if (!isNotFound(failure)) throw failure
}
