import type { AgentOperation } from '@/frontend/lib/films/shots/shot-generation'
import type { AgentMessage, AgentOperationState } from '@/frontend/lib/ravo/chat/agent-records'
import { openOperations, withOperation } from '@/frontend/lib/ravo/chat/chat-operations'
import { findJob } from '../jobs/job-table'
import { findGenerationByRequest } from '../making/generations/generation-history'
import type { Store } from '../records/store'

const statuses = {
  completed: 'succeeded',
  queued: 'queued',
  running: 'running',
  failed: 'failed',
  canceled: 'canceled',
} as const

const media: Record<string, string> = {
  image_generation: 'image',
  image_upscaling: 'image',
  video_generation: 'video',
  audio_generation: 'audio',
  model3d_generation: 'model_3d',
}

type Operation = Omit<AgentOperation, 'result' | 'progress'> & AgentOperationState

/** Long work as whoever waits for it reads it. A generation also tells what it made, and for which record. */
export function findOperation(store: Store, id: string): Operation | undefined {
  const job = findJob(store, id)
  if (!job) return undefined
  const { status, result, failure } = job
  const generation = findGenerationByRequest(store, id)
  const media_type = media[generation?.operation ?? '']
  const { universe_id, project_id, entity_type, entity_id, result_urls: urls = [] } = generation ?? {}
  return {
    id,
    status: statuses[status],
    result: result ? { ...result, ...(media_type && { media_type, urls }) } : null,
    error: failure ?? null,
    universe_id,
    project_id,
    entity_type,
    entity_id,
  }
}

/** A chat with what has become of the pictures that it began, so that they are there when it is opened again. */
export function withFinishedWork<Message extends AgentMessage>(messages: Message[], store: Store): Message[] {
  return openOperations(messages).reduce((chat, id) => {
    const data = findOperation(store, id)
    const isOver = data && !['queued', 'running'].includes(data.status)
    return isOver ? (withOperation(chat, id, { data }) as Message[]) : chat
  }, messages)
}
