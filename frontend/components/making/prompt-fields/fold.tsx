/*
 * Hides extra content below a clickable summary line, leaving the opening and closing to the
 * browser's details element.
 */
import { ChevronRight } from 'lucide-react'
import type { ReactNode } from 'react'

/** What only some prompts need, below a line that opens it. */
export function Fold({
  summary,
  defaultOpen = false,
  children,
}: {
  summary: ReactNode
  /**
   * React writes the attribute again only when this prop changes, so a fold the user toggled
   * survives ordinary renders.
   */
  defaultOpen?: boolean
  children: ReactNode
}) {
  return (
    <details open={defaultOpen} className="group/fold">
      <summary className="flex cursor-pointer list-none items-center gap-1.5 rounded-control py-1 text-ui-13 font-medium text-ink-2 select-none hover:text-ink [&::-webkit-details-marker]:hidden">
        <ChevronRight
          className="size-4 shrink-0 transition-transform duration-150 group-open/fold:rotate-90 motion-reduce:transition-none"
          aria-hidden
        />
        {summary}
      </summary>
      <div className="flex flex-col gap-4 pt-3">{children}</div>
    </details>
  )
}
