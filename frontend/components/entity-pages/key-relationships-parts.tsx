/*
 * Small pieces around a list of relationships: its heading, which is left out when the title is
 * empty, and its placeholder while loading.
 */
import { Skeleton } from '@/frontend/components/ui/skeleton'

export function KeyRelationshipsHeader({ title }: { title: string }) {
  return title && <h3 className="text-ui-13 font-medium text-ink-2">{title}</h3>
}

/** Two categories that are still loading. */
export function LoadingCategories() {
  // The widths double as React keys, so they must differ.
  return ['w-16', 'w-20'].map((width) => (
    <div key={width} aria-hidden>
      <Skeleton className={`h-3 ${width}`} />
      <div className="mt-2 flex gap-1.5">
        <Skeleton className="h-8 w-28 rounded-full" />
        <Skeleton className="h-8 w-36 rounded-full" />
      </div>
    </div>
  ))
}
