import { createStore, type StoreApi } from 'zustand/vanilla'
import type { AgentMessage, LiveStep } from './agent-records'
import { readChatModel } from './chat-models'
import type { StarterPrompt } from './starter-prompts'
import type { UniverseChoice } from './universe-choice'
import { unsentMessage } from './unsent-messages'

export interface RavoChatState {
  messages: AgentMessage[]
  conversationId?: string
  /** A reply is on its way. */
  isLoading: boolean
  /** A kept chat is being opened. */
  isOpening: boolean
  /** The message on whose reply Ravo was at work already when its chat was opened. */
  awaited?: AgentMessage
  liveSteps: LiveStep[]
  /** What Ravo says while it works. */
  commentary: string
  universe: UniverseChoice
  /** What was described to Ravo by the prompt that the chat began with. */
  starter?: Pick<StarterPrompt, 'contextPreamble' | 'universeId'>
  model: string
  /** What stands in the composer. A text that was put there from outside comes with a new `filled`. */
  draft: string
  filled: number
  /** Grows whenever the composer shall take the focus. */
  focusRequests: number
  /** The pictures that go with the next message. */
  pictures: string[]
  /** A live talk is on. */
  isTalking: boolean
  /** What lies beside the messages, or in their place. */
  panel?: 'conversations' | 'tools' | 'settings' | 'pictures'
}

export type ChatStore = StoreApi<RavoChatState>

export const createChatStore = (conversationId: string | undefined): ChatStore =>
  createStore<RavoChatState>()(() => ({
    messages: [],
    conversationId,
    isLoading: false,
    isOpening: false,
    liveSteps: [],
    commentary: '',
    universe: { universeId: null, isExplicit: false },
    model: readChatModel(),
    draft: unsentMessage(conversationId),
    filled: 0,
    focusRequests: 0,
    pictures: [],
    isTalking: false,
  }))
