import { useEffect, useRef } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ChatHistory } from './chat-history'

/** The kept chats over the one that is open in the panel, which closes them by Escape. */
export function ContextualHistory({ onClose }: { onClose: () => void }) {
  const copy = useStudioCopy()
  const area = useRef<HTMLElement>(null)
  useEffect(() => {
    const before = document.activeElement
    area.current?.querySelector('button')?.focus()
    return () => {
      if (before instanceof HTMLElement && before.isConnected) before.focus()
    }
  }, [])

  return (
    <section
      ref={area}
      aria-label={copy('Chat sidebar')}
      className="absolute inset-0 z-1 flex flex-col bg-page pt-3"
    >
      <ChatHistory onNavigate={onClose} />
    </section>
  )
}
