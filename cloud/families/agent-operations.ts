import type { AgentOperation } from '@/frontend/lib/storyboards/shot-generation'
import type { Family } from '../records/family'

/** Long work that goes on in the background. Whoever waits for it asks here. */
export const agentOperations: Family<AgentOperation> = {
  kind: 'operation',
  path: '/agent/operations',
  offers: ['read'],
  answer: 'envelope',
}
