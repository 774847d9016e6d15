/*
 * Lists the feedback tickets found by the current filters, with a search field, selects for
 * narrowing them and a refresh button. It owns neither the query, the filters nor the selection:
 * all three come in as props, and changes go back through onFilter and onSelect. Only the opening
 * of the extra filters is kept here. The scrolling list is keyed by the filter values, so a
 * changed filter makes React build a new element whose scroll position starts at zero, while a
 * refresh under the same filters keeps the reader's place.
 */
import type { UseQueryResult } from '@tanstack/react-query'
import { RefreshCw, SlidersHorizontal } from 'lucide-react'
import { useId, useState } from 'react'
import { Card } from '@/frontend/components/ui/card'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioSearchField } from '@/frontend/components/ui/studio-search-field'
import type { AdminFeedbackFilters } from '@/frontend/lib/account/admin/admin-feedback'
import { formatAdminCount, formatAdminDateTime } from '@/frontend/lib/account/admin/admin-formats'
import {
  feedbackPriorities,
  feedbackStatuses,
  feedbackTypes,
  ticketLabels,
} from '@/frontend/lib/account/admin/feedback-labels'
import type { FeedbackTicket, FeedbackTicketList as TicketList } from '@/frontend/lib/account/feedback'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { AdminPillButton } from './admin-pill-button'
import { AdminSelect } from './admin-select'

interface FeedbackTicketListProps {
  /**
   * The whole query result is passed, not just its data, because the refresh button, the counts
   * and ReadList each read its state.
   */
  query: UseQueryResult<TicketList>
  filters: AdminFeedbackFilters
  /**
   * Gets only the field that changed, such as { status }. The receiver has to merge it into the
   * other filters, or they would be lost.
   */
  onFilter: (change: AdminFeedbackFilters) => void
  /**
   * Undefined when no ticket is open, in which case no row is marked.
   */
  selectedId?: string
  onSelect: (ticketId: string) => void
}

export function FeedbackTicketList({
  query,
  filters,
  onFilter,
  selectedId,
  onSelect,
}: FeedbackTicketListProps) {
  const copy = useStudioCopy()
  // One prefix for the ids of the selects. The suffixes status, type and priority keep them apart,
  // and the prefix keeps them from clashing with the editor's, which has its own status and
  // priority.
  const ids = useId()
  // Closing the extra filters only hides them. A chosen type or priority stays in filters and goes
  // on narrowing the list.
  const [hasMoreFilters, setHasMoreFilters] = useState(false)
  // isFetching is true during any request, also one in the background, so the refresh button is
  // disabled and spins even when tickets are already shown.
  const { data, isFetching, refetch } = query
  // Before the first answer data is undefined, and these defaults give an empty list and zero
  // counts. That is why the counts are hidden when the first load fails: they would otherwise
  // claim zero tickets. Both counts come from the answer and not from tickets.length, so they may
  // exceed the rows shown. Only exactly 1 takes the singular wording; 0 takes the plural.
  const { tickets = [], total_count: total = 0, new_count: open = 0 } = data ?? {}
  return (
    <Card className="flex flex-col gap-4 p-5">
      <div className="flex items-center justify-between gap-3">
        <h2 className="text-ui-15">{copy('Feedback')}</h2>
        <AdminPillButton
          variant="secondary"
          className="h-7.5 px-3"
          disabled={isFetching}
          onClick={() => void refetch()}
        >
          <RefreshCw aria-hidden className={cn(isFetching && 'animate-spin motion-reduce:animate-none')} />
          {isFetching ? copy('Refreshing...') : copy('Refresh')}
        </AdminPillButton>
      </div>
      <StudioSearchField
        className="flex-none"
        label={copy('Search feedback')}
        query={filters.query ?? ''}
        onQueryChange={(words) => onFilter({ query: words })}
      />
      <div className="grid grid-cols-[1fr_auto] items-end gap-3">
        <AdminSelect
          id={`${ids}status`}
          label={copy('Status')}
          value={filters.status ?? 'all'}
          options={{ all: 'All statuses', ...feedbackStatuses }}
          onChange={(status) => onFilter({ status })}
        />
        <AdminPillButton
          variant="secondary"
          className="h-10"
          aria-expanded={hasMoreFilters}
          onClick={() => setHasMoreFilters(!hasMoreFilters)}
        >
          <SlidersHorizontal aria-hidden />
          {copy('Filters')}
        </AdminPillButton>
        {hasMoreFilters && (
          <div className="col-span-2 grid gap-3 sm:grid-cols-2">
            <AdminSelect
              id={`${ids}type`}
              label={copy('Type')}
              value={filters.type ?? 'all'}
              options={{ all: 'All types', ...feedbackTypes }}
              onChange={(type) => onFilter({ type })}
            />
            <AdminSelect
              id={`${ids}priority`}
              label={copy('Priority')}
              value={filters.priority ?? 'all'}
              options={{ all: 'All priorities', ...feedbackPriorities }}
              onChange={(priority) => onFilter({ priority })}
            />
          </div>
        )}
      </div>
      {!query.isLoadingError && (
        <p className="flex justify-between gap-3 text-ui-12 text-ink-2 tabular-nums">
          <span>
            {copy(total === 1 ? '{0} matching ticket' : '{0} matching tickets', formatAdminCount(total))}
          </span>
          <span>
            {copy(open === 1 ? '{0} ticket still open' : '{0} tickets still open', formatAdminCount(open))}
          </span>
        </p>
      )}
      <ReadList query={query} isEmpty={tickets.length === 0} empty={copy('No feedback matches this filter.')}>
        <ul
          // Another search begins at the top.
          key={Object.values(filters).join()}
          className="-mx-2 flex max-h-[36rem] flex-col gap-1 overflow-y-auto px-2 py-0.5"
        >
          {tickets.map((ticket) => (
            <li key={ticket.id}>
              <TicketButton
                ticket={ticket}
                isSelected={ticket.id === selectedId}
                onSelect={() => onSelect(ticket.id)}
              />
            </li>
          ))}
        </ul>
      </ReadList>
    </Card>
  )
}

/**
 * The row knows nothing of ids being compared: the list works out isSelected and binds the
 * ticket's id into onSelect.
 */
interface TicketButtonProps {
  ticket: FeedbackTicket
  isSelected: boolean
  onSelect: () => void
}

/**
 * The whole row is one button, so it can be reached and pressed by keyboard, and aria-current
 * tells assistive technology which ticket is open. The last line names the sender by the first
 * non-empty value of email, name and user id; an empty string is passed over like a missing one.
 */
function TicketButton({ ticket, isSelected, onSelect }: TicketButtonProps) {
  return (
    <button
      type="button"
      aria-current={isSelected}
      onClick={onSelect}
      className={cn(
        'flex w-full flex-col gap-1 rounded-control px-3 py-2.5 text-left text-ui-12 text-ink-2',
        isSelected ? 'bg-ink/10' : 'hover:bg-ink/5',
      )}
    >
      <span className="flex w-full items-baseline justify-between gap-3">
        <span className="truncate text-ui-13 font-medium text-ink">{ticket.title}</span>
        <time dateTime={ticket.created_at} className="shrink-0 text-ui-11">
          {formatAdminDateTime(ticket.created_at)}
        </time>
      </span>
      <span>{ticketLabels(ticket)}</span>
      <span className="line-clamp-2 wrap-anywhere">{ticket.message}</span>
      <span className="truncate">{ticket.user_email || ticket.user_name || ticket.user_id}</span>
    </button>
  )
}
