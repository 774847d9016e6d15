import { isRecord } from '../api/json-record'
import { agentApi } from './agent-api'
import type { AgentAction, AgentMessage, AgentOperationAnswer } from './agent-records'
import { replyMediaFromActions } from './reply-media'

const finalStates: readonly unknown[] = ['succeeded', 'failed', 'canceled', 'needs_review']
const mostQuestions = 150
const pauseMs = 2000

const operationOf = ({ type, data }: AgentAction) =>
  type === 'generate' && isRecord(data) && typeof data.operation_id === 'string' ? data.operation_id : ''

/** What the steps of a chat have begun, and nobody has seen the end of. */
export function openOperations(messages: readonly AgentMessage[]): string[] {
  const actions = messages.flatMap(({ role, actions }) => (role === 'assistant' ? (actions ?? []) : []))
  const open = actions.filter(({ data }) => isRecord(data) && !finalStates.includes(data.status))
  return [...new Set(open.map(operationOf))].filter(Boolean)
}

/** Waits for the end of an operation. Nothing when it takes too long or can't be asked for. */
export async function followOperation(id: string): Promise<AgentOperationAnswer | undefined> {
  for (let asked = 0; asked < mostQuestions; asked++) {
    const answer = await agentApi.getOperation(id).catch(() => undefined)
    if (!answer) return undefined
    if (finalStates.includes(answer.data?.status)) return answer
    await new Promise((resolve) => setTimeout(resolve, pauseMs))
  }
  return undefined
}

/** The chat once an operation has ended: what it made, or why it failed. */
export function withOperation(
  messages: readonly AgentMessage[],
  id: string,
  { data: operation = {}, message }: AgentOperationAnswer,
): AgentMessage[] {
  const { status, error } = operation
  const result = isRecord(operation.result) ? operation.result : {}
  const success = status === 'succeeded'
  const text = success ? 'Generation complete' : error || message || 'Generation failed'

  return messages.map((reply) => {
    if (!reply.actions?.some((one) => operationOf(one) === id)) return reply
    const actions = reply.actions.map((one) =>
      operationOf(one) === id
        ? {
            ...one,
            success,
            message: text,
            data: { ...(one.data as object), ...operation, ...result, status },
          }
        : one,
    )
    const finished = { ...reply, actions }
    // Of several pictures, each joins those that were there before.
    const media = success && replyMediaFromActions(actions)
    const isWhole = openOperations([finished]).length === 0
    // What stands behind a warning would belong to it, such as where the pictures were to go.
    const told = success ? (isWhole ? text : undefined) : `⚠️ ${text}\n\n`
    return {
      ...finished,
      ...(told && {
        content: reply.content?.replace(
          /(?:✅\s*)?Generation queued(\.?)/gu,
          (_queued, stop: string) => told + (success ? stop : ''),
        ),
      }),
      ...(media && { media }),
    }
  })
}
