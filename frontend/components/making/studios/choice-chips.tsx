/*
 * Shows choices as a row of chips that ends in a dashed button leading further. The caller holds
 * the selection: activeId marks a chip, and a click merely reports the choice.
 */
import { ChipButton } from '@/frontend/components/ui/chip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/**
 * The least that a choice must have. Richer objects may be passed, and onToggle hands back the
 * same object with its full type.
 */
interface Chip {
  id: string
  /** As it is shown. */
  label: string
}

/** A few choices at hand, and the way to all others. */
export function ChoiceChips<Choice extends Chip>({
  label,
  choices,
  activeId,
  onToggle,
  onMore,
}: {
  label: string
  choices: readonly Choice[]
  activeId?: string
  /**
   * Called for the active chip as well, so switching it off is up to the caller.
   */
  onToggle: (choice: Choice) => void
  /**
   * Its button stays when there are no choices, and then reads "Browse templates" instead of
   * "More…".
   */
  onMore: () => void
}) {
  const copy = useStudioCopy()
  return (
    <div role="group" aria-label={label} className="flex flex-wrap gap-1.5">
      {choices.map((choice) => (
        <ChipButton
          key={choice.id}
          label={choice.label}
          selected={choice.id === activeId}
          onClick={() => onToggle(choice)}
          className={choice.id === activeId ? undefined : 'bg-ink/5 hover:bg-ink/10'}
        />
      ))}
      <button
        type="button"
        onClick={onMore}
        className="h-7 rounded-full border border-dashed border-ink/25 px-3 text-ui-12 font-medium text-ink-2 transition-colors duration-150 hover:border-ink/45 hover:text-ink motion-reduce:transition-none"
      >
        {copy(choices.length > 0 ? 'More…' : 'Browse templates')}
      </button>
    </div>
  )
}
