/*
 * Holds the room of the editor while it opens: a column of three small blocks, left out on narrow
 * screens, beside one large block, with a status text for screen readers alone.
 */
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/**
 * Small and large blocks share one shape, 2079 wide to 2953 high.
 */
const pageClass = 'aspect-[2079/2953] rounded-[3px]'

/** Pages in the place of those that are on their way. */
export function LoadingPages() {
  const copy = useStudioCopy()
  return (
    <div aria-busy className="flex min-h-0 grow gap-6 p-4">
      <p role="status" className="sr-only">
        {copy('Opening the chapter…')}
      </p>
      <div className="flex w-20 shrink-0 flex-col gap-6 max-sm:hidden">
        <Skeleton className={pageClass} />
        <Skeleton className={pageClass} />
        <Skeleton className={pageClass} />
      </div>
      <div className="flex min-h-0 min-w-0 grow justify-center">
        <Skeleton className={`h-full max-w-full ${pageClass}`} />
      </div>
    </div>
  )
}
