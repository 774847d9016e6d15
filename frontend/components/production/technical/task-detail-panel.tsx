/*
 * Shows one task in full, with its blockers, attempts, operation, costs and raw output, and offers
 * the commands for it. TaskDetailPanel picks between three states: nothing selected, selected but
 * not yet read, and open. OpenTask draws the last and passes the note and the handlers on to
 * Controls. No state is kept here: the note, the pending flag and the carrying out of a command
 * all belong to the parent.
 */
import { ReadList } from '@/frontend/components/ui/read-list'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import type { Reading } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'
import {
  inWords,
  nextActionLabel,
  productionStatusLabel,
  roleLabel,
} from '@/frontend/lib/production/production-labels'
import type { ProductionTask } from '@/frontend/lib/production/production-task'
import type { ProductionCostEntry } from '@/frontend/lib/production/run-costs'
import { MetricTile, Panel, WarningList } from './panel'

/**
 * These words are handed to onAction as they are; the labels on the buttons are kept apart from
 * them.
 */
export type TaskAction = 'retry' | 'rework' | 'skip' | 'cancel'

/**
 * The order here is the order of the buttons. The labels are set outside any component, where the
 * copy function of the hook isn't at hand, so Controls passes them through copy when it draws
 * them.
 */
const actions: readonly { action: TaskAction; label: string }[] = [
  { action: 'retry', label: text('Retry') },
  { action: 'rework', label: text('Rework') },
  { action: 'skip', label: text('Skip') },
  { action: 'cancel', label: text('Cancel task') },
]

/**
 * The statuses that allow a retry. Pending, running, succeeded and skipped tasks get a disabled
 * button. As a set of plain strings it isn't checked against the statuses of a task, so a renamed
 * status has to be changed here by hand.
 */
const retried = new Set<string>(['failed', 'blocked', 'needs_review', 'canceled'])

/**
 * The text field is controlled: what is typed appears only once the parent has taken it through
 * setNote and passed it back as note.
 */
interface TaskControls {
  note: string
  setNote: (note: string) => void
  onAction: (action: TaskAction) => void
  /** Whether a command is on its way. */
  pending: boolean
}

interface TaskDetailPanelProps extends TaskControls {
  isSelected: boolean
  task: Reading & { data?: ProductionTask }
  /** What the ledger says of the task. */
  cost?: readonly ProductionCostEntry[]
}

/** What a task waits for, has made and has cost, and what can be done about it. */
export function TaskDetailPanel({ isSelected, task, ...details }: TaskDetailPanelProps) {
  const copy = useStudioCopy()
  // Both conditions count. Data without a selection is ignored, so a task read earlier doesn't
  // stay open; a selection without data falls through to ReadList, which gets the reading itself.
  if (isSelected && task.data) return <OpenTask task={task.data} {...details} />
  return (
    <Panel title={copy('Task')}>
      {isSelected ? (
        <ReadList query={task} empty="" />
      ) : (
        <p className="py-12 text-center text-ui-13 text-balance text-ink-2">
          Select a task to inspect attempts, blockers, output, operations and controls.
        </p>
      )}
    </Panel>
  )
}

/**
 * Here the task is the plain record and no longer a reading, so OpenTask needs no check for
 * missing data.
 */
type OpenTaskProps = Omit<TaskDetailPanelProps, 'isSelected' | 'task'> & { task: ProductionTask }

/**
 * Without a cost the list is empty and the whole ledger section is left out. The three warning
 * lists below vanish in the same way when they have no items, so a task that nothing holds up
 * shows none of them.
 */
function OpenTask({ task, cost = [], ...controls }: OpenTaskProps) {
  const copy = useStudioCopy()
  const dollars = (amount: number) => formatDollars(amount, copy, 2)
  const { role, status, operation, output, next_action: next } = task
  return (
    <Panel
      title={task.name}
      subtitle={[roleLabel(role, copy), productionStatusLabel(status, copy)].join(' · ')}
      action={<StatusDot label={next ? nextActionLabel(next, copy) : copy('inspect')} />}
    >
      {task.error && <p className="text-ui-13 wrap-anywhere text-fault">{task.error}</p>}
      <WarningList
        title={copy('Blocked by dependencies')}
        items={task.blocking_dependencies.map(({ name }) => name)}
      />
      <WarningList title={copy('Waiting for approval')} items={task.gate_blockers.map(({ name }) => name)} />
      <WarningList
        title={copy('Lease conflict')}
        items={task.lease_conflicts.map(({ agent_id, sequence_id }) => `${agent_id} · ${sequence_id}`)}
      />
      <dl className="grid grid-cols-2 gap-2">
        <MetricTile label={copy('Attempts')} value={`${task.attempt_count}/${task.max_attempts}`} />
        <MetricTile label={copy('Output keys')} value={String(Object.keys(output).length)} />
      </dl>
      {operation && (
        <div className="text-ui-13">
          <p className="font-medium">{copy('Operation · {0}', operation.status)}</p>
          <p className="text-ink-2 tabular-nums">
            {inWords(operation.kind)} · {operation.progress}%
          </p>
        </div>
      )}
      {cost.length > 0 && (
        <div className="text-ui-13">
          <h3 className="text-ui-13">{copy('Cost ledger')}</h3>
          <ul className="text-ink-2 tabular-nums">
            {cost.map((entry, place) => (
              <li key={place}>
                {entry.status} ·{' '}
                {copy('{0} actual · {1} reserved', dollars(entry.actual_usd), dollars(entry.reserved_usd))}
              </li>
            ))}
          </ul>
        </div>
      )}
      <pre
        // Long ones are scrolled, also with the keys.
        tabIndex={0}
        aria-label={copy('Output of a task')}
        className="max-h-64 overflow-auto rounded-control bg-ink/5 p-3 font-mono text-ui-11 whitespace-pre-wrap wrap-anywhere text-ink-2"
      >
        {JSON.stringify(output, null, 2)}
      </pre>
      <Controls status={status} {...controls} />
    </Panel>
  )
}

/**
 * Draws all four buttons at all times and disables those that don't apply, so they keep their
 * places while the note or the status changes.
 */
function Controls({
  status,
  note,
  setNote,
  onAction,
  pending,
}: TaskControls & Pick<ProductionTask, 'status'>) {
  const copy = useStudioCopy()
  // A retry depends on the status alone, the other three on the note alone. A failed task with an
  // empty note can only be retried. A running one with the note "wrong pose" can be reworked,
  // skipped or cancelled, but not retried. A note of mere spaces counts as empty. While a command
  // is pending, all four are disabled.
  const isAllowed = (action: TaskAction) => (action === 'retry' ? retried.has(status) : note.trim() !== '')
  return (
    <div className="space-y-3">
      <Textarea
        value={note}
        aria-label={copy('Note or reason for this action')}
        placeholder={copy('Note or reason for this action')}
        onChange={(event) => setNote(event.target.value)}
      />
      <div className="flex flex-wrap gap-2">
        {actions.map(({ action, label }) => (
          <StudioButton
            key={action}
            size="sm"
            disabled={pending || !isAllowed(action)}
            onClick={() => onAction(action)}
          >
            {copy(label)}
          </StudioButton>
        ))}
      </div>
    </div>
  )
}
