/*
 * Turns the records of a movie into what its overview shows: a premise, a line of counts, the
 * scene to go on with and the cards. These are plain functions without state, so they can be
 * tested without rendering.
 */
import type { PosterCardModel } from '@/frontend/components/worlds/entity-chrome/poster-cards'
import { sceneTitle } from '@/frontend/lib/films/scenes/scene-title'
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'
import type { Scene } from '@/frontend/lib/records/scene'
import { descriptionExcerpt } from '@/frontend/lib/writing/texts/description-texts'
import { sceneCardImageUrl } from './scene-card-model'

/** What the movie is about, in a few sentences. */
export const moviePremise = (description: string | null | undefined, title: string) =>
  descriptionExcerpt(description, 380, title)

interface MovieContents {
  scenes: number
  cuts: number
  finalCuts: number
}

/** How far the movie has come: "2 scenes · 1 final cut". */
export function movieStandingLine(
  { scenes, cuts, finalCuts }: MovieContents,
  copy: StudioCopy = englishTranslator,
): string {
  // A count of zero gives `false` and is filtered out before joining, so no stray dot is left.
  return [
    scenes > 0 && copy(scenes === 1 ? '{0} scene' : '{0} scenes', scenes),
    cuts > 0 && copy(cuts === 1 ? '{0} cut' : '{0} cuts', cuts),
    finalCuts > 0 && copy(finalCuts === 1 ? '{0} final cut' : '{0} final cuts', finalCuts),
  ]
    .filter(Boolean)
    .join(' · ')
}

/** The scene that was worked on last. Of several with the same time, the first in the story. */
export function latestUpdatedScene(scenes: readonly Scene[]): Scene | undefined {
  // Sorts a copy, so the story keeps its order. The sort is stable, which lets the first of equals
  // win.
  return scenes.toSorted((one, other) => changedAt(other) - changedAt(one))[0]
}

/**
 * A missing or unreadable date parses to NaN, which would make the comparison meaningless. It
 * becomes 0, older than real edits.
 */
const changedAt = ({ updated_at: time }: Scene) => Date.parse(time ?? '') || 0

export function sceneOverviewCards(
  scenes: readonly Scene[],
  hrefOf: (scene: Scene) => string,
  copy: StudioCopy,
): PosterCardModel[] {
  return scenes.map((scene, index) => {
    // Counts the place in the list, so it changes when scenes are reordered. It also serves as the
    // title of an untitled scene.
    const number = copy('Scene {0}', index + 1)
    return {
      id: scene.id,
      href: hrefOf(scene),
      title: scene.title.trim() ? sceneTitle(scene, copy) : number,
      descriptor: number,
      imageUrl: sceneCardImageUrl(scene) ?? null,
      videoUrl: null,
      focalPoint: scene.focal_point ?? null,
    }
  })
}
