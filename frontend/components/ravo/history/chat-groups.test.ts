/*
 * Checks groupChats through short strings of the form “group: ids”, so that one comparison covers
 * the names, the order of groups and the order of chats within them.
 */
import { expect, test } from 'vitest'
import { englishTranslator } from '@/frontend/lib/language/translator'
import { type ChatView, groupChats } from './chat-groups'

/**
 * Times stand under different field names and out of order on purpose. “away” is pinned and
 * archived, “trashed” is archived and deleted, which shows which state wins.
 */
const chats = [
  { id: 'old', title: 'Lamps', universe_id: 'u', updated_at: '2026-01-01' },
  { id: 'new', title: 'Rain', universe_id: 'u', updatedAt: '2026-03-01' },
  { id: 'pinned', title: 'Plan', universe_id: 'u', updated_at: '2026-02-01', pinned_at: '2026-02-02' },
  { id: 'gone', title: 'Left', universe_id: 'deleted', created_at: '2026-02-10' },
  { id: 'free', title: 'Ideas', updated_at: '2026-02-20' },
  { id: 'away', title: 'Away', universe_id: 'u', pinned_at: '2026-01-01', archived_at: '2026-01-02' },
  { id: 'trashed', title: 'Out', archived_at: '2026-01-02', deleted_at: '2026-01-03' },
]

// “ember” finds the pinned chat too, because its universe is searched although it is listed under
// Pinned.
test.each<[ChatView, string, string[]]>([
  ['active', '', ['Pinned: pinned', 'Emberlane: new old', 'General: free', 'Other worlds: gone']],
  ['active', ' GENERAL', ['General: free']],
  ['active', 'lam', ['Emberlane: old']],
  ['active', 'ember', ['Pinned: pinned', 'Emberlane: new old']],
  ['archived', '', ['Emberlane: away']],
  ['trash', '', ['General: trashed']],
])('%s chats with “%s” are %j', (view, search, shown) => {
  const universes = [{ id: 'u', name: 'Emberlane' }]
  const groups = groupChats({ chats, universes, view, search }, englishTranslator)
  expect(groups.map(({ name, chats }) => `${name}: ${chats.map(({ id }) => id).join(' ')}`)).toEqual(shown)
})
