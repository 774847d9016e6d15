/*
 * Draws a task as a button of two lines, plus its error if there is one, and tells beforehand how
 * high that button will be. The list asks taskRowHeight for the height, and TaskRow fills the
 * place it is given and hides what overflows. The two must therefore change together: other
 * paddings, text sizes or lines need other numbers.
 */
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { productionStatusLabel } from '@/frontend/lib/production/production-labels'
import type { ProductionTask } from '@/frontend/lib/production/production-task'
import { cn } from '@/frontend/lib/styling/cn'
import type { StatusTone } from '@/frontend/lib/styling/tones'

/**
 * Statuses without an entry, such as pending, canceled and skipped, get the neutral tone in
 * TaskStatus.
 */
const tones: Readonly<Record<string, StatusTone>> = {
  succeeded: 'ready',
  running: 'busy',
  needs_review: 'attention',
  blocked: 'attention',
  failed: 'error',
}

export function TaskStatus({ status }: Pick<ProductionTask, 'status'>) {
  const copy = useStudioCopy()
  return <StatusDot tone={tones[status] ?? 'neutral'} label={productionStatusLabel(status, copy)} />
}

/** Every row of this height has its place, whether it is drawn or not. */
export function taskRowHeight({ error = '' }: ProductionTask, width: number): number {
  if (!error) return 60
  // Estimates from the length of the text whether the error needs a second line, without measuring
  // it. At a width of 326 there is room for 300: 46 letters make 299 and give 82, 47 make 305.5
  // and give 98.
  const isLong = error.length * widestLetter > width - 26
  // There is no third step, because TaskRow cuts the error off after two lines.
  return isLong ? 98 : 82
}

/**
 * A larger value gives more rows the height for two lines; a smaller one risks cutting off the
 * second.
 */
const widestLetter = 6.5

interface TaskRowProps {
  task: ProductionTask
  selected: boolean
  onClick: () => void
}

export function TaskRow({ task, selected, onClick }: TaskRowProps) {
  const copy = useStudioCopy()
  const { name, status, attempt_count, max_attempts, target_type, target_id, operation_id, error } = task
  // Entries that come out empty are dropped before joining, so no separator is left without words
  // beside it. A target_id shows only together with a target_type.
  const facts = [
    copy('Attempt {0}/{1}', attempt_count, max_attempts),
    target_type && [target_type, target_id].filter(Boolean).join(' · '),
    operation_id && copy('operation linked'),
  ]
  return (
    <button
      type="button"
      aria-pressed={selected}
      onClick={onClick}
      className={cn(
        'flex size-full flex-col gap-1 overflow-hidden rounded-control border border-hairline px-3 py-2.5 text-left transition-colors focus-visible:-outline-offset-2 motion-reduce:transition-none',
        selected ? 'bg-ink/8' : 'hover:bg-ink/4',
      )}
    >
      <span className="flex w-full items-center justify-between gap-3">
        <span title={name} className="truncate text-ui-13 font-medium">
          {name}
        </span>
        <TaskStatus status={status} />
      </span>
      <span className="w-full truncate text-ui-12 text-ink-2 tabular-nums">
        {facts.filter(Boolean).join('  ·  ')}
      </span>
      {error && (
        <span title={error} className="line-clamp-2 text-ui-12 wrap-anywhere text-fault">
          {error}
        </span>
      )}
    </button>
  )
}
