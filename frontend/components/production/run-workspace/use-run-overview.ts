/*
 * Condenses the separate readings of a run into one outcome and the results worth showing with it.
 * Tasks, gates and readiness first give the edit state, the sequence links and the stuck task;
 * `deriveRunOutcome` then combines these with the plan and the review items. The state of that
 * outcome decides whether a picture, a book or a final cut is handed out.
 */
import { useMemo, useState } from 'react'
import { joinReadings, type Reading } from '@/frontend/lib/cache/reading'
import { useFinalCut } from '@/frontend/lib/films/cuts/use-final-cuts'
import { withBackTo } from '@/frontend/lib/navigation/back-links'
import { latestImageArtifact, printedBook } from '@/frontend/lib/production/artifact-previews'
import { deriveMovieEditState, type MovieEditState } from '@/frontend/lib/production/movie-edit-state'
import type { ProductionRun } from '@/frontend/lib/production/production-run'
import type { ProductionReviewItem } from '@/frontend/lib/production/review-item'
import { deriveRunOutcome, findStuckTask } from '@/frontend/lib/production/run-outcome'
import { sequenceLinks } from '@/frontend/lib/production/sequence-links'
import { useMovieArtifactReadiness } from '@/frontend/lib/production/use-production-queries'
import type { ProductionWorkspaceData } from '@/frontend/lib/production/use-production-run-monitor'
import type { RunPlace } from './run-place'

/**
 * One shared array for everything unread. A new `[]` at each render would count as a change and
 * make the `useMemo` calls below run every time.
 */
const none: never[] = []

/** What all that is known of a run comes to: where it stands, and the film that it has made. */
export function useRunOverview(
  { universeId, projectId, runId, shelf, projectPath }: RunPlace,
  run: ProductionRun,
  data: ProductionWorkspaceData,
  review: Reading & { data?: { items: readonly ProductionReviewItem[] } },
) {
  const isMovie = shelf === 'movie'
  const tasks = data.tasks.data ?? none
  const gates = data.gates.data ?? none
  const movieReadiness = useMovieArtifactReadiness(universeId, projectId, runId, isMovie)
  const readiness = movieReadiness.data

  // Half of it would tell of another state, such as that a draft can be started. What failed is read again later.
  const { isLoading } = joinReadings(data.plan, data.tasks, data.gates, review, movieReadiness)
  // Starts as true if everything was already read at the first render. Once true it stays so, and
  // a later reload doesn't take the overview off the screen again.
  const [isKnown, setKnown] = useState(!isLoading)
  // Setting state during rendering makes React render again at once, without first showing the
  // outdated value. The `!isKnown` check is what keeps this from looping.
  if (!isKnown && !isLoading) setKnown(true)

  const { editState, links, stuckTask } = useMemo(() => {
    const movie = { universeId, projectId }
    const runHref = `${projectPath}/production/${runId}`
    const sequence = sequenceLinks(tasks, run, movie, runHref)
    const edit = deriveMovieEditState(tasks, movie, gates, readiness)
    // The order matters: `withWayBack` rewrites the actions that exist so far, and
    // `withClipReview` puts its own in front afterwards. The clips link therefore keeps the
    // address that `sequenceLinks` gave it. `edit` may be undefined, and both steps let that
    // through.
    return {
      links: sequence,
      editState: withClipReview(edit && withWayBack(edit, runHref), sequence.clips),
      stuckTask: findStuckTask(tasks),
    }
  }, [tasks, run, gates, readiness, universeId, projectId, projectPath, runId])

  const outcome = deriveRunOutcome({
    kind: run.production_kind,
    runStatus: run.status,
    planStatus: data.plan.data?.status,
    stage: run.stage,
    editState,
    sequenceReview: {
      state: links.waitingState,
      reason: links.reason,
      href: links.sequence ?? projectPath,
      atlasHref: links.atlas,
    },
    reviewItems: review.data?.items ?? none,
    stuckTask,
    projectPath,
  })
  const isExported = outcome.state === 'exported'
  // While the run is working or needs attention, its latest picture is handed out; the book has to
  // wait for `done`.
  const isOpen = outcome.state === 'working' || outcome.state === 'attention'
  const artifacts = data.artifacts.data ?? none
  const latestPicture = useMemo(() => latestImageArtifact(artifacts), [artifacts])
  const book = useMemo(() => printedBook(artifacts), [artifacts])
  const exportTask = tasks.find(({ kind }) => kind === 'export')
  // Takes the cut named by the readiness first, and the export task's output only if that has
  // none. A run that isn't an exported movie ends up with an empty id, as the hook below must be
  // called at every render either way.
  const finalCutId =
    (isMovie && isExported && (readiness?.export.final_cut_id ?? exportTask?.output.final_cut_id)) || ''
  return {
    /** Whether all that it follows from was read, as far as it can be. */
    isKnown,
    outcome,
    isExported,
    latestPicture: isOpen ? latestPicture : undefined,
    book: outcome.state === 'done' ? book : undefined,
    finalCutId,
    finalCut: useFinalCut(universeId, projectId, finalCutId),
  }
}

/** The run waits for what people do on these pages. */
const withWayBack = (state: MovieEditState, runHref: string): MovieEditState => ({
  ...state,
  actions: state.actions.map(({ label, href }) => ({ label, href: withBackTo(href, runHref) })),
})

/** Clips are approved where the scene's Shots are. */
function withClipReview(state: MovieEditState | undefined, href?: string): MovieEditState | undefined {
  // Adds the link only while the edit waits for takes and a clips address exists; otherwise the
  // same object is returned. The new action comes first, so the others move down by one.
  if (state?.state !== 'WAITING_FOR_TAKE_READINESS' || !href) return state
  return { ...state, actions: [{ label: 'Review clips', href }, ...state.actions] }
}
