/*
 * Holds the place of the settings page while it loads, with grey shapes for the heading, the
 * navigation pills and the sections. It takes no data: the number arrays only set how many shapes
 * there are and serve as their keys.
 */
import { Skeleton } from '@/frontend/components/ui/skeleton'

export function SettingsPageSkeleton() {
  return (
    <div aria-busy className="mx-auto flex w-full max-w-[1180px] flex-col gap-6">
      <div className="flex flex-col gap-2">
        <Skeleton className="h-7 w-40" />
        <Skeleton className="h-4 w-80 max-w-full" />
      </div>
      <div className="flex gap-2">
        {[0, 1, 2, 3].map((pill) => (
          <Skeleton key={pill} className="h-8 w-24 rounded-full" />
        ))}
      </div>
      {[0, 1, 2].map((section) => (
        <div key={section} className="flex flex-col gap-2">
          <Skeleton className="h-6 w-36" />
          <Skeleton className="h-4 w-64 max-w-full" />
          <Skeleton className="mt-2 h-40" />
        </div>
      ))}
    </div>
  )
}
