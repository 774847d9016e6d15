import { generators } from './all-generators'
import { exportJob } from './films/cut-exports/export-job'
import { previewJob } from './films/cut-media/preview-job'
import { transcriptionJob } from './films/cut-media/transcription-job'
import type { JobKind } from './jobs/job-kind'
import { archiveJob } from './making/archive-job'
import { mergeJob } from './making/clip-merges/merge-job'
import { maskJob } from './making/cut-outs/mask-job'
import { subjectsJob } from './making/cut-outs/subjects-job'
import { frameJob } from './making/extracts/frame-job'
import { keyframesJob } from './making/extracts/keyframes-job'
import { soundJob } from './making/extracts/sound-job'
import { generationJob } from './making/generation-job'
import { faceJob } from './making/lip-sync/face-job'
import { rigJob } from './making/rigging/rig-job'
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
