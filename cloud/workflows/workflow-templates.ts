import type { WorkflowTemplate } from '@/frontend/lib/workflows/workflow-templates'
import { type Family, shownRecord } from '../requests/family'

/** Workflows that a person keeps to use again, for anybody and anything. */
export const workflowTemplates: Family<WorkflowTemplate> = {
  kind: 'workflowTemplate',
  path: '/workflow-templates',
  offers: ['create', 'remove'],
  required: { title: 'Give the template a name.' },
  defaults: { tags: [], graph: { nodes: [], edges: [] } },
  examples: { description: '' },
  routes: [
    {
      method: 'GET',
      path: '/workflow-templates',
      // One that was just saved is seen at once.
      run: ({ store }) => store.all('workflowTemplate').map(shownRecord).toReversed(),
    },
  ],
}
