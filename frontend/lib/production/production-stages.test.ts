/*
 * Checks which stages a plan shows, and how the stage and status of a run become the state of each
 * step.
 */
import { expect, it } from 'vitest'
import { PRODUCTION_STAGES, productionStagesForPlan, productionStageSteps } from './production-stages'

// `elsewhere` is no known stage and drops out, while `brief` is added.
it('plans the stages of the steps, or those with which the kind begins', () => {
  const nodes = ['edit', 'elsewhere', 'script'].map((stage) => ({ stage }))
  expect(productionStagesForPlan(nodes, 'movie')).toEqual(['brief', 'script', 'edit'])
  expect(productionStagesForPlan([], 'comic')).toEqual(['brief', 'script', 'storyboard', 'assets'])
  expect(productionStagesForPlan([], 'video')).toEqual(PRODUCTION_STAGES)
})

// A finished run counts its own stage as done; an unknown stage leaves everything pending.
it.each([
  ['assets', 'active', 'done done done current pending pending'],
  ['assets', 'complete', 'done done done done pending pending'],
  ['elsewhere', 'complete', 'pending pending pending pending pending pending'],
])('at the stage %s and %s, a run has come this far: %s', (stage, status, states) => {
  const steps = productionStageSteps(PRODUCTION_STAGES, stage, status)
  expect(steps.map(({ state }) => state).join(' ')).toBe(states)
})
