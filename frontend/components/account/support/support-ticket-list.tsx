/*
 * Lists the tickets a person has sent and opens the dialog for a new one. One query feeds the
 * alert, the placeholders, the empty sentence and the entries, each under a condition of its own
 * rather than in one chain of cases. The dialog stays mounted below the list, and isWriting alone
 * opens and closes it, from the button here or from within the dialog.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { type FeedbackTicket, useMyFeedback } from '@/frontend/lib/account/feedback'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { FeedbackDialog } from './feedback-dialog'
import { supportStatusLabels, supportStatusTones, supportTypeLabels } from './ticket-labels'

/** What a person has reported and asked for, and what became of it. */
export function SupportTicketList() {
  const copy = useStudioCopy()
  const [isWriting, setWriting] = useState(false)
  // Asks for 20 tickets and offers no way to further ones. Placeholders show only without data and
  // without an error, so an error that comes while there is data shows the alert above the list.
  // While data is undefined its length isn't 0, so 'No tickets yet' waits for an answer.
  const { data, isError, isFetching, refetch } = useMyFeedback({ pageSize: 20 })
  return (
    <section aria-labelledby="support-tickets">
      <div className="flex flex-wrap items-start justify-between gap-x-6 gap-y-3">
        <div>
          <h2 id="support-tickets" className="text-ui-18">
            {copy('Your tickets')}
          </h2>
          <p className="mt-1 text-ui-13 text-pretty text-ink-2">
            {copy('Issues, suggestions and support requests you’ve sent.')}
          </p>
        </div>
        <StudioButton variant="primary" size="sm" onClick={() => setWriting(true)}>
          <Plus aria-hidden />
          {copy('New ticket')}
        </StudioButton>
      </div>
      {isError && (
        <div role="alert" className="mt-4 flex items-center gap-3">
          <StatusDot tone="error" label={copy('Couldn’t load your tickets.')} />
          <StudioButton size="sm" disabled={isFetching} onClick={() => void refetch()}>
            {copy('Try again')}
          </StudioButton>
        </div>
      )}
      {!data && !isError && (
        <div aria-busy className="mt-4 flex flex-col gap-3">
          <Skeleton className="h-16" />
          <Skeleton className="h-16" />
        </div>
      )}
      {data?.tickets.length === 0 && (
        <p className="py-6 text-ui-13 text-pretty text-ink-2">
          {copy('No tickets yet. Something not working, or an idea? Start one.')}
        </p>
      )}
      <ul className="mt-2">
        {data?.tickets.map((ticket) => (
          <TicketEntry key={ticket.id} ticket={ticket} />
        ))}
      </ul>
      <FeedbackDialog isOpen={isWriting} onOpenChange={setWriting} />
    </section>
  )
}

/**
 * Type and status serve as keys into the ticket labels. The date is formatted in the reader's own
 * time zone, so a ticket sent just after midnight UTC shows the previous day in New York.
 */
function TicketEntry({
  ticket: { type, title, message, status, created_at: created },
}: {
  ticket: FeedbackTicket
}) {
  return (
    <li className="border-hairline py-4 text-ui-13 not-last:border-b">
      <div className="flex items-baseline justify-between gap-4">
        <h3 className="truncate font-medium">{title}</h3>
        <time dateTime={created} className="shrink-0 text-ui-12 text-ink-2">
          {new Date(created).toLocaleDateString('en-US', { dateStyle: 'medium' })}
        </time>
      </div>
      <p className="mt-0.5 flex items-center gap-3 text-ui-12 text-ink-2">
        {supportTypeLabels[type]}
        <StatusDot tone={supportStatusTones[status]} label={supportStatusLabels[status]} />
      </p>
      <p className="mt-1.5 line-clamp-2 text-pretty wrap-anywhere text-ink-2">{message}</p>
    </li>
  )
}
