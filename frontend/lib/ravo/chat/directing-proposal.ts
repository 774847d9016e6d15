/*
 * Turns the raw data of a directing proposal into short texts and links for people. Values are
 * described recursively, and paths and support levels become labels built from the same small word
 * helpers. Fields that only serve storage are left out on the way. A refused request is read here
 * too, into a message and whatever data came with it.
 */
import { ApiError, apiPath } from '@/frontend/lib/api/api-client'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { text } from '@/frontend/lib/language/text'
import { isRecord } from '@/frontend/lib/values/json-record'
import type { ProposedChange } from './agent-records'

interface ShotPlace {
  universeId?: string
  projectId?: string
  sceneId?: string
  storyboardId?: string
  shotId?: string
}

/** Where a Shot is directed; nothing unless its scene has that storyboard. */
export function directShotHref(
  { universeId, projectId, sceneId, storyboardId, shotId }: ShotPlace,
  storyboards: readonly { id: string }[] = [],
): string | undefined {
  if (!universeId || !projectId || !sceneId || !storyboardId || !shotId) return undefined
  // The list defaults to empty, so a caller that has no storyboards yet gets no link.
  if (!storyboards.some(({ id }) => id === storyboardId)) return undefined
  const scene = apiPath`/studio/universes/${universeId}/movies/${projectId}/scenes/${sceneId}`
  const query = new URLSearchParams({ view: 'direct', shot: shotId })
  return `${scene}${apiPath`/storyboards/${storyboardId}`}?${query}`
}

const notSet = text('Not set')

/** Any value of a Shot's direction as people read it. */
export function describeProposalValue(value: unknown): string {
  if (value === undefined || value === null || value === '') return notSet
  if (typeof value === 'boolean') return value ? text('On') : text('Off')
  // An empty array joins to an empty string and becomes "None", while a null inside one still
  // reads "Not set": [85, true, null] gives "85, On, Not set".
  if (Array.isArray(value)) return value.map(describeProposalValue).join(', ') || text('None')
  if (!isRecord(value)) return typeof value === 'string' ? value : JSON.stringify(value)

  const { statement, strength } = value
  if (typeof statement === 'string' && statement.trim()) {
    // 'present' is treated like no strength at all, so only other strengths are put in brackets
    // behind the statement.
    const isPlain = typeof strength !== 'string' || strength === '' || strength === 'present'
    return isPlain ? statement.trim() : `${statement.trim()} (${strength})`
  }
  // Without a usable statement the fields are listed in their own order. { key: 'eye_level',
  // roll_degrees: 12 } becomes "Eye level" and "roll degrees: 12", joined by a dot; `key` stands
  // without its name.
  const parts = Object.entries(value).flatMap(([name, entry]) => {
    if (entry === undefined || entry === null || entry === '' || isHiddenProposalField(name)) return []
    const described = describeProposalValue(entry)
    return name === 'key' ? capital(spaced(described)) : `${spaced(name)}: ${described}`
  })
  // When every field was empty or hidden, nothing is left to join.
  return parts.join(' · ') || notSet
}

const hiddenFields = new Set([
  'id',
  'shot_id',
  'v',
  'priority',
  'recognized_key',
  'created_at',
  'updated_at',
  'target_id',
  'target_type',
])

/**
 * The suffix and prefix cover ids and provenance fields that the set doesn't list; a new storage
 * field of another form must be added to the set, or people will see it.
 */
const isHiddenProposalField = (name: string) =>
  hiddenFields.has(name) || name.endsWith('_id') || name.startsWith('provenance')

const spaced = (words: string) => words.replaceAll('_', ' ')
const capital = (words: string) => words.slice(0, 1).toUpperCase() + words.slice(1)

/** "Camera intent › Angle key" */
export function proposalPathLabel(path: string): string {
  // Only the first and last segments get a capital; any between them stay in lower case.
  const segments = path.split('.').map(spaced)
  return segments
    .map((segment, at) => (at === 0 || at === segments.length - 1 ? capital(segment) : segment))
    .join(' › ')
}

/** Which form a value is stored in says nothing to people. */
export const isVersionPath = (path: unknown) => typeof path === 'string' && path.split('.').at(-1) === 'v'

/**
 * `path` goes before `semantic_path`, and an empty string counts as missing.
 */
const outlookPath = (entry: Record<string, unknown>) =>
  [entry.path, entry.semantic_path].find((path): path is string => typeof path === 'string' && path !== '')

export const isVersionOutlook = (entry: unknown) => isRecord(entry) && isVersionPath(outlookPath(entry))

/** How well what generates a Take follows a part of the direction. */
export function describeDeliveryOutlook(entry: unknown): string {
  if (!isRecord(entry)) return describeProposalValue(entry)
  const support = typeof entry.support === 'string' && entry.support ? spaced(entry.support) : 'advisory'
  return `${proposalPathLabel(outlookPath(entry) ?? 'Generation support')} · ${support}`
}

/** A warning or a conflict in one line. */
export const describeProposalNotice = (entry: unknown): string =>
  isRecord(entry) && typeof entry.message === 'string' ? entry.message : describeProposalValue(entry)

/** The parts of the direction that a proposal touches, in its order. */
export const changedAreas = (changes: readonly Pick<ProposedChange, 'path'>[]): string[] => [
  ...new Set(changes.map(({ path }) => proposalPathLabel(path.split('.')[0] ?? ''))),
]

/** What a refused request tells: a sentence, and what has become of the proposal. */
export function readProposalApplyError(error: unknown): { result?: unknown; message: string } {
  const fallback = text('The proposal could not be applied.')
  const details = isRecord(error) && isRecord(error.details) ? error.details : undefined
  // Without a record of details there is no `result` key, and the message comes from the general
  // wording of errors.
  if (!details) return { message: humanizeError(error, fallback) }
  // An empty message gives way to the error's own text.
  const said = typeof details.message === 'string' && details.message
  const own = error instanceof ApiError ? error.message : humanizeError(error, fallback)
  return { result: details.data, message: said || own }
}
