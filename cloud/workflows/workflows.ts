import type { Workflow } from '@/frontend/lib/workflows/workflow-graph'
import { findEntity } from '../media/entity-media'
import { type FieldRules, type Family, shownRecord } from '../requests/family'
import { newRecordFields } from '../requests/sent-fields'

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
        const changed = store.children('workflow', owner).map(shownRecord)
        return changed.sort((one, other) => String(other.updated_at).localeCompare(String(one.updated_at)))
      },
    },
    {
      method: 'POST',
      path: '/workflows',
      run({ store, body, reply }) {
        const owner = findEntity(store, body.entityType, body.entityId, body.universeId)
        reply.code(201)
        return shownRecord(store.create('workflow', newRecordFields(body, fieldRules), { parent: owner }))
      },
    },
  ],
}
