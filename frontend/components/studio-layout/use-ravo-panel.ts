import { useEffect, useState } from 'react'
import { askRavoEventName } from '@/frontend/lib/assistant/ask-ravo'
import { useFrameKey } from './use-frame-key'

/** Whether the assistant stands beside the page. Questions from anywhere open it. */
export function useRavoPanel() {
  const [isOpen, setOpen] = useState(false)
  useFrameKey(() => setOpen(!isOpen), { withShift: true })
  useEffect(() => {
    const open = () => setOpen(true)
    window.addEventListener(askRavoEventName, open)
    return () => window.removeEventListener(askRavoEventName, open)
  }, [])
  return [isOpen, setOpen] as const
}
