/*
 * Draws scenes or chapters as an ordered list of links, with optional reordering and deletion, and
 * a header that sums up progress. `ScriptOutline` asks `useOutlineReorder` for the drag props and
 * drop position of each row, and `RowLink` draws the part that leads to the writer. Callers switch
 * features on by passing callbacks, and `compact` trims the rows for narrow places. The header is
 * separate and takes its counts ready-made.
 */
import { ArrowUpRight, ScrollText, Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { Link } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'
import { OutlineReorderHandle } from './outline-reorder-handle'
import { useOutlineReorder } from './use-outline-reorder'

export interface ScriptOutlineRow {
  id: string
  number: number
  title: string
  /** Where it is written. */
  href: string
  /**
   * Shown as the label of the dot, and compared with the exact text "Approved" to choose the ready
   * tone; any other value is neutral.
   */
  status: string
  stats: readonly string[]
}

interface ScriptOutlineProps {
  rows: readonly ScriptOutlineRow[]
  /** "scene" or "chapter". */
  kind: string
  /**
   * Sets `aria-current` on the matching link in both layouts, but the highlighted background
   * appears only in compact ones.
   */
  currentId?: string
  /** For side columns. */
  compact?: boolean
  onNavigate?: () => void
  /**
   * Adds a delete button to each row and removes the arrow at the end of the link. The button only
   * reports the row; asking and deleting are up to the caller.
   */
  onDelete?: (row: ScriptOutlineRow) => void
  /**
   * Without it there are no handles, and rows show their plain number instead.
   */
  onReorder?: (from: number, to: number) => void
  reorderDisabled?: boolean
}

/** The scenes of a movie or the chapters of a book, each leading to its writer. */
export function ScriptOutline({ onReorder, reorderDisabled, ...props }: ScriptOutlineProps) {
  const { rows, kind, compact = false } = props
  const copy = useStudioCopy()
  // Called even when reordering isn't offered, as hooks must run on every render; whether its
  // props are used is decided by `hasHandles`.
  const reorder = useOutlineReorder(rows, onReorder, reorderDisabled)
  // Compact rows have no handles even when `onReorder` is given.
  const hasHandles = onReorder !== undefined && !compact
  // Any kind other than "scene" is named as chapters here.
  const things = copy(kind === 'scene' ? text('Scenes') : text('Chapters'))
  return (
    <ol aria-label={copy('{0} script outline', things)} className="flex flex-col">
      {rows.map((row) => {
        // Says at which edge of this row the drop line is drawn: "top" puts it just above,
        // "bottom" just below, and an empty value draws none.
        const side = reorder.dropSide(row)
        // The delete button is hidden by opacity alone, so the keyboard can still reach it; focus
        // within the row or hovering reveals it, and touch devices show it at all times.
        return (
          <li
            key={row.id}
            {...(hasHandles && reorder.dropRowProps(row))}
            className={cn(
              'group/row relative flex items-center gap-2 rounded-control px-2 hover:bg-ink/5',
              compact && row.id === props.currentId && 'bg-ink/8',
              side &&
                'after:pointer-events-none after:absolute after:inset-x-0 after:h-0.5 after:rounded-full after:bg-ink',
              side === 'top' && 'after:-top-px',
              side === 'bottom' && 'after:-bottom-px',
            )}
          >
            {hasHandles && (
              <OutlineReorderHandle
                kind={kind}
                title={row.title}
                number={row.number}
                enabled={reorder.enabled}
                dragProps={reorder.dragHandleProps(row)}
              />
            )}
            <RowLink row={row} hasNumber={!hasHandles} {...props} />
            {props.onDelete && (
              <StudioButton
                size="sm"
                variant="ghost"
                iconOnly
                aria-label={copy('Delete {0}', row.title)}
                title={copy('Delete {0}', row.title)}
                onClick={() => props.onDelete?.(row)}
                className="opacity-0 group-focus-within/row:opacity-100 group-hover/row:opacity-100 pointer-coarse:opacity-100"
              >
                <Trash2 aria-hidden />
              </StudioButton>
            )}
          </li>
        )
      })}
    </ol>
  )
}

/**
 * Gets the props of the whole outline. `onDelete` is never called here; its presence only tells
 * that the row already ends in a button, so the arrow is left out.
 */
function RowLink({
  row,
  hasNumber,
  currentId,
  compact,
  onNavigate,
  onDelete,
}: ScriptOutlineProps & { row: ScriptOutlineRow; hasNumber: boolean }) {
  // Status and stats are skipped in compact rows, and the separating dot appears only when there
  // are stats: two of them read as " · a · b".
  const { number, title, href, status, stats } = row
  return (
    <Link
      href={href}
      onClick={onNavigate}
      aria-current={row.id === currentId ? 'page' : undefined}
      className={cn('flex min-w-0 flex-1 items-center gap-2', compact ? 'py-1.5' : 'py-2.5')}
    >
      {hasNumber && <span className="w-5 shrink-0 text-ui-12 text-ink-2 tabular-nums">{number}</span>}
      <span className="min-w-0 flex-1">
        <span className="block truncate text-ui-13 font-medium">{title}</span>
        {!compact && (
          <span className="mt-0.5 flex items-center gap-1 text-ui-12 text-ink-2">
            <StatusDot tone={status === 'Approved' ? 'ready' : 'neutral'} label={status} />
            {stats.length > 0 && <span className="truncate"> · {stats.join(' · ')}</span>}
          </span>
        )}
      </span>
      {!compact && !onDelete && (
        <ArrowUpRight
          className="size-4 shrink-0 text-ink-2 opacity-0 group-focus-within/row:opacity-100 group-hover/row:opacity-100"
          aria-hidden
        />
      )}
    </Link>
  )
}

interface ScriptOutlineHeaderProps {
  /** The singular word for the rows. */
  kind: string
  /**
   * At 0 the progress line is left out, which callers can also use while the count isn't known
   * yet.
   */
  totalCount: number
  startedCount: number
  actions?: ReactNode
}

export function ScriptOutlineHeader({ kind, totalCount, startedCount, actions }: ScriptOutlineHeaderProps) {
  const copy = useStudioCopy()
  // The plural is formed by adding "s" before the lookup: a total of 1 gives "scene", 3 gives
  // "scenes". A kind with an irregular plural wouldn't fit.
  const things = copy(totalCount === 1 ? kind : `${kind}s`)
  return (
    <header className="flex flex-wrap items-center gap-3">
      <h2 className="flex items-center gap-2 text-ui-15 font-semibold">
        <ScrollText className="size-4 text-ink-2" aria-hidden />
        {copy('Script')}
      </h2>
      {totalCount > 0 && (
        <p className="text-ui-12 text-ink-2">
          {startedCount} {copy('of')} {totalCount} {things} {copy('started')}
        </p>
      )}
      {actions && <div className="ml-auto flex items-center gap-2">{actions}</div>}
    </header>
  )
}
