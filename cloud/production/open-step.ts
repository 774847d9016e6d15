import type { PricingCatalogMap } from '@/frontend/lib/making/pricing/catalog-prices'
import { priceCatalog } from '../making/pricing/prices'
import type { Store, StoredRecord } from '../records/store'
import type { Step } from './step-maker'
import { planIn, planOf, runIn } from './stored-run'
import type { StoredTask } from './stored-task'

/** A task with all that it is about; nothing once its project is gone. */
export function openStep(task: StoredTask, store: Store): Step | undefined {
  const run = store.find('productionRun', task.run_id)
  return run && stepOpener(run, store)?.(task)
}

/** Opens many tasks of a run, which is read only once for all of them. */
export function stepOpener(run: StoredRecord, store: Store): ((task: StoredTask) => Step) | undefined {
  const project = store.find(['movie', 'book'], run.parentId ?? '')
  const universe = store.find('universe', project?.universeId ?? '')
  if (!project || !universe) return undefined
  const { config } = planIn(planOf(run, store))
  const found = new Map<string, StoredRecord | undefined>()
  const partOf = (id: string) => {
    if (!found.has(id)) found.set(id, store.find(['scene', 'chapter'], id))
    return found.get(id)
  }
  let parts: StoredRecord[] | undefined
  let prices: PricingCatalogMap | undefined
  return (task) => ({
    task,
    run,
    config,
    project,
    universe,
    part: partOf(task.part_id ?? ''),
    // Chapters hold all of their pages, so only who needs the others reads them.
    get parts() {
      return (parts ??= runIn(run).parts.flatMap((id) => partOf(id) ?? []))
    },
    get prices() {
      return (prices ??= priceCatalog(store.database))
    },
    store,
  })
}
