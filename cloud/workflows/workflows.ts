/*
 * Lists and creates workflows below the record that owns them. Both routes look up the owner
 * first, from the query or from the body, because the path names none. Both then use the same
 * ordered list: one sends it, the other takes its first entry to tell whether the sender knew the
 * latest state.
 */
import type { Workflow } from '@/frontend/lib/workflows/workflow-graph'
import { findEntity } from '../media/entity-media'
import type { Store, StoredRecord } from '../records/store'
import { expectSeen } from '../requests/expect-seen'
import { type FieldRules, type Family, shownRecord } from '../requests/family'
import { newRecordFields } from '../requests/sent-fields'

/**
 * Stands apart because the family and the route that creates both need it.
 */
const fieldRules: FieldRules<Workflow> = {
  required: { title: 'Give the workflow a name.' },
  defaults: { graph: { nodes: [], edges: [] } },
}

/** Chains of AI steps. They lie below the record for which they work, and go with it. */
export const workflows: Family<Workflow> = {
  ...fieldRules,
  kind: 'workflow',
  path: '/workflows',
  offers: ['change'],
  routes: [
    {
      method: 'GET',
      path: '/workflows',
      run({ store, query: { universeId, entityType, entityId } }) {
        const owner = findEntity(store, entityType, entityId, universeId)
        return workflowsOf(owner, store)
      },
    },
    {
      method: 'POST',
      path: '/workflows',
      run(call) {
        const { store, body, reply } = call
        const owner = findEntity(store, body.entityType, body.entityId, body.universeId)
        // Has to come before the creation, after which the new workflow itself would be among
        // those compared. An owner without workflows gives `undefined`.
        expectSeen(call, () => workflowsOf(owner, store)[0])
        reply.code(201)
        return shownRecord(store.create('workflow', newRecordFields(body, fieldRules), { parent: owner }))
      },
    },
  ],
}

/** The last changed first. */
const workflowsOf = (owner: StoredRecord, store: Store) =>
  store
    .children('workflow', owner)
    .map(shownRecord)
    .sort((one, other) => String(other.updated_at).localeCompare(String(one.updated_at)))
