/*
 * Maps the state of a chat to the menu entries that fit it, and a finished change to the sentence
 * that reports it. An entry carries its patch as plain data, so whoever shows the menu sends it,
 * and the same patch then picks the wording in describeChange. Labels pass through text() here and
 * still need copy() where they are shown.
 */
import {
  Archive,
  ArchiveRestore,
  type LucideIcon,
  Pencil,
  Pin,
  PinOff,
  RotateCcw,
  Trash2,
} from 'lucide-react'
import { text } from '@/frontend/lib/language/text'
import type { AgentConversation, AgentConversationPatch } from '@/frontend/lib/ravo/chat/agent-records'

interface ChatMenuEntry {
  icon: LucideIcon
  label: string
  /** Renaming asks for the name first. */
  patch?: AgentConversationPatch
}

const rename: ChatMenuEntry = { icon: Pencil, label: text('Rename') }
const discard: ChatMenuEntry = { icon: Trash2, label: text('Move to Trash'), patch: { trashed: true } }

/** What can be done with a chat where it lies. */
export function chatMenuEntries({ deleted_at, archived_at, pinned_at }: AgentConversation): ChatMenuEntry[] {
  // Trash is tested before the archive, so a chat that has both dates offers nothing but its
  // restoring.
  if (deleted_at) return [{ icon: RotateCcw, label: text('Restore chat'), patch: { trashed: false } }]
  if (archived_at) {
    const restore = { icon: ArchiveRestore, label: text('Unarchive chat'), patch: { archived: false } }
    return [rename, restore, discard]
  }
  return [
    pinned_at
      ? { icon: PinOff, label: text('Unpin chat'), patch: { pinned: false } }
      : { icon: Pin, label: text('Pin chat'), patch: { pinned: true } },
    rename,
    { icon: Archive, label: text('Archive chat'), patch: { archived: true } },
    discard,
  ]
}

/** Says what a change has done. */
export function describeChange(patch: AgentConversationPatch): string {
  if ('title' in patch) return text('Chat renamed')
  // The key is looked for, not its value, since false means something here: { trashed: false }
  // gives “Chat restored”.
  if ('trashed' in patch) return patch.trashed ? text('Moved to Trash') : text('Chat restored')
  if ('archived' in patch) return patch.archived ? text('Chat archived') : text('Chat unarchived')
  // What is left is taken for a pin change, so a new kind of patch needs its own line above this
  // one.
  return patch.pinned ? text('Chat pinned') : text('Chat unpinned')
}
