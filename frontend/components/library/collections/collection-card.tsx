/*
 * Shows one collection as a link to its page, with a cover, name, description and count. The cover
 * is made from the previews that came with the collection or, when there are none, from the
 * members of its detail, which is then read separately. An empty collection goes without that
 * second reading.
 */
import { ArrowUpRight, Folder } from 'lucide-react'
import { memo } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Collection } from '@/frontend/lib/library/collections/collections-api'
import { coverMedia } from '@/frontend/lib/library/collections/cover-media'
import { useCollection } from '@/frontend/lib/library/collections/use-collections'
import { Link } from '@/frontend/lib/navigation/navigation'
import { CollectionCover } from './collection-cover'
import { itemCount } from './item-count'

/**
 * The memo compares the collection by identity, so a change has to arrive as a new object to be
 * drawn.
 */
export const CollectionCard = memo(function CollectionCard({ collection }: { collection: Collection }) {
  const copy = useStudioCopy()
  const { id, name, description, universe_id, member_count, preview_media } = collection
  // An empty list is treated like a missing one. With 12 members and no previews the detail is
  // asked for by id; with 0 members the hook gets undefined instead, as there would be nothing to
  // show.
  const previews = preview_media?.length ? preview_media : undefined
  // Only some services send previews with the list.
  const detail = useCollection(previews || member_count === 0 ? undefined : id)
  // The id is encoded because a slash or question mark in it would otherwise change the route.
  return (
    <Link
      href={`/studio/collections/${encodeURIComponent(id)}`}
      className="group flex h-full flex-col gap-3 rounded-sheet border border-hairline bg-surface-1 p-1.5 pb-3.5 transition-colors duration-150 hover:border-ink/25 motion-reduce:transition-none"
    >
      <CollectionCover
        media={coverMedia(previews ?? detail.data?.members ?? [])}
        loading={detail.isLoading}
      />
      <span className="flex items-center gap-3 px-2">
        <span className="grid size-9 shrink-0 place-items-center rounded-control bg-ink/7 text-ink-2">
          <Folder aria-hidden className="size-4.5" />
        </span>
        <span className="min-w-0 flex-1">
          <span className="block truncate text-ui-13 font-semibold">{name}</span>
          {description && <span className="block truncate text-ui-12 text-ink-2">{description}</span>}
          <span className="block truncate text-ui-12 text-ink-2 tabular-nums">
            {itemCount(member_count, copy)}
            {universe_id && ` · ${copy('Universe')}`}
          </span>
        </span>
        <ArrowUpRight
          aria-hidden
          className="size-4 shrink-0 self-start text-ink-2 transition-[translate] duration-200 group-hover:translate-x-0.5 group-hover:-translate-y-0.5 motion-reduce:transition-none"
        />
      </span>
    </Link>
  )
})
