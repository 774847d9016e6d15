import type { Idea } from './idea'
import type { View } from './render/camera'
import type { World } from './scenery/world'
import { framingOf, type Subject } from './subjects/subject'

export function viewOf(idea: Idea, world: World, subject: Subject, shape: number, centred = false): View {
  const { random, angle } = idea
  const { eyes, height, kind, wide = 0, tall = height, hat = 0, lift, isWhole } = subject
  const wished = framingOf(idea, subject)
  // What towers above a person must fit in as well.
  const framing = (isWhole || tall > height * 1.1) && wished !== 'wide' ? 'full' : wished
  // How much of the world's height the picture holds around the subject.
  const size =
    kind === 'person'
      ? { close: 0.56 + hat, medium: 0.98 + hat * 0.8, full: tall * 1.38 + hat, wide: height * 3.4 }[framing]
      : tall * { close: kind === 'animal' ? 1.5 : 1.1, medium: 1.5, full: 1.75, wide: 5 }[framing]
  const centre =
    kind === 'person'
      ? {
          close: eyes - 0.05 + hat * 0.45,
          medium: eyes - 0.22 + hat * 0.4,
          full: tall * 0.53 + hat * 0.4,
          wide: height * 1.25,
        }[framing]
      : tall * (framing === 'wide' ? 1.4 : 0.52)
  const opening = { close: 0.42, medium: 0.5, full: 0.62, wide: 0.8 }[framing]
  // From afar, anybody fits into a narrow picture, and no room is that long.
  const narrow = Math.min(0.78 / shape, framing === 'wide' ? 1.4 : Infinity)
  // Whoever stands beside needs room too.
  const span = Math.max(size * Math.max(1, narrow), (wide * 1.14) / shape)
  const distance = span / 2 / Math.tan(opening / 2)
  const floor = world.floor(0, 0) + (kind === 'thing' || height < 2 ? lift : lift > 1 ? lift * 0.72 : 0)
  // A little aside, where there is room for it: the eye wanders through the picture.
  const aside =
    wide > 0 || lift > 1
      ? 0
      : shape > 1.2 && !centred
        ? (random() > 0.5 ? 1 : -1) * span * shape * (framing === 'close' ? 0.07 : 0.13)
        : 0
  const rise =
    { low: -0.42, high: 0.62, 'birds-eye': 1.42 }[angle as string] ??
    // One looks down on what stands on a table, and up to a house.
    (kind === 'thing' && tall < 1.2 ? 0.3 : 0.03 + random() * 0.06)
  const around = (random() - 0.5) * 0.3
  const eye: [number, number, number] = [
    Math.sin(around) * Math.cos(rise) * distance + aside * 0.4,
    floor + centre + Math.sin(rise) * distance,
    Math.cos(around) * Math.cos(rise) * distance,
  ]
  // Nobody films from under the ground.
  const ground = Math.max(world.floor(eye[0], eye[2]), world.waterLevel ?? -Infinity)
  eye[1] = Math.max(eye[1], ground + Math.min(0.16, height * 0.2))
  return { eye, target: [aside, floor + centre, 0], angle: opening, roll: angle === 'dutch' ? 0.26 : 0 }
}

export function wideView({ angle, random, framing, place }: Idea, world: World, shape: number): View {
  const { eye, target, angle: opening } = world.view
  const lifted: Record<string, number> = { high: 9, 'birds-eye': 34, low: -0.9 }
  const up = lifted[angle ?? ''] ?? 0
  const drop = angle === 'birds-eye' ? 30 : angle === 'high' ? 4 : 0
  // A known place is always built alike, but nobody wants the same picture twice.
  const aside = place ? (random() - 0.5) * 3 : 0
  return {
    eye: [
      eye[0] + aside,
      Math.max(world.floor(eye[0], eye[2]) + 0.5, eye[1] + up),
      eye[2] + (framing === 'wide' ? 1.5 : 0),
    ],
    target: [target[0] - aside * 2, target[1] - drop, target[2]],
    angle: 2 * Math.atan(Math.tan(opening / 2) * Math.min(1.55, Math.max(0.82, Math.sqrt(1.7 / shape)))),
    roll: angle === 'dutch' ? 0.2 : (random() - 0.5) * 0.004,
  }
}
