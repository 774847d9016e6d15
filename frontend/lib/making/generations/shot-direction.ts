/*
 * Carries a scene's shot direction over into structured prompts for pictures and clips. Both
 * builders go through `withEmptyFilled`, so what the prompt holds already wins and blank direction
 * adds nothing. For clips, `hasShotDirection` decides first whether there is anything to carry
 * over; then the shot's references and camera mode are worked out and merged with the rest. The
 * prompts passed in are copied, not changed.
 */
import { isFilled } from '../prompts/prompt-field'
import type { StructuredImagePrompt, StructuredVideoPrompt } from '../prompts/structured-prompts'
import { type EntityReferenceCandidate, resolveEntityReferenceCandidates } from './entity-references'
import type { GenerationSceneData, ShotDirection } from './generation-scene-data'

/**
 * Filled fields of these names don't make a shot directed: one with just a `duration` of 5 leaves
 * the clip's prompt as it is.
 */
const technical = new Set([
  'frame_generation_model',
  'frame_generation_image_size',
  'shot_references',
  'duration',
])

export const hasShotDirection = (shot?: ShotDirection): shot is ShotDirection =>
  Object.entries(shot ?? {}).some(([name, value]) => !technical.has(name) && isFilled(value))

/** Fills what is still empty in a picture's prompt. */
export function mergeImageDirection(
  prompt: StructuredImagePrompt | null,
  { first_frame, action_dialogue, mood, lighting, lens }: ShotDirection,
): StructuredImagePrompt {
  // A blank first frame gives way to the action.
  const scene = first_frame?.trim() || action_dialogue
  return {
    ...withEmptyFilled(prompt ?? {}, { scene, mood, lighting }),
    camera: withEmptyFilled(prompt?.camera ?? {}, { lens }),
  }
}

/** The same for a clip, with all that its scene and panel tell. Without a directed shot, the prompt stays as it is. */
export function buildShotVideoPrompt(
  prompt: StructuredVideoPrompt | null,
  { shotMetadataPrefill: shot, artDirection, content, context }: GenerationSceneData = {},
): StructuredVideoPrompt | null {
  if (!hasShotDirection(shot)) return prompt
  const base = prompt ?? {}
  const references = resolveEntityReferenceCandidates(context, shot.shot_references)
  // The prompt's own mode wins, also in the style prefix below.
  const cameraMode = base.cameraMode ?? cameraModeOf(shot)
  const direction = withEmptyFilled(base, {
    activeReferences: buildActiveReferencesBlock(references),
    scene: shot.action_dialogue?.trim() || content,
    locationMap: shot.location_map,
    firstFrame: shot.first_frame,
    formatMode: shot.format_mode,
    actionTiming: shot.action_timing,
    acting: shot.acting,
    positiveLocks: shot.positive_locks,
    cameraMode,
    stylePrefix: [artDirection?.trim(), cameraMode && `CAMERA MODE: ${cameraModes[cameraMode]}`]
      .filter(Boolean)
      .join('\n'),
    shotDuration: shot.duration && shot.duration > 0 ? `${shot.duration}s` : '',
    mood: shot.mood,
    lighting: shot.lighting,
    movement: shot.movement,
    secondaryMovement: shot.movement_detail,
  })
  // Merged by itself, because `withEmptyFilled` takes over strings alone and would drop a nested
  // object.
  return { ...direction, camera: withEmptyFilled(base.camera ?? {}, { lens: shot.lens }) }
}

const cameraModes = {
  settle: 'SETTLE — calm breathing handheld, hold framing.',
  kinetic: 'KINETIC — motivated restless camera.',
}

/**
 * Any other value counts as no mode and adds no camera line to the style prefix.
 */
const cameraModeOf = ({ camera_mode }: ShotDirection) =>
  camera_mode === 'settle' || camera_mode === 'kinetic' ? camera_mode : undefined

/** Names whom the model must keep recognisable. */
export function buildActiveReferencesBlock(references: readonly EntityReferenceCandidate[]): string {
  const lines = references.map(({ entity_type, entity }) => `- ${entity.name} (${entity_type})`)
  return lines.length > 0 ? ['ACTIVE REFERENCES', ...lines].join('\n') : ''
}

/**
 * Texts are trimmed before they go in. With the fields `{ mood: 'calm' }` and the texts `{ mood:
 * 'tense', lens: ' 35mm ' }`, the mood stays and `lens` becomes `35mm`.
 */
function withEmptyFilled<Fields extends object>(fields: Fields, texts: Partial<Fields>): Fields {
  const missing = Object.entries(texts).flatMap(([name, text]) => {
    const words = typeof text === 'string' ? text.trim() : ''
    return words && !isFilled(Reflect.get(fields, name)) ? [[name, words]] : []
  })
  return { ...fields, ...Object.fromEntries(missing) }
}
