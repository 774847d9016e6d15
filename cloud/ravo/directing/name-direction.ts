/*
 * Puts a direction into one short title: the names of its techniques first, then words for the
 * parts that none of them sets. The camera's words come from shownCamera, those for light are made
 * here.
 */
import { capital } from '@/cloud/artists/texts/capital'
import type { Technique, TechniqueDirection } from '@/cloud/films/shots/technique-catalogue'
import { shownCamera } from '@/frontend/lib/films/shots/direction-patches'

/** "Slow push, 85mm" */
export function nameDirection(direction: TechniqueDirection, named: readonly Technique[]): string {
  // Without this, a technique that sets the movement would be followed by that same movement in
  // words.
  const covered = new Set(named.flatMap((technique) => Object.keys(technique.direction)))
  const open = Object.fromEntries(Object.entries(direction).filter(([member]) => !covered.has(member)))
  const { framing, angle, lens, movement, lighting } = open as TechniqueDirection
  const camera = shownCamera({
    shot_size: framing,
    camera_intent: { angle },
    lens_intent: lens,
    movement_intent: movement,
    normalized_directing_fields: ['camera', 'lens', 'movement'],
  })
  const { key_quality: quality, contrast, notes } = lighting ?? {}
  // A custom angle stands as it is, others get "angle" added. Of the light just one thing is told:
  // notes, else quality, else contrast.
  const words = [
    ...named.map(({ name }) => name),
    camera.framing,
    angle?.key === 'custom' ? camera.angle : camera.angle && `${camera.angle} angle`,
    camera.lens,
    camera.focus,
    camera.movement || (movement?.speed && `${movement.speed.key} movement`),
    notes ?? (quality && `${quality.key} light`) ?? (contrast && `${contrast.key} contrast`),
  ]
  // Empty parts drop out, each word starts small, and the whole gets one capital.
  return capital(
    words
      .flatMap((word) => word || [])
      .map((word) => word.slice(0, 1).toLowerCase() + word.slice(1))
      .join(', '),
  )
}
