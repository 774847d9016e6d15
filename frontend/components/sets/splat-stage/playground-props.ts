import type { CameraPathControls } from '@/frontend/components/sets/camera-paths/camera-path-controls'
import type { CameraPath } from '@/frontend/lib/sets/stages/camera-path'
import type { GlbCatalogEntry } from '@/frontend/lib/sets/stages/glb-catalog'
import type { GroundPlane } from '@/frontend/lib/sets/stages/ground-plane'
import type { CameraPreset, StageCamera, StageMode } from '@/frontend/lib/sets/stages/stage-camera'
import type { StagePlacement } from '@/frontend/lib/sets/stages/stage-placement'
import type { Vector } from '@/frontend/lib/space/vector'

export interface SplatPlaygroundProps {
  /** Of the splat. Another one needs a stage of its own. */
  url: string
  /** Whose models can be placed. */
  universeId?: string
  /** The stage as its host keeps it by now. Where others have changed it, that takes the place of what is shown. */
  kept?: KeptStage
  initialPlacements?: readonly StagePlacement[]
  initialStageMode?: StageMode
  /** Counts more than the active view. */
  initialCamera?: StageCamera
  initialGroundPlane?: GroundPlane
  initialCameraPresets?: readonly CameraPreset[]
  initialActiveCameraPresetId?: string
  initialCopySnapshotToPlace?: boolean
  /** In place of the universe's models. */
  catalogOverride?: GlbCatalogEntry[]
  catalogEmptyMessage?: string
  /** Where the missing models can be made. */
  catalogEmptyLinks?: readonly { label: string; href: string }[]
  snapshotFilename?: string
  snapshotActionLabel?: string
  /** Where the stage belongs to a scene: AI then knows what it is about. */
  sceneId?: string
  sceneContext?: string
  /** First told of what the stage was opened with. */
  onPlacementsChange?: (placements: readonly StagePlacement[], groundPlane: GroundPlane) => void
  onStageModeChange?: (mode: StageMode) => void
  onGroundPlaneChange?: (groundPlane: GroundPlane) => void
  onCameraChange?: (camera: StageCamera) => void
  onCameraPresetsChange?: (presets: readonly CameraPreset[], activePresetId?: string) => void
  /** Offers to copy pictures to the place. */
  onCopySnapshotToPlaceChange?: (copies: boolean) => void
  /** Takes a picture. Without it, pictures are downloaded. */
  onSnapshotCaptured?: (picture: Blob, name: string, meta: StageSnapshotMeta) => unknown
  /** What can be done with the last picture. */
  onPolishSnapshot?: () => void
  onAnimateSnapshot?: () => void
  onSaveSnapshotToScene?: () => void
  /** Receives what leads the camera along a path. None when the set goes. */
  onCameraPathControls?: (controls?: CameraPathControls) => void
  /** Somebody works on a path of the camera, beside the stage. */
  cameraPathMode?: boolean
  /** A path along which the camera moves now. */
  cameraPathPreview?: CameraPath
  /** The camera has come to its end. */
  onCameraPathPreviewEnd?: () => void
  /** A hidden stage draws nothing, and hears no keys. */
  active?: boolean
}

export interface KeptStage {
  placements: readonly StagePlacement[]
  groundPlane?: GroundPlane
  presets: readonly CameraPreset[]
}

/** What a picture of the stage shows, and from where. */
export interface StageSnapshotMeta {
  camera: StageCamera
  /** The saved view that it was taken from. */
  cameraPresetId?: string
  objects: readonly StagePlacement[]
}

/** What the next click on the set is for, if it doesn’t arrange what stands there. */
export type StageTask = { kind: 'place'; entry: GlbCatalogEntry } | { kind: 'calibrate'; points: Vector[] }

export type PlacementTarget = 'ground' | 'surface'
