import type { Shot, ShotMediaRole } from '@/frontend/lib/films/shots/shot'
import type { ShotCoverageResolution } from '@/frontend/lib/films/shots/shot-details'
import type { ShotAttention } from '@/frontend/lib/films/shots/shot-readiness'
import type { SceneRoute } from '@/frontend/lib/films/storyboards/storyboard-routes'
import type { ResolvedMedia } from '@/frontend/lib/films/takes/media-asset-view'
import type { TakeMediaType } from '@/frontend/lib/films/takes/take-kinds'
import type {
  EntityReference,
  EntityReferenceCandidate,
} from '@/frontend/lib/making/generations/entity-references'
import type { Scene } from '@/frontend/lib/records/scene'

/** Changes what a director wants of the shot. True when that is stored; a failure has been told by then. */
export type OnShotAction = (
  operation: string,
  patch: Record<string, unknown>,
  label: string,
  explanation: string,
) => Promise<boolean>

export interface ShotInspectorProps {
  universeId: string
  projectId: string
  storyboardId: string
  scene: Pick<Scene, 'id' | 'context'>
  /** The scene as the page’s address names it. */
  params: SceneRoute
  shot: Shot
  allShots: readonly Shot[]
  /** The shot’s direction as it is being written. */
  panelScript: string
  /** What is made next. */
  target: TakeMediaType
  attention: ShotAttention
  coverage?: ShotCoverageResolution
  coverageLoading: boolean
  resolvedMedia: ResolvedMedia
  ensureResolvedMedia: (mediaAssetId: string) => void
  /** What the shot shows. */
  references: readonly EntityReferenceCandidate[]
  /** The shot’s own choice, if there is one. */
  storedReferences?: readonly EntityReference[]
  /** What is selected, saved or not. */
  selectedReferences?: readonly EntityReference[]
  referencesSaving: boolean
  activeCharacters: readonly EntityReferenceCandidate[]
  actionBusy: boolean
  onAction: OnShotAction
  /** Changes fields of the shot and saves them at once. */
  onSet: <Field extends keyof Shot>(field: Field, value: Shot[Field]) => void
  /** Changes fields of the shot, which are saved a little later, … */
  onPatch: (patch: Partial<Shot>) => void
  /** … or now. Fails when that fails. */
  onFlush: () => Promise<unknown>
  onSelectReferences: (references: EntityReference[]) => void
  onSaveReferences: () => void
  onApproveMedia: (shotMediaId: string) => void
  onRemoveMedia: (shotMediaId: string) => void
  onAttachRole: (role: ShotMediaRole) => void
  onJumpToShot: (shotId: string) => void
}
