import { X } from 'lucide-react'
import { Card } from '@/frontend/components/ui/card'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ShareStatus } from './use-final-cut-sharing'

/** Says what became of the last post. */
export function ShareStatusLine({ status, onDismiss }: { status: ShareStatus; onDismiss: () => void }) {
  const copy = useStudioCopy()
  return (
    <Card role="status" className="mb-6 flex items-start justify-between gap-4 py-2 pr-2 pl-4 text-ui-13">
      <p className="py-1.5 wrap-anywhere">
        {status.text}
        {status.address && (
          <>
            {' '}
            {copy('Post URL:')} {/* The window opens no outside pages: one click selects it to be copied. */}
            <span className="font-medium select-all">{status.address}</span>
          </>
        )}
      </p>
      <StudioButton variant="ghost" size="sm" iconOnly aria-label={copy('Dismiss')} onClick={onDismiss}>
        <X aria-hidden />
      </StudioButton>
    </Card>
  )
}
