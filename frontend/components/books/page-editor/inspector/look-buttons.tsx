/*
 * Draws a labelled group of buttons, one for each look, and hands back the one pressed. No look is
 * marked as chosen.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { FieldLabelRow } from '../controls/field-label-row'

interface LookButtonsProps<Look> {
  label: string
  looks: readonly Look[]
  /**
   * Gets the object from `looks` itself, so the caller can use fields beyond `id` and `name`
   * without searching for it.
   */
  onApply: (look: Look) => void
}

/** Whole looks, each applied with one press. */
export function LookButtons<Look extends { id: string; name: string }>({
  label,
  looks,
  onApply,
}: LookButtonsProps<Look>) {
  return (
    <div role="group" aria-label={label}>
      <FieldLabelRow label={label} />
      <div className="flex flex-wrap gap-2">
        {looks.map((look) => (
          <StudioButton key={look.id} size="sm" className="max-w-full" onClick={() => onApply(look)}>
            <span className="truncate">{look.name}</span>
          </StudioButton>
        ))}
      </div>
    </div>
  )
}
