/*
 * Draws one chat as a row with a button that opens it and a second one for its menu. Right click,
 * keyboard and menu button all lead to onMenu, which receives a place in window coordinates and
 * leaves the menu itself to the parent. The data-chat attribute is what rememberPlace looks for
 * when it returns the focus, so it must stay on the element that can take it.
 */
import { Ellipsis, Pin } from 'lucide-react'
import type { KeyboardEvent } from 'react'
import type { MenuPlace } from '@/frontend/components/ui/pointer-menu'
import { SteadyButton } from '@/frontend/components/ui/steady-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { AgentConversation } from '@/frontend/lib/ravo/chat/agent-records'
import { cn } from '@/frontend/lib/styling/cn'

interface ChatRowProps {
  chat: AgentConversation
  /** It is the one that is shown. */
  isOpen: boolean
  /** Nothing can be opened or changed at the moment. */
  isHeld: boolean
  onOpen: () => void
  onMenu: (at: MenuPlace) => void
}

export function ChatRow({ chat, isOpen, isHeld, onOpen, onMenu }: ChatRowProps) {
  const copy = useStudioCopy()
  // An empty title counts as missing too, hence || and not ??.
  const title = chat.title || copy('New chat')

  const openMenuByKey = (event: KeyboardEvent<HTMLElement>) => {
    // Shift+F10 does the same as the menu key, for keyboards that lack one. Other keys keep their
    // usual effect.
    if (event.key !== 'ContextMenu' && !(event.shiftKey && event.key === 'F10')) return
    event.preventDefault()
    const { right, bottom } = event.currentTarget.getBoundingClientRect()
    // There is no pointer position here, so the menu hangs from the button's lower right corner:
    // with right 240 and bottom 96 it opens at 220, 96.
    if (!isHeld) onMenu({ x: right - 20, y: bottom, isByKey: true })
  }

  return (
    <li
      className={cn(
        'group relative flex h-8 items-center rounded-control pr-1 hover:bg-ink/6 focus-within:bg-ink/6',
        isOpen && 'bg-ink/8',
      )}
      onContextMenu={(event) => {
        // Comes before the test for isHeld, so the browser's own menu stays away even while the
        // row is blocked.
        event.preventDefault()
        if (!isHeld) onMenu({ x: event.clientX, y: event.clientY, isByKey: true })
      }}
    >
      <SteadyButton
        type="button"
        data-chat={chat.id}
        title={title}
        aria-current={isOpen ? 'page' : undefined}
        disabled={isHeld}
        onClick={onOpen}
        onKeyDown={openMenuByKey}
        className="h-full min-w-0 grow truncate rounded-control px-2 text-left text-ui-13 disabled:opacity-60"
      >
        {title}
      </SteadyButton>
      {chat.pinned_at && (
        <Pin aria-label={copy('Pinned chat')} className="size-3 shrink-0 text-ink-2 group-hover:hidden" />
      )}
      <SteadyButton
        type="button"
        aria-label={copy('Chat actions: {0}', title)}
        aria-haspopup="menu"
        disabled={isHeld}
        onClick={({ currentTarget }) => {
          // Measured at the click, since scrolling the list moves the button within the window.
          const { right, bottom } = currentTarget.getBoundingClientRect()
          onMenu({ x: right, y: bottom, isByKey: true })
        }}
        className="grid size-6 shrink-0 place-items-center rounded-[8px] text-ink-2 opacity-0 group-hover:opacity-100 hover:bg-ink/8 hover:text-ink focus-visible:opacity-100"
      >
        <Ellipsis aria-hidden className="size-4" />
      </SteadyButton>
    </li>
  )
}
