/*
 * Checks how the facts about a run become what a person reads. First deriveMovieEditState makes an
 * edit state of tasks, gates and what the service says; then some of those states go into
 * deriveRunOutcome together with the other facts of a run. The fixtures are read through the same
 * readers as real records, so each names only the fields that matter to its case. The tables
 * compare titles, details, addresses and labels word for word, so a changed text has to be changed
 * here too.
 */
import { expect, test } from 'vitest'
import { deriveMovieEditState } from './movie-edit-state'
import { CANONICAL_COMPOSITION, readMovieReadiness } from './movie-readiness'
import { readProductionTask } from './production-task'
import { readGate } from './run-activity'
import { deriveRunOutcome, findStuckTask } from './run-outcome'

const movie = { universeId: 'u', projectId: 'm' }
/**
 * Built from the same ids as the movie above, since the expected links begin with it; change both
 * together.
 */
const page = '/studio/universes/u/movies/m'
/**
 * The composition is in the input by default, and fields come last so that a case can replace it.
 */
const edit = (fields: object = {}) =>
  readProductionTask({
    kind: 'edit',
    input: { config: { edit_semantics: CANONICAL_COMPOSITION } },
    ...fields,
  })
/**
 * Unlike an edit, a film has no composition of its own. The first case relies on that, and the
 * second hands it the input of an edit.
 */
const film = (fields: object) => readProductionTask({ kind: 'export', ...fields })
const cut = { cut_id: 'c' }
/**
 * Every case of the first table gets this waiting gate, though only one expects to be told of the
 * approval.
 */
const gates = [readGate({ id: 'g', name: 'edit_approval', status: 'pending' })]
const readiness = (fields: object) =>
  readMovieReadiness({ edit_semantics: CANONICAL_COMPOSITION, cut: { id: 'c' }, ...fields })

test.each([
  ['nothing without a composition', [film({ status: 'running' })], undefined, undefined, []],
  [
    'a film of this run, whatever became of its edit',
    [film({ input: edit().input })],
    readiness({ review_state: 'COMPLETE', headline: 'Old' }),
    'Your movie is ready.',
    [`${page}/cuts/c`, `${page}?tab=finalCuts`],
  ],
  [
    'what the service says of a wait, with its proposal',
    [edit()],
    readiness({
      review_state: 'WAITING_FOR_TAKE_READINESS',
      headline: 'Two Shots lack a Clip.',
      composition: { open_proposal_id: 'p' },
    }),
    'Two Shots lack a Clip.',
    [`${page}?tab=edition&proposal=p`, `${page}?tab=edition`],
  ],
  [
    'the tasks, where the service says nothing that is known',
    [edit({ output: cut }), film({ status: 'pending', operation_id: 'o' })],
    readiness({ review_state: 'RESTING' }),
    'Making your movie file.',
    [`${page}/cuts/c`],
  ],
  [
    'why the export waits',
    [
      edit({ status: 'succeeded' }),
      film({
        status: 'pending',
        output: {
          status: 'waiting',
          review_state: 'WAITING_FOR_CUT_REVIEW',
          reason: 'Moved apart.',
          detail: cut,
        },
      }),
    ],
    undefined,
    'Moved apart.',
    [`${page}/cuts/c`],
  ],
  [
    'the approval before the export',
    [edit({ status: 'succeeded', output: cut })],
    undefined,
    'The timeline matches the edit. Approve it and your movie is exported.',
    [`${page}/cuts/c`],
  ],
  ['nothing of an edit that failed', [edit({ status: 'failed' })], undefined, undefined, []],
])('the edit of a movie tells %s', (_name, tasks, told, detail, links) => {
  // Without a state, the detail is undefined and the links become an empty list, which is how a
  // case expects nothing at all.
  const state = deriveMovieEditState(tasks, movie, gates, told)
  expect([state?.detail, state?.actions.map(({ href }) => href) ?? []]).toEqual([detail, links])
})

const exported = deriveMovieEditState([edit()], movie, [], readiness({ review_state: 'COMPLETE' }))
/**
 * The edit has no cut in its output, so approving is the only action expected of it further down.
 */
const toApprove = deriveMovieEditState([edit({ status: 'succeeded' })], movie, gates)
const atWork = deriveMovieEditState([edit({ status: 'running' })], movie)
const ready = { review_status: 'ready_for_review', title: '' }
/**
 * The first task has failed once of three times and is passed over. The second is blocked and has
 * an error, so it is the one found.
 */
const stuckTask = findStuckTask([
  readProductionTask({ name: 'Still trying', status: 'failed', attempt_count: 1, max_attempts: 3 }),
  readProductionTask({ name: 'Clips', status: 'blocked', error: 'The limit is reached.' }),
])
/**
 * With nothing replaced, this run falls through to “working”. Each case adds only the facts that
 * lead it elsewhere.
 */
const situation = {
  kind: 'comic',
  runStatus: 'active',
  planStatus: 'published',
  stage: 'storyboard',
  reviewItems: [],
  projectPath: page,
}

// The cases follow the order in which deriveRunOutcome decides, and several carry a second fact
// that must lose: a canceled run with an exported film is still exported, a complete run with a
// ready deliverable is still done, and a paused run with a stuck task is still paused. “EXPORTING”
// isn't a state that waits for a person, so that run counts as working.
test.each([
  [
    'Your comic is ready',
    'exported',
    'Open the timeline, Open the export',
    { runStatus: 'canceled', editState: exported },
  ],
  ['Production complete', 'done', 'Open the project', { runStatus: 'complete', reviewItems: [ready] }],
  [
    'Create and review keyframes',
    'attention',
    'Create keyframes, Use Atlas frames',
    { sequenceReview: { state: 'WAITING_FOR_KEYFRAME_SHEETS', href: 's', atlasHref: 'a' } },
  ],
  ['Approve the edit', 'attention', 'Approve the edit', { editState: toApprove, reviewItems: [ready] }],
  ['Review “the deliverable”', 'attention', 'Review', { planStatus: 'draft', reviewItems: [ready] }],
  [
    '3 things are ready for your review',
    'attention',
    'Open the review queue',
    { reviewItems: [ready, ready, ready] },
  ],
  ['Publish the plan to begin', 'draft', 'Publish plan', { planStatus: 'draft', runStatus: 'paused' }],
  ['Production is paused', 'paused', 'Start production', { runStatus: 'paused', stuckTask }],
  ['Production needs a look', 'paused', 'Continue production', { runStatus: 'needs_review' }],
  ['Clips', 'attention', 'Open all runs, Continue production', { editState: atWork, stuckTask }],
  [
    'Clips',
    'attention',
    'Buy credits, Continue production',
    { stuckTask: readProductionTask({ ...stuckTask, error: 'Insufficient credits' }) },
  ],
  ['Making your comic', 'working', '', { sequenceReview: { state: 'EXPORTING', href: 's' } }],
  ['Preparing your edit', 'working', '', { editState: atWork }],
])('“%s” stands for a run that is %s', (title, state, actions, facts) => {
  const outcome = deriveRunOutcome({ ...situation, ...facts })
  // The labels are joined in order, so this also holds which action comes first.
  expect([outcome.title, outcome.state, outcome.actions.map(({ label }) => label).join(', ')]).toEqual([
    title,
    state,
    actions,
  ])
})

test('a Sequence that waits tells what is to be changed there', () => {
  // The reason takes the place of the general detail of this state, and without an atlasHref there
  // is just one action.
  const sequenceReview = { state: 'WAITING_FOR_SHOT_CHANGES', reason: 'Shot 01 is too short.', href: 's' }
  const { detail, actions } = deriveRunOutcome({ ...situation, sequenceReview })
  expect([detail, actions]).toMatchObject(['Shot 01 is too short.', [{ label: 'Open Sequence', href: 's' }]])
})

test('while a run works, it tells where it is', () => {
  // The stage “storyboard” of a comic is put as “Layout”.
  expect(deriveRunOutcome(situation).detail).toBe('Now: Layout. It will tell you here when it needs you.')
})

test('what has stopped is told also while something else waits for its review', () => {
  const { detail } = deriveRunOutcome({ ...situation, reviewItems: [ready], stuckTask })
  // Only a part is compared, as the advice on reviewing comes before it.
  expect(detail).toContain('“Clips” has stopped: The limit is reached.')
})
