import { createStore } from 'zustand/vanilla'
import { type AutosaveStatus, createAutosave } from '../autosave/autosave'
import { isSameWritten } from '../autosave/same-written'
import { markUnsaved } from '../autosave/unsaved-work'
import { queryClient, rereadWhenOpened } from '../cache/query-client'
import { emptyHistory, type History, recordStep, redoStep, undoStep } from '../history/history'
import type { Shelf } from '../records/shelves'
import type { PlanSteps } from './plan-steps'
import { productionRunQueryKey, productionRunsQueryKey } from './production-keys'
import { type ProductionPlan, readProductionPlan } from './production-plan'
import { productionRequest, productionRunPath } from './production-request'
import { validatePlanGraph } from './validate-plan-graph'

export interface OpenPlanState {
  /** As the service holds it, as far as is known; none until it was read. */
  stored?: ProductionPlan
  steps: PlanSteps
  /** What keeps the steps from being saved. */
  problems: string[]
  isUnsaved: boolean
  /** "conflict": somebody else has changed the plan, too, and the person chooses whose steps stay. */
  status: AutosaveStatus
  /** Why the last save failed. */
  failure?: unknown
}

type RunIds = [universeId: string, projectId: string, runId: string, shelf: Shelf]

const mostSteps = 80

const stepsOf = ({ nodes, edges }: ProductionPlan): PlanSteps => ({ nodes, edges })
const problemsOf = ({ nodes, edges }: PlanSteps) => validatePlanGraph(nodes, edges)

export type OpenPlan = ReturnType<typeof createOpenPlan>

const opened = new Map<string, OpenPlan>()

/** The plan of a run, while people arrange it. Unsaved steps wait in it when its page was left. */
export function openPlan(...run: RunIds): OpenPlan {
  const key = productionRunQueryKey(...run).join('/')
  const plan = opened.get(key) ?? createOpenPlan(...run)
  opened.set(key, plan)
  return plan
}

export function createOpenPlan(...run: RunIds) {
  const [universeId, projectId, , shelf] = run
  const path = `${productionRunPath(...run)}/plan`
  const runsKey = productionRunsQueryKey(universeId, projectId, shelf)
  const queryKey = [...productionRunQueryKey(...run), 'plan']
  const fetchPlan = async () => readProductionPlan(await productionRequest(path))
  let stored: ProductionPlan | undefined

  const nothing: PlanSteps = { nodes: [], edges: [] }
  const autosave = createAutosave<PlanSteps, ProductionPlan['version']>(nothing, {
    delay: false,
    isSame: isSameWritten,
    isValid: (steps) => problemsOf(steps).length === 0,
    async save(steps, expected_version) {
      // Other clients may have stored more in a plan than is known here.
      const body = { expected_version, config: stored?.config, ...steps, policy: stored?.policy }
      try {
        const answer = readProductionPlan(await productionRequest(path, { method: 'PUT', body }))
        stored = answer.id ? answer : await fetchPlan()
        // An older answer may still be on its way.
        await queryClient.cancelQueries({ queryKey })
        queryClient.setQueryData(queryKey, stored)
        rereadWhenOpened()
        return stored.version
      } finally {
        void queryClient.invalidateQueries({ queryKey: runsKey })
      }
    },
  })

  let history: History<PlanSteps> = emptyHistory

  /** Puts steps of the service in place of these. What was done to others can't be undone in them. */
  function adopt(steps: PlanSteps, version?: ProductionPlan['version']) {
    if (!isSameWritten(autosave.read().value, steps)) history = emptyHistory
    autosave.adopt(steps, version)
  }

  const travel = (way: typeof undoStep) => () => {
    const travelled = way(history, autosave.read().value, isSameWritten)
    if (!travelled || stored?.status !== 'draft') return
    history = travelled.history
    autosave.write(travelled.step)
  }

  const shown = createStore<OpenPlanState>()(() => ({
    steps: nothing,
    problems: [],
    isUnsaved: false,
    status: 'saved',
  }))

  /** Follows the stored plan, which replaces nothing that isn't saved. */
  function follow() {
    const { value, status, version } = autosave.read()
    if (!stored || status === 'saving') return
    const isSame = isSameWritten(value, stepsOf(stored))
    const isOutdated = version !== stored.version || stored.status !== 'draft'
    if (isSame || !autosave.isDirty()) {
      if (!isSame || version !== stored.version || autosave.isDirty()) {
        adopt(stepsOf(stored), stored.version)
      }
    } else if (isOutdated && status !== 'conflict') {
      autosave.refuse(undefined)
    }
  }

  function show() {
    const { value, status, failure } = autosave.read()
    const isUnsaved = autosave.isDirty()
    markUnsaved(autosave, isUnsaved)
    const problems = shown.getState().steps === value ? shown.getState().problems : problemsOf(value)
    shown.setState({ stored, steps: value, problems, isUnsaved, status, failure })
  }

  async function choose(way: (newest: ProductionPlan) => unknown) {
    try {
      stored = await fetchPlan()
      await way(stored)
    } catch (failure) {
      autosave.refuse(failure)
    }
  }

  autosave.subscribe(() => {
    follow()
    show()
  })

  return {
    getState: shown.getState,
    subscribe: shown.subscribe,
    /** Takes up the plan as it was read. */
    take(plan: ProductionPlan) {
      // A read may have been on its way while the plan was saved.
      if (plan === stored || (stored && plan.version < stored.version)) return
      stored = plan
      follow()
      show()
    },
    edit: (change: (steps: PlanSteps) => PlanSteps) => {
      if (stored?.status !== 'draft') return
      const steps = autosave.read().value
      const changed = change(steps)
      // What changes nothing is no step, and leaves what can be redone.
      if (changed === steps) return
      history = recordStep(history, steps, mostSteps)
      autosave.write(changed)
    },
    undo: travel(undoStep),
    redo: travel(redoStep),
    /** True when all steps are stored. False when they can't be: the state tells why. */
    save: autosave.flush,
    /** After a conflict, puts these steps in place of the others. */
    keepOwn: () => choose(({ version }) => autosave.keepOwn(version)),
    /** After a conflict, gives these steps up for the others. */
    takeStored: () => choose((plan) => adopt(stepsOf(plan), plan.version)),
    /** Gives up what isn't saved, such as that of a deleted run. */
    discard: () => adopt(stored ? stepsOf(stored) : nothing),
  }
}
