/*
 * Remembers, per media type, which Take of the open Shot is looked at, and moves that choice along
 * with a running generation. The remembered id is resolved against the existing Takes at each
 * render. A call to await stores a pending id, which followGeneration can later exchange for
 * another.
 */
import { useState } from 'react'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { pendingTakeId, type ShotGenerationRecord } from '@/frontend/lib/films/shots/shot-generation-record'
import { filterTakesForMediaType, type ShotTake } from '@/frontend/lib/films/shots/shot-takes'
import type { TakeMediaType } from '@/frontend/lib/films/takes/take-kinds'
import { followGeneration, resolveSelectedTakeId } from '@/frontend/lib/films/takes/take-selection'

interface Selection extends Partial<Record<TakeMediaType, string>> {
  /** The Takes that were there when the last generation began. */
  known: readonly string[]
}

interface SelectionOptions {
  shot: Shot
  takes: readonly ShotTake[]
  target: TakeMediaType
  generation?: ShotGenerationRecord
}

const nothing: Selection = { known: [] }

/** Which Frame and which Clip of the open Shot somebody looks at. */
export function useTakeSelection({ shot, takes, target, generation }: SelectionOptions) {
  const [selection, change] = useStateOf(shot.id, nothing)
  // Plain state and not tied to the Shot id, so the clips of Shots visited earlier are still known
  // after switching.
  const [lastClips, setLastClips] = useState<ReadonlyMap<string, string>>(new Map())
  const kindTakes = filterTakesForMediaType(takes, target)
  const selectedId = resolveSelectedTakeId({ takes: kindTakes, selectedId: selection[target], shot })

  if (generation) {
    // Follows the generation's own kind, which may differ from the target on screen.
    const kind = generation.mediaType
    const followed = followGeneration({
      generation,
      selectedId: selection[kind],
      previousIds: selection.known,
      takes: filterTakesForMediaType(takes, kind),
    })
    // State is set during render, so this comparison is what ends the loop: once the followed id
    // is stored, nothing more is written.
    if (followed !== selection[kind]) change((now) => ({ ...now, [kind]: followed }))
  }
  const clipId = kindTakes.find(({ view }) => view.id === selectedId)?.media?.id
  if (target === 'video' && clipId && lastClips.get(shot.id) !== clipId) {
    // Stores the media id, not the view id, in a copied map, because React would skip a render for
    // the same map object.
    setLastClips(new Map(lastClips).set(shot.id, clipId))
  }

  return {
    kindTakes,
    selectedId,
    /** The Clip last looked at, by Shot. */
    lastClips,
    select: (kind: TakeMediaType, id: string) => change((now) => ({ ...now, [kind]: id })),
    /** Waits for the Take that is being made. */
    await: (kind: TakeMediaType, operationId: string) => {
      // Takes without a media id are left out: ids 'a', none and 'b' give ['a', 'b'].
      const known = takes.flatMap(({ media }) => media?.id ?? [])
      // Both go in one update, so no render sees the pending id beside an outdated known list.
      change((now) => ({ ...now, known, [kind]: pendingTakeId(operationId) }))
    },
  }
}
