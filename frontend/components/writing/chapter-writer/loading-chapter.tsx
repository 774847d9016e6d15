/*
 * Sketches a title, a short line and five lines of text, whose differing widths also serve as
 * React keys.
 */
import { Skeleton } from '@/frontend/components/ui/skeleton'

export function LoadingChapter() {
  return (
    <div aria-hidden className="mx-auto w-full max-w-[42rem] px-4 pt-10">
      <Skeleton className="h-9 w-2/3" />
      <Skeleton className="mt-3 mb-8 h-4 w-32" />
      {[92, 100, 88, 97, 60].map((width) => (
        <Skeleton key={width} className="mb-4 h-5" style={{ width: `${width}%` }} />
      ))}
    </div>
  )
}
