/*
 * Shows why an account couldn't be connected, with an optional link to a remedy and a button to
 * dismiss it. It keeps no state: the parent owns the notice and takes it away when onDismiss is
 * called. The alert role has screen readers announce the notice when it appears.
 */
import { OutsideLink } from '@/frontend/components/account/public-pages/public-links'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ConnectionNotice } from './connection-outcome'

export function ConnectionNoticeBox({
  notice: { title, detail, link },
  onDismiss,
}: {
  notice: ConnectionNotice
  onDismiss: () => void
}) {
  // Translates the button alone. Title, detail and link label are shown as they come.
  const copy = useStudioCopy()
  return (
    <div
      role="alert"
      className="mt-4 flex items-start justify-between gap-4 rounded-control bg-fault/10 px-4 py-3 text-ui-13"
    >
      <div className="min-w-0">
        <StatusDot tone="error" label={title} className="text-ui-13 font-medium whitespace-normal" />
        <p className="mt-1 text-pretty">{detail}</p>
        {link && (
          <p className="mt-2">
            <OutsideLink href={link.href}>{link.label}</OutsideLink>
          </p>
        )}
      </div>
      <StudioButton variant="ghost" size="sm" onClick={onDismiss} className="-my-1.5 -mr-3">
        {copy('Dismiss')}
      </StudioButton>
    </div>
  )
}
