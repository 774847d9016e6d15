/*
 * Answers a request for the faces in one frame of the caller's own film. It checks ownership
 * first, then waits for a face job to finish and passes on the faces that the job recorded.
 */
import { ownFilm } from '@/cloud/media/own-files'
import { Refusal } from '@/cloud/records/refusal'
import { sentNumber, sentText } from '@/cloud/records/sent-values'
import type { Call, RouteGroup } from '@/cloud/requests/family'
import type { DetectFacesResult } from '@/frontend/lib/making/lip-sync/detected-face'
import { faceJob } from './face-job'

/** Tells where the faces of a film are, that sounds can be laid on them. */
export const faceDetection: RouteGroup = {
  routes: [{ method: 'POST', path: '/detect-faces', runAsync: detectFaces }],
}

async function detectFaces(call: Call): Promise<DetectFacesResult> {
  const { video_url: address, frame_time: time } = call.body
  if (!sentText(address)) throw new Refusal(422, 'Choose a video first.')
  const { key: clip } = await ownFilm(call, sentText(address))
  // A negative time is raised to 0, so -3 looks at the first frame. There is no upper bound here.
  const task = { clip, time: Math.max(0, sentNumber(time, 2)) }
  const { faces } = await call.jobs.run(call.store, faceJob, task)
  return { success: true, faces: faces as DetectFacesResult['faces'] }
}
