import { useSyncExternalStore } from 'react'
import { forgetUnsavedForm, keepDraft, unsavedForm } from '@/frontend/lib/autosave/unsaved-forms'
import type { CharacterChatMessageRecord } from '@/frontend/lib/worlds/entities/character-conversations-api'
import type { OfCharacter } from '@/frontend/lib/worlds/entities/use-character-conversations'

/** What is being said in a conversation, or could not be. */
export interface Exchange {
  isAnswering: boolean
  hasFailed: boolean
  /** Shown behind the stored messages. They are never sent along as part of the talk. */
  unstored: CharacterChatMessageRecord[]
}

/** Answers that couldn't be stored. They belong to the talk, and are stored before anything else is said in it. */
export const unstoredAnswers = (exchange: Exchange | undefined): CharacterChatMessageRecord[] =>
  exchange?.unstored.filter(({ role }) => role === 'assistant') ?? []

export interface ChatState {
  /** The conversation that was opened last. */
  openId: string
  draft: string
  /** By conversation; under `unbegun` while the conversation itself is being made. */
  exchanges: Record<string, Exchange | undefined>
}

export const unbegun = ''

const start: ChatState = { openId: '', draft: '', exchanges: {} }

/** By character. An answer still finds its chat when the page that asked is gone, and so does who comes back. */
const states = new Map<string, ChatState>()
const listeners = new Set<() => void>()

export type ChatStateAccess = ReturnType<typeof chatStateOf>

export function chatStateOf({ universeId, characterId }: OfCharacter) {
  const place = `${universeId}/character/${characterId}/message`
  const begin = () => {
    const state = { ...start, ...(unsavedForm(place) as Pick<ChatState, 'draft'> | undefined) }
    states.set(characterId, state)
    return state
  }
  const read = () => states.get(characterId) ?? begin()
  const change = (changes: Partial<ChatState>) => {
    states.set(characterId, { ...read(), ...changes })
    const { draft } = read()
    if (draft) keepDraft(place, { draft })
    else forgetUnsavedForm(place)
    for (const tell of listeners) tell()
  }
  const setExchange = (conversationId: string, exchange: Exchange | undefined) =>
    change({ exchanges: { ...read().exchanges, [conversationId]: exchange } })
  return { read, change, setExchange }
}

export const useChatState = (character: OfCharacter) =>
  useSyncExternalStore(follow, chatStateOf(character).read)

function follow(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
