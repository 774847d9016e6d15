/*
 * Translates between the labels people choose for a camera and the keys a shot stores. On the way
 * in, the patch functions look a label up in a table and keep unknown words as a custom choice. On
 * the way out, shownCamera reads the same tables by key, so rewording a label affects both
 * directions. Camera, lens and movement intents count only while their family is listed in
 * normalized_directing_fields.
 */
import type { Choice, DirectingFamily, FramingKey, MovementPath, ShotIntents } from './shot-intents'

type Intent<Name extends keyof ShotIntents> = NonNullable<ShotIntents[Name]>
type Angle = NonNullable<Intent<'camera_intent'>['angle']>
type Movement = Intent<'movement_intent'>

/** What people choose, by what is stored of it. */
const framings: Table<Exclude<FramingKey, 'custom'>> = {
  extreme_close_up: 'Extreme close-up',
  close_up: 'Close-up',
  medium_close_up: 'Medium close-up',
  medium: 'Medium shot',
  full: 'Full shot',
  wide: 'Wide shot',
}

const angles: Table<Exclude<Angle['key'], 'custom'>> = {
  eye_level: 'Eye-level',
  low: 'Low',
  high: 'High',
  overhead: "Bird's eye",
  ground_level: "Worm's eye",
}

/** An angle with a tilted horizon. */
const dutch = { label: 'Dutch', degrees: 12 }

const depths: Table<'deep' | 'selective' | 'shallow'> = {
  deep: 'Deep focus, everything sharp',
  selective: 'Selective focus, blurred background',
  shallow: 'Shallow focus',
}

const paths: Table<MovementPath> = {
  dolly_in: 'Slow dolly in',
  handheld: 'Handheld push',
  orbit_left: 'Orbit around subject',
  crane_up: 'Crane up',
  tracking: 'Tracking shot',
  static: 'Static locked-off',
  steadicam: 'Steadicam follow',
  zoom_in: 'Zoom in',
  pan_left: 'Pan left',
  tilt_up: 'Tilt up',
  dolly_out: 'Dolly out',
  zoom_out: 'Zoom out',
}

/** Where a movement isn't moderate and smooth. */
const manners: Record<string, Pick<Movement, 'speed' | 'behavior'>> = {
  'Slow dolly in': { speed: { key: 'slow' } },
  'Static locked-off': { speed: { key: 'slow' }, behavior: { key: 'locked' } },
  'Handheld push': { behavior: { key: 'organic' } },
  'Whip pan': { speed: { key: 'fast' }, behavior: { key: 'kinetic' } },
}

export const framingPatch = (label: string) => (label ? { ...choiceOf(framings, label) } : { key: null })

export function anglePatch(label: string): { angle: Angle | null } {
  if (!label) return { angle: null }
  // The table of angles has no key for this one, so it is stored as eye level with a roll of 12.
  // Only that pair is turned back into Dutch by shownAngle.
  if (label === dutch.label) return { angle: { key: 'eye_level', roll_degrees: dutch.degrees } }
  return { angle: choiceOf(angles, label) }
}

export const depthIntent = (label: string) => (label ? choiceOf(depths, label) : null)

export function movementPatch(label: string): { intent: Movement | null } {
  if (!label) return { intent: null }
  // The manner replaces the defaults field by field: Slow dolly in brings only a speed, so its
  // behavior stays smooth. It is looked up by label, so Whip pan gets its manner although its path
  // is custom.
  const manner = { speed: { key: 'moderate' }, behavior: { key: 'smooth' }, ...manners[label] } as const
  return { intent: { v: 1, path: choiceOf(paths, label), ...manner } }
}

/** What a shot says of its camera, as the choices call it. Empty where the direction is to decide. */
export function shownCamera(shot: ShotIntents) {
  const { depth_intent, focal_length_mm } = intentOf(shot, 'lens')
  const { path } = intentOf(shot, 'movement')
  return {
    framing: labelOf(framings, shot.shot_size || shot.shot_type, shot.shot_size_custom),
    angle: shownAngle(intentOf(shot, 'camera').angle),
    focus: labelOf(depths, depth_intent?.key, depth_intent?.custom_label),
    lens: focal_length_mm ? `${focal_length_mm}mm` : '',
    movement: isInForce(shot, 'movement')
      ? labelOf(paths, path?.key, path?.custom_label)
      : (shot.movement ?? ''),
  }
}

function shownAngle(angle: Angle | null | undefined): string {
  // This has to come before the general wording, which would give "Eye-level · 12° tilt".
  if (angle?.key === 'eye_level' && angle.roll_degrees === dutch.degrees) return dutch.label
  const label = labelOf(angles, angle?.key, angle?.custom_label)
  return angle?.roll_degrees ? `${label} · ${angle.roll_degrees}° tilt` : label
}

/** An intent to build on. One that isn't in force says nothing, and a change starts from nothing. */
export function intentOf<Family extends Exclude<DirectingFamily, 'temporal'>>(
  shot: ShotIntents,
  family: Family,
): Intent<`${Family}_intent`> {
  // A missing intent gives an empty object too, so callers can spread or destructure the result
  // without a check.
  return (isInForce(shot, family) && shot[`${family}_intent`]) || {}
}

/**
 * A shot without the list has no family in force.
 */
const isInForce = (shot: ShotIntents, family: DirectingFamily) =>
  shot.normalized_directing_fields?.includes(family) ?? false

type Table<Key extends string> = Readonly<Record<Key, string>>

/**
 * Finds a key by its label, letter for letter: among the angles "Low" gives the key low, while
 * "low" is kept as custom words.
 */
function choiceOf<Key extends string>(table: Table<Key>, label: string): Choice<Key> {
  const known = (Object.keys(table) as Key[]).find((key) => table[key] === label)
  return known ? { key: known } : { key: 'custom', custom_label: label }
}

/**
 * A key that the table lacks is shown with spaces for its underscores, as two_shot becomes "two
 * shot". An undefined key counts as empty and gives an empty label.
 */
function labelOf(table: Readonly<Record<string, string>>, key = '', customLabel = ''): string {
  return key === 'custom' ? customLabel : (table[key] ?? key.replaceAll('_', ' '))
}
