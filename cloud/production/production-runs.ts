/*
 * Maps the requests about a project's production runs to the functions that do the work, and picks
 * from each call only what they need. Two routes hang on the project itself, for listing and
 * planning runs; the others lie below one run, so their `record` is that run. Handlers that change
 * something mostly answer with the changed record shown anew, so a client needn't ask again.
 * Decisions on a task arrive by two routes and meet in `decide`, while a gate is approved as a
 * whole by `approveGate`.
 */
import type { ProductionRun } from '@/frontend/lib/production/production-run'
import { notFound, Refusal } from '../records/refusal'
import { sentText } from '../records/sent-values'
import type { Call, Family, Route } from '../requests/family'
import { inProject } from '../requests/in-project'
import { gateOf } from './approval'
import { changeRun, deleteRun } from './change-run'
import { approveByHand, decideOnTask, orderExport, requireTask } from './change-task'
import { createRun } from './create-run'
import { publishPlan } from './plans/publish-plan'
import { savePlan } from './plans/save-plan'
import { costLedger, costSummary, estimateCosts } from './reports/cost-report'
import { reviewItemsOf } from './reports/review-items'
import { diagnosticsOf, leasesOf, operationsOf, workersOf } from './reports/show-activity'
import { artifactsOf, evidenceOf, findingsOf, lineageOf, readyPanelsOf } from './reports/show-results'
import { showPlan, showRun, showRunInList } from './reports/show-run'
import { gatesOf, showTask, tasksAsJson } from './reports/show-tasks'
import { resolveOperation } from './resolve-operation'
import { readEvents } from './run-events'
import { planIn, planOf } from './stored-run'
import { tasksWhere } from './stored-task'
import { sentSpan, streamRunEvents } from './stream-events'

/**
 * Paths built here name a run, so a handler gets the run as `record`. The two routes that use
 * `inProject` directly get the project instead.
 */
const below = (path: string) => inProject(`production-runs/:productionRun${path}`)

const route = (method: Route['method'], path: string, run: (call: Call) => unknown): Route => ({
  method,
  path: below(path),
  answer: 'envelope',
  run,
})
/**
 * Puts the array in an object under `items`, so `items` must return the bare array and not wrap it
 * again.
 */
const list = (path: string, items: (call: Call) => unknown[]): Route =>
  route('GET', path, (call) => ({ items: items(call) }))

/** Runs of the production factory. Only administrators reach them (`guardAdministration`). */
export const productionRuns: Family<ProductionRun> = {
  kind: 'productionRun',
  path: inProject('production-runs'),
  offers: [],
  routes: [
    {
      method: 'GET',
      path: inProject('production-runs'),
      answer: 'envelope',
      // `toReversed` copies, so the array that the store handed out keeps its order while the last
      // child is shown first.
      run: ({ record: project, store }) => ({
        items: store
          .children('productionRun', project)
          .toReversed()
          .map((run) => showRunInList(run, store)),
      }),
    },
    {
      method: 'POST',
      path: inProject('production-runs/plan'),
      answer: 'envelope',
      // The header lets a client name its request, and `createRun` gets that name along with the
      // body. The status becomes 201 only after `createRun` has returned, so a refusal thrown
      // there never reaches that line.
      run({ record: project, body, store, request, reply }) {
        const key = request.headers['idempotency-key']
        const run = createRun(project, body, store, sentText(key))
        reply.code(201)
        return showRun(run, store)
      },
    },
    route('GET', '', ({ record, store }) => showRun(record, store)),
    route('PUT', '', ({ record, body, store, jobs }) => showRun(changeRun(record, body, store, jobs), store)),
    route('DELETE', '', ({ record, query, store, jobs }) => {
      // Query values are text, so only the exact word `true` passes: `confirm=1` or no value at
      // all is refused before anything is deleted.
      if (query.confirm !== 'true') throw new Refusal(400, 'Confirm that this run is to be deleted.')
      deleteRun(record, store, jobs)
      // The run is gone by now, so there is no record left to show.
      return {}
    }),

    route('GET', '/plan', ({ record, store }) => showPlan(planOf(record, store))),
    route('PUT', '/plan', ({ record, body, store }) => showPlan(savePlan(record, body, store))),
    route('POST', '/plan/publish', ({ record, store }) => showPlan(publishPlan(record, store))),

    {
      method: 'GET',
      path: below('/tasks'),
      // Written out in full because `route` would set `answer` to 'envelope'. This route has none
      // and names its content type itself.
      run({ record, store, reply }) {
        reply.type('application/json; charset=utf-8')
        return tasksAsJson(record, store)
      },
    },
    route('POST', '/tasks', ({ record, body, store, jobs }) =>
      showTask(orderExport(record, body, store), record, store, jobs),
    ),
    route('GET', '/tasks/:task', ({ record, params, store, jobs }) =>
      showTask(requireTask(record, params.task, store), record, store, jobs),
    ),
    route('POST', '/tasks/:task/:action', ({ record, params, body, store, jobs }) => {
      // A missing action becomes an empty text, which fails the same check as an unknown one.
      // Approval isn't among the four, so `/tasks/7/approve` is answered as not found; an approval
      // comes through `/review/actions` or a gate.
      const { action = '' } = params
      if (!['retry', 'rework', 'skip', 'cancel'].includes(action)) throw notFound('action')
      return decide({ record, store, jobs }, params.task, action, body)
    }),

    list('/gates', ({ record, store }) => gatesOf(record, store)),
    route('POST', '/gates/:gate/approve', approveGate),
    list('/review', ({ record, store }) => reviewItemsOf(record, store)),
    route('POST', '/review/actions', ({ record, body, store, jobs }) =>
      decide({ record, store, jobs }, body.task_id, sentText(body.action), body),
    ),

    list('/events', ({ record, query, database }) =>
      readEvents(database, record.id, sentSpan(query)).map(({ serial: _serial, ...event }) => event),
    ),
    { method: 'GET', path: below('/events/stream'), runAsync: async (call) => streamRunEvents(call) },
    list('/agents', ({ record, store }) => workersOf(record, store)),
    list('/leases', ({ record, store }) => leasesOf(record, store)),
    list('/operations', ({ record, store, jobs }) => operationsOf(record, store, jobs)),
    route('POST', '/operations/:operation/resolve', ({ record, params, body, store, jobs }) => {
      resolveOperation(sentText(params.operation), body, { run: record, store, jobs })
      return {}
    }),
    route('GET', '/diagnostics', ({ record, store }) => diagnosticsOf(record, store)),

    route('GET', '/costs/summary', ({ record, store }) => costSummary(record, store)),
    list('/costs/ledger', ({ record, store }) => costLedger(record, store)),
    route('POST', '/costs/estimate', ({ record, body, store }) => estimateCosts(record, body, store)),

    list('/artifacts', ({ record, store }) => artifactsOf(record, store)),
    list('/artifacts/lineage', ({ record, store }) => lineageOf(record, store)),
    list('/qa/findings', ({ record, store }) => findingsOf(record, store)),
    list('/qa/evidence', ({ record, store }) => evidenceOf(record, store)),
    list('/ready-panels', ({ record, store }) => readyPanelsOf(record, store)),
  ],
}

/**
 * Leaves out `params` and `body`, since the two callers of `decide` find the task and the action
 * in different places: one in the path, the other in the body.
 */
type Worker = Pick<Call, 'record' | 'store' | 'jobs'>

/**
 * The id may be anything a client sent, so `requireTask` has to accept it for this run before
 * `decideOnTask` acts.
 */
function decide({ record: run, store, jobs }: Worker, id: unknown, action: string, body: Call['body']) {
  decideOnTask(requireTask(run, id, store), action, body, { run, store, jobs })
  // Reads the task a second time, because the one fetched before the decision may no longer match
  // what is stored.
  return showTask(requireTask(run, id, store), run, store, jobs)
}

/** Approves all that waits at a gate. */
function approveGate({ record: run, params, body, store }: Call) {
  // The query for waiting tasks knows no gates. A gate is worked out from the plan: the keys of
  // all nodes that `gateOf` assigns to it are matched with the `step` of each waiting task. If two
  // steps share a gate, the tasks of both are approved together.
  const { nodes } = planIn(planOf(run, store))
  const steps = nodes.filter((node) => gateOf(node) === params.gate).map(({ key }) => key)
  const waiting = tasksWhere(`run_id = ? AND approval = 'waiting' ORDER BY serial`, [run.id], store)
  const here = waiting.filter(({ step }) => steps.includes(step))
  // A gate that the plan doesn't know ends here too, as no step matches it.
  if (here.length === 0) throw new Refusal(409, 'Nothing waits at this gate.')
  // Tasks are approved one by one in the order of `serial`, all with the same note. If one
  // approval throws, those after it aren't reached.
  for (const task of here) approveByHand(task, sentText(body.note), store)
  // Worked out after the loop, so that the answer reflects the approvals just made.
  return gatesOf(run, store).find(({ id }) => id === params.gate)
}
