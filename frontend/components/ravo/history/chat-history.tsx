/*
 * Shows the kept chats of one view, grouped and searchable, and carries out what is chosen from a
 * chat's menu. The lists come from queries and are regrouped on each render, so no copy of them is
 * held here. Menu and rename dialog both end in change(), which blocks the rows while it saves,
 * announces the result and gives the focus back. Opening or beginning a chat is handed to the
 * chat's actions, and onNavigate then lets the surrounding page or panel react.
 */
import { Search, SquarePen } from 'lucide-react'
import { type KeyboardEvent, useEffect, useRef, useState } from 'react'
import { useChatUniverse } from '@/frontend/components/ravo/chat/use-chat-universe'
import { useConversations } from '@/frontend/components/ravo/chat/use-conversations'
import { useIsRavoBusy, useOpenRavoChat } from '@/frontend/components/ravo/chat/use-ravo-chat'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { PointerMenu, type MenuPlace } from '@/frontend/components/ui/pointer-menu'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioSegmentedControl } from '@/frontend/components/ui/segmented-control'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { StudioSearchField } from '@/frontend/components/ui/studio-search-field'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { AgentConversation, AgentConversationPatch } from '@/frontend/lib/ravo/chat/agent-records'
import { chatMenuEntries, describeChange } from './chat-changes'
import { type ChatView, groupChats, viewOf } from './chat-groups'
import { ChatRow } from './chat-row'
import { HistoryGroup } from './history-group'
import { rememberPlace } from './remember-place'
import { RenameChatDialog } from './rename-chat-dialog'

interface ChatHistoryProps {
  isOnPage?: boolean
  /** A chat was opened or begun. */
  onNavigate: () => void
  /**
   * Is told true before a change and false after it, whether it worked or not, so that controls
   * outside can be blocked too.
   */
  onPendingChange?: (isPending: boolean) => void
}

/**
 * The sentence under “empty” is for a view without chats. While something is searched for, “No
 * matching chats.” takes its place.
 */
const views: { value: ChatView; label: string; empty: string }[] = [
  { value: 'active', label: text('Chats'), empty: text('Your chats will appear here.') },
  { value: 'archived', label: text('Archived chats'), empty: text('No archived chats.') },
  { value: 'trash', label: text('Trash'), empty: text('Trash is empty.') },
]

/**
 * Serves as a ref callback. It stands outside the component so that its identity stays the same:
 * React then calls it when the field appears and with null when it goes, not after each typed
 * letter.
 */
const focusField = (area: HTMLElement | null) => area?.querySelector('input')?.focus()

/** All kept chats: to open, find and tidy up. */
export function ChatHistory({ isOnPage, onNavigate, onPendingChange }: ChatHistoryProps) {
  const copy = useStudioCopy()
  const { actions } = useOpenRavoChat()
  const isBusy = useIsRavoBusy()
  const { universes } = useChatUniverse()
  const { query, open } = useConversations({ isOnPage })
  const openView = open ? viewOf(open) : 'active'
  // The key joins the open chat's id with its view, so it changes when another chat is opened and
  // also when the open one is archived, trashed or restored.
  const [view, setView] = useStateOf<ChatView>(`${open?.id} ${openView}`, openView)
  const searchButton = useRef<HTMLButtonElement>(null)
  const list = useRef<HTMLDivElement>(null)
  // Undefined means that the field is closed, an empty string that it is open with nothing typed.
  // Both show all chats of the view.
  const [search, setSearch] = useState<string>()
  const [menu, setMenu] = useState<{ chat: AgentConversation; at: MenuPlace }>()
  const [renamed, setRenamed] = useState<AgentConversation>()
  const [isSaving, setSaving] = useState(false)
  const [status, setStatus] = useState('')
  // An answer in progress or a change being saved blocks the rows and the button for a new chat
  // alike.
  const isHeld = isBusy || isSaving

  // Holds what rememberPlace returned for the latest change. It is a ref because setting it needs
  // no render of its own.
  const keepFocus = useRef<() => void>(undefined)
  useEffect(() => {
    // While it is being saved, no chat can have the focus.
    if (!isSaving && keepFocus.current) requestAnimationFrame(keepFocus.current)
  }, [isSaving])

  /** Fails when the change did, which has been said by then. */
  async function change(chat: AgentConversation, patch: AgentConversationPatch) {
    // Emptied first, so that the same sentence twice in a row, such as after pinning two chats, is
    // still a change that a screen reader can announce.
    setStatus('')
    setSaving(true)
    // Must be called before the change is sent: it notes the neighbours of the chat, which can't
    // be found any more once the row has moved or gone.
    keepFocus.current = rememberPlace(list.current, chat.id)
    onPendingChange?.(true)
    try {
      // A failure skips the status, runs the block below and reaches the caller. The rename dialog
      // relies on that to show its error.
      await actions.changeConversation(chat, patch)
      setStatus(copy(describeChange(patch)))
    } finally {
      setSaving(false)
      onPendingChange?.(false)
    }
  }

  // Until the universes have loaded, chats that belong to one stand under “Other worlds” and can't
  // be found by its name.
  const groups = groupChats(
    { chats: query.data ?? [], universes: universes.data ?? [], view, search: search ?? '' },
    copy,
  )
  const closeSearch = (event: KeyboardEvent) => {
    // Escape belongs to the menu or the dialog while one is open, and to an input method while it
    // composes a word. In these cases the search stays as it is.
    if (event.key !== 'Escape' || search === undefined || menu || renamed || event.nativeEvent.isComposing)
      return
    event.preventDefault()
    setSearch(undefined)
    // The field that had the focus is about to disappear, so the focus goes to the button that
    // opens it again.
    searchButton.current?.focus()
  }

  return (
    <div className="flex min-h-0 grow flex-col" onKeyDown={closeSearch}>
      <div className="flex flex-col gap-2 px-3 pb-2">
        <div className="flex items-center gap-1.5">
          <StudioButton
            size="sm"
            disabled={isHeld}
            onClick={() => {
              actions.dropPictures()
              actions.startNewConversation()
              // A new chat belongs to the active ones, so the list leaves the archive or Trash.
              setView(() => 'active')
              onNavigate()
            }}
            className="grow"
          >
            <SquarePen aria-hidden /> {copy('New chat')}
          </StudioButton>
          <ActionClusterButton
            ref={searchButton}
            title={copy('Search chats')}
            active={search !== undefined}
            aria-expanded={search !== undefined}
            onClick={() => setSearch(search === undefined ? '' : undefined)}
          >
            <Search aria-hidden />
          </ActionClusterButton>
        </div>
        {search !== undefined && (
          <div ref={focusField} className="flex">
            <StudioSearchField query={search} onQueryChange={setSearch} label={copy('Search chats')} />
          </div>
        )}
        <StudioSegmentedControl
          aria-label={copy('Chat history view')}
          value={view}
          options={views.map(({ value, label }) => ({ value, label: copy(label) }))}
          onChange={(next) => {
            // The menu's chat may not be part of the next view, so the menu doesn't outlive the
            // switch.
            setMenu(undefined)
            setView(() => next)
          }}
          className="[&_button]:flex-auto [&_button]:px-1.5"
        />
      </div>
      <div
        ref={list}
        role="region"
        aria-label={copy('Conversation history')}
        aria-busy={query.isLoading || isSaving}
        className="min-h-0 grow overflow-y-auto overscroll-contain px-2 pb-3"
      >
        <ReadList
          query={query}
          isEmpty={groups.length === 0}
          room="lines"
          failed={copy('Couldn’t load chats.')}
          empty={copy(
            search?.trim() ? 'No matching chats.' : (views.find(({ value }) => value === view)?.empty ?? ''),
          )}
        >
          {groups.map((group) => (
            <HistoryGroup key={group.id} name={group.name} isForcedOpen={Boolean(search?.trim())}>
              {group.chats.map((chat) => (
                <ChatRow
                  key={chat.id}
                  chat={chat}
                  isOpen={chat.id === open?.id}
                  isHeld={isHeld}
                  onOpen={() => {
                    // Not awaited: the panel or sidebar can close while the chat is still loading.
                    void actions.selectConversation(chat.id)
                    onNavigate()
                  }}
                  onMenu={(at) => setMenu({ chat, at })}
                />
              ))}
            </HistoryGroup>
          ))}
        </ReadList>
      </div>
      <p role="status" className="sr-only">
        {status}
      </p>
      {menu && (
        <PointerMenu
          at={menu.at}
          label={copy('Chat actions: {0}', menu.chat.title ?? '')}
          entries={chatMenuEntries(menu.chat).map(({ icon, label, patch }) => ({
            icon,
            label: copy(label),
            // Why a change failed has been said by then.
            action: () => {
              // An entry without a patch is the one for renaming, which opens the dialog. The
              // others are sent at once, and the catch keeps a failure from ending as an unhandled
              // rejection.
              if (patch) change(menu.chat, patch).catch(() => undefined)
              else setRenamed(menu.chat)
            },
          }))}
          onClose={() => setMenu(undefined)}
        />
      )}
      {renamed && (
        <RenameChatDialog
          chat={renamed}
          onRename={(title) => change(renamed, { title })}
          onClose={() => setRenamed(undefined)}
        />
      )}
    </div>
  )
}
