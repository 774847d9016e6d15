import { isSeedanceModel } from '@/frontend/lib/making/models/seedance'
import type { Shot, ShotMedia, ShotMediaRole } from '../shots/shot'
import type { ShotContinuity } from '../shots/shot-details'

/** Where a clip of a Seedance model starts from. Other models know only the first. */
export type ClipSource = 'automatic' | 'references' | 'continue_clip'

export interface WantedTake {
  mediaType: 'image' | 'video'
  model: string
  clipSource?: string | null
}

export interface SentPictures {
  /** The approved clip that the new one goes on from. */
  continuedClip?: ShotMedia
  startFrame?: ShotMedia
  /** Address of the end frame of the shot before, where the start frame is missing. */
  chainedFrame?: string
  endFrame?: ShotMedia
  /** Whether the entities of the shot are sent as pictures. Otherwise only words tell of them. */
  sendsReferences: boolean
}

export function isSeedanceClip({ mediaType, model }: WantedTake): boolean {
  return mediaType === 'video' && isSeedanceModel(model)
}

/** Which pictures and clips the next take is made from. Service and Studio decide it here, so they can't part. */
export function sentPictures(
  { media = [], continuity_mode }: Pick<Shot, 'media' | 'continuity_mode'>,
  take: WantedTake,
  continuity: ShotContinuity | undefined,
): SentPictures {
  if (take.mediaType === 'image') return { sendsReferences: true }
  const approved = (role: ShotMediaRole) =>
    media.find((candidate) => candidate.role === role && candidate.status === 'approved')
  const isSeedance = isSeedanceClip(take)
  if (isSeedance && take.clipSource === 'references') return { sendsReferences: true }
  if (isSeedance && take.clipSource === 'continue_clip') {
    const continuedClip = approved('clip_candidate')
    return { continuedClip, sendsReferences: !continuedClip }
  }
  const startFrame = approved('start_frame')
  const isChained = !startFrame && continuity_mode === 'chain_from_previous' && continuity?.resolved
  const chainedFrame = isChained ? continuity.source?.url : undefined
  const endFrame = approved('end_frame')
  const hasFrames = Boolean(startFrame ?? chainedFrame ?? endFrame)
  return { startFrame, chainedFrame, endFrame, sendsReferences: isSeedance && !hasFrames }
}
