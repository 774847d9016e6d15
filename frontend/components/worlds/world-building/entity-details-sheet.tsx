import type { ReactNode } from 'react'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { WorkspaceSheet } from '@/frontend/components/ui/workspace-sheet'

interface EntityDetailsSheetProps {
  open: boolean
  onClose: () => void
  title: string
  /** Stays in view, and moves no field away from whoever is typing. */
  notice?: ReactNode
  children: ReactNode
}

/** Holds whatever a form describes beside name and lore, which can be written on meanwhile. */
export function EntityDetailsSheet({ notice, children, ...sheet }: EntityDetailsSheetProps) {
  return (
    <WorkspaceSheet
      {...sheet}
      portal
      width={520}
      className={menuZIndex.overlay}
      bodyClassName="[&_.grid]:grid-cols-1"
      footer={notice}
    >
      {children}
    </WorkspaceSheet>
  )
}
