import type { ReactNode } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { StudioButton } from './studio-button'

export interface DialogFooterProps {
  /** None where there is nothing to give up. */
  onCancel?: () => void
  /** Whether it is too late to cancel. */
  isBusy?: boolean
  /** Stands at the left. */
  aside?: ReactNode
  /** What the dialog is there for. All its buttons get the same size here. */
  children: ReactNode
}

/** Ends every dialog alike: "Cancel", then the action. */
export function DialogFooter({ onCancel, isBusy = false, aside, children }: DialogFooterProps) {
  const copy = useStudioCopy()
  return (
    <div className="flex w-full flex-wrap items-center justify-end gap-2 [&_button]:h-11 [&_button]:px-6 [&_button]:text-ui-15">
      {aside && <div className="mr-auto min-w-0 text-ui-12 text-ink-2">{aside}</div>}
      {/* Where there is no room for all, they stay together. */}
      <div className="flex min-w-0 flex-wrap items-center justify-end gap-2 [&>a]:h-11 [&>a]:px-6 [&>a]:text-ui-15">
        {onCancel && (
          <StudioButton variant="ghost" disabled={isBusy} onClick={onCancel}>
            {copy('Cancel')}
          </StudioButton>
        )}
        {children}
      </div>
    </div>
  )
}
