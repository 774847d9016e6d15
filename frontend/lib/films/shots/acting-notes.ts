import { joinFields, type Joined } from '@/frontend/lib/autosave/join-changes'
import { findOpenWork } from '@/frontend/lib/autosave/open-work'
import type { PerformanceIntent } from './shot'

/** The work of writing how a shot's characters act. */
export const actingWorkKey = (shotId: string) => `shot/${shotId}/acting`

/** Saves what somebody has just written. True when nothing is left to save. */
export async function saveActingNotes(shotId: string): Promise<boolean> {
  return (await findOpenWork(actingWorkKey(shotId))?.flush()) ?? true
}

/** Those that say something. */
export const writtenIntents = (intents: readonly PerformanceIntent[] = []) =>
  intents.filter(({ action_note, emotion_note }) => action_note?.trim() || emotion_note?.trim())

/** What two people have written of the same characters: each note by itself. */
export function joinIntents(
  base: PerformanceIntent[],
  own: PerformanceIntent[],
  theirs: PerformanceIntent[],
): Joined<PerformanceIntent[]> {
  const notes = [base, own, theirs].map(noteByNote) as [Notes, Notes, Notes]
  const joined = joinFields(...notes)
  return { own: intentsOf(joined.own), theirs: intentsOf(joined.theirs) }
}

type Notes = Record<string, string>

/** An empty note is none: nobody has changed it. */
const noteByNote = (intents: readonly PerformanceIntent[]): Notes =>
  Object.fromEntries(
    intents
      .flatMap(({ entity_id, action_note, emotion_note }) => [
        [`${entity_id ?? ''} action_note`, action_note ?? ''] as const,
        [`${entity_id ?? ''} emotion_note`, emotion_note ?? ''] as const,
      ])
      .filter(([, note]) => note.trim()),
  )

const intentsOf = (notes: Notes): PerformanceIntent[] =>
  Object.entries(notes).reduce<PerformanceIntent[]>((intents, [key, note]) => {
    const [entityId, name] = key.split(' ')
    return note ? editIntent(intents, entityId || undefined, { [name ?? '']: note }) : intents
  }, [])

/** The notes with those of one character changed; without an id, those of the whole group. */
export function editIntent(
  intents: readonly PerformanceIntent[],
  entityId: string | undefined,
  notes: Pick<PerformanceIntent, 'action_note' | 'emotion_note'>,
): PerformanceIntent[] {
  const place = intents.findIndex(({ entity_id }) => (entity_id ?? undefined) === entityId)
  return place < 0
    ? [...intents, { entity_id: entityId, ...notes }]
    : intents.with(place, { ...intents[place], ...notes })
}
