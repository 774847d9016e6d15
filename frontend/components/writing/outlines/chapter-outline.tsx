/*
 * Draws one entry for each chapter, with a link to it inside. The order isn't kept here: a drag or
 * an arrow key ends in onReorder, and the rows move once the caller passes them in their new
 * order. The list shows state and figures under each title, while the rail has room for a dot
 * only.
 */
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { type OutlineRow, outlineRowMeta } from '@/frontend/lib/books/chapters/chapter-outline'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { Link } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'
import { OutlineEntry } from './outline-entry'
import { useOutlineReorder } from './use-outline-reorder'

interface ChapterOutlineProps {
  rows: readonly OutlineRow[]
  hrefFor: (row: OutlineRow) => string
  currentId?: string
  /** A rail stands beside a page and can't be reordered. */
  variant?: 'list' | 'rail'
  onNavigate?: () => void
  onDelete?: (row: OutlineRow) => void
  /**
   * Both places count from 0, and the second one counts after the row has left its own. Of three
   * chapters, the first dropped below the last gives 0 and 2, not 0 and 3.
   */
  onReorder?: (from: number, to: number) => void
  /**
   * Keeps the handles but makes them idle; leaving out onReorder removes them.
   */
  reorderDisabled?: boolean
  label?: string
}

/** The chapters of a book, in their order, and how far each has come. */
export function ChapterOutline(props: ChapterOutlineProps) {
  const { rows, variant = 'list', currentId, onDelete, onReorder, label = text('Chapters') } = props
  const copy = useStudioCopy()
  const reorder = useOutlineReorder(rows, onReorder, props.reorderDisabled)
  const isRail = variant === 'rail'
  // The hook above runs in either case, as hooks must, and only this decides whether entries
  // receive its result. A handle shows the row's number, so the link prints it only where there is
  // none.
  const hasHandles = onReorder !== undefined && !isRail
  return (
    <ol aria-label={copy(label)} className="flex flex-col">
      {rows.map((row) => {
        // Both variants mark the link as the current page. The rail also highlights its entry,
        // whereas the list makes the title bolder.
        const isCurrent = row.id === currentId
        return (
          <OutlineEntry
            key={row.id}
            row={row}
            kind="chapter"
            reorder={hasHandles ? reorder : undefined}
            onDelete={onDelete && (() => onDelete(row))}
            isHighlighted={isRail && isCurrent}
          >
            <Link
              href={props.hrefFor(row)}
              onClick={props.onNavigate}
              aria-current={isCurrent ? 'page' : undefined}
              data-state={row.state}
              className={cn('flex min-w-0 flex-1 items-center gap-2', isRail ? 'py-1.5' : 'py-2.5')}
            >
              {!hasHandles && (
                <span className="w-5 shrink-0 text-ui-12 text-ink-2 tabular-nums">{row.number}</span>
              )}
              <span className="min-w-0 flex-1">
                <span
                  title={row.title}
                  className={cn(
                    'block truncate text-ui-13',
                    isRail || !isCurrent ? 'font-medium' : 'font-semibold',
                  )}
                >
                  {row.title}
                </span>
                {!isRail && <RowState row={row} />}
              </span>
              {isRail && row.label && <StatusDot tone={row.tone} title={copy(row.label)} />}
            </Link>
          </OutlineEntry>
        )
      })}
    </ol>
  )
}

function RowState({ row }: { row: OutlineRow }) {
  const copy = useStudioCopy()
  // A dot parts label and figures only when both are there, so figures alone don't begin with one.
  const figures = outlineRowMeta(row, copy)
  // Its line is there before the script is read, so that nothing moves then.
  if (!row.label && !figures) return <span className="mt-0.5 block h-4" />
  return (
    <span className="mt-0.5 flex items-center gap-1 text-ui-12 text-ink-2">
      {row.label && <StatusDot tone={row.tone} label={copy(row.label)} />}
      {figures && (
        <span className="truncate">
          {row.label && '· '}
          {figures}
        </span>
      )}
    </span>
  )
}
