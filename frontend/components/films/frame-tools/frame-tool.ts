import type { BrightnessReference } from '@/frontend/lib/films/frame-exposure/brightness-references'
import type { ShotMediaRole } from '@/frontend/lib/films/shots/shot'
import type { MediaTarget } from '@/frontend/lib/worlds/entity-media/entity-media-requests'

export interface FrameToolSource {
  /** Of the frame's picture. */
  url: string
  mode: 'exposure' | 'upscale'
  shotId: string
}

export type FrameCreated = (
  url: string,
  shotId: string,
  role?: Extract<ShotMediaRole, 'start_frame' | 'end_frame'>,
) => Promise<unknown>

export interface FrameAdjustDialogProps {
  source: FrameToolSource
  references: readonly BrightnessReference[]
  /** The scene that gets the new picture. */
  entity: MediaTarget
  onClose: () => void
  /** Adds the new picture to the shot. Fails when that can't be done. */
  onCreated: FrameCreated
}
