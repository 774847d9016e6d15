import type { Plane } from '@/frontend/lib/sets/stages/plane'
import type { StageMode } from '@/frontend/lib/sets/stages/stage-camera'
import type { StageModel, StagePlacement } from '@/frontend/lib/sets/stages/stage-placement'
import type { Vector } from '@/frontend/lib/space/vector'

/** What a stage shows on its set. */
export interface ShownStage {
  placements: readonly StagePlacement[]
  selectedPlacementId?: string
  stageMode: StageMode
  /** What a drag does to a model. */
  transformMode: 'move' | 'rotate'
  groundPlane: Plane
  snapToGrid?: boolean
  /** Off while a picture is taken. */
  showEditorGuides?: boolean
  /** A model that is about to be placed. */
  dragPreview?: DragPreview
  /** Models that were suggested, and not yet taken. */
  aiPreviewPlacements?: readonly StagePlacement[]
  /** The pointer picks points of the floor, and moves nothing. */
  calibrationActive?: boolean
  calibrationPoints?: readonly Vector[]
}

export interface DragPreview extends Pick<StageModel, 'glbUrl' | 'entityName'> {
  position: Vector
  yaw?: number
  scale?: number
}

/** What people do on the stage. */
export interface StageActions {
  onSelectPlacement: (id: string) => void
  onDeselectPlacement: () => void
  onMovePlacement: (id: string, position: Vector) => void
  onPatchPlacement: (id: string, patch: Partial<StagePlacement>) => void
  /** Something of the floor was pointed at, while it is calibrated. */
  onOverlayPointerDown?: (clientX: number, clientY: number) => void
}

/** Whether people work on the stage, instead of looking around. */
export const isInteractive = ({ stageMode, showEditorGuides = true }: ShownStage): boolean =>
  stageMode === 'direct' && showEditorGuides
