import { createHash } from 'node:crypto'
import { Refusal } from '@/cloud/records/refusal'
import type { Fields, StoredRecord } from '@/cloud/records/store'
import type { ShotAction, ShotActionPreview } from '@/frontend/lib/films/shots/shot-action'
import { isRecord } from '@/frontend/lib/values/json-record'
import { acceptedOfShot } from './shot-examples'
import { changeByOperation, normalisedPatch } from './shot-operations'
import { versionOf } from './stored-shots'

export const changedElsewhere = 'This Shot changed elsewhere. Refresh to see the latest before continuing.'

export interface JudgedActions {
  preview: ShotActionPreview
  /** The fields of the shot that the actions would change. */
  changes: Fields
}

/**
 * Finds out what a set of actions would do to a shot as it is now. The hash stands for the actions and for that
 * version of the shot, so whoever applies them applies what was previewed.
 */
export function judgeActions(shot: StoredRecord, { action_set_id: setId, actions }: Fields): JudgedActions {
  if (typeof setId !== 'string' || !Array.isArray(actions) || actions.length === 0) {
    throw new Refusal(400, 'Send the changes of the Shot.')
  }
  const normalised = actions.map((action: unknown) => normalisedAction(action, shot))
  const version = versionOf(shot)
  const isStale = normalised.some((action) => action.base_semantic_version !== version)
  return {
    preview: {
      action_set_id: setId,
      preview_hash: createHash('sha256')
        .update(JSON.stringify([shot.id, version, setId, normalised]))
        .digest('hex'),
      normalized_actions: normalised,
      conflicts: isStale ? [{ message: changedElsewhere }] : [],
    },
    changes: acceptedOfShot(
      normalised.reduce<Fields>(
        (changes, { id, operation, patch }) => ({
          ...changes,
          ...changeByOperation({ ...shot.fields, ...changes }, operation, patch, id),
        }),
        {},
      ),
    ),
  }
}

function normalisedAction(sent: unknown, shot: StoredRecord): ShotAction {
  const action = isRecord(sent) ? (sent as unknown as ShotAction) : undefined
  if (typeof action?.id !== 'string' || action.target?.id !== shot.id) {
    throw new Refusal(422, 'This change belongs to another Shot.')
  }
  const { id, operation, base_semantic_version, provenance, label, explanation } = action
  return {
    id,
    operation,
    target: { type: 'shot', id: shot.id },
    patch: normalisedPatch(operation, action.patch),
    base_semantic_version,
    provenance,
    label,
    explanation,
  }
}
