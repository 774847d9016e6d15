/*
 * Builds the prompts that ask for a walkable 3D version of a place, each with its own aim: finding
 * one's way, serving as a film set, or blocking actors and cameras. A small helper adds what they
 * share, so an entry consists of a name, a title and its list of demands. All three rule out
 * people and text, which would otherwise become part of the world.
 */
import type { PromptPreset } from '../prompt-template'

/**
 * The name ends the id, so "spatial-layout" gives preset-3d-place-spatial-layout, and no two
 * entries may share one. The context line follows the demands after a blank line, so an entry must
 * not bring its own. {context} lacks a dollar sign and stays in the text as a literal marker.
 */
const splat = (name: string, title: string, content: string): PromptPreset => ({
  id: `preset-3d-place-${name}`,
  title,
  category: 'World Labs',
  type: '3d',
  entityType: 'place',
  content: `${content}\n\nContext: {context}`,
})

/** They ask for a place that one can walk through. */
export const THREE_D_PROMPT_PRESETS: readonly PromptPreset[] = [
  splat(
    'spatial-layout',
    'Place Splat Spatial Layout',
    `Build this place as one connected 3D world that a person can walk through without getting lost.

- One clear, continuous ground plane. Steps and slopes have the height of real ones.
- Every entrance is visible and wide enough to pass, and leads somewhere.
- One landmark can be seen from almost everywhere.
- Near, middle and far layers stand apart, with open space between them.
- Doors, railings, furniture or trees in their true size give the scale.
- No people, no text, no floating or half-finished objects.`,
  ),
  splat(
    'cinematic-environment',
    'Cinematic Environment Splat',
    `Build this place as an immersive 3D film set that holds up from every side.

- One main light with a clear direction, atmosphere in the distance, and a second, smaller light worth walking toward.
- Materials that one can tell apart by touch: rough, polished, wet, worn.
- Two or three open areas where a scene could be played, each with a background of its own.
- Landmarks with a strong silhouette that can be recognized from many angles.
- Surfaces are complete behind corners and above doors. Nothing is painted on that ought to have depth.
- No people and no text.`,
  ),
  splat(
    'production-reference',
    'Production-Ready Place Splat',
    `Build this place as a 3D reference for blocking actors and trying out cameras.

- A solid, level ground surface without holes, on which figures can stand.
- Real-world proportions: a door is about two meters high, a table reaches the hip.
- Clear paths between the acting areas, wide enough for a camera to follow two people.
- Surfaces that differ in texture, so that every position can be told from the next.
- Even, soft light without hard shadows baked in.
- No people, no text, no mist or clutter in the way of the camera.`,
  ),
]
