import { useState } from 'react'

/** Which sections are open. That stays while other Shots are shown. */
export function useOpenSections(...first: string[]) {
  const [open, setOpen] = useState<readonly string[]>(first)
  return (id: string) => {
    const isOpen = open.includes(id)
    return {
      open: isOpen,
      onToggle: () => setOpen(isOpen ? open.filter((other) => other !== id) : [...open, id]),
    }
  }
}
