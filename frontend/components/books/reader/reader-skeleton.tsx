/*
 * Holds the reader's place while a book loads, with grey shapes for a top bar, a page and a bottom
 * bar. The shapes say nothing to a screen reader, so a visually hidden status line tells that the
 * book is loading.
 */
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

export function ReaderSkeleton() {
  const copy = useStudioCopy()
  return (
    <div aria-busy className="flex min-h-0 grow flex-col">
      <p role="status" className="sr-only">
        {copy('Loading book…')}
      </p>
      <div className="flex min-h-13 items-center gap-3 border-b border-hairline">
        <Skeleton className="size-7.5 rounded-full" />
        <Skeleton className="h-5 w-44" />
        <Skeleton className="ml-auto h-7.5 w-60 rounded-full" />
      </div>
      <div className="grid min-h-0 grow place-items-center p-8">
        <Skeleton className="aspect-[8.5/11] h-full max-w-full" />
      </div>
      <Skeleton className="mx-auto my-3 h-8 w-56 rounded-full" />
    </div>
  )
}
