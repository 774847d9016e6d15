import { KEYFRAME_FRAME_FORMATS } from '../films/keyframe-sheets/sheet-options'
import { withBackTo } from '../navigation/back-links'
import type { MovieIds } from './movie-edit-state'
import type { ProductionRun } from './production-run'
import type { ProductionTask } from './production-task'

export interface SequenceLinks {
  /** Why the clips of a scene wait for a person; empty while they don't. */
  waitingState: string
  /** What there is to do, where the state doesn't say all. */
  reason?: string
  /** Where the scene's Shots are; missing until that is known. */
  sequence?: string
  /** Where frames are taken from sets instead. */
  atlas?: string
  /** Where its clips are reviewed. */
  clips?: string
}

/** The ways from a run to the scene on which its film goes on. `backTo` leads back to the run. */
export function sequenceLinks(
  tasks: readonly ProductionTask[],
  { aspect_ratio }: Pick<ProductionRun, 'aspect_ratio'>,
  { universeId, projectId }: MovieIds,
  backTo: string,
): SequenceLinks {
  const clipTasks = tasks.filter(
    ({ kind, input }) => kind === 'clip_generation' && input.expansion === 'per_panel',
  )
  // Each scene has one, and any of them may wait.
  const waiting = clipTasks.find(({ output }) => output.review_state)
  const { review_state: waitingState = '', reason } = waiting?.output ?? {}
  const proposal = tasks.find(({ kind, output }) => kind === 'storyboard' && output.proposal_id)?.output
  // Afterwards, the edit waits for the clips of one scene after the other.
  const edit = tasks.find(({ kind, output }) => kind === 'edit' && output.scene_id)
  const clips = (waiting ?? edit ?? clipTasks[0])?.output
  const sceneId = clips?.scene_id ?? proposal?.scene_id
  const storyboardId = clips?.storyboard_id ?? proposal?.sequence_id ?? proposal?.storyboard_id
  if (!sceneId || !storyboardId) return { waitingState, reason }

  const page = `/studio/universes/${universeId}/movies/${projectId}/scenes/${sceneId}/storyboards/${storyboardId}`
  const linkTo = (query = '') => withBackTo(`${page}?view=sequence${query}`, backTo)
  const clipReview = linkTo('&clips=review')
  if (waitingState !== 'WAITING_FOR_KEYFRAME_SHEETS') {
    return { waitingState, reason, sequence: linkTo(), clips: clipReview }
  }
  // A wide film is cut out of frames in the nearest format.
  const format = KEYFRAME_FRAME_FORMATS.find(({ value }) => value === aspect_ratio)?.value ?? '16:9'
  const framesFrom = (source: string) =>
    linkTo(`&frames=${source}&frame_format=${encodeURIComponent(format)}`)
  return { waitingState, sequence: framesFrom('sheets'), atlas: framesFrom('atlas'), clips: clipReview }
}
