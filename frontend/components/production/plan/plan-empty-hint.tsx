/*
 * Shows a hint in the middle of an empty plan, worded for the kind of production.
 */
import { Naming } from '@/frontend/components/ui/confirmation-dialog'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { ProductionKind } from '@/frontend/lib/production/production-run'

/**
 * The record type demands a sentence for every production kind, so a new kind doesn't compile
 * until it has one here.
 */
const hints: Record<ProductionKind, string> = {
  movie: text('Open {0} or right-click the canvas to place a movie production function.'),
  book: text('Open {0} or right-click the canvas to place a book production function.'),
  comic: text('Open {0} or right-click the canvas to place a comic production function.'),
  manga: text('Open {0} or right-click the canvas to place a manga production function.'),
}

/** Says how a plan without steps gets its first one. */
export function PlanEmptyHint({ format }: { format: ProductionKind }) {
  const copy = useStudioCopy()
  // Lets the pointer through, so a right-click on the words still reaches what lies below them.
  return (
    <p className="pointer-events-none absolute inset-0 m-auto h-fit max-w-72 text-center text-ui-13 text-balance text-ink-2">
      <Naming text={copy(hints[format])} name="Add step" />
    </p>
  )
}
