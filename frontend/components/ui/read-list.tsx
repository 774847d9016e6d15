import type { ReactNode } from 'react'
import type { Reading } from '@/frontend/lib/cache/reading'
import { errorText, humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { ErrorStateBlock, StudioErrorState } from './error-state'
import { LabeledSpinner, Spinner } from './spinner'
import { UnreadNotice } from './unread-notice'

/** How much room a list has: a page, a part of one or a dialog, or a few lines in a menu or a column. */
type Room = 'page' | 'part' | 'lines'

const rooms = {
  // Pages keep a distance of their own between all that they show.
  page: { spinner: 'lg', place: 'min-h-80', notice: '' },
  part: { spinner: 'md', place: 'min-h-40', notice: 'mb-4' },
  lines: { spinner: 'sm', place: 'px-2 py-4', notice: 'mb-1' },
} as const

interface ReadListProps {
  query: Reading
  /** Whether there is nothing to show. The query's own data tell, unless something else was made of them. */
  isEmpty?: boolean
  room?: Room
  /** Says that the list is on its way, or stands in its shape. */
  waiting?: ReactNode
  /** Says that the list couldn't be read. */
  failed?: string
  /** Says that something is missing beside what is there. */
  incomplete?: string
  /** Says that there is nothing: a sentence, or a whole empty state. */
  empty: ReactNode
  /** Of what stands in the list's place. */
  className?: string
  children?: ReactNode
}

/**
 * A list, or what stands in its place: it is on its way, couldn't be read, or is empty. What couldn't be read never
 * looks like nothing, and a list that is there stays while it is read again, and when that fails.
 */
export function ReadList({
  query,
  isEmpty = holdsNothing(query.data),
  room = 'part',
  waiting,
  failed,
  incomplete,
  empty,
  className,
  children,
}: ReadListProps) {
  const copy = useStudioCopy()
  const isUnknown = holdsNothing(query.data)
  if (isEmpty && query.isLoading) {
    return isSentence(waiting) ? <Waiting room={room} text={waiting} className={className} /> : waiting
  }
  // A search may find nothing in a list that is there.
  if (isEmpty && query.error && isUnknown) {
    return <Failure query={query} room={room} failed={failed} className={className} />
  }
  const nothing = isSentence(empty) ? <Nothing room={room} text={empty} className={className} /> : empty
  return (
    <>
      {query.error ? (
        <UnreadNotice query={query} className={rooms[room].notice}>
          {isUnknown ? incomplete : copy('This may be out of date.')}
        </UnreadNotice>
      ) : null}
      {isEmpty ? nothing : children}
    </>
  )
}

const holdsNothing = (data: unknown) => !data || (Array.isArray(data) && data.length === 0)

const isSentence = (content: ReactNode): content is string | undefined =>
  content === undefined || typeof content === 'string'

function Nothing({ room, text, className }: { room: Room; text?: string; className?: string }) {
  return (
    <p
      className={cn(
        'text-center text-ui-13 text-balance text-ink-2',
        room === 'lines' ? 'px-2 py-4' : 'py-12',
        className,
      )}
    >
      {text}
    </p>
  )
}

function Waiting({ room, text, className }: { room: Room; text?: string; className?: string }) {
  const { spinner, place } = rooms[room]
  return (
    <div className={cn('grid place-items-center', place, className)}>
      {text ? <LabeledSpinner size={spinner} text={text} /> : <Spinner size={spinner} variant="gray" />}
    </div>
  )
}

function Failure({
  query,
  room,
  failed,
  className,
}: Pick<ReadListProps, 'query' | 'failed' | 'className'> & { room: Room }) {
  const copy = useStudioCopy()
  const retry = () => void query.refetch()
  if (room === 'page') return <StudioErrorState message={failed ?? errorText(query.error)} onRetry={retry} />
  const reason = copy(humanizeError(query.error))
  if (room === 'lines') {
    return (
      <UnreadNotice query={query} className={cn('px-2 py-1', className)}>
        {failed ?? reason}
      </UnreadNotice>
    )
  }
  return (
    <ErrorStateBlock
      title={failed}
      reason={reason}
      onRetry={retry}
      className={cn('min-h-40 justify-center', className)}
    />
  )
}
