/*
 * Draws the small square at the start of a launcher row. A picture is tried first and loaded
 * lazily; if there is none, or it fails, the row's icon stands in, toned by kind where there is
 * one.
 */
import { useState } from 'react'
import { smallerPictures } from '@/frontend/lib/media/smaller-pictures'
import { cn } from '@/frontend/lib/styling/cn'
import type { LauncherEntry } from './launcher-entry'
import { kindTones } from './launcher-icons'

/** The picture of what a row leads to; without one that loads, its icon. */
export function LauncherEntryIcon({ item: { icon: Icon, imageUrl, kind } }: { item: LauncherEntry }) {
  // Remembers which address failed, not merely that one did, so a row that receives another
  // picture tries it.
  const [failedUrl, setFailedUrl] = useState<string>()
  return (
    <span className="grid size-8 shrink-0 place-items-center overflow-hidden rounded-[8px] bg-ink/6 text-ink-2">
      {imageUrl && imageUrl !== failedUrl ? (
        <img
          loading="lazy"
          srcSet={smallerPictures(imageUrl)}
          sizes="32px"
          src={imageUrl}
          alt=""
          decoding="async"
          className="size-full object-cover"
          onError={() => setFailedUrl(imageUrl)}
        />
      ) : (
        <Icon aria-hidden className={cn('size-4', kind && kindTones[kind])} />
      )}
    </span>
  )
}
