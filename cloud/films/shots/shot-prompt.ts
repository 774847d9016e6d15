import { spokenNames } from '@/cloud/artists/pictures/known'
import { phrasebooks } from '@/cloud/artists/texts/phrases/all-phrasebooks'
import type { Fields } from '@/cloud/records/store'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { Choice, DirectingFamily } from '@/frontend/lib/films/shots/shot-intents'
import type { EntityReferenceCandidate } from '@/frontend/lib/making/generations/entity-references'
import { applyAudioDirection } from '@/frontend/lib/making/prompts/speech-policy'

interface Told {
  shot: Shot
  /** What happens, in a person's own words. */
  direction: string
  isClip: boolean
  scene: Fields
  /** Where and when it happens, if only an earlier shot says so. */
  heading?: string
  /** Whom it means without a name. */
  meant: readonly string[]
  artDirection: string
  references: readonly EntityReferenceCandidate[]
  /** Of a clip with sound. */
  audio?: string
}

type Line = [label: string, ...parts: (string | undefined | null | false)[]]

/** All that is wanted of a shot, as one text for a model: first what happens, then how it is filmed. */
export function shotPrompt(told: Told): string {
  const { shot, isClip, scene, heading, artDirection, references, audio = '' } = told
  const direction = withoutFormerView(told.direction, shot)
  const wish = [
    direction,
    written([
      ...shownIn({ ...told, direction }),
      ...actingIn(shot, references),
      ...cameraOf(shot),
      ...(isClip ? movementOf(shot) : []),
      ['Style', artDirection],
    ]).join('\n'),
  ]
  const context = written([
    // It says more exactly than a title like "Dawn" when this is.
    ['Still', heading],
    ['Scene', scene.title as string, scene.description as string],
    ['Purpose', shot.purpose?.statement],
    ['The audience', ...(shot.objectives ?? []).map(({ statement }) => statement)],
    ['Keep the same', shot.positive_locks],
  ])
  const prompt = wish.filter(Boolean).join('\n\n')
  const whole =
    context.length > 0 ? `Context — scene:\n${context.join('\n')}\n\nUser intent:\n${prompt}` : prompt
  return applyAudioDirection(whole, audio, audio !== '')
}

/** "Wide shot: Ada waits." What a script begins with gives way to the framing or angle that was chosen since. */
function withoutFormerView(direction: string, shot: Shot): string {
  const [opening = '', view = ''] = /^([^:：\n]+?)\s*[:：]\s*/.exec(direction) ?? []
  const isAmong = (from: number, to: number) =>
    Object.values(phrasebooks).some(({ shots }) => shots.slice(from, to).includes(view))
  const isReplaced =
    (isAmong(0, 3) && (shot.shot_size || shot.shot_type)) ||
    (isAmong(3, 6) && isInForce(shot, 'camera') && shot.camera_intent?.angle)
  return isReplaced ? direction.slice(opening.length) : direction
}

function written(lines: readonly Line[]): string[] {
  return lines.flatMap(([label, ...parts]) => {
    const text = parts
      .map((part) => (part || '').trim())
      .filter(Boolean)
      .join(', ')
    return text ? [`${label}: ${text}`] : []
  })
}

const isNamedIn = (text: string, { entity_type: kind, entity }: EntityReferenceCandidate) =>
  spokenNames({ kind, name: entity.name }).some((name) => text.toLowerCase().includes(name))

/** Where it happens, and who of the chosen the direction doesn't name itself. */
function shownIn({ direction, shot, references, heading = '', meant }: Told): Line[] {
  const isNamed = (reference: EntityReferenceCandidate) => isNamedIn(direction, reference)
  const places = references.filter(({ entity_type }) => entity_type === 'place')
  const others = references.filter((reference) => !places.includes(reference) && !isNamed(reference))
  const place = places.find((place) => isNamedIn(heading, place)) ?? places[0]
  return [
    ['Place', !places.some(isNamed) && place?.entity.name],
    // What a scene refers to needn't be in each of its shots.
    ['Shows', ...(shot.references ? others.map(({ entity }) => entity.name) : meant)],
  ]
}

function actingIn(
  { performance_intents = [] }: Shot,
  references: readonly EntityReferenceCandidate[],
): Line[] {
  return performance_intents.map(({ entity_id, action_note, emotion_note }) => {
    const character = references.find(({ entity }) => entity.id === entity_id)
    return [character?.entity.name ?? 'Acting', action_note, emotion_note]
  })
}

/**
 * What was written before there were intents holds until there is one. “The camera” is English, while a mere camera may be
 * Italian, and so a room.
 */
function cameraOf(shot: Shot): Line[] {
  const { camera_intent, lens_intent: lens, lighting_intent: light, composition_intent: composition } = shot
  const angle = camera_intent?.angle
  const millimetres = lens?.focal_length_mm
  return [
    [
      'Framing',
      shot.shot_size === 'custom' ? shot.shot_size_custom : framing(shot.shot_size || shot.shot_type),
    ],
    isInForce(shot, 'camera')
      ? ['The camera angle', named(angle, angleNames), angle?.roll_degrees ? 'dutch angle' : '']
      : ['The camera angle'],
    isInForce(shot, 'lens')
      ? ['Lens', millimetres ? `${millimetres} mm` : '', focus(named(lens?.depth_intent)), lens?.notes]
      : ['Lens', shot.lens],
    ['Composition', composition?.balance?.key, composition?.depth_layering && 'layered in depth'],
    isInForce(shot, 'lighting')
      ? [
          'The lighting',
          light?.key_quality && light.key_quality.key !== 'none' && `${light.key_quality.key} light`,
          light?.contrast && `${light.contrast.key} contrast`,
          light?.notes,
        ]
      : ['The lighting', shot.lighting],
    ['Mood', shot.atmosphere_intent?.notes],
  ]
}

function movementOf(shot: Shot): Line[] {
  const { path, speed, behavior } = shot.movement_intent ?? {}
  return [
    isInForce(shot, 'movement')
      ? ['The camera movement', [speed?.key, named(path)].filter(Boolean).join(' '), behavior?.key]
      : ['The camera movement', shot.camera_mode, shot.movement, shot.movement_detail],
    ['At the start', shot.start_state],
    ['Timing', shot.action_timing],
    ['At the end', shot.end_state],
  ]
}

const isInForce = ({ normalized_directing_fields: families = [] }: Shot, family: DirectingFamily) =>
  families.includes(family)

const angleNames: Record<string, string> = {
  eye_level: 'eye level',
  low: 'low angle',
  high: 'high angle',
  ground_level: 'low angle, from the ground',
}

function named(choice: Choice<string> | null | undefined, names: Record<string, string> = {}): string {
  if (!choice) return ''
  return choice.key === 'custom' ? (choice.custom_label ?? '') : (names[choice.key] ?? spaced(choice.key))
}

const framing = (size = '') => (/^(medium|full|wide)$/.test(size) ? `${size} shot` : spaced(size))
const focus = (depth: string) => (/^(deep|selective|shallow)$/.test(depth) ? `${depth} focus` : depth)
const spaced = (key: string) => key.replaceAll('_', ' ')
