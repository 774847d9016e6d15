/*
 * Draws a script's rows as links, with handles and delete buttons where the caller allows them,
 * and a separate header that counts the started ones. Moves and deletions are only reported, so
 * the list changes when the caller passes new rows. Compact mode drops the handles and the line
 * under each title, and highlights the current row instead.
 */
import { ArrowUpRight } from 'lucide-react'
import type { ReactNode } from 'react'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { TabHead } from '@/frontend/components/ui/tab-toolbar'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { Link } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'
import { OutlineEntry } from './outline-entry'
import { useOutlineReorder } from './use-outline-reorder'

export interface ScriptOutlineRow {
  id: string
  number: number
  title: string
  /** Where it is written. */
  href: string
  /** How far the writing has come; empty where nobody knows. */
  status: string
  /**
   * Joined by dots behind the status: Draft with the stats A and B reads Draft · A · B. Without a
   * status the leading dot goes too.
   */
  stats: readonly string[]
}

interface ScriptOutlineProps {
  rows: readonly ScriptOutlineRow[]
  /** "scene" or "chapter". */
  kind: string
  /**
   * Marks the link as the current page in both modes, but highlights the row only in compact mode.
   */
  currentId?: string
  /** For side columns. */
  compact?: boolean
  onNavigate?: () => void
  /**
   * Given this, the rows end in a delete button, and the arrow that otherwise appears there is
   * left out.
   */
  onDelete?: (row: ScriptOutlineRow) => void
  onReorder?: (from: number, to: number) => void
  reorderDisabled?: boolean
}

/** The scenes of a movie or the chapters of a book, each leading to its writer. */
export function ScriptOutline({ onReorder, reorderDisabled, ...props }: ScriptOutlineProps) {
  const { rows, kind, compact = false } = props
  const copy = useStudioCopy()
  // Takes onReorder and reorderDisabled out of the props, so that the rest can be spread on each
  // RowLink.
  const reorder = useOutlineReorder(rows, onReorder, reorderDisabled)
  // Disabled reordering still counts as having handles: they stay visible, and the numbers stay in
  // them instead of in the links.
  const hasHandles = onReorder !== undefined && !compact
  // Any kind other than scene is named as chapters.
  const things = copy(kind === 'scene' ? text('Scenes') : text('Chapters'))
  return (
    <ol aria-label={copy('{0} script outline', things)} className="flex flex-col">
      {rows.map((row) => (
        <OutlineEntry
          key={row.id}
          row={row}
          kind={kind}
          reorder={hasHandles ? reorder : undefined}
          onDelete={props.onDelete && (() => props.onDelete?.(row))}
          isHighlighted={compact && row.id === props.currentId}
        >
          <RowLink row={row} hasNumber={!hasHandles} {...props} />
        </OutlineEntry>
      ))}
    </ol>
  )
}

/**
 * Gets the outline's props as they are. It never calls onDelete and looks only at whether there is
 * one. The status is compared with Approved before it is translated, so callers must pass the
 * English word.
 */
function RowLink({
  row,
  hasNumber,
  currentId,
  compact,
  onNavigate,
  onDelete,
}: ScriptOutlineProps & { row: ScriptOutlineRow; hasNumber: boolean }) {
  const copy = useStudioCopy()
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
        <span title={title} className="block truncate text-ui-13 font-medium">
          {title}
        </span>
        {!compact && (
          <span className="mt-0.5 flex items-center gap-1 text-ui-12 text-ink-2">
            {status && <StatusDot tone={status === 'Approved' ? 'ready' : 'neutral'} label={copy(status)} />}
            {stats.length > 0 && (
              <span className="truncate">
                {status && '· '}
                {stats.join(' · ')}
              </span>
            )}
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
   * At 0 the sentence with the counts is left out.
   */
  totalCount: number
  startedCount: number
  actions?: ReactNode
}

export function ScriptOutlineHeader({ kind, totalCount, startedCount, actions }: ScriptOutlineHeaderProps) {
  const copy = useStudioCopy()
  // The total decides the form, not the number started: 1 of 3 scenes, but 1 of 1 scene. The
  // plural is made by adding an s, so the kind must be a word that allows this.
  const things = copy(totalCount === 1 ? kind : `${kind}s`)
  return (
    <TabHead className="mb-0 flex-wrap justify-start gap-x-3 gap-y-2">
      <h2 className="text-ui-18">{copy('Script')}</h2>
      {totalCount > 0 && (
        <p className="text-ui-13 text-ink-2">
          {copy('{0} of {1} {2} started', startedCount, totalCount, things)}
        </p>
      )}
      {actions && <div className="ml-auto flex items-center gap-2">{actions}</div>}
    </TabHead>
  )
}
