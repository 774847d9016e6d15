/*
 * Provides the labelled blocks of a direction form and the small info button that explains a
 * heading in a tooltip. The block shows that button when it has a hint, and the button can also be
 * used by itself.
 */
import { Info } from 'lucide-react'
import type { ReactNode, SyntheticEvent } from 'react'
import { Tooltip } from '@/frontend/components/ui/tooltip'

/** A block of a direction form. */
export function DirectionSection({
  icon,
  label,
  hint,
  hideHeading = false,
  children,
}: {
  icon?: ReactNode
  label: string
  /**
   * Part of the heading, so hideHeading takes it away too.
   */
  hint?: string
  /**
   * The section keeps its label for screen readers even then.
   */
  hideHeading?: boolean
  children: ReactNode
}) {
  return (
    <section aria-label={label} className="flex flex-col gap-4">
      {!hideHeading && (
        <div className="flex items-center gap-2">
          {icon && (
            <span aria-hidden className="text-ink-2 [&_svg]:size-4">
              {icon}
            </span>
          )}
          <h4 className="text-ui-13 font-semibold">{label}</h4>
          {hint && <StudioInfoHint label={hint} />}
        </div>
      )}
      {children}
    </section>
  )
}

/** It may stand inside a label or a summary, which must not hear its clicks. */
const keepToItself = (event: SyntheticEvent) => event.stopPropagation()

/**
 * With a name, the button is announced by that and the label becomes its description. Without one,
 * the label is the name and the description is left out, as it would be read twice.
 */
export function StudioInfoHint({ label, name }: { label: string; name?: string }) {
  return (
    <Tooltip label={label}>
      <button
        type="button"
        aria-label={name ?? label}
        aria-description={name && label}
        onClick={keepToItself}
        onPointerDown={keepToItself}
        className="grid size-6 shrink-0 place-items-center rounded-full text-ink-2 hover:bg-ink/7 hover:text-ink"
      >
        <Info aria-hidden className="size-3.5" />
      </button>
    </Tooltip>
  )
}
