/*
 * Pairs a heading with an icon button that has no text of its own, so addLabel serves as both its
 * accessible name and its tooltip.
 */
import { Plus } from 'lucide-react'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'

interface OutlineHeaderProps {
  title: string
  /** What the button does, such as "New scene". */
  addLabel: string
  /**
   * Swaps the plus for a spinner and disables the button, so that a second click can't add twice;
   * isDisabled blocks it without the spinner.
   */
  isAdding: boolean
  isDisabled?: boolean
  onAdd: () => void
}

/** Stands above the scenes or chapters beside a text. */
export function OutlineHeader({ title, addLabel, isAdding, isDisabled, onAdd }: OutlineHeaderProps) {
  return (
    <div className="flex items-center justify-between gap-2 px-2 py-1">
      <h2 className="text-ui-13 font-medium text-ink-2">{title}</h2>
      <StudioButton
        size="sm"
        variant="ghost"
        iconOnly
        disabled={isDisabled || isAdding}
        aria-label={addLabel}
        title={addLabel}
        onClick={onAdd}
      >
        {isAdding ? <Spinner size="xs" /> : <Plus aria-hidden />}
      </StudioButton>
    </div>
  )
}
