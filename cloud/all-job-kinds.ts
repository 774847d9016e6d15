import { generators } from './all-generators'
import { exportJob } from './films/cut-exports/export-job'
import { previewJob } from './films/cut-media/preview-job'
import type { JobKind } from './jobs/job-kind'
import { archiveJob } from './library/archive-job'
import { maskJob } from './making/cut-out/mask-job'
import { subjectsJob } from './making/cut-out/subjects-job'
import { generationJob } from './making/generations/generation-job'
import { faceJob } from './making/lip-sync/face-job'
import { rigJob } from './making/model-3d/rig-job'
import { mergeJob } from './making/video/merge-job'
import { frameJob } from './media/extracts/frame-job'
import { keyframesJob } from './media/extracts/keyframes-job'
import { soundJob } from './media/extracts/sound-job'
import { transcriptionJob } from './media/extracts/transcription-job'
import { taskJob } from './production/task-job'
import { setTasks } from './sets/all-set-tasks'
import { cameraVideoJob } from './sets/camera-video-job'
import { setJob } from './sets/set-job'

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
