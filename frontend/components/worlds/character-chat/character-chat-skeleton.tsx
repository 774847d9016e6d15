import { Skeleton } from '@/frontend/components/ui/skeleton'
import { cn } from '@/frontend/lib/styling/cn'

/**
 * Each width may occur only once, as it is also the row's key. Rows 0, 2 and 4 stand on the right
 * like the user's own messages, the others on the left.
 */
const widths = ['w-2/5', 'w-3/5', 'w-1/3', 'w-1/2', 'w-1/4', 'w-2/3']

export function MessagesSkeleton() {
  return (
    <div className="mx-auto flex w-full max-w-3xl flex-col gap-6">
      {widths.map((width, index) => (
        <Skeleton key={width} className={cn('h-11 rounded-surface', width, index % 2 === 0 && 'self-end')} />
      ))}
    </div>
  )
}

export function CharacterChatSkeleton() {
  return (
    <>
      <div className="flex h-16 shrink-0 items-center gap-3 border-b border-hairline px-4">
        <Skeleton className="size-9 rounded-full" />
        <Skeleton className="h-4 w-40" />
      </div>
      <div className="min-h-0 flex-1 overflow-hidden p-4">
        <MessagesSkeleton />
      </div>
      <div className="p-4 pt-0">
        <Skeleton className="mx-auto h-[82px] w-full max-w-3xl rounded-sheet" />
      </div>
    </>
  )
}
