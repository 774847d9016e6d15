import { useMemo } from 'react'
import type { Change, GenerationSettingsStore } from '../making/generation-settings/settings-store'
import type { WorkflowNodeData, WorkflowNodePatch } from './workflow-graph'

export type PatchNode = (patch: WorkflowNodePatch) => void

/** Changes what is read from a node as a whole, and writes only the fields in which the two differ. */
export const changeThroughNode =
  <Settings extends object>(
    patch: PatchNode,
    read: (data: WorkflowNodeData) => Settings,
    isKept: (field: string, value: unknown, former: unknown) => boolean = () => true,
  ): Change<Settings> =>
  (edit) =>
    patch((data) => {
      const settings = read(data)
      const changed = Object.entries(edit(settings)).filter(([field, value]) => {
        const former: unknown = Reflect.get(settings, field)
        return value !== former && isKept(field, value, former)
      })
      return Object.fromEntries(changed.map(([field, value]) => [field, value ?? undefined]))
    })

/** What a table of fields for nodes reads and changes. */
export type NodeSettingsStore = GenerationSettingsStore<
  WorkflowNodeData,
  { change: Change<WorkflowNodeData> }
>

/** A node's data as the fields of forms read and change settings. */
export function useNodeSettings(data: WorkflowNodeData, patch: PatchNode): NodeSettingsStore {
  const actions = useMemo(() => ({ change: changeThroughNode(patch, (data) => data) }), [patch])
  return useMemo(() => ({ settings: data, actions }), [data, actions])
}
