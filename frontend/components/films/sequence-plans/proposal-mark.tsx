/*
 * Shows a plan's mark as a coloured dot with a word, both looked up in PLAN_MARKS. A caller can
 * replace the word, and can choose a glass pill for use on top of a picture.
 */
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { PLAN_MARKS, type PlanMark } from '@/frontend/lib/films/sequence-plans/plan-marks'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

interface ProposalMarkProps {
  /**
   * Serves as the key into PLAN_MARKS, and is also written to the data-proposal-mark attribute.
   */
  mark: PlanMark
  /** In place of the mark’s usual word. */
  label?: string
  onPicture?: boolean
}

/** What a plan does with a shot, in a word. */
export function ProposalMark({ mark, label, onPicture = false }: ProposalMarkProps) {
  const copy = useStudioCopy()
  const { tone, label: word } = PLAN_MARKS[mark]
  // Used only off a picture, since the pill brings its own white text. Only the text colour is
  // chosen here; the dot takes its tone from PLAN_MARKS.
  const text = mark === 'removal' ? 'text-attention' : mark === 'kept' ? 'text-ink-2' : 'text-ink'
  return (
    <span
      data-proposal-mark={mark}
      className={cn(
        'inline-flex items-center gap-1.5 text-ui-12 whitespace-nowrap',
        onPicture ? 'dark rounded-full bg-glass px-2 py-0.5 text-white backdrop-blur-md' : text,
      )}
    >
      <StatusDot tone={tone} aria-hidden />
      {label ?? copy(word)}
    </span>
  )
}
