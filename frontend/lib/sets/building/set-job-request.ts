import type { AtlasCamera } from './atlas-camera'
import type { SetBuildScope, SetQuality } from './set-job'

/** What a price is asked for, and then a job. */
export type AtlasJobRequest = SetBuildScope & AtlasTaskRequest

export type AtlasTaskRequest =
  | ({ task: 'atlasTextToImage'; prompt: string } & Framed)
  /** `images` are media of the universe, by their ids. */
  | ({ task: 'images2PosedRGBD'; images: string[] } & Framed)
  | ({ task: 'atlasGenerate'; targets: AtlasCamera[] } & FromViews)
  | ({ task: 'atlasChisel' } & (LayoutRequest | ViewEditRequest))
  | ({ task: 'posedImages2Splats'; quality: SetQuality } & FromViews)

interface Framed {
  /** Width and height. */
  target_grid: readonly [number, number]
}

export const targetGrids = { '16:9': [1280, 720], '9:16': [720, 1280] } as const

/** The format in which a camera takes its pictures. */
export const formatOf = ({ intrinsics }: AtlasCamera): keyof typeof targetGrids =>
  intrinsics.height > intrinsics.width ? '9:16' : '16:9'

interface FromViews {
  source_job_id: string
  source_frames: number[]
}

/** Pictures of a stored layout, which follow the shapes in it. */
export interface LayoutRequest {
  edit_mode: 'layout'
  scene_revision: string
  rendered_views: LayoutRenderedView[]
  prompt: string
  return_depth: true
  style_image_id?: string
}

export interface LayoutRenderedView {
  camera: AtlasCamera
  /** A data URL. White is `z_min` away or less, and what is darker lies further off, by the logarithm; black is nothing. */
  depth_png: string
  z_min: number
  z_max: number
}

/** Other versions of views: of a part in each, or of all that they show. */
export type ViewEditRequest = FromViews & ViewEdit

export type ViewEdit = {
  prompt: string
  keep_geometry: boolean
  return_depth: boolean
} & ({ edit_mode: 'masked'; edit_regions: EditRegion[] } | { edit_mode: 'restyle' })

/** In the pixels of its view. */
export type EditRegion = readonly [x: number, y: number, width: number, height: number]

/** A price that waits for the person's answer. */
export interface PendingAtlasQuote {
  request: AtlasJobRequest
  /** However often its start is sent, the service begins one job. */
  idempotency_key: string
  user_usd: number
}

export type AtlasJobStart = AtlasJobRequest & { idempotency_key: string; quoted_usd: number }
