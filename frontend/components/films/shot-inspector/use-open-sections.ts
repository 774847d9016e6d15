import { useState } from 'react'
import { toggled } from '@/frontend/lib/values/toggled'

/** Which sections are open. That stays while other Shots are shown. */
export function useOpenSections(...first: string[]) {
  const [open, setOpen] = useState<readonly string[]>(first)
  return (id: string) => ({ open: open.includes(id), onToggle: () => setOpen(toggled(open, id)) })
}
