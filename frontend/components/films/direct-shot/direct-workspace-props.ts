import type { ReactNode } from 'react'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type {
  FollowGeneration,
  ShotGenerationRecord,
} from '@/frontend/lib/films/shots/shot-generation-record'
import type { ShotPatches } from '@/frontend/lib/films/shots/shot-patches'
import type { SequencePlayback } from '@/frontend/lib/films/storyboards/sequence-view'
import type { SceneRoute } from '@/frontend/lib/films/storyboards/storyboard-routes'
import type { ResolvedMedia } from '@/frontend/lib/films/takes/media-asset-view'
import type { ShotGenerations } from '@/frontend/lib/films/takes/use-tracked-generations'
import type { Scene } from '@/frontend/lib/records/scene'
import type { PlanState } from './plan-button'

export interface DirectWorkspaceProps extends PlanState {
  storyboard: StoryboardAddress
  scene: Scene
  /** The scene as it stands in the address of the page. */
  route: SceneRoute
  shot: Shot
  /** In their order. */
  shots: readonly Shot[]
  selectedIndex: number
  patches: ShotPatches
  generations: ShotGenerations
  resolvedMedia: ResolvedMedia
  ensureResolvedMedia: (mediaAssetId: string, force?: boolean) => void
  onMediaDuration: (mediaAssetId: string, seconds: number) => void
  playback: SequencePlayback
  onTogglePlayback: () => void
  onClipEnded: () => void
  onPlaybackInterrupted: () => void
  onSelectShot: (shotId: string) => void
  onPatch: (patch: Partial<Shot>) => void
  /** Changes the Shot and saves that now. */
  onSet: (patch: Partial<Shot>) => void
  /** Saves what was changed of the Shot, and tells when that fails. */
  onSave: () => void
  /** Does the same for whoever goes on from there. Fails when that can’t be saved. */
  onFlush: () => Promise<void>
  onSetShotDuration: (shotId: string, seconds: number) => void
  onApproveTake: (shotMediaId: string) => void
  onRemoveMedia: (shotMediaId: string) => void
  onGenerationStarted: FollowGeneration
  onGenerationRefused: (shotId: string, before: ShotGenerationRecord | undefined) => void
  onAddShot: () => void
  addDisabled: boolean
  onDeleteShot: () => void
  onReorderShot: (shotId: string, targetShotId: string) => void
  nextAction?: ReactNode
  onOpenPlan?: () => void
  /** Opens the sets of the scene. */
  onOpenAtlas?: () => void
  onCreateKeyframes?: () => void
  onGenerateClips?: () => void
  detailsOpen: boolean
  onDetailsOpenChange: (isOpen: boolean) => void
  /** Where Escape leads. */
  onLeave: () => void
  renderSequenceToolbar: (buildShotControls: (artDirection: ReactNode) => ReactNode) => ReactNode
}
