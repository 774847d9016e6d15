import { findOpenWork } from '@/frontend/lib/autosave/open-work'
import type { PerformanceIntent } from './shot'

/** The work of writing how a shot's characters act. */
export const actingWorkKey = (shotId: string) => `shot/${shotId}/acting`

/** Saves what somebody has just written. True when nothing is left to save. */
export async function saveActingNotes(shotId: string): Promise<boolean> {
  return (await findOpenWork(actingWorkKey(shotId))?.flush()) ?? true
}

/** For a shot that was deleted. */
export function forgetActingNotes(shotId: string): void {
  findOpenWork(actingWorkKey(shotId))?.discard()
}

/** Those that say something. */
export const writtenIntents = (intents: readonly PerformanceIntent[] = []) =>
  intents.filter(({ action_note, emotion_note }) => action_note?.trim() || emotion_note?.trim())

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
