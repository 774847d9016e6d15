/*
 * Brings what the service answers about scripts into one shape, so that callers needn't know how
 * it was wrapped or spelled. A bundle peels off a `data` wrapper, reads the marked versions under
 * either spelling, merges them with the listed ones and fills gaps from that merged list. An empty
 * script takes the same path without fields, and so gets the same defaults.
 */
import {
  normalizeScriptDraft,
  normalizeScriptRevision,
  type ScriptBundle,
  type ScriptOwner,
  type ScriptRevision,
} from '@/frontend/lib/records/script-records'
import { isRecord } from '@/frontend/lib/values/json-record'

/** The whole script of a scene or chapter, however the service names and wraps its parts. */
export function normalizeScriptBundle(owner: ScriptOwner, ownerId: string, answer: unknown): ScriptBundle {
  const outer = isRecord(answer) ? answer : {}
  const fields = isRecord(outer.data) ? outer.data : outer
  // The first name with a truthy value wins, so a null under one spelling doesn't hide the other.
  const revision = (...names: string[]) =>
    normalizeScriptRevision(owner, names.map((name) => fields[name]).find(Boolean))

  const current = revision('current_revision', 'currentRevision', 'draft_revision')
  const approved = revision('approved_revision', 'approvedRevision')
  const selected = owner === 'scene' ? revision('selected_revision', 'selectedRevision') : undefined
  const listed = [fields.revisions, fields.items].find(Array.isArray) ?? []
  // Listed ones go first: where a marked version is also in the list, the listed copy is the one
  // that stays.
  const revisions = newestFirst([
    ...listed.map((item) => normalizeScriptRevision(owner, item)),
    current,
    approved,
    selected,
  ])
  // The list is sorted by now, so with approved versions 2 and 5 this finds 5.
  const listedApproved = revisions.find(({ status }) => status === 'approved')

  return {
    [`${owner}_id`]: fields[`${owner}_id`] || ownerId,
    draft: normalizeScriptDraft(owner, ownerId, fields.draft) ?? null,
    current_revision: current ?? revisions[0] ?? null,
    approved_revision: approved ?? listedApproved ?? null,
    ...(owner === 'scene' && { selected_revision: selected ?? approved ?? listedApproved ?? null }),
    revisions,
  }
}

/** Each version once, as it was listed first. */
function newestFirst(revisions: readonly (ScriptRevision | undefined)[]): ScriptRevision[] {
  const byId = new Map<string, ScriptRevision>()
  for (const revision of revisions) {
    if (revision && !byId.has(revision.id)) byId.set(revision.id, revision)
  }
  return [...byId.values()].sort((one, other) => other.revision_number - one.revision_number)
}

/** What the service says about a single draft or version, however it wraps it. */
export function unwrapped(answer: unknown, member: 'revision' | 'draft'): unknown {
  if (!isRecord(answer)) return answer
  // A null or missing wrapper falls through to the answer itself, which then counts as the bare
  // record.
  return answer.data ?? answer[member] ?? answer
}

export function emptyScriptBundle(owner: ScriptOwner, ownerId: string): ScriptBundle {
  return normalizeScriptBundle(owner, ownerId, {})
}
