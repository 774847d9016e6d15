import { notFound } from '../records/refusal'
import type { RouteGroup } from '../requests/family'
import { findOperation } from './operations'

/** Long work that goes on in the background. Whoever waits for it asks here. */
export const agentOperations: RouteGroup = {
  routes: [
    {
      method: 'GET',
      path: '/agent/operations/:operation',
      answer: 'envelope',
      run({ store, jobs, params }) {
        const operation = findOperation(store, params.operation ?? '')
        if (!operation) throw notFound('operation')
        const isDone = operation.status === 'succeeded'
        return { ...operation, progress: isDone ? 100 : Math.round(jobs.progressOf(operation.id) * 100) }
      },
    },
  ],
}
