/*
 * A job that looks for faces at one moment of a stored film: it takes a still at the given second,
 * has it searched and records the boxes.
 */
import type { DetectedFace } from '@/frontend/lib/lip-sync/detected-face'
import type { JobKind } from '../jobs/job-kind'
import { observe } from '../making/observe'
import { takeFrame } from '../making/take-from-film'
import { pathOfOwnFile } from '../media/own-files'

interface FaceTask {
  /** The film's storage key. */
  clip: string
  /** Seconds from the start. */
  time: number
}

export const faceJob: JobKind<FaceTask> = {
  kind: 'face_detection',
  async run({ clip, time }, work) {
    const picture = await takeFrame({ clip: pathOfOwnFile(work, clip), time }, work)
    const boxes = await observe('findFaces', { picture }, work.signal)
    // A face's id is its place in this answer's list, from 0.
    const faces = boxes.map((bbox, id): DetectedFace => ({ id, bbox }))
    return { record: () => ({ faces }) }
  },
}
