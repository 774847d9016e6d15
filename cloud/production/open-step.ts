import type { Store } from '../records/store'
import type { Step } from './step-maker'
import { planIn, planOf, runIn } from './stored-run'
import type { StoredTask } from './stored-task'

/** A task with all that it is about; nothing once its project is gone. */
export function openStep(task: StoredTask, store: Store): Step | undefined {
  const run = store.find('productionRun', task.run_id)
  const project = store.find(['movie', 'book'], run?.parentId ?? '')
  const universe = store.find('universe', project?.universeId ?? '')
  if (!run || !project || !universe) return undefined
  const partOf = (id: string) => store.find(['scene', 'chapter'], id)
  return {
    task,
    run,
    config: planIn(planOf(run, store)).config,
    project,
    universe,
    part: partOf(task.part_id ?? ''),
    // Chapters hold all of their pages, so only who needs the others reads them.
    get parts() {
      return runIn(run).parts.flatMap((id) => partOf(id) ?? [])
    },
    store,
  }
}
