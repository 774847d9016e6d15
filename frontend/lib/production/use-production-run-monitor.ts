/*
 * Gathers the state of one run: its record, its events and the lists around it. A stream writes
 * new events into the same cache entry that the events query fills, and a change of that entry
 * sets off a reread. While the stream is closed, events, tasks and gates are polled instead. Other
 * lists poll all the time, and the rest rely on rereads. The run is queried first because its
 * error decides whether a stream may open.
 */
import { replaceEqualDeep, useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useRef, useState } from 'react'
import type { Shelf } from '../records/shelves'
import { listReader } from '../values/stored-record'
import { recordIn } from '../values/stored-values'
import { productionRunQueryKey } from './production-keys'
import { readProductionPlan } from './production-plan'
import { productionQuery } from './production-queries'
import { fetchProductionItems, isRefusal, productionRequest, productionRunPath } from './production-request'
import { readProductionTask } from './production-task'
import { rereadSoon } from './reread-soon'
import {
  type ProductionRunEvent,
  readDiagnostics,
  readGate,
  readLease,
  readOperation,
  readRunEvent,
  readWorker,
} from './run-activity'
import { readCostEntry, readCostSummary } from './run-costs'
import { followRunEvents, mergeRunEvents } from './run-events'
import { readArtifact, readLineageLink } from './run-results'
import { useProductionItemsQuery, useProductionRun } from './use-production-queries'

/**
 * The hooks pass this along as one object, but it is made anew on each render. Effects therefore
 * have to depend on its fields, since the object itself would differ every time.
 */
export interface RunAddress {
  universeId: string
  projectId: string
  runId: string
  shelf: Shelf
}

/**
 * Path, key and `enabled` come from one address, so a list can't be fetched for one run and stored
 * under another. A single empty id turns off whatever uses the result.
 */
const runPlace = ({ universeId, projectId, runId, shelf }: RunAddress) => ({
  path: productionRunPath(universeId, projectId, runId, shelf),
  key: productionRunQueryKey(universeId, projectId, runId, shelf),
  enabled: universeId !== '' && projectId !== '' && runId !== '',
})

/** All that the service knows of a run, kept current while it works. */
export function useProductionRunMonitor(universeId = '', projectId = '', runId = '', shelf: Shelf = 'movie') {
  const address = { universeId, projectId, runId, shelf }
  const run = useProductionRun(universeId, projectId, runId, true, shelf)
  // Once the run's error is a refusal, the open stream is closed, and none is opened until that
  // error is gone.
  const streamConnected = useRunStream(address, !isRefusal(run.error))
  // True on the first render as well, since no stream is open yet. The lists given `isDown` poll
  // until the connection stands.
  const isDown = !streamConnected
  const events = useRunEvents(address, isDown)
  useRereadAfter(events.data)

  return {
    run,
    events,
    streamConnected,
    plan: useRunRecord(address, 'plan', '/plan', readProductionPlan),
    tasks: useRunList(address, 'tasks', '/tasks', readProductionTask, isDown),
    gates: useRunList(address, 'gates', '/gates', readGate, isDown),
    // Heartbeats, leases and progress are no events.
    agents: useRunList(address, 'agents', '/agents', readWorker, true),
    leases: useRunList(address, 'leases', '/leases', readLease, true),
    operations: useRunList(address, 'operations', '/operations', readOperation, true),
    artifacts: useRunList(address, 'artifacts', '/artifacts', readArtifact),
    lineage: useRunList(address, 'lineage', '/artifacts/lineage', readLineageLink),
    costSummary: useRunRecord(address, 'cost-summary', '/costs/summary', readCostSummary, true),
    costLedger: useRunList(address, 'cost-ledger', '/costs/ledger', readCostEntry, true),
    findings: useRunList(address, 'qa-findings', '/qa/findings', recordIn),
    evidence: useRunList(address, 'qa-evidence', '/qa/evidence', recordIn),
    diagnostics: useRunRecord(address, 'diagnostics', '/diagnostics', readDiagnostics, true),
    readyPanels: useRunList(address, 'ready-panels', '/ready-panels', recordIn, true),
  }
}

/**
 * Derived from the hook, so a list added to its result appears in this type without a second edit.
 */
export type ProductionWorkspaceData = ReturnType<typeof useProductionRunMonitor>

/**
 * `name` tells the lists of a run apart in the cache and `suffix` in the address. The two may
 * differ: `qa-findings` is read from `/qa/findings`.
 */
function useRunList<Item extends object>(
  address: RunAddress,
  name: string,
  suffix: string,
  read: (stored: unknown) => Item,
  poll = false,
) {
  const { path, key, enabled } = runPlace(address)
  return useProductionItemsQuery(path + suffix, [...key, name], read, enabled, poll)
}

/**
 * The counterpart of `useRunList` for a single record: `read` gets the whole answer, not one entry
 * at a time.
 */
function useRunRecord<Data>(
  address: RunAddress,
  name: string,
  suffix: string,
  read: (stored: unknown) => Data,
  poll = false,
) {
  const { path, key, enabled } = runPlace(address)
  const queryFn = async () => read(await productionRequest(path + suffix))
  return useQuery(productionQuery({ queryKey: [...key, name], queryFn, enabled, poll }))
}

function useRunEvents(address: RunAddress, poll: boolean) {
  const { path, key, enabled } = runPlace(address)
  // React Query calls `structuralSharing` with the cached list and the one just read. After
  // merging, `replaceEqualDeep` returns the cached array itself if nothing differs.
  // `useRereadAfter` compares by identity, so a poll without news must not produce a new array.
  return useQuery({
    ...productionQuery({
      queryKey: [...key, 'events'],
      queryFn: async () => listReader(readRunEvent)(await fetchProductionItems(`${path}/events?limit=200`)),
      enabled,
      poll,
    }),
    // What the stream has told while the list was on its way isn't in it.
    structuralSharing: (known, read) =>
      replaceEqualDeep(
        known,
        mergeRunEvents((known as ProductionRunEvent[] | undefined) ?? [], read as ProductionRunEvent[]),
      ),
  })
}

/** Tells whether the stream is open. */
function useRunStream({ universeId, projectId, runId, shelf }: RunAddress, isAllowed: boolean): boolean {
  const client = useQueryClient()
  const [isConnected, setIsConnected] = useState(false)
  useEffect(() => {
    const { path, key, enabled } = runPlace({ universeId, projectId, runId, shelf })
    // Nothing needs resetting here: the cleanup of the former pass has already set the connection
    // to false.
    if (!enabled || !isAllowed) return undefined
    const eventsKey = [...key, 'events']
    const stop = followRunEvents({
      path: `${path}/events/stream`,
      // A function, so that the cursor is taken from the cache when it is asked for and not when
      // the effect ran. It relies on the latest event standing last in the list, and gives an
      // empty string while there is none.
      findCursor: () => client.getQueryData<ProductionRunEvent[]>(eventsKey)?.at(-1)?.created_at ?? '',
      // `exact` limits the invalidation to the run's own record. Without it, every list whose key
      // begins with the run's key would be marked stale at each break.
      onConnection(isOpen) {
        setIsConnected(isOpen)
        // The stream can't tell whether the connection broke or the run is gone. The run can.
        if (!isOpen) void client.invalidateQueries({ queryKey: key, exact: true })
      },
      // Events may come before the first list has been read, in which case the merge starts from
      // an empty one.
      onEvents: (events) =>
        void client.setQueryData<ProductionRunEvent[]>(eventsKey, (known = []) =>
          mergeRunEvents(known, events),
        ),
    })
    // Runs on unmount and whenever a part of the address changes, so the stream of the former run
    // is stopped before the next one opens. Clearing the flag sets the lists polling again in
    // between.
    return () => {
      stop()
      setIsConnected(false)
    }
  }, [client, universeId, projectId, runId, shelf, isAllowed])
  return isConnected
}

/** Whatever a run did may show in any of its lists, and in all that it makes. */
function useRereadAfter(events: ProductionRunEvent[] | undefined) {
  // Remembers the last list seen, so that the first one to arrive causes no reread: from
  // `undefined` to `[e1]` nothing happens, from `[e1]` to `[e1, e2]` the reread is set off.
  const known = useRef(events)
  useEffect(() => {
    if (known.current && events && events !== known.current) void rereadSoon()
    known.current = events
  }, [events])
}
