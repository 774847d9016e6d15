/*
 * Turns what was inferred about a shot into rows that a person can accept one by one, each with
 * its wording and the change it would make. Intents are laid over what the shot already holds, so
 * accepting one detail keeps the others. Labels are turned into keys by the functions of
 * direction-patches, after short words have been widened to the ones its tables know. Nothing is
 * applied here: the shot is only read, and rows without wording are dropped at the end.
 */
import { text } from '@/frontend/lib/language/text'
import { anglePatch, depthIntent, framingPatch, intentOf, movementPatch } from './direction-patches'
import type { PerformanceIntent, Shot } from './shot'
import type { InferredShotSuggestion } from './shot-suggestion'

/** One field to accept or not. */
export interface DirectionSuggestion {
  id: string
  label: string
  /** As people read it. */
  value: string
  /** A change of the shot's direction, … */
  operation?: string
  /**
   * Goes together with operation: a row has both or neither.
   */
  patch?: Record<string, unknown>
  /** … of fields of its own, … */
  shotPatch?: Partial<Shot>
  /** … or of how its clips sound. */
  audioPrompt?: string
}

/**
 * In seconds. A longer suggestion is dropped, not shortened.
 */
const longestShot = 120

/** Short words for what the tables call by longer ones. */
const framings: Record<string, string> = { Medium: 'Medium shot', Wide: 'Wide shot', Full: 'Full shot' }
/**
 * The words on the right must match the path labels in direction-patches letter for letter.
 * Otherwise the movement would be stored as custom words instead of a key.
 */
const movements: Record<string, string> = {
  Static: 'Static locked-off',
  Dolly: 'Slow dolly in',
  Tracking: 'Tracking shot',
  Handheld: 'Handheld push',
  Steadicam: 'Steadicam follow',
}

/** The suggestions that say something, in the order in which they are reviewed. */
export function inferDirectionSuggestions(
  inferred: InferredShotSuggestion,
  shot: Shot,
  characters: readonly { id: string; name: string }[],
): DirectionSuggestion[] {
  // A missing field and one of mere blanks both become an empty string, which is what gets a row
  // dropped. The two names left out hold a list and a number, which can't be trimmed.
  const said = (name: Exclude<keyof InferredShotSuggestion, 'characterDirection' | 'duration'>) =>
    inferred[name]?.trim() ?? ''
  const framing = said('shotSize') || said('shotType')
  const acting = actingSuggested(inferred.characterDirection, characters)
  const { duration = 0 } = inferred

  // Rows are built whether or not anything was suggested, so some patches here are empty ones,
  // such as a framing key of null. The value alone decides whether a row gets out, so it has to be
  // empty whenever there is nothing to accept.
  const rows: DirectionSuggestion[] = [
    {
      id: 'framing',
      label: text('Framing'),
      value: framing,
      operation: 'shot.set_framing_scale',
      patch: framingPatch(framings[framing] ?? framing),
    },
    {
      id: 'angle',
      label: text('Camera angle'),
      value: said('cameraAngle'),
      operation: 'shot.set_camera_angle',
      patch: anglePatch(said('cameraAngle')),
    },
    {
      id: 'lens',
      label: text('Lens & focus'),
      value: joined(said('lens'), said('focus')),
      operation: 'shot.set_lens_intent',
      patch: { intent: { ...intentOf(shot, 'lens'), v: 1, ...lensOf(said('lens'), said('focus')) } },
    },
    {
      id: 'movement',
      label: text('Camera movement'),
      value: joined(said('movement'), said('movementDetail')),
      operation: 'shot.set_movement',
      patch: movementPatch(said('movementDetail') || (movements[said('movement')] ?? said('movement'))),
    },
    {
      id: 'composition',
      label: text('Composition'),
      value: compositionOf(said('composition')) ? said('composition') : '',
      operation: 'shot.set_composition_intent',
      patch: { intent: { ...intentOf(shot, 'composition'), v: 1, ...compositionOf(said('composition')) } },
    },
    {
      id: 'lighting',
      label: text('Lighting'),
      value: joined(said('lighting'), said('contrast') && `${said('contrast')} contrast`),
      operation: 'shot.set_lighting_intent',
      patch: {
        intent: { ...intentOf(shot, 'lighting'), v: 1, ...lightOf(said('lighting'), said('contrast')) },
      },
    },
    {
      id: 'mood',
      label: text('Mood & atmosphere'),
      value: said('mood'),
      operation: 'shot.set_atmosphere',
      patch: { intent: { ...shot.atmosphere_intent, v: 1, inherit_scene: true, notes: said('mood') } },
    },
    {
      id: 'purpose',
      label: text('Shot purpose'),
      value: said('purpose'),
      operation: 'shot.set_purpose',
      patch: { statement: said('purpose'), recognized_key: null },
    },
    {
      id: 'end',
      label: text('End state'),
      value: said('endState'),
      shotPatch: { end_state: said('endState') },
    },
    {
      id: 'timing',
      label: text('Action timing'),
      value: said('actionTiming'),
      shotPatch: { action_timing: said('actionTiming') },
    },
    {
      id: 'locks',
      label: text('Keep the same'),
      value: said('positiveLocks'),
      shotPatch: { positive_locks: said('positiveLocks') },
    },
    {
      id: 'acting',
      label: text('Character direction'),
      value: acting.map(({ name, notes }) => `${name}: ${notes.join(' — ')}`).join('\n'),
      operation: 'shot.set_performance_intents',
      patch: { intents: withActing(shot.performance_intents, acting) },
    },
    {
      id: 'duration',
      label: text('Shot duration'),
      value: duration > 0 && duration <= longestShot ? `${duration}s` : '',
      shotPatch: { duration },
    },
    {
      id: 'audio',
      label: text('Audio direction'),
      value: said('audioPrompt'),
      audioPrompt: said('audioPrompt'),
    },
  ]
  return rows.filter(({ value }) => value !== '')
}

const joined = (...words: string[]) => words.filter(Boolean).join(' · ')

function lensOf(lens: string, focus: string) {
  // The whole text has to be a number, with or without "mm": "35mm" and "35" both give 35. "50mm
  // anamorphic" doesn't match, counts as 0 and is kept as notes.
  const length = Number(/^(\d+(?:\.\d+)?)\s*(?:mm)?$/i.exec(lens)?.[1] ?? 0)
  // Spreading an empty string adds no field. A part that wasn't suggested therefore can't
  // overwrite what the intent already holds.
  return {
    ...(length > 0 ? { focal_length_mm: length } : lens && { notes: lens }),
    ...(focus && { depth_intent: depthIntent(focus) }),
  }
}

/**
 * Gives undefined for a word without a key. The composition row then leaves its value empty, so
 * "chaotic" is dropped, while "Deep" is stored as depth layering and "Radial" as balance.
 */
function compositionOf(composition: string) {
  const key = composition.toLowerCase()
  if (key === 'deep') return { depth_layering: { key } }
  return ['balanced', 'asymmetric', 'radial'].includes(key) ? { balance: { key } } : undefined
}

/**
 * Notes and contrast are set independently, so a suggestion of one leaves the other as the shot
 * has it.
 */
function lightOf(lighting: string, contrast: string) {
  const key = contrast.toLowerCase()
  return {
    ...(lighting && { notes: lighting }),
    ...(['low', 'medium', 'high'].includes(key) && { contrast: { key } }),
  }
}

/**
 * The same words are held twice: suggested has them under their field names for the patch, notes
 * as a list for the row's wording.
 */
interface Acting {
  id: string
  name: string
  suggested: PerformanceIntent
  notes: string[]
}

/** What is said of the shot's own characters. */
function actingSuggested(
  intents: readonly PerformanceIntent[] = [],
  characters: readonly { id: string; name: string }[],
): Acting[] {
  // An empty list drops the intent, either because its entity_id names none of the given
  // characters or because both notes are blank.
  return intents.flatMap((intent) => {
    const character = characters.find(({ id }) => id === intent.entity_id)
    // Only notes with words get a field. A blank one has to stay out, or the spread in withActing
    // would wipe the note already there.
    const suggested = Object.fromEntries(
      (['action_note', 'emotion_note'] as const).flatMap((note) => {
        const words = intent[note]?.trim()
        return words ? [[note, words]] : []
      }),
    )
    const notes = Object.values(suggested)
    return character && notes.length > 0 ? [{ ...character, suggested, notes }] : []
  })
}

/** A note about which nothing is suggested stays as somebody wrote it. */
function withActing(
  present: readonly PerformanceIntent[] = [],
  acting: readonly Acting[],
): PerformanceIntent[] {
  // Intents already present keep their place and their other fields, and newcomers follow. If Mara
  // is present as afraid and "runs" is suggested, she ends up with both notes. An intent without
  // an entity_id matches nobody and stays as it is.
  const isPresent = (id: string) => present.some(({ entity_id }) => entity_id === id)
  return [
    ...present.map((intent) => ({
      ...intent,
      ...acting.find(({ id }) => id === intent.entity_id)?.suggested,
    })),
    ...acting
      .filter(({ id }) => !isPresent(id))
      .map(({ id, suggested }) => ({ entity_id: id, ...suggested })),
  ]
}
