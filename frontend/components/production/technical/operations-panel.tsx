/*
 * Lists a run's long operations and lets a person retry or cancel those that are stuck. An
 * operation counts as stuck if its status has an entry in `tones`, which thus decides the colour,
 * the buttons and the tile's height together. The choice goes up through `onResolve`, and the note
 * typed above the list is kept by the parent.
 */
import { type ReactNode, useMemo } from 'react'
import { TileWall } from '@/frontend/components/media/tiles/tile-wall'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import type { Reading } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { inWords, momentLabel } from '@/frontend/lib/production/production-labels'
import type { ProductionOperation } from '@/frontend/lib/production/run-activity'
import type { StatusTone } from '@/frontend/lib/styling/tones'
import { Panel } from './panel'

/**
 * `queued` stands for trying again and `canceled` for giving up; the two buttons send nothing
 * else.
 */
type Resolution = 'queued' | 'canceled'

interface OperationsPanelProps {
  operations: Reading & { data?: ProductionOperation[] }
  /**
   * One note for the whole list, not one for each operation. Cancelling needs it: the button stays
   * disabled while the note is blank, and spaces alone count as blank. A retry works without one.
   */
  note: string
  setNote: (note: string) => void
  onResolve: (operationId: string, status: Resolution) => void
  /** Whether a command is on its way. */
  pending: boolean
}

/**
 * Adding a status here does more than colour its dot: it also gives the operation its two buttons.
 * Statuses that aren't listed get the neutral tone.
 */
const tones: Readonly<Record<string, StatusTone>> = { failed: 'error', needs_review: 'attention' }

/**
 * Looks only at the table's own keys, so a status that happens to be called `toString` wouldn't
 * pass as stuck.
 */
const isStuck = ({ status }: ProductionOperation) => Object.hasOwn(tones, status)

/**
 * The wall gets each height from this sum instead of measuring. A failed operation with an error
 * takes 62 + 36 + 42 = 140 pixels, one that needs review without an error 104, and a plain one 62.
 * The tile cuts off what overflows, so a change to its lines, padding or buttons needs these
 * numbers changed too.
 */
const operationHeight = (operation: ProductionOperation) =>
  62 + (operation.error ? 36 : 0) + (isStuck(operation) ? 42 : 0)

/** The long jobs behind a run's tasks. */
export function OperationsPanel({ operations, note, setNote, onResolve, pending }: OperationsPanelProps) {
  const copy = useStudioCopy()
  // Copies each operation's `operation_id` into `id` for the wall's items. It is memoized so that
  // typing in the note, which renders the panel again, doesn't produce new items at each key.
  const items = useMemo(
    () => operations.data?.map((operation) => ({ ...operation, id: operation.operation_id })) ?? [],
    [operations.data],
  )
  return (
    <Panel
      title={copy('Operations of a run')}
      subtitle={copy('Long-running generation and export work stays linked to its task.')}
    >
      <Textarea
        value={note}
        aria-label={copy('Optional note for resolving an operation…')}
        placeholder={copy('Optional note for resolving an operation…')}
        onChange={(event) => setNote(event.target.value)}
        className="min-h-14"
      />
      <ReadList query={operations} room="lines" empty="No long-running operations have been recorded.">
        <div className="max-h-[min(36rem,75dvh)] overflow-y-auto">
          <TileWall
            items={items}
            heightOf={operationHeight}
            className="grid-cols-1 gap-2"
            renderTile={(operation) => (
              <Operation operation={operation}>
                {isStuck(operation) && (
                  <div className="flex gap-2 pt-1">
                    <StudioButton
                      size="sm"
                      disabled={pending}
                      onClick={() => onResolve(operation.operation_id, 'queued')}
                    >
                      {copy('Retry operation')}
                    </StudioButton>
                    <StudioButton
                      variant="ghost"
                      size="sm"
                      disabled={pending || note.trim() === ''}
                      onClick={() => onResolve(operation.operation_id, 'canceled')}
                    >
                      {copy('Cancel operation')}
                    </StudioButton>
                  </div>
                )}
              </Operation>
            )}
          />
        </div>
      </ReadList>
    </Panel>
  )
}

/**
 * Draws one tile and leaves the buttons to its caller as `children`. For an operation that isn't
 * stuck these are `false`, which React renders as nothing.
 */
function Operation({ operation, children }: { operation: ProductionOperation; children: ReactNode }) {
  const copy = useStudioCopy()
  const { kind, model, message, progress, production_task_id: taskId, created_at, status, error } = operation
  // Built as one string because it serves twice: cut to one line in the tile, and in full as its
  // tooltip. The task id is shortened to its first 8 characters, and the whole part is left out if
  // there is no task.
  const facts = [
    message ?? copy('No status message'),
    `${progress}%`,
    taskId && copy('task {0}', taskId.slice(0, 8)),
    momentLabel(created_at, copy),
  ]
    .filter(Boolean)
    .join(' · ')
  return (
    <div className="size-full space-y-1 overflow-hidden rounded-control border border-hairline px-3 py-2.5">
      <p className="flex items-center justify-between gap-3">
        <span className="truncate text-ui-13 font-medium">
          {[inWords(kind), model].filter(Boolean).join(' · ')}
        </span>
        <StatusDot tone={tones[status] ?? 'neutral'} label={status} />
      </p>
      <p title={facts} className="truncate text-ui-12 text-ink-2 tabular-nums">
        {facts}
      </p>
      {error && (
        <p title={error} className="line-clamp-2 text-ui-12 wrap-anywhere text-fault">
          {error}
        </p>
      )}
      {children}
    </div>
  )
}
