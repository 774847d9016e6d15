import type { ReactNode } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

interface ScriptWorkspaceFrameProps {
  /** Stands above the script, with room of its own. */
  nameField?: ReactNode
  children: ReactNode
  className?: string
  contentClassName?: string
  nameClassName?: string
}

/** The name of a scene or chapter, and its script below. */
export function ScriptWorkspaceFrame({
  nameField,
  children,
  className,
  contentClassName,
  nameClassName,
}: ScriptWorkspaceFrameProps) {
  return (
    <div className={cn('overflow-clip', className)}>
      {nameField && <div className={cn('px-4 pt-6 pb-4 sm:px-6', nameClassName)}>{nameField}</div>}
      <div className={cn('px-4 pb-24 sm:px-6', contentClassName)}>{children}</div>
    </div>
  )
}
