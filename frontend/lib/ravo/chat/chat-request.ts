/*
 * Builds the body of a chat request from the chat's messages, the open page and the prompt it
 * began with. The page description goes in front of the newest message, and that text is sent both
 * as `message` and as the last entry of `messages`. The route adds production fields and, where
 * the universes agree, the focus context.
 */
import type { AgentChatRequest, AgentMessage } from './agent-records'
import { routeToAgentContext, routeToProduction } from './route-context'
import type { StarterPrompt } from './starter-prompts'

/** What the open page tells of itself. */
export interface PageDescription extends Pick<AgentChatRequest, 'shotContext' | 'compositionContext'> {
  path: string
  contextPreamble?: string
}

interface ChatToSend extends Pick<AgentChatRequest, 'resume' | 'model'> {
  conversationId?: string
  /** The newest message is the one that is sent. */
  messages: readonly AgentMessage[]
  page: PageDescription
  universeId?: string
  starter?: Pick<StarterPrompt, 'contextPreamble' | 'universeId'>
}

export function buildChatRequest({
  conversationId,
  messages,
  resume,
  model,
  page,
  universeId,
  starter,
}: ChatToSend): AgentChatRequest {
  const { path, contextPreamble, ...selection } = page
  // A starter's description counts only while the chat is still about the starter's universe; the
  // page's own description goes before it, and even an empty one keeps it out.
  const begun = starter?.universeId === universeId ? starter?.contextPreamble : undefined
  const preamble = contextPreamble ?? begun
  const written = messages.at(-1)?.content ?? ''
  const message = preamble ? `${preamble}\n\n${written}` : written
  const focusContext = routeToAgentContext(path)
  const production = routeToProduction(path)
  return {
    conversationId: conversationId ?? null,
    message,
    messages: messages.map((one, at) => ({
      ...one,
      ...(at === messages.length - 1 && { content: message }),
      // Only this window asks for it.
      isUnsent: undefined,
    })),
    resume,
    ...(universeId && { universeId }),
    ...production,
    ...(production?.productionRunId && { role: 'showrunner' as const }),
    model,
    ...(focusContext?.universeId === universeId && { focusContext }),
    ...selection,
  }
}
