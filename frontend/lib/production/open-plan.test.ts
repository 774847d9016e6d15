/*
 * Runs an open plan against a pretend service, whose plan is `held` and whose version rises with
 * each accepted save. The tests take up that plan, edit it, and compare the state that is shown
 * with what the service was sent. They cover saving, undoing, graphs that can't be saved and
 * conflicts; the last one needs no service and checks where steps are placed.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createOpenPlan } from './open-plan'
import { addStep, linkSteps, type PlanSteps, planNodePosition, removeSteps } from './plan-steps'
import { readProductionPlan } from './production-plan'

const nowhere = { x: 0, y: 0 }
const withStep = (kind: string) => (steps: PlanSteps) => addStep(steps, kind, 'movie', nowhere)
/**
 * `theirs` belongs to some other client and has to survive a save from here.
 */
const planOf = (version: number, ...kinds: string[]) =>
  readProductionPlan({
    id: 'plan',
    status: 'draft',
    version,
    config: { template_key: 'movie', theirs: 1 },
    nodes: kinds.map((kind) => ({ key: kind, kind })),
  })

/** What the service holds. It refuses whatever builds on another version. */
let held = planOf(1)
/**
 * Holds accepted plans only, as a refused save returns before it is added.
 */
const sent: unknown[] = []

beforeEach(() => {
  held = planOf(1, 'script')
  sent.length = 0
  vi.stubGlobal('document', undefined)
  vi.stubGlobal('window', { addEventListener: vi.fn(), removeEventListener: vi.fn() })
  vi.stubGlobal('fetch', async (_address: string, { method, body }: RequestInit) => {
    if (method === 'PUT') {
      const { expected_version, ...plan } = JSON.parse(body as string) as { expected_version: number }
      if (expected_version !== held.version) {
        return Response.json({ success: false, message: 'Changed elsewhere.' }, { status: 409 })
      }
      sent.push(plan)
      held = readProductionPlan({ ...held, ...plan, version: held.version + 1 })
    }
    return Response.json({ success: true, data: held })
  })
})

/**
 * Made without `openPlan`, which would hand the same plan, with its leftover edits, to each test
 * using these ids.
 */
const openHeld = () => {
  const plan = createOpenPlan('u', 'p', 'r', 'movie')
  plan.take(held)
  return plan
}
const keysOf = (plan: ReturnType<typeof openHeld>) => plan.getState().steps.nodes.map(({ key }) => key)

test('a plan is saved with all that other clients know of it, and follows the service while nobody edits it', async () => {
  const plan = openHeld()
  plan.edit(withStep('script'))
  plan.edit(withStep('edit'))
  expect([keysOf(plan), plan.getState().isUnsaved]).toEqual([['script', 'script_2', 'edit'], true])
  expect(await plan.save()).toBe(true)
  expect(sent).toMatchObject([{ config: { theirs: 1 }, policy: {} }])
  expect(plan.getState()).toMatchObject({ isUnsaved: false, stored: { version: 2 } })

  // Version 1 is older than the stored 2, like a read that was on its way during the save, so it
  // is ignored. Version 3 is newer and nothing is unsaved, so its steps replace these.
  plan.take(planOf(1, 'script'))
  expect(keysOf(plan)).toHaveLength(3)
  plan.take(planOf(3, 'storyboard'))
  expect(keysOf(plan)).toEqual(['storyboard'])
})

test('what was arranged is undone step by step, also behind a save, but never in the steps of others', async () => {
  const plan = openHeld()
  plan.edit(withStep('edit'))
  plan.edit((steps) => removeSteps(steps, ['script']))
  // A new object with equal content passes as a change, yet the single undo below must go past it
  // and bring `script` back.
  plan.edit((steps) => ({ ...steps }))
  await plan.save()
  plan.undo()
  expect([keysOf(plan), plan.getState().isUnsaved]).toEqual([['script', 'edit'], true])
  plan.undo()
  plan.redo()
  expect(keysOf(plan)).toEqual(['script', 'edit'])

  // Without this, the unsaved steps would turn the next plan into a conflict. Taking up different
  // steps also empties the history, so the last undo finds nothing.
  plan.discard()
  plan.take(planOf(3, 'storyboard'))
  plan.undo()
  expect(keysOf(plan)).toEqual(['storyboard'])
})

test('steps in a circle aren’t sent, and a published plan can’t be changed', async () => {
  const plan = openHeld()
  plan.edit(withStep('edit'))
  plan.edit((steps) => linkSteps(steps, { from: 'script', to: 'edit' }))
  plan.edit((steps) => linkSteps(steps, { from: 'edit', to: 'script' }))
  expect(await plan.save()).toBe(false)
  expect(plan.getState()).toMatchObject({
    problems: ['Plan dependency graph contains a cycle.'],
    isUnsaved: true,
  })
  expect(sent).toEqual([])
  // Has to come before the published plan, which would otherwise meet unsaved steps and be a
  // conflict.
  plan.discard()
  plan.take({ ...held, status: 'published' })
  plan.edit(withStep('edit'))
  expect(keysOf(plan)).toEqual(['script'])
})

test.each([
  ['keepOwn', ['script', 'edit']],
  ['takeStored', ['storyboard']],
] as const)('when others have saved the plan, too, nothing is lost before %s', async (choice, left) => {
  const plan = openHeld()
  plan.edit(withStep('edit'))
  held = planOf(5, 'storyboard')
  // Tries both ways into a conflict: a save refused for its old version, and a newer plan arriving
  // while steps are unsaved.
  if (choice === 'keepOwn') expect(await plan.save()).toBe(false)
  else plan.take(held)
  expect([plan.getState().status, keysOf(plan)]).toEqual(['conflict', ['script', 'edit']])
  // Either choice reads the newest plan first. `keepOwn` then saves its steps on top of version 5,
  // and `takeStored` drops them.
  await plan[choice]()
  expect([plan.getState().status, keysOf(plan), plan.getState().isUnsaved]).toEqual(['saved', left, false])
  expect(held.nodes.map(({ key }) => key)).toEqual(left)
})

test('steps lie where they were laid, else in a grid, and stay there when others go', () => {
  // Numeric text counts as a place, but `left` doesn't, and one bad coordinate sends the step to
  // the grid.
  const canvases = [undefined, { x: '120', y: '80' }, { x: 'left', y: 80 }, undefined]
  const { nodes } = readProductionPlan({
    nodes: canvases.map((canvas, index) => ({ key: `s${index}`, kind: 'script', input: { canvas } })),
  })
  const edges = [
    { from: 's0', to: 's1' },
    { from: 's1', to: 's2' },
    { from: 's2', to: 's3' },
  ]
  // `s2` keeps the third place of the first row, 96 + 2 × 300 = 696, and `s3` begins the second at
  // 96 + 160 = 256, as if `s1` were still there.
  const left = removeSteps({ nodes, edges }, ['s1'])
  expect(left.nodes.map(planNodePosition)).toEqual([
    { x: 96, y: 96 },
    { x: 696, y: 96 },
    { x: 96, y: 256 },
  ])
  // Both links of `s1` go with it, and its neighbours aren't joined instead.
  expect(left.edges).toEqual([{ from: 's2', to: 's3' }])
})
