/*
 * Checks that new steps get the first free key, counting from 2 and filling gaps, and take their
 * defaults from the catalog entry.
 */
import { expect, it } from 'vitest'
import { newPlanStep, stepCatalogEntry } from './step-catalog'

it('gives every new step a key of its own, and what its kind begins with', () => {
  const script = stepCatalogEntry('script') ?? expect.fail()
  const keys = [[], ['script', 'script_2'], ['script', 'script_3']].map(
    (taken) => newPlanStep(script, taken).key,
  )
  expect(keys).toEqual(['script', 'script_3', 'script_2'])
  expect(newPlanStep(script, [])).toMatchObject({ role: 'writer', gate_key: 'script_approval', input: {} })
})
