/*
 * Warns of characters that come up in the purpose of an added shot but not in the script revision
 * the plan was made from. Shots count as added when they have neither an existing shot nor
 * coverage. The names come from the plan's universe, and each pair of shot and unknown character
 * gives one finding.
 */
import { spokenNames } from '@/cloud/artists/pictures/known'
import { sentText } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { ContextFinding } from '@/frontend/lib/films/sequence-plans/sequence-plan'
import { latestRevision } from './stored-plan'

/** Characters in shots that a person has added to a plan, whom the script of the scene doesn't know. */
export function contextFindings(plan: StoredRecord, store: Store): ContextFinding[] {
  const { plan: planned, script_revision_id: scriptId } = latestRevision(plan)
  const added = planned.shots.filter(({ existing_shot_id: shot, coverage }) => !shot && !coverage?.length)
  // Spares reading the script and the characters when nothing was added.
  if (added.length === 0) return []
  const script = sentText(store.find('scriptRevision', scriptId)?.fields.content).toLowerCase()
  const strangers = store
    .inUniverse('character', { id: plan.universeId ?? '' })
    .map(({ fields }) => sentText(fields.name))
    .filter((name) => !isNamedIn(script, name))
  return added.flatMap(({ proposal_shot_id: shot_id, purpose = '' }) =>
    strangers
      .filter((name) => isNamedIn(purpose.toLowerCase(), name))
      .map((name) => ({
        code: 'ungrounded_story_change',
        shot_id,
        message: `ungrounded_story_change: ${name} is not grounded in the approved Scene script`,
      })),
  )
}

/**
 * One spoken form is enough, and it also counts inside a longer word.
 */
const isNamedIn = (words: string, name: string) =>
  spokenNames({ kind: 'character', name }).some((spoken) => words.includes(spoken))
