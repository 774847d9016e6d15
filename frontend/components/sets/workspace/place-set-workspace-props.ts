import type { SplatPlaygroundProps } from '@/frontend/components/sets/splat-stage/playground-props'
import type { SetBuildScope } from '@/frontend/lib/sets/building/set-job'
import type { targetGrids } from '@/frontend/lib/sets/building/set-job-request'
import type { UseFrame } from './panels/generated-views'
import type { UseSet } from './use-set-button'

export interface PlaceSetWorkspaceProps {
  /** Another place or scene needs a workspace of its own. */
  scope: SetBuildScope
  isOpen: boolean
  onClose: () => void
  onUseSet?: UseSet
  onUseFrame?: UseFrame
  /** Reads the gallery again, in which finished sets and films stand. */
  onRefresh?: () => Promise<unknown>
  initialFormat?: keyof typeof targetGrids
  initialJobID?: string
  initialPrompt?: string
  /** A picture of the universe with which the set can begin. */
  initialImageURL?: string
  /** The set with which somebody begins, and how its gallery calls it. */
  initialSplatURL?: string
  assetLabel?: string
  /** Of the place. Files are named after it. */
  entityName?: string
  onSnapshotCaptured?: SplatPlaygroundProps['onSnapshotCaptured']
  /** Downloads the initial set. */
  onDownload?: () => void
}
