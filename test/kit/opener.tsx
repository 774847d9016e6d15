/*
 * Keeps one open flag beside a button, sets it on click, and hands the flag and a closing callback
 * to the render-prop child.
 */
import { useState, type ReactNode } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'

/** A button that opens a surface. */
export function Opener({
  name,
  children,
}: {
  name: string
  children: (open: boolean, close: () => void) => ReactNode
}) {
  const [open, setOpen] = useState(false)
  return (
    <>
      <StudioButton onClick={() => setOpen(true)}>{name}</StudioButton>
      {children(open, () => setOpen(false))}
    </>
  )
}
