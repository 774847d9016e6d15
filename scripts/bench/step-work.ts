/*
 * Times the matching of 4,000 tasks and as many review items with the seven steps of a plan. Plan,
 * tasks and items are read once beforehand, so that only the matching counts.
 */
import { readProductionPlan } from '@/frontend/lib/production/production-plan'
import { readProductionTask } from '@/frontend/lib/production/production-task'
import { readReviewItem } from '@/frontend/lib/production/review-item'
import { matchStepWork } from '@/frontend/lib/production/step-work'
import { within } from '../limits'
import { usualTime } from '../usual-time'

const runs = 50
const steps = ['script', 'continuity', 'page_breakdown', 'page_layout', 'panel_art', 'lettering', 'qa']

/** While a comic with 4,000 panels is made, its plan shows after each batch of events how far every step is. */
export async function stepWork(): Promise<void> {
  const { nodes } = readProductionPlan({ nodes: steps.map((kind) => ({ key: kind, kind })) })
  // Places 0 to 1999 have succeeded and 2000 to 3999 are pending, so the step is half done.
  const tasks = Array.from({ length: 4000 }, (_, place) =>
    readProductionTask({ id: `${place}`, kind: 'panel_art', status: place < 2000 ? 'succeeded' : 'pending' }),
  )
  const items = tasks.map(({ id, kind }) => readReviewItem({ id, kind, review_status: 'approved' }))
  const time = await usualTime(runs, () => {
    // Every item is approved, yet the pending half must keep the step pending; any other status
    // ends the run with an error.
    const work = matchStepWork(nodes, tasks, items)
    if (work.get('panel_art')?.status !== 'pending') throw new Error('The step isn’t done yet.')
  })
  console.log(`Step statuses of 4,000 tasks, in ms: ${within(5, time, 2)}`)
}
