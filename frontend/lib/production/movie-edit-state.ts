/*
 * Works out where the edit of a run's movie stands, and words it with links to the pages that help
 * next. The service's readiness is asked first, and the run's own tasks are the fallback; both
 * build their result with `movieEditStateView`, which joins the texts of a state with its links.
 * Runs that don't follow the canonical composition get no view. A pending approval gate changes a
 * view only when it is ready for export.
 */
import { movieTabHref } from '../navigation/back-links'
import type { Open } from '../values/stored-record'
import { CANONICAL_COMPOSITION, type MovieEditStateKey, type MovieReadiness } from './movie-readiness'
import type { ProductionTask } from './production-task'
import type { ProductionGate } from './run-activity'

interface EditStateTexts {
  title: string
  detail: string
  /** At `attention`, somebody has to act. */
  tone: 'attention' | 'active' | 'done'
}

/** Where the edit of a run's movie stands, in English, as it is shown in every language. */
export interface MovieEditState extends EditStateTexts {
  /**
   * Open, because a task may report a state that has no texts here; it is passed on as it came.
   */
  state: Open<MovieEditStateKey>
  /** Pages of the movie. */
  actions: { label: string; href: string }[]
  /** The gate that can be approved right where this is shown. */
  approveGateId?: string
}

const editStates: Record<MovieEditStateKey, EditStateTexts> = {
  WAITING_FOR_SEQUENCE_REVIEW: {
    title: 'Waiting for your Sequence review',
    detail: 'The edit is made from your reviewed Sequence. Review and apply it first.',
    tone: 'attention',
  },
  WAITING_FOR_TAKE_READINESS: {
    title: 'Waiting for approved Clips',
    detail: 'Every shot needs an approved Clip before the movie can be edited.',
    tone: 'attention',
  },
  PREPARING_COMPOSITION: {
    title: 'Preparing your edit',
    detail: 'Making the edit from your Sequence.',
    tone: 'active',
  },
  COMPILING_RENDER: {
    title: 'Preparing your edit',
    detail: 'Putting your approved Clips on the timeline.',
    tone: 'active',
  },
  WAITING_FOR_COMPOSITION_REVIEW: {
    title: 'Editorial review needed',
    detail: 'Something in the edit needs your decision before the movie can be made.',
    tone: 'attention',
  },
  WAITING_FOR_CUT_REVIEW: {
    title: 'Timeline review needed',
    detail: 'Your timeline and the edit have moved apart. Review the update — your own edits are kept.',
    tone: 'attention',
  },
  READY_FOR_EXPORT: { title: 'Ready to export', detail: 'The timeline matches the edit.', tone: 'active' },
  EXPORTING: { title: 'Exporting', detail: 'Making your movie file.', tone: 'active' },
  COMPLETE: { title: 'Movie exported', detail: 'Your movie is ready.', tone: 'done' },
}

/**
 * `Object.hasOwn` keeps inherited names such as `toString` from passing as states.
 */
const isKnown = (state: string): state is MovieEditStateKey => Object.hasOwn(editStates, state)

/**
 * A cut id alone doesn't bring a link to the timeline: the state must be one of these, too.
 */
const statesWithTimeline = new Set(['WAITING_FOR_CUT_REVIEW', 'READY_FOR_EXPORT', 'COMPLETE', 'EXPORTING'])

export interface MovieIds {
  universeId: string
  projectId: string
}

interface EditStateFacts {
  /** Says more than the state does by itself. */
  reason?: string
  cutId?: string
  proposalId?: string
  /** Whether there is a film already. */
  finalCut?: boolean
}

export function movieEditStateView(
  state: Open<MovieEditStateKey>,
  { universeId, projectId }: MovieIds,
  { reason, cutId, proposalId, finalCut }: EditStateFacts = {},
): MovieEditState {
  // An unknown state still gets a view, with an empty detail unless a reason is given.
  const { title, detail, tone } = isKnown(state)
    ? editStates[state]
    : ({ title: 'Working on your edit', detail: '', tone: 'active' } as const)
  // Must already carry a query, since the proposal is added to it with `&`.
  const edition = movieTabHref(universeId, projectId, 'edition')
  const actions: MovieEditState['actions'] = []
  // An open proposal is linked in whatever state. Without one, a composition review leads to the
  // edit itself.
  if (proposalId) {
    actions.push({
      label: 'Review the proposal',
      href: `${edition}&proposal=${encodeURIComponent(proposalId)}`,
    })
  } else if (state === 'WAITING_FOR_COMPOSITION_REVIEW') {
    actions.push({ label: 'Open the edit', href: edition })
  }
  if (cutId && statesWithTimeline.has(state)) {
    const href = `/studio/universes/${universeId}/movies/${projectId}/cuts/${cutId}`
    actions.push({ label: 'Open the timeline', href })
  }
  if (state === 'WAITING_FOR_TAKE_READINESS') actions.push({ label: 'Open the edit', href: edition })
  if (finalCut) {
    actions.push({ label: 'Open the export', href: movieTabHref(universeId, projectId, 'finalCuts') })
  }
  // With `||`, an empty reason also falls back on the detail of the state.
  return { state, title, detail: reason || detail, tone, actions }
}

/** Whether the film of these tasks is edited as the movie's composition tells. */
export const usesCanonicalComposition = (tasks: readonly ProductionTask[]): boolean =>
  tasks.some(({ input }) => input.config?.edit_semantics === CANONICAL_COMPOSITION)

/** Before the export, a person may have to approve the edit. */
function withApproval(view: MovieEditState, gates: readonly ProductionGate[]): MovieEditState {
  const gate = gates.find(({ name, status }) => name === 'edit_approval' && status === 'pending')
  // A gate may be pending long before the timeline is ready, or after; the view then stays as it
  // is.
  if (view.state !== 'READY_FOR_EXPORT' || !gate) return view
  return {
    ...view,
    detail: 'The timeline matches the edit. Approve it and your movie is exported.',
    approveGateId: gate.id,
  }
}

/** What the service says of the edit, where it says anything that is known here. */
export function readinessEditState(
  readiness: MovieReadiness | undefined,
  editTask: ProductionTask | undefined,
  gates: readonly ProductionGate[],
  movie: MovieIds,
): MovieEditState | undefined {
  // Missing readiness ends here as well, and the caller goes on to the tasks.
  if (readiness?.edit_semantics !== CANONICAL_COMPOSITION) return undefined
  const { review_state: state, headline, cut, composition } = readiness
  // Without an edit task, only a finished movie is reported. Unknown states are left to the tasks
  // instead of being shown in general words.
  if (!isKnown(state) || (!editTask && state !== 'COMPLETE')) return undefined
  // The headline replaces the detail only while the edit waits for something; `EXPORTING`, for
  // one, keeps its own text.
  const view = movieEditStateView(state, movie, {
    reason: state.startsWith('WAITING') ? headline : undefined,
    cutId: cut.id,
    proposalId: composition.open_proposal_id,
    finalCut: state === 'COMPLETE',
  })
  return withApproval(view, gates)
}

/** Where the edit of a run stands that follows the movie's composition; others have no such state. */
export function deriveMovieEditState(
  tasks: readonly ProductionTask[],
  movie: MovieIds,
  gates: readonly ProductionGate[] = [],
  readiness?: MovieReadiness,
): MovieEditState | undefined {
  if (!usesCanonicalComposition(tasks)) return undefined
  const editTask = tasks.find(({ kind }) => kind === 'edit')
  const exportTask = tasks.find(({ kind }) => kind === 'export')
  const told = readinessEditState(readiness, editTask, gates, movie)
  // From here on there is an edit task. The checks below go from the end of the work backwards,
  // because a succeeded edit stays succeeded while its export runs, and would hide it if it were
  // asked first.
  if (told || !editTask) return told

  // The cut that the edit reports goes before the one of the export.
  const cutId = editTask.output.cut_id ?? exportTask?.output.cut_id
  // Success alone isn't enough: the export must also name its final cut.
  if (exportTask?.status === 'succeeded' && exportTask.output.final_cut_id) {
    return movieEditStateView('COMPLETE', movie, { cutId, finalCut: true })
  }
  // A pending export that already has an operation counts as running.
  if (
    exportTask?.status === 'running' ||
    (exportTask?.status === 'pending' && exportTask.operation_id !== undefined)
  ) {
    return movieEditStateView('EXPORTING', movie, { cutId })
  }
  // When both tasks wait, the state of the export is shown. The state comes straight from the
  // output, so it may be one without texts.
  for (const task of [exportTask, editTask]) {
    const { status, review_state: state, reason, detail } = task?.output ?? {}
    if (task?.status === 'pending' && status === 'waiting' && state) {
      return movieEditStateView(state, movie, {
        reason,
        cutId: cutId ?? detail?.cut_id,
        proposalId: detail?.proposal_id,
      })
    }
  }
  // Reached only when the export is neither finished, running nor waiting with a state of its own.
  if (editTask.status === 'succeeded') {
    return withApproval(movieEditStateView('READY_FOR_EXPORT', movie, { cutId }), gates)
  }
  // Any other status, such as pending without a reported wait, gives no view.
  return editTask.status === 'running' ? movieEditStateView('PREPARING_COMPOSITION', movie) : undefined
}
