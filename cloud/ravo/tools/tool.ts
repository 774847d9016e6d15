import type { Fields } from '@/cloud/records/store'
import type { AgentAction, AgentTool } from '@/frontend/lib/ravo/chat/agent-records'

/** Something that Ravo can do: a request to the service, as the Studio's own pages would send it. */
export interface Tool extends Omit<AgentTool, 'name'>, Pick<AgentAction, 'type' | 'entity'> {
  request: (fields: Fields) => {
    method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'
    /** Below `/api`. */
    path: string
    body?: Fields
  }
  /** Says what was done. */
  done: (answer: Fields, sent: Fields) => string
  /** What the chat keeps of the answer; without it, all of it. */
  result?: (answer: Fields, sent: Fields) => Fields
}
