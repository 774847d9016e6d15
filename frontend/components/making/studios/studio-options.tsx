/*
 * Folds a studio's less used settings into a panel and offers a button for resetting the form; the
 * two don't depend on each other.
 */
import { RotateCcw } from 'lucide-react'
import type { ReactNode } from 'react'
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** What few people change, below a line that opens it. */
export function OptionsDisclosure({
  children,
  defaultOpen = false,
  meta,
}: {
  /**
   * Padding and dividing lines go to direct children, so several options in one wrapper would
   * count as a single row.
   */
  children: ReactNode
  defaultOpen?: boolean
  meta?: string
}) {
  const copy = useStudioCopy()
  return (
    <EmptyStatePanel summary={copy('Options')} defaultOpen={defaultOpen} meta={meta} className="-mx-2">
      <div className="flex flex-col divide-y divide-hairline px-2 *:py-4">{children}</div>
    </EmptyStatePanel>
  )
}

/**
 * Calls onReset at the first click; any question beforehand is up to the caller.
 */
export function ResetFormButton({ onReset }: { onReset: () => void }) {
  const copy = useStudioCopy()
  return (
    <StudioButton variant="ghost" className="w-full" onClick={onReset}>
      <RotateCcw aria-hidden />
      {copy('Reset entire form')}
    </StudioButton>
  )
}
