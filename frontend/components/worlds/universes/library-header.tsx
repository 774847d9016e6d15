/*
 * Draws the row at the top of a shelf: a title, the number of its cards and, where given, a search
 * field and an action. It keeps no state of its own, so the text in the field lives with the
 * caller and comes back in through `search`. The link for creating something stands apart, so that
 * a caller can place it here or elsewhere.
 */
import { Plus } from 'lucide-react'
import type { ReactNode } from 'react'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { StudioSearchField } from '@/frontend/components/ui/studio-search-field'
import { TabHead } from '@/frontend/components/ui/tab-toolbar'
import { Link } from '@/frontend/lib/navigation/navigation'

/** Heads what stands on a shelf of a universe. */
export function LibraryHeader({
  title,
  count,
  search,
  action,
}: {
  title: string
  /**
   * Zero is not drawn: an empty shelf shows its title alone.
   */
  count: number
  /**
   * Without it no field is drawn; the caller decides when a search is worth its room.
   */
  search?: { label: string; value: string; onChange: (query: string) => void }
  action?: ReactNode
}) {
  return (
    <TabHead className="flex-wrap gap-y-3">
      <h2 className="min-w-0 grow truncate text-ui-18">
        {title}
        {count > 0 && <span className="ml-2 text-ui-13 font-normal text-ink-2 tabular-nums">{count}</span>}
      </h2>
      {search && (
        <StudioSearchField
          label={search.label}
          query={search.value}
          onQueryChange={search.onChange}
          className="max-w-64 max-sm:order-last max-sm:max-w-none max-sm:basis-full"
        />
      )}
      {action}
    </TabHead>
  )
}

export function CreateLink({ href, children }: { href: string; children: string }) {
  return (
    <Link href={href} className={studioButtonVariants({ variant: 'primary' })}>
      <Plus aria-hidden />
      {children}
    </Link>
  )
}
