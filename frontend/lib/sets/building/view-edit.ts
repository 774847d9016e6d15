import { viewFrame, viewsHaveDistinctPositions } from './atlas-camera'
import type { AtlasJobView } from './set-job'
import type { EditRegion, ViewEdit } from './set-job-request'

/** What somebody has marked in the views of a job. */
export interface EditMarks {
  mode: ViewEdit['edit_mode']
  /** By the number of the view in its job. */
  regions: Readonly<Record<number, EditRegion>>
  keepsGeometry: boolean
}

export const noMarks: EditMarks = { mode: 'masked', regions: {}, keepsGeometry: false }

export const wholeView: EditRegion = [0, 0, viewFrame.width, viewFrame.height]

interface EditedViews {
  views: readonly AtlasJobView[]
  /** Their numbers in the job. */
  frames: readonly number[]
}

/** How the chosen views can be changed. Without depth in all of them, there is less to choose. */
export function editOf({ views, frames }: EditedViews, marks: EditMarks, prompt: string) {
  const hasDepth = views.every((view) => view.has_linear_depth)
  const isMasked = marks.mode === 'masked' || !hasDepth
  const keepsGeometry = isMasked && hasDepth && marks.keepsGeometry
  const regions = frames.flatMap((frame) => {
    const region = marks.regions[frame]
    return region && region[2] > 0 && region[3] > 0 ? [region] : []
  })
  const returnsDepth = viewsHaveDistinctPositions(views.flatMap(({ camera }) => camera ?? []))
  const shared = { prompt, keep_geometry: keepsGeometry, return_depth: returnsDepth }
  const edit: ViewEdit = isMasked
    ? { ...shared, edit_mode: 'masked', edit_regions: regions }
    : { ...shared, edit_mode: 'restyle' }
  return { hasDepth, isMasked, edit, isMarked: !isMasked || regions.length === frames.length }
}
