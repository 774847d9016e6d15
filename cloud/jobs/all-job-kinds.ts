import { mergeJob } from '../clip-merges/merge-job'
import { previewJob } from '../cut-media/preview-job'
import { transcriptionJob } from '../cut-media/transcription-job'
import { maskJob } from '../cut-outs/mask-job'
import { subjectsJob } from '../cut-outs/subjects-job'
import { exportJob } from '../cut-exports/export-job'
import { frameJob } from '../extracts/frame-job'
import { keyframesJob } from '../extracts/keyframes-job'
import { soundJob } from '../extracts/sound-job'
import { generators } from '../generations/all-generators'
import { generationJob } from '../generations/generation-job'
import { faceJob } from '../lip-sync/face-job'
import { archiveJob } from '../media/archive-job'
import { taskJob } from '../production/task-job'
import { rigJob } from '../rigging/rig-job'
import { setTasks } from '../sets/all-set-tasks'
import { cameraVideoJob } from '../sets/camera-video-job'
import { setJob } from '../sets/set-job'
import type { JobKind } from './job-kind'

/** All long work that the service can do. */
export const allJobKinds: readonly JobKind[] = [
  ...generators.map(generationJob),
  ...Object.values(setTasks).map(setJob),
  cameraVideoJob,
  frameJob,
  soundJob,
  keyframesJob,
  mergeJob,
  faceJob,
  maskJob,
  subjectsJob,
  archiveJob,
  previewJob,
  transcriptionJob,
  exportJob,
  rigJob,
  taskJob,
]
