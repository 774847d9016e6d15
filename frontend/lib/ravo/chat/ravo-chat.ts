import { isNotFound } from '@/frontend/lib/api/request-error'
import { flushOpenWork } from '@/frontend/lib/autosave/unsaved-work'
import { queryClient, rereadEverything } from '@/frontend/lib/cache/query-client'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { text } from '@/frontend/lib/language/text'
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'
import { universesQuery } from '@/frontend/lib/records/entity-queries'
import { readLocalStorage, removeLocalStorage, writeLocalStorage } from '@/frontend/lib/values/device-storage'
import { agentApi } from './agent-api'
import type {
  AgentConversation,
  AgentConversationPatch,
  AgentMessage,
  AgentStreamEvent,
} from './agent-records'
import { followOperation, followReply, openOperations, withOperation } from './chat-operations'
import { buildChatRequest, type PageDescription } from './chat-request'
import { createChatStore } from './chat-state'
import { chatUniverse } from './chat-universe'
import { createComposerActions } from './composer-actions'
import { foldReply, withUnsent } from './fold-reply'
import { liveStepsAfter } from './live-steps'
import { routeToAgentContext } from './route-context'
import type { StarterPrompt } from './starter-prompts'
import { parseRavoContextChoice, readRavoContextChoice, saveRavoContextChoice } from './universe-choice'
import {
  keepUnheardMessages,
  keepUnsentMessage,
  takeUpMessage,
  unheardMessages,
  unsentMessage,
} from './unsent-messages'

export const agentConversationsKey = ['agentConversations']

/** What stands around the chat when something is sent. */
export interface ChatSurroundings extends PageDescription {
  copy: StudioCopy
  /** Tells the person that something failed. */
  report: (failure: string) => void
}

const storedChatKey = 'agentConversationId'

/** The text by which a task that broke off is taken up again. */
export const continueRequest =
  'Continue my last request from the saved results above. Check what already exists and complete only the remaining steps. Reuse the existing assets and do not repeat successful creations or generations.'

export type RavoChat = ReturnType<typeof createRavoChat>

/** One person's chat with Ravo, whichever page shows it. It goes on while none does. */
export function createRavoChat(userId: string | undefined) {
  const lastChat = readLocalStorage(storedChatKey) ?? undefined
  const store = createChatStore(lastChat)
  const { getState, setState } = store
  const { replaceDraft, ...composer } = createComposerActions(store)
  const { focus, write, fill } = composer
  const followed = new Set<string>()
  let surroundings: ChatSurroundings = { path: '', copy: englishTranslator, report: () => undefined }
  /** Spoken lines that are being saved. A typed one would begin a second chat beside them. */
  let spoken: Promise<unknown> = Promise.resolve()
  const spokenLines = new Set<AgentMessage>()

  const report = (failure: string) => surroundings.report(surroundings.copy(failure))
  const universeId = () => chatUniverse(getState().universe, surroundings.path, knownUniverses())
  const isBusy = () => getState().isLoading || getState().isOpening

  const until = (isSo: () => boolean) =>
    new Promise<void>((resolve) => {
      const look = () => {
        if (!isSo()) return
        stopLooking()
        resolve()
      }
      const stopLooking = store.subscribe(look)
      look()
    })

  function setConversation(conversationId: string | undefined) {
    if (conversationId === getState().conversationId) return
    setState({ conversationId })
    if (conversationId) writeLocalStorage(storedChatKey, conversationId)
    else removeLocalStorage(storedChatKey)
  }

  /** Names the chat that a message or a spoken line has begun. */
  function joinConversation(id: unknown) {
    if (typeof id !== 'string' || !id) return
    const { conversationId, draft } = getState()
    if (id !== conversationId) {
      // What is written while Ravo works belongs to the same chat.
      keepUnsentMessage(conversationId, '')
      keepUnheardMessages(conversationId, [])
      setConversation(id)
      write(draft)
    }
    const { universe } = getState()
    if (universe.isExplicit) saveRavoContextChoice(userId, id, universe.universeId)
  }

  function setMessages(change: (messages: AgentMessage[]) => AgentMessage[]) {
    setState(({ messages }) => ({ messages: change(messages) }))
    keepUnheardMessages(getState().conversationId, getState().messages)
    for (const id of openOperations(getState().messages)) void follow(id)
  }

  async function follow(id: string) {
    if (followed.has(id)) return
    followed.add(id)
    const answer = await followOperation(id)
    followed.delete(id)
    if (!answer) return
    setMessages((messages) => withOperation(messages, id, answer))
    await rereadEverything()
  }

  /** Shows a kept chat, unless somebody has begun another one meanwhile. */
  async function show(id: string): Promise<void> {
    setState({ isOpening: true })
    let chat: AgentConversation
    try {
      chat = await agentApi.getConversation(id)
      const universe = parseRavoContextChoice(chat.universe_id, readRavoContextChoice(userId, id))
      if (id !== getState().conversationId) {
        setConversation(id)
        replaceDraft(unsentMessage(id))
      }
      setState({ universe, starter: undefined, liveSteps: [], commentary: '' })
      setMessages(() => withUnsent(unheardMessages(id), chat.messages ?? []))
    } finally {
      setState({ isOpening: false })
    }
    if (chat.is_answering) void awaitReply(id)
  }

  /** Ravo goes on with what was asked before the window closed, or in another one. */
  async function awaitReply(id: string) {
    const asked = getState().messages.at(-1)
    setState({ awaited: asked })
    const isWanted = () => getState().messages.at(-1) === asked
    const chat = await followReply(id, isWanted)
    if (!isWanted()) return
    setState({ awaited: undefined })
    if (!chat?.messages) return
    setMessages((shown) => withUnsent(shown, chat.messages ?? []))
    await rereadEverything()
  }

  async function openLastChat(id: string) {
    try {
      await show(id)
    } catch (failure) {
      console.error('Error loading saved conversation messages:', failure)
      setState({ conversationId: undefined })
      // What couldn't be read now may be there at the next start.
      if (isNotFound(failure)) removeLocalStorage(storedChatKey)
      else report(humanizeError(failure))
    }
  }

  function startNewConversation() {
    if (isBusy()) return
    setConversation(undefined)
    const route = routeToAgentContext(surroundings.path)?.universeId ?? null
    setState({ messages: [], universe: { universeId: route, isExplicit: false }, starter: undefined })
    fill(takeUpMessage())
  }

  function hear(event: AgentStreamEvent) {
    const data = event.data as Record<string, unknown> | null
    if (event.type === 'conversation') joinConversation(data?.conversationId)
    if (event.type === 'commentary' && typeof data?.message === 'string' && data.message.trim()) {
      setState({ commentary: data.message })
    }
    setState(({ liveSteps }) => ({ liveSteps: liveStepsAfter(liveSteps, event) }))
  }

  function canSend(): boolean {
    if (isBusy()) return false
    const isAway = isPutAway(getState().conversationId)
    if (isAway) report(text('Restore this chat before continuing.'))
    return !isAway
  }

  /** Sends what stands in the composer, or a text that was given. */
  async function sendAgentMessage(given?: string, resume = false): Promise<void> {
    const { draft, pictures } = getState()
    const content = (given ?? draft).trim()
    if (!content || !canSend()) return
    if (given !== undefined) return deliver({ role: 'user', content }, resume)

    setState({ pictures: [] })
    replaceDraft('')
    focus()
    const media = pictures.length > 0 && { media: { type: 'image' as const, urls: pictures } }
    return deliver({ role: 'user', content, ...media }, resume)
  }

  /** Goes on with what the last reply left undone. What never arrived is said again. */
  async function retry(): Promise<void> {
    // The button for it goes away.
    focus()
    const { messages } = getState()
    const asked = messages.findLast(({ role }) => role === 'user')
    if (!asked?.isUnsent) return sendAgentMessage(continueRequest, true)
    if (!canSend()) return undefined
    setMessages(() => messages.slice(0, messages.indexOf(asked)))
    const { isUnsent: _, ...message } = asked
    return deliver(message, message.content === continueRequest)
  }

  async function deliver(message: AgentMessage, resume: boolean): Promise<void> {
    setState({ isLoading: true, liveSteps: [], commentary: '', panel: undefined })
    setMessages((messages) => [...messages, message])
    let isUnsent = true
    try {
      // Ravo goes by what is stored.
      await Promise.all([spoken, flushOpenWork()])
      const { report: _report, copy: _copy, ...page } = surroundings
      const request = buildChatRequest({ ...getState(), page, universeId: universeId(), resume })
      const result = await agentApi.chatStream(request, (event) => {
        if (event.type !== 'error') isUnsent = false
        hear(event)
      })
      joinConversation(result.conversationId)
      // The service doesn't know yet what is just being said.
      setMessages((messages) => [
        ...foldReply(messages, result),
        ...(result.messages ? messages.filter((line) => spokenLines.has(line)) : []),
      ])
    } catch (failure) {
      const { copy } = surroundings
      const reason =
        failure instanceof Error
          ? copy('Sorry, I ran into a problem. {0}', copy(humanizeError(failure)))
          : copy('Sorry, I encountered an error. Please try again.')
      const mark = isUnsent && { isUnsent }
      setMessages((messages) => [
        ...messages.map((one) => (one === message ? { ...one, ...mark } : one)),
        { role: 'assistant', content: reason, taskOutcome: 'failed', ...mark },
      ])
    } finally {
      setState({ isLoading: false, liveSteps: [], commentary: '' })
    }
    // Ravo has changed records by itself: whatever the page beside the chat shows may be old.
    await rereadEverything()
  }

  const actions = {
    /** Tells what the page around the chat shows. A chat that nobody has begun follows it. */
    surround(next: ChatSurroundings) {
      const hasMoved = next.path !== surroundings.path
      surroundings = next
      const { conversationId, messages, universe } = getState()
      if (!hasMoved || conversationId || messages.length > 0 || universe.isExplicit) return
      setState({
        universe: { universeId: routeToAgentContext(next.path)?.universeId ?? null, isExplicit: false },
      })
    },
    sendAgentMessage,
    retry,
    startNewConversation,

    async selectConversation(id: string) {
      if (isBusy()) return
      try {
        await show(id)
        setState({ pictures: [], panel: undefined })
      } catch (failure) {
        report(humanizeError(failure))
      }
    },

    /** Fails after it has said so. */
    async changeConversation({ id }: AgentConversation, patch: AgentConversationPatch) {
      try {
        await agentApi.updateConversation(id, patch)
      } catch (failure) {
        report(humanizeError(failure))
        throw failure
      }
      await queryClient.invalidateQueries({ queryKey: agentConversationsKey })
      const isAway = ('archived' in patch && patch.archived) || ('trashed' in patch && patch.trashed)
      if (isAway && id === getState().conversationId) startNewConversation()
    },

    chooseChatUniverse(universeId: string | null) {
      saveRavoContextChoice(userId, getState().conversationId, universeId)
      setState({ universe: { universeId, isExplicit: true }, starter: undefined })
      focus()
    },
    /** The universe of the chat is gone, which counts as having chosen none. */
    forgetUniverse: () =>
      setState(({ panel }) => ({
        universe: { universeId: null, isExplicit: true },
        panel: panel === 'pictures' ? undefined : panel,
      })),
    ...composer,
    /** Takes a page's question, if there is one. A chat that was put away can't: then it begins another. */
    ask: (question: string) => {
      if (isPutAway(getState().conversationId)) startNewConversation()
      if (question) fill(question)
      else focus()
    },
    /** Goes on with the chat of a prompt, or begins with its text. */
    async begin({ conversationId, contextPreamble, universeId, prompt }: StarterPrompt) {
      if (conversationId) {
        await actions.selectConversation(conversationId)
        return
      }
      if (universeId && knownUniverses()?.some(({ id }) => id === universeId)) {
        actions.chooseChatUniverse(universeId)
      }
      setState({ starter: { contextPreamble, universeId } })
      if (prompt) fill(prompt)
    },
    setTalking: (isTalking: boolean) => setState({ isTalking }),
    /** Sends what somebody has said as if it had been typed, once Ravo listens, and gives the reply. */
    async say(content: string): Promise<string> {
      await until(() => !isBusy())
      const before = getState().messages.length
      await sendAgentMessage(content)
      const { messages } = getState()
      return (messages.length > before && messages.at(-1)?.content) || ''
    },
    /** Adds a line of a live talk, and keeps it with the chat. */
    addSpokenLine(role: AgentMessage['role'], content: string) {
      const line: AgentMessage = { role, content }
      spokenLines.add(line)
      setMessages((messages) => [...messages, line])
      // A first message is on its way: the line belongs to the chat that it begins.
      const begun = isBusy() ? until(() => !isBusy() || Boolean(getState().conversationId)) : undefined
      const save = async () => {
        await Promise.all([begun, spoken])
        const { conversationId } = getState()
        const saved = await agentApi.appendTranscript({ conversationId, role, content })
        spokenLines.delete(line)
        // Another chat may be open by now.
        if (getState().conversationId === conversationId) joinConversation(saved.conversationId)
        await queryClient.invalidateQueries({ queryKey: agentConversationsKey })
      }
      const saving = save()
      spoken = saving.catch(() => undefined)
      return saving
    },
  }

  if (lastChat) void openLastChat(lastChat)
  else setMessages((messages) => withUnsent(unheardMessages(), messages))
  return { ...store, actions, universeId }
}

const knownUniverses = () => queryClient.getQueryData<{ id: string }[]>(universesQuery().queryKey)

/** Whether a chat lies in the archive or in the trash, as far as that is known. */
function isPutAway(conversationId: string | undefined): boolean {
  const chats = queryClient.getQueryData<AgentConversation[]>(agentConversationsKey)
  const chat = chats?.find(({ id }) => id === conversationId)
  return Boolean(chat?.archived_at || chat?.deleted_at)
}
