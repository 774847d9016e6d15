import type { ReactNode } from 'react'
import { WaitingText } from '@/frontend/components/ui/waiting-text'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'

/** The factory is for those who run the platform. What they may do there the service decides. */
export function ProductionAdminGate({ children }: { children: ReactNode }) {
  const copy = useStudioCopy()
  const { data, status } = useDesktopSession()
  if (data?.isAdmin) return children
  return (
    <WaitingText>{status === 'loading' ? copy('Loading…') : copy('This area is not available.')}</WaitingText>
  )
}
