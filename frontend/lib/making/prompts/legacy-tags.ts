/*
 * Brings prompts saved as flat tags into use in two ways: as one line of text, or as a structured
 * prompt for a picture or a clip. The text functions list the filled tags in a fixed order. The
 * converters copy tags into fields of the same name, gather the camera's settings into one object,
 * and let `legacyScene` decide what the scene says.
 */
import { defaultStructuredVideoPrompt } from './empty-prompts'
import type { PromptCamera, StructuredImagePrompt, StructuredVideoPrompt } from './structured-prompts'

/** What saved prompts held before they were structured. `text` is a whole prompt, `camera` the name of one. */
export type LegacyPromptTags = Partial<
  Record<
    | 'text'
    | 'scene'
    | 'shotType'
    | 'pose'
    | 'action'
    | 'composition'
    | 'background'
    | 'lighting'
    | 'mood'
    | 'style'
    | 'camera'
    | 'lens'
    | 'angle'
    | 'distance'
    | 'fNumber'
    | 'focus'
    | 'iso'
    | 'effects'
    | 'movement'
    | 'secondaryMovement'
    | 'pacing'
    | 'framing'
    | 'colorGrading'
    | 'transitions'
    | 'shotDuration'
    | 'audioNotes'
    | 'notes',
    string
  >
>

export function composeLegacyImageTags(tags: LegacyPromptTags): string {
  const { shotType, pose, action, composition, background, lighting, mood, style, camera, lens } = tags
  // Camera and lens share one part, so no comma parts them: "Close-up, Soft lighting, Shot on
  // Bolex using 16mm". With neither, that part is empty and is dropped.
  return joined(
    shotType,
    pose,
    action,
    composition,
    background && `Background: ${background}`,
    lighting && `${lighting} lighting`,
    mood && `Mood: ${mood}`,
    style && `${style} style`,
    [camera && `Shot on ${camera}`, lens && `using ${lens}`].filter(Boolean).join(' '),
  )
}

export function composeLegacyVideoTags(tags: LegacyPromptTags): string {
  const { movement, secondaryMovement, pacing, framing, lighting, colorGrading } = tags
  const { transitions, shotDuration, audioNotes, notes, style } = tags
  return joined(
    movement && `${movement} camera movement`,
    secondaryMovement && `Secondary: ${secondaryMovement}`,
    pacing && `Pacing: ${pacing}`,
    framing && `Framing: ${framing}`,
    lighting && `${lighting} lighting`,
    colorGrading && `${colorGrading} color grade`,
    transitions && `Transitions: ${transitions}`,
    shotDuration && `Duration: ${shotDuration}`,
    audioNotes && `Audio: ${audioNotes}`,
    notes && `Notes: ${notes}`,
    style && `${style} style`,
  )
}

export function legacyTagsPromptText(tags: LegacyPromptTags, type: string): string {
  // A whole prompt is used as it is. Otherwise any type but `image` gets the wording for clips.
  return tags.text || (type === 'image' ? composeLegacyImageTags(tags) : composeLegacyVideoTags(tags))
}

/** `content` is the prompt's own text, which older prompts could hold beside their tags. */
export function legacyTagsToImagePrompt(tags: LegacyPromptTags, content = ''): StructuredImagePrompt {
  const { style = '', mood = '', background = '', lighting = '', effects = '', composition } = tags
  // An empty `composition` gets no key, while the other texts are set even when empty. The shot
  // type takes the place of the distance when both exist.
  return {
    scene: legacyScene(tags, content),
    style,
    mood,
    background,
    lighting,
    effects,
    ...(composition && { composition }),
    camera: legacyCamera(tags, tags.shotType || tags.distance),
  }
}

export function legacyTagsToVideoPrompt(tags: LegacyPromptTags, content = ''): StructuredVideoPrompt {
  // Empty tags are filtered out below, so the blank defaults stay: without a `movement` tag the
  // field is an empty text, and without a `style` tag the key is absent.
  const names = [
    'movement',
    'secondaryMovement',
    'pacing',
    'colorGrading',
    'effects',
    'framing',
    'style',
    'mood',
    'lighting',
    'background',
    'transitions',
    'shotDuration',
    'audioNotes',
    'notes',
  ] as const
  // Later entries win, so scene and camera stand after the defaults that they replace.
  return {
    ...defaultStructuredVideoPrompt(),
    ...Object.fromEntries(names.filter((name) => tags[name]).map((name) => [name, tags[name]])),
    scene: legacyScene(tags, content),
    camera: legacyCamera(tags, tags.distance),
  }
}

/** What has no field of its own stays in the scene, so that saving an older prompt anew loses nothing. */
function legacyScene({ scene, text, pose, action, camera }: LegacyPromptTags, content: string): string {
  // The scene tag comes before the prompt's own text, and both come before `text`.
  const words = scene || content
  // With a whole prompt at hand, pose, action and camera are not added to the scene.
  if (text) return words || text
  // "A pier", the pose "Sitting" and the camera "Bolex" become "A pier, Sitting, Shot on Bolex".
  return joined(words, pose, action, camera && `Shot on ${camera}`)
}

/**
 * The distance is passed in because pictures may take it from the shot type, while clips use the
 * distance tag.
 */
function legacyCamera(tags: LegacyPromptTags, distance = ''): PromptCamera {
  const { angle = '', lens = '', fNumber = '', focus = '', iso = '' } = tags
  return { angle, lens, distance, fNumber, focus, iso }
}

/**
 * Skips missing and empty parts, so no stray commas remain.
 */
const joined = (...parts: (string | undefined)[]) => parts.filter(Boolean).join(', ')
