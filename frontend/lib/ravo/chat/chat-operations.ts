import { isRecord } from '@/frontend/lib/values/json-record'
import { wait } from '@/frontend/lib/values/wait'
import { agentApi } from './agent-api'
import type { AgentAction, AgentConversation, AgentMessage, AgentOperationAnswer } from './agent-records'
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

/** Asks until the answer is final. Nothing when that takes too long or can't be asked for. */
async function askUntil<Answer>(
  isFinal: (answer: Answer) => boolean,
  ask: () => Promise<Answer>,
): Promise<Answer | undefined> {
  for (let asked = 0; asked < mostQuestions; asked++) {
    const answer = await ask().catch(() => undefined)
    if (!answer) return undefined
    if (isFinal(answer)) return answer
    await wait(pauseMs)
  }
  return undefined
}

/** Waits for the end of an operation. */
export const followOperation = (id: string): Promise<AgentOperationAnswer | undefined> =>
  askUntil(
    ({ data }) => finalStates.includes(data?.status),
    () => agentApi.getOperation(id),
  )

/** Waits for the reply on which Ravo is at work in a chat, for as long as somebody wants to know. */
export const followReply = (id: string, isWanted: () => boolean): Promise<AgentConversation | undefined> =>
  askUntil(
    ({ is_answering }) => !isWanted() || !is_answering,
    () => agentApi.getConversation(id),
  )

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
