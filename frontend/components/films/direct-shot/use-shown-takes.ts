/*
 * Builds the Takes of the open Shot and decides which one the stage shows. Takes are built from
 * the Shot, its resolved media and the running generation, then go through the selection hook,
 * which narrows them to the target kind. While the sequence plays, the default Take replaces the
 * selected one on the stage, but the selection itself is left alone and returns when playing
 * stops.
 */
import { useMemo } from 'react'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { ShotGenerationRecord } from '@/frontend/lib/films/shots/shot-generation-record'
import { buildShotTakes } from '@/frontend/lib/films/shots/shot-takes'
import { resolveStageContent } from '@/frontend/lib/films/shots/stage-content'
import type { ResolvedMedia } from '@/frontend/lib/films/takes/media-asset-view'
import { type TakeMediaType, takeRole } from '@/frontend/lib/films/takes/take-kinds'
import { defaultTakeId, stepTakeSelection } from '@/frontend/lib/films/takes/take-selection'
import { useTakeSelection } from './use-take-selection'

interface ShownTakesOptions {
  shot: Shot
  target: TakeMediaType
  resolved: ResolvedMedia
  generation?: ShotGenerationRecord
  /** Of the running generation, 0 to 100. */
  progress?: number
  /** The sequence plays this Shot: then its best Take is shown, whatever was looked at. */
  isPlaying: boolean
}

/** The open Shot’s Takes, and the one on the stage. */
export function useShownTakes({ isPlaying, ...sources }: ShownTakesOptions) {
  const { shot, target, resolved, generation, progress } = sources
  const takes = useMemo(
    () => buildShotTakes({ shot, resolved, generation, progress }),
    [shot, resolved, generation, progress],
  )
  const selection = useTakeSelection({ shot, takes, target, generation })
  const { kindTakes, selectedId, select } = selection
  // The default is picked from Takes of both kinds, so it may be a clip while the target is still
  // image.
  const stageTakeId = isPlaying ? defaultTakeId(shot, takes) : selectedId
  // Searched in the full list, since the default Take need not be of the target kind.
  const stageTake = takes.find(({ view }) => view.id === stageTakeId)
  // Numbered within its kind, also while everything plays.
  const stageKind = isPlaying && stageTake ? stageTake.view.kind : undefined
  // With the target on image and a clip playing, the clips are passed on here. Without a playing
  // Take the list of the target kind is used.
  const stageTakes = stageKind ? takes.filter(({ view }) => view.kind === stageKind) : kindTakes
  return {
    ...selection,
    takes,
    stageTake,
    subject: resolveStageContent({
      shot,
      takes: stageTakes,
      selectedId: stageTakeId,
      generation,
      progress,
      showInputFallback: isPlaying || target === 'image',
    }),
    countOf: (kind: TakeMediaType) => takes.filter(({ media }) => media?.role === takeRole(kind)).length,
    // Moves within the target kind from the selected Take, even while the stage shows the default
    // one.
    step(delta: number) {
      const views = kindTakes.map(({ view }) => view)
      const next = stepTakeSelection(views, selectedId, delta)
      // No write when there is no next Take or the step lands on the same one.
      if (next && next !== selectedId) select(target, next)
    },
  }
}
