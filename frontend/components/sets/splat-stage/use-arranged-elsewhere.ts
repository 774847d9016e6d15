/*
 * Carries staging and saved views that were changed outside into the state of an open stage. Two
 * effects watch the kept values, and each compares them with what is shown before it replaces
 * anything. That comparison ends the circle in which a change made here goes to the host and comes
 * back as a kept value.
 */
import { useEffect, useEffectEvent } from 'react'
import { levelGroundPlane } from '@/frontend/lib/sets/stages/work-floor'
import { sameValue } from '@/frontend/lib/values/document-values'
import type { KeptStage } from './playground-props'
import type { SavedViewActions } from './use-saved-views'
import type { EditedStaging } from './use-staging'

/** Shows what others have changed on the stage since it was opened. The host hears of one's own changes, too. */
export function useArrangedElsewhere(
  kept: KeptStage | undefined,
  staging: EditedStaging,
  views: SavedViewActions,
) {
  const { placements, groundPlane, presets } = kept ?? {}
  const showStaging = useEffectEvent((arranged: KeptStage['placements'], floor: KeptStage['groundPlane']) => {
    const shown = staging.read()
    const next = {
      placements: arranged,
      groundPlane: floor ? levelGroundPlane(floor) : shown.groundPlane,
    }
    // A replacement starts a new history, so the echo of one's own edit would otherwise take away
    // its Undo.
    if (!sameValue([next.placements, next.groundPlane], [shown.placements, shown.groundPlane]))
      staging.replace(next)
  })
  useEffect(() => {
    if (placements) showStaging(placements, groundPlane)
  }, [placements, groundPlane])
  const showViews = useEffectEvent((saved: KeptStage['presets']) => {
    if (!sameValue(saved, views.saved.presets)) views.replace(saved)
  })
  useEffect(() => {
    if (presets) showViews(presets)
  }, [presets])
}
