/*
 * Shows what was recorded about the sender of a feedback ticket in a section that can be folded
 * away. Missing values are replaced by words that say so, and a missing viewport side reads as 0.
 * The page it was sent from becomes a link where linkedPage yields one.
 */
import type { ReactNode } from 'react'
import { CollapsibleSection } from '@/frontend/components/ui/collapsible-section'
import { linkedPage } from '@/frontend/lib/account/admin/feedback-labels'
import type { FeedbackTicket } from '@/frontend/lib/account/feedback'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'

/** Who sent a ticket, from where and with what. */
export function SubmissionDetails({ ticket }: { ticket: FeedbackTicket }) {
  const copy = useStudioCopy()
  const { page_url: page } = ticket
  return (
    <CollapsibleSection title={copy('Submission details')} className="border-t border-hairline pt-3">
      <dl className="flex flex-col gap-4 text-ui-13 wrap-anywhere">
        <Detail name={copy('User')}>
          <p>{ticket.user_name || copy('No name')}</p>
          <p>{ticket.user_email}</p>
          <p>{ticket.user_id}</p>
        </Detail>
        <Detail name={copy('Environment')}>
          <p>{ticket.browser || copy('Unknown browser')}</p>
          <p>
            {ticket.locale || copy('Unknown locale')} / {ticket.timezone || copy('Unknown timezone')}
          </p>
          <p>
            {ticket.viewport_width || 0} x {ticket.viewport_height || 0}
          </p>
        </Detail>
        <Detail name={copy('Page')}>{page ? <SentFrom page={page} /> : copy('No page captured')}</Detail>
      </dl>
    </CollapsibleSection>
  )
}

/**
 * Shows the address as it was recorded, while the target is what linkedPage made of it. Without a
 * target it stays plain text. It reads location, which exists only in the browser.
 */
function SentFrom({ page }: { page: string }) {
  const link = linkedPage(page, location.origin)
  if (!link) return page
  const look = 'underline underline-offset-2'
  // A target that begins with a slash, such as /account, is a path in the app and goes through its
  // own navigation. Any other opens in a new tab, without a referrer.
  return link.startsWith('/') ? (
    <Link href={link} className={look}>
      {page}
    </Link>
  ) : (
    <a href={link} target="_blank" rel="noreferrer" className={look}>
      {page}
    </a>
  )
}

/**
 * Yields a term with its description, so it belongs directly inside a dl.
 */
function Detail({ name, children }: { name: string; children: ReactNode }) {
  return (
    <div>
      <dt className="text-ui-12 text-ink-2">{name}</dt>
      <dd>{children}</dd>
    </div>
  )
}
