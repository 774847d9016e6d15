import { useEffect, useState } from 'react'
import { useShortcuts } from '@/frontend/components/shortcuts/use-shortcuts'
import { askRavoEventName } from '@/frontend/lib/ravo/chat/ask-ravo'

/** The details sheet, which gives way to the lore in focus mode, and to the assistant when somebody asks it. */
export function useDetailsShortcut(focus = false) {
  const [isOpen, setOpen] = useState(false)
  if (isOpen && focus) setOpen(false)
  const open = isOpen && !focus
  useShortcuts([{ combo: 'i', run: () => setOpen(!open), description: 'Details' }], { enabled: !focus })
  useEffect(() => {
    const close = () => setOpen(false)
    addEventListener(askRavoEventName, close)
    return () => removeEventListener(askRavoEventName, close)
  }, [])
  return { open, setOpen }
}
