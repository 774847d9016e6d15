/*
 * Lays the stored fields of a shot out as a flat record of readable paths, and lists where two
 * such records differ. Both sides of a comparison have to come from `toldDirection`, since they
 * are matched by path alone.
 */
import type { ProposedChange } from '@/frontend/lib/assistant/agent-records'
import { isRecord } from '@/frontend/lib/api/json-record'
import type { Shot } from '@/frontend/lib/storyboards/shot'
import type { DirectingFamily } from '@/frontend/lib/storyboards/shot-intents'
import type { Fields } from '@/cloud/records/store'

/** What is wanted of a shot, each under a path that people can read. */
export type ToldDirection = Readonly<Record<string, unknown>>

const families: readonly DirectingFamily[] = ['camera', 'lens', 'movement', 'composition', 'lighting']

/**
 * A family's intents are told only if `normalized_directing_fields` names it. Without that list no
 * intent is read, and the older words stand in for lens, lighting and movement.
 */
export function toldDirection(fields: Fields): ToldDirection {
  const shot = fields as unknown as Shot
  const { normalized_directing_fields: inForce = [], lens, lighting, movement, camera_mode: mode } = shot
  const intents = families
    .filter((family) => inForce.includes(family))
    .flatMap((family) => Object.entries((fields[`${family}_intent`] ?? {}) as Fields).map(pathsOf(family)))
  // With neither a size nor a type this becomes a record with an empty `key`, which `isUnset`
  // takes for nothing.
  const framing =
    shot.shot_size === 'custom' ? shot.shot_size_custom : { key: shot.shot_size || shot.shot_type }
  return {
    framing,
    // Words from a time before there were intents hold until there is one.
    ...(!inForce.includes('lens') && { 'lens.notes': lens }),
    ...(!inForce.includes('lighting') && { 'lighting.notes': lighting }),
    ...(!inForce.includes('movement') && { 'movement.path': movement || mode }),
    ...Object.fromEntries(intents),
    title: shot.label,
    notes: shot.notes,
    purpose: shot.purpose?.statement,
    duration: shot.duration,
  }
}

/**
 * Members whose stored name differs from the one in the path; the others keep theirs.
 */
const names: Record<string, string> = { focal_length_mm: 'focal_length', depth_intent: 'depth' }

/**
 * In the family `lens`, a `focal_length_mm` of 35 becomes `lens.focal_length` with "35 mm". An
 * empty value or 0 gets no unit.
 */
const pathsOf =
  (family: string) =>
  ([member, value]: [string, unknown]): [string, unknown] => [
    `${family}.${names[member] ?? member}`,
    member === 'focal_length_mm' && value ? `${Number(value)} mm` : toldValue(value),
  ]

/** Somebody's own words say more than that they are their own. */
const toldValue = (value: unknown) => (isRecord(value) && value.key === 'custom' ? value.custom_label : value)

/**
 * The forms in which a field can be empty. Going from `null` to an empty text is thus no change.
 */
const isUnset = (value: unknown) =>
  value === undefined || value === null || value === '' || (isRecord(value) && !value.key && 'key' in value)

/** Where two tellings of a shot differ. */
export function compareDirections(before: ToldDirection, after: ToldDirection): ProposedChange[] {
  // The paths of `after` come first and set the order; those that only `before` has follow. A path
  // missing on one side counts as `null` there.
  const paths = [...new Set([...Object.keys(after), ...Object.keys(before)])]
  return paths
    .map((path) => ({ path, before: before[path] ?? null, after: after[path] ?? null }))
    .filter(
      (change) =>
        !(isUnset(change.before) && isUnset(change.after)) &&
        !change.path.endsWith('.v') &&
        JSON.stringify(change.before) !== JSON.stringify(change.after),
    )
}
