import { CircleAlert, X } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { Portal } from '@/frontend/components/ui/portal'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { useIsShown } from '@/frontend/components/ui/use-is-shown'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** What failed on the page of an entity. It stays until it is closed or something else is tried, and leaves with the page. */
export function useEntityPageError() {
  const copy = useStudioCopy()
  /** By what failed: several galleries can be busy at once. */
  const [failures, setFailures] = useState<Record<string, ReactNode>>({})
  const isShown = useIsShown()
  const clearError = () => setFailures({})
  return {
    /** An upload may fail after its page was left: that is said in passing. */
    showError: (failure: string, details?: ReactNode) => {
      const message = (
        <div key={failure}>
          {copy(failure)}
          {details}
        </div>
      )
      if (isShown.current) setFailures((shown) => ({ ...shown, [failure]: message }))
      else toast.error(message)
    },
    clearError,
    errorBanner: Object.keys(failures).length > 0 && (
      <EntityPageErrorBanner messages={Object.values(failures)} onDismiss={clearError} />
    ),
  }
}

/** Stands in the window's header, where it covers neither the page's tabs nor what passes by. */
function EntityPageErrorBanner({
  messages,
  onDismiss,
}: {
  messages: readonly ReactNode[]
  onDismiss: () => void
}) {
  const copy = useStudioCopy()
  return (
    <Portal>
      <div className="pointer-events-none fixed inset-x-2 top-1 z-700 flex justify-center">
        <div
          role="alert"
          className="pointer-events-auto flex max-w-120 animate-ws-arrive items-start gap-2.5 rounded-surface border border-fault/50 bg-popover py-1 pr-1 pl-3 text-ui-13 shadow-floating motion-reduce:animate-none"
        >
          <CircleAlert aria-hidden className="mt-1.5 size-4 shrink-0 text-fault" />
          <div className="min-w-0 space-y-2 py-1 wrap-anywhere">{messages}</div>
          <StudioButton variant="ghost" size="sm" iconOnly aria-label={copy('Close')} onClick={onDismiss}>
            <X aria-hidden />
          </StudioButton>
        </div>
      </div>
    </Portal>
  )
}
