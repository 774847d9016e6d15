import type { Fields } from '@/cloud/records/store'
import { intentOf, movementPatch, shownCamera } from '@/frontend/lib/films/shots/direction-patches'
import { directionWord } from '@/frontend/lib/films/shots/direction-words'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { ProposedChange } from '@/frontend/lib/ravo/chat/agent-records'

/** What is wanted of a shot, in the words of the page where it is directed. */
export type ToldDirection = Readonly<Record<string, string | number | undefined>>

export function toldDirection(fields: Fields): ToldDirection {
  const shot = fields as unknown as Shot
  const { framing, angle, lens, focus } = shownCamera(shot)
  const [optics, light, composition] = [
    intentOf(shot, 'lens'),
    intentOf(shot, 'lighting'),
    intentOf(shot, 'composition'),
  ]
  // Words from a time before there were intents hold until there is one.
  const isNew = (family: 'lens' | 'lighting') => shot.normalized_directing_fields?.includes(family)
  return {
    'camera.framing': framing,
    'camera.angle': angle,
    'camera.movement': movementOf(shot),
    'camera.lens': isNew('lens') ? lens : shot.lens,
    'camera.focus': joined(focus, optics.notes),
    composition: joined(wordOf(composition.balance), wordOf(composition.depth_layering)),
    'lighting.light_quality': wordOf(light.key_quality),
    'lighting.contrast': wordOf(light.contrast),
    'lighting.notes': isNew('lighting') ? light.notes : shot.lighting,
    title: shot.label,
    notes: shot.notes,
    purpose: shot.purpose?.statement,
    duration: shot.duration,
  }
}

const joined = (...words: (string | undefined)[]) => words.filter(Boolean).join(', ')
const wordOf = (choice: { key: string } | null | undefined) => (choice ? directionWord(choice.key) : '')

/** "Tracking shot", or "Tracking shot, slow" where that isn't its usual pace. */
function movementOf(shot: Shot): string {
  const { movement } = shownCamera(shot)
  const { speed, behavior } = intentOf(shot, 'movement')
  const usual = movementPatch(movement).intent
  return joined(
    movement,
    speed?.key === usual?.speed?.key ? '' : speed?.key,
    behavior?.key === usual?.behavior?.key ? '' : behavior?.key,
  )
}

/** Where two tellings of a shot differ. */
export const compareDirections = (before: ToldDirection, after: ToldDirection): ProposedChange[] =>
  Object.keys(after).flatMap((path) =>
    (before[path] || '') === (after[path] || '')
      ? []
      : { path, before: before[path] ?? null, after: after[path] ?? null },
  )
