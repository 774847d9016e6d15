/*
 * Takes one frame out of a film, has the faces in it found and records them as numbered boxes.
 */
import { observe } from '@/cloud/artists/observe'
import { takeFrame } from '@/cloud/artists/take-from-film'
import type { JobKind } from '@/cloud/jobs/job-kind'
import { pathOfOwnFile } from '@/cloud/media/own-files'
import type { DetectedFace } from '@/frontend/lib/making/lip-sync/detected-face'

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
    // The id is only the place in the list of boxes, so the third box gets 2. It depends on the
    // order in which `observe` returns them.
    const faces = boxes.map((bbox, id): DetectedFace => ({ id, bbox }))
    return { record: () => ({ faces }) }
  },
}
