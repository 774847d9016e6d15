import { proposalIn } from '@/cloud/films/composition-proposals/stored-proposal'
import { compileNow } from '@/cloud/films/compositions/compile-records'
import { findMainComposition } from '@/cloud/films/compositions/main-composition'
import { furthestStoryboard, type Told } from '@/cloud/films/compositions/read-storyboards'
import { findFollowingCut } from '@/cloud/films/cut-updates/cut-impact'
import { cutCompatibility } from '@/cloud/films/cut-updates/cut-updates'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { MovieEditStateKey } from '@/frontend/lib/production/movie-readiness'
import type { ProductionTaskOutput } from '@/frontend/lib/production/production-task'
import { titleOf } from '../part-title'
import type { Step, StepResult } from '../step-maker'
import { afterChanges } from './after-changes'

/** How far a movie is on its way from approved clips to a Cut that can be exported. */
export interface EditProgress {
  /** What a person has to decide first. Without a reason, the state says all. */
  waitsFor?: Extract<
    MovieEditStateKey,
    | 'WAITING_FOR_SEQUENCE_REVIEW'
    | 'WAITING_FOR_TAKE_READINESS'
    | 'WAITING_FOR_COMPOSITION_REVIEW'
    | 'WAITING_FOR_CUT_REVIEW'
  >
  reason?: string
  /** The scene that needs it, and its sequence. */
  place?: Pick<ProductionTaskOutput, 'scene_id' | 'storyboard_id'>
  composition?: StoredRecord
  /** The Cut that follows the composition. */
  cut?: StoredRecord
  proposalId?: string
}

/** The movie's composition and the Cut that follows it, as far as they are there. */
export function findEdit(movie: StoredRecord, store: Store): Pick<EditProgress, 'composition' | 'cut'> {
  const composition = findMainComposition(movie, store)
  const cut = composition && store.find('cut', findFollowingCut(composition, store) ?? '')
  return { composition, cut }
}

export function editProgress(
  movie: StoredRecord,
  parts: readonly StoredRecord[],
  store: Store,
): EditProgress {
  const known = findEdit(movie, store)
  const { composition, cut } = known
  const missing = missingClips(parts, store)
  if (missing) return { ...known, ...missing }
  if (!composition) return known

  const proposal = store
    .children('compositionProposal', composition)
    .find((one) => isOpen(proposalIn(one).status))
  if (proposal) {
    return {
      ...known,
      waitsFor: 'WAITING_FOR_COMPOSITION_REVIEW',
      proposalId: proposal.id,
    }
  }
  const [blocker] = compileNow(composition, store).film.blockers
  if (blocker) {
    const isClip = blocker.code === 'missing_take'
    return {
      ...known,
      waitsFor: isClip ? 'WAITING_FOR_TAKE_READINESS' : 'WAITING_FOR_COMPOSITION_REVIEW',
      reason: blocker.message,
    }
  }
  if (cut && cutCompatibility(cut, store).state !== 'current') {
    return { ...known, waitsFor: 'WAITING_FOR_CUT_REVIEW' }
  }
  return known
}

const isOpen = (status: string) => status !== 'applied' && status !== 'dismissed'

/** The scenes that a run makes need their Shots, and these an approved clip each. */
function missingClips(
  parts: readonly StoredRecord[],
  store: Store,
): Pick<EditProgress, 'waitsFor' | 'reason' | 'place'> | undefined {
  const told = parts.map((scene) => furthestStoryboard(scene, store))
  const empty = told.find(({ shots }) => shots.length === 0)
  if (empty) {
    return {
      waitsFor: 'WAITING_FOR_SEQUENCE_REVIEW',
      place: placeOf(empty),
      reason: `“${titleOf(empty.scene)}” has no Shots yet. Review and apply its Sequence plan first.`,
    }
  }
  const open = told.filter(({ shots, clips }) => clips < shots.length)
  const [first] = open
  if (!first) return undefined
  const shots = open.reduce((sum, scene) => sum + scene.shots.length - scene.clips, 0)
  const names = open.map(({ scene }) => `“${titleOf(scene)}”`)
  const where = names.length > 3 ? `${names.length} scenes` : new Intl.ListFormat('en').format(names)
  return {
    waitsFor: 'WAITING_FOR_TAKE_READINESS',
    place: placeOf(first),
    reason: `${shots === 1 ? 'One Shot' : `${shots} Shots`} of ${where} ${shots === 1 ? 'has' : 'have'} no approved Clip yet.`,
  }
}

const placeOf = ({ scene, storyboard }: Told): EditProgress['place'] => ({
  scene_id: scene.id,
  storyboard_id: storyboard?.id,
})

/** What a task tells while a person has to decide something of the edit. */
export const waitForEdit = ({ waitsFor, reason, place, cut, proposalId }: EditProgress): StepResult => ({
  output: { scene_id: undefined, storyboard_id: undefined, ...place, cut_id: cut?.id },
  waits: { review_state: waitsFor ?? '', reason, detail: { cut_id: cut?.id, proposal_id: proposalId } },
})

/** Whether what a task waited for is settled, or has become something else. */
export function isEditReady(step: Step): boolean {
  const { task, project, parts, store } = step
  const { review_state, scene_id } = task.output
  const hasNews = () => {
    const { waitsFor, place } = editProgress(project, parts, store)
    return waitsFor !== review_state || place?.scene_id !== scene_id
  }
  // A file that is missing may come back without changing any record.
  return review_state === 'WAITING_FOR_COMPOSITION_REVIEW' ? hasNews() : afterChanges(step, project, hasNews)
}
