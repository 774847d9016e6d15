/*
 * Turns what the service answers about scripts into records with a known form, for scenes and
 * chapters alike. The owner's kind picks the field that names the owner, `scene_id` or
 * `chapter_id`. An answer without an id gives undefined, while other gaps are filled with defaults
 * or left out, so callers need to check only for a missing record.
 */
import { findText, readText } from '@/frontend/lib/values/stored-record'
import { isRecord } from '../values/json-record'

/**
 * The type below is derived from this list, and the normalizer checks against it, so a new status
 * is added here alone.
 */
const revisionStatuses = ['draft', 'in_review', 'approved', 'needs_changes', 'superseded'] as const

export type ScriptRevisionStatus = (typeof revisionStatuses)[number]

/** Whose script it is. */
interface Owned {
  scene_id?: string
  chapter_id?: string
}

/** A saved version of a script. Its text never changes. */
export interface ScriptRevision extends Owned {
  id: string
  revision_number: number
  schema_version: number
  content: string
  /** The writer's structured form of the text. */
  blocks?: unknown[]
  content_hash?: string
  semantic_hash?: string
  base_revision_id?: string
  status: ScriptRevisionStatus
  /** The automated work that wrote it. */
  source_run_id?: string
  source_task_id?: string
  source_attempt_id?: string
  artifact_id?: string
  author_id?: string
  created_at: string
  updated_at?: string
}

/** The text being worked on. */
export interface ScriptDraft extends Owned {
  id: string
  project_id: string
  schema_version: number
  content: string
  blocks?: unknown[]
  /** The version that the draft started from. */
  base_revision_id?: string
  updated_at?: string
}

export interface ScriptBundle extends Owned {
  draft: ScriptDraft | null
  current_revision: ScriptRevision | null
  approved_revision: ScriptRevision | null
  /** The version that storyboards are made from; chapters have none. */
  selected_revision?: ScriptRevision | null
  /** Newest first. */
  revisions: ScriptRevision[]
}

export type ScriptOwner = 'scene' | 'chapter'

/**
 * The number of the version is taken from `revision_number`, then from `revision`, then 1: an
 * answer with only `revision: 3` becomes version 3. Text comes from `content` whenever that is a
 * string, even an empty one, and from `text` otherwise. A status outside the list becomes 'draft'.
 */
export function normalizeScriptRevision(owner: ScriptOwner, answer: unknown): ScriptRevision | undefined {
  const fields = isRecord(answer) ? answer : {}
  const id = findText(fields.id)
  if (!id) return undefined
  // The optional texts are spread first, so the required fields after them would win over a key of
  // the same name.
  return {
    ...optionalTexts(fields, optionalRevisionTexts),
    id,
    [`${owner}_id`]: readText(fields[`${owner}_id`]),
    revision_number: number(fields.revision_number) ?? number(fields.revision) ?? 1,
    schema_version: number(fields.schema_version) ?? 1,
    content: readText(typeof fields.content === 'string' ? fields.content : fields.text),
    blocks: Array.isArray(fields.blocks) ? fields.blocks : undefined,
    status: revisionStatuses.find((status) => status === fields.status) ?? 'draft',
    created_at: readText(fields.created_at),
  }
}

/**
 * Unlike a revision, a draft whose answer doesn't name its owner gets the `ownerId` of the caller.
 */
export function normalizeScriptDraft(
  owner: ScriptOwner,
  ownerId: string,
  answer: unknown,
): ScriptDraft | undefined {
  const fields = isRecord(answer) ? answer : {}
  const id = findText(fields.id)
  if (!id) return undefined
  return {
    ...optionalTexts(fields, ['base_revision_id', 'updated_at']),
    id,
    [`${owner}_id`]: findText(fields[`${owner}_id`]) ?? ownerId,
    project_id: readText(fields.project_id),
    schema_version: number(fields.schema_version) ?? 1,
    content: readText(fields.content),
    blocks: Array.isArray(fields.blocks) ? fields.blocks : undefined,
  }
}

/**
 * An optional text of `ScriptRevision` that isn't named here is dropped from the answer without an
 * error.
 */
const optionalRevisionTexts = [
  'content_hash',
  'semantic_hash',
  'base_revision_id',
  'source_run_id',
  'source_task_id',
  'source_attempt_id',
  'artifact_id',
  'author_id',
  'updated_at',
]

/**
 * Numerals stored as text aren't converted: '3' counts as missing, and the caller's default
 * applies.
 */
const number = (value: unknown) => (typeof value === 'number' ? value : undefined)

/**
 * Names without a text yield no key at all, rather than a key that holds undefined.
 */
function optionalTexts(fields: Record<string, unknown>, names: readonly string[]): Record<string, string> {
  return Object.fromEntries(
    names.flatMap((name) => {
      const value = findText(fields[name])
      return value ? [[name, value]] : []
    }),
  )
}
