/*
 * Sorts chats into the named groups of one view. A chat's dates decide its view, its universe or
 * its pin decides the group, and the search is matched against the title together with the group
 * names. Groups appear in the order of their most recently updated chat, behind the pinned ones.
 */
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { AgentConversation } from '@/frontend/lib/ravo/chat/agent-records'

export type ChatView = 'active' | 'archived' | 'trash'

export interface ChatGroup {
  id: string
  name: string
  chats: AgentConversation[]
}

interface ShownChats {
  chats: readonly AgentConversation[]
  universes: readonly { id: string; name: string }[]
  view: ChatView
  search: string
}

/**
 * Shares the key space of universe ids in the map below, so it must not equal one.
 */
const pinnedId = '__pinned'

export function viewOf({ deleted_at, archived_at }: AgentConversation): ChatView {
  if (deleted_at) return 'trash'
  return archived_at ? 'archived' : 'active'
}

const timeOf = (chat: AgentConversation) =>
  chat.updated_at || chat.updatedAt || chat.created_at || chat.createdAt || ''

/**
 * The arguments are swapped to sort downwards. Times are compared as text, which suits ISO dates:
 * “2026-03-01” comes before “2026-02-20”.
 */
const newestFirst =
  (time: (chat: AgentConversation) => string) => (a: AgentConversation, b: AgentConversation) =>
    time(b).localeCompare(time(a))

/** The chats of a view by universe, the pinned ones first. A search also finds the names of groups and universes. */
export function groupChats({ chats, universes, view, search }: ShownChats, copy: StudioCopy): ChatGroup[] {
  const wanted = search.trim().toLocaleLowerCase()
  // A Map keeps the order of insertion, so entering the pinned group first puts it on top.
  const groups = new Map<string, ChatGroup>([
    [pinnedId, { id: pinnedId, name: copy('Pinned chats'), chats: [] }],
  ])

  for (const chat of chats.toSorted(newestFirst(timeOf))) {
    const universeId = chat.universe_id ?? ''
    const universe = universes.find(({ id }) => id === universeId)
    // Chats of different unknown universes share this name but not a group, as the id is the key.
    const ownGroup = universe?.name ?? copy(universeId ? 'Other worlds' : 'General')
    const isPinned = view === 'active' && Boolean(chat.pinned_at)
    const id = isPinned ? pinnedId : universeId
    // A new group enters the map only after a chat has passed the test below, so a chat that is
    // skipped can't affect the order of groups.
    const group = groups.get(id) ?? { id, name: ownGroup, chats: [] }
    const isFound = `${chat.title ?? ''} ${ownGroup} ${group.name}`.toLocaleLowerCase().includes(wanted)
    if (viewOf(chat) !== view || !isFound) continue
    group.chats.push(chat)
    groups.set(id, group)
  }
  groups.get(pinnedId)?.chats.sort(newestFirst((chat) => chat.pinned_at ?? ''))
  return [...groups.values()].filter(({ chats }) => chats.length > 0)
}
