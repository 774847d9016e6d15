/*
 * Lays out the chat page: a sidebar with the history, and the open chat below a header. In a wide
 * window the sidebar stands beside the chat and pushes it, in a small one it lies over it as a
 * dialog, with a backdrop and the chat made inert. useRail holds whether it is open, and toggle
 * adds the move of focus that goes with it. ChatHistory reports its saving through isPending,
 * which blocks the header's own button for a new chat.
 */
import { ArrowLeft, PanelLeft, PanelLeftClose, SquarePen } from 'lucide-react'
import { type ReactNode, useRef, useState } from 'react'
import { useConversations } from '@/frontend/components/ravo/chat/use-conversations'
import { useIsRavoBusy, useOpenRavoChat } from '@/frontend/components/ravo/chat/use-ravo-chat'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { useModalSurface } from '@/frontend/components/ui/modal-surface'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { useIsDesktopWidth } from '@/frontend/components/ui/window-width'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { cn } from '@/frontend/lib/styling/cn'
import { readLocalStorage, writeLocalStorage } from '@/frontend/lib/values/device-storage'
import { ChatHistory } from './chat-history'

/** Ravo's own page: the open chat, with a header, beside the kept ones. */
export function ChatWorkspace({ children }: { children: ReactNode }) {
  const copy = useStudioCopy()
  const { actions } = useOpenRavoChat()
  const isBusy = useIsRavoBusy()
  const { open } = useConversations({ isOnPage: true })
  const [isPending, setPending] = useState(false)
  const rail = useRef<HTMLDivElement>(null)
  const showButton = useRef<HTMLButtonElement>(null)
  const { isOpen, isWide, setOpen } = useRail()
  const toggle = (next: boolean) => {
    setOpen(next)
    // The focus has to wait a frame. Before React has rendered, an opening sidebar is still inert
    // and the button that shows it again doesn't exist yet. On opening, the first button in the
    // sidebar gets the focus, which is the one that hides it.
    requestAnimationFrame(() => (next ? rail.current?.querySelector('button') : showButton.current)?.focus())
  }
  // The one case in which the sidebar acts as a dialog. It decides the modal surface, the backdrop
  // and the inert chat together, so that these can't disagree.
  const isOver = isOpen && !isWide
  const { dialog, backdrop } = useModalSurface(isOver, () => toggle(false), {
    label: copy('Chat sidebar'),
    dialogRef: rail,
    initialFocus: 'none',
    closeOnBackdrop: false,
  })

  return (
    <div
      data-ravo-workspace=""
      data-ravo-chat=""
      data-history={isOpen ? 'open' : 'closed'}
      className="relative flex min-h-0 grow overflow-clip"
    >
      {isOver && (
        <button
          type="button"
          {...backdrop}
          aria-label={copy('Close chat sidebar')}
          tabIndex={-1}
          onClick={() => toggle(false)}
          className="absolute inset-0 z-10 animate-ws-arrive bg-black/50 motion-reduce:animate-none"
        />
      )}
      <div
        {...(isOver ? dialog : { ref: rail, role: 'complementary', 'aria-label': copy('Chat sidebar') })}
        inert={!isOpen}
        className={cn(
          'z-11 flex w-61 shrink-0 flex-col border-r border-hairline bg-surface-1 transition-[margin,translate] duration-200 ease-out motion-reduce:transition-none',
          'max-md:absolute max-md:inset-y-0 max-md:left-0 max-md:w-[min(290px,85%)]',
          !isOpen && 'invisible max-md:-translate-x-full md:-ml-61',
        )}
      >
        <div className="flex h-14 shrink-0 items-center justify-between pr-2 pl-4">
          <span className="text-ui-15 font-semibold">Ravo</span>
          <ActionClusterButton title={copy('Hide chats')} onClick={() => toggle(false)}>
            <PanelLeftClose aria-hidden />
          </ActionClusterButton>
        </div>
        <ChatHistory
          isOnPage
          onNavigate={() => {
            // In a small window the sidebar would cover the chat that was just chosen. This calls
            // setOpen and not toggle, so the focus isn't sent to the button in the header.
            if (!isWide) setOpen(false)
          }}
          onPendingChange={setPending}
        />
      </div>
      <div inert={isOver} className="flex min-w-0 grow flex-col">
        <header
          data-onboarding-target={onboardingTargets.pageHeader}
          className="flex h-14 shrink-0 items-center gap-2 border-b border-hairline px-4"
        >
          {!isOpen && (
            <ActionClusterButton ref={showButton} title={copy('Show chats')} onClick={() => toggle(true)}>
              <PanelLeft aria-hidden />
            </ActionClusterButton>
          )}
          <h1 className="min-w-0 grow truncate text-ui-13 font-medium">{open?.title || copy('New chat')}</h1>
          <div data-onboarding-target={onboardingTargets.pageActions} className="flex items-center gap-1.5">
            {!isOpen && (
              <StudioButton
                variant="ghost"
                size="sm"
                disabled={isBusy || isPending}
                onClick={() => {
                  // The same two steps, in the same order, as the button in ChatHistory. This one
                  // is shown while the sidebar is closed and that one can't be reached.
                  actions.dropPictures()
                  actions.startNewConversation()
                }}
              >
                <SquarePen aria-hidden /> {copy('New chat')}
              </StudioButton>
            )}
            <Link
              href="/studio"
              title={copy('Back to Studio')}
              className={studioButtonVariants({ variant: 'ghost', size: 'sm' })}
            >
              <ArrowLeft aria-hidden /> Studio
            </Link>
          </div>
        </header>
        {children}
      </div>
    </div>
  )
}

/** Whether the kept chats are shown. In a wide window that is remembered, in a small one they lie over the chat. */
function useRail() {
  const userId = useDesktopSession().data?.user.id
  // Each user has an own entry on a shared device. Without a session the key is
  // “ravo-chat-rail-default”.
  const key = `ravo-chat-rail-${userId || 'default'}`
  const isWide = useIsDesktopWidth()
  // Only the stored word “hidden” closes the sidebar in a wide window, so it is open when nothing
  // has been stored. A small window starts with it closed.
  const [held, setHeld] = useState({ isWide, isOpen: isWide && readLocalStorage(key) !== 'hidden' })
  // Set during render and not in an effect, so React renders again before anything with the old
  // layout is painted. Storing the new isWide makes the condition false the next time, which ends
  // the loop.
  if (held.isWide !== isWide) {
    setHeld({ isWide, isOpen: isWide && readLocalStorage(key) !== 'hidden' })
  }
  return {
    isWide,
    isOpen: held.isOpen,
    setOpen: (isOpen: boolean) => {
      setHeld({ isWide, isOpen })
      // What happens in a small window isn't stored. Somebody who closes the overlay there still
      // finds the sidebar open after widening the window, unless it was hidden in a wide one.
      if (isWide) writeLocalStorage(key, isOpen ? 'shown' : 'hidden')
    },
  }
}
