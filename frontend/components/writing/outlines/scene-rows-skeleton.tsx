/*
 * Marks the list as busy for assistive technology and hides the grey rows from it, using each
 * index as a key because the rows never change places.
 */
import { Skeleton } from '@/frontend/components/ui/skeleton'

/** Holds the place of an outline's rows while they load. */
export function SceneRowsSkeleton({ count = 3 }: { count?: number }) {
  return (
    <ul aria-busy className="flex flex-col gap-1">
      {Array.from({ length: count }, (_, row) => (
        <li key={row} aria-hidden className="grid grid-cols-[auto_1fr] items-center gap-4 px-3 py-4">
          <Skeleton className="size-8" />
          <span className="flex flex-col gap-2">
            <Skeleton className="h-4 w-1/2" />
            <Skeleton className="h-3 w-1/3" />
          </span>
        </li>
      ))}
    </ul>
  )
}
