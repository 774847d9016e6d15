/*
 * Shows the pictures of a list of generated outputs as a row of thumbnails that can be selected
 * and, when the caller passes a handler, deleted. The outputs are first flattened to one item per
 * normalized address, and that address then serves as React key, as selection value and as the
 * mark of a picture that failed to load. The selection belongs to the caller; only the set of
 * failed addresses is kept here.
 */
import { Trash2 } from 'lucide-react'
import { useState } from 'react'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import type { GeneratedOutput } from '@/frontend/lib/generations/generated-output'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'
import { TraySection } from './tray-section'

interface StudioImageItem {
  entryId: string
  /** As it is stored. */
  url: string
  normalizedUrl: string
}

interface GeneratedImageStripProps {
  generatedOutputs: GeneratedOutput[]
  selectedOutputUrl: string | null
  onSelectOutput: (url: string | null) => void
  /**
   * Gets the stored address, trimmed but not normalized, and the id of the output that holds it
   * first. Without this handler no delete button is drawn.
   */
  onDeleteGenerated?: (entryId: string, url: string, mediaType: 'image') => void | Promise<void>
}

/** All pictures made since the dialog opened, the newest first. */
export function GeneratedImageStrip({
  generatedOutputs,
  selectedOutputUrl,
  onSelectOutput,
  onDeleteGenerated,
}: GeneratedImageStripProps) {
  const copy = useStudioCopy()
  const [failed, setFailed] = useState<ReadonlySet<string>>(new Set())
  // Failed pictures also leave the count in the heading: three items with one broken show 2. When
  // the last one fails, the whole section goes.
  const items = imageItems(generatedOutputs).filter(({ normalizedUrl }) => !failed.has(normalizedUrl))
  if (items.length === 0) return null

  const drop = (url: string) => {
    // A new Set is needed because React ignores a state that is the same object, and the updater
    // form keeps both addresses when two pictures fail together.
    setFailed((current) => new Set(current).add(url))
    // A picture that has left the row can't stay selected, so the caller is told to clear it.
    if (url === selectedOutputUrl) onSelectOutput(null)
  }
  return (
    <TraySection label={copy('Made so far')} meta={items.length}>
      <ul className="flex gap-2 overflow-x-auto p-0.5 pb-2">
        {items.map(({ entryId, url, normalizedUrl }, index) => (
          <li key={normalizedUrl} className="group relative shrink-0">
            <button
              type="button"
              aria-pressed={normalizedUrl === selectedOutputUrl}
              onClick={() => onSelectOutput(normalizedUrl)}
              className={cn(
                'block size-22 overflow-hidden rounded-control bg-surface-2 ring-ink transition-shadow duration-150 motion-reduce:transition-none',
                normalizedUrl === selectedOutputUrl && 'ring-2',
              )}
            >
              <img
                src={normalizedUrl}
                alt={copy('Generated image {0}', index + 1)}
                onError={() => drop(normalizedUrl)}
                className="size-full object-cover"
              />
            </button>
            {onDeleteGenerated && (
              <Tooltip label={copy('Delete')}>
                <button
                  type="button"
                  aria-label={copy('Delete')}
                  onClick={() => void onDeleteGenerated(entryId, url, 'image')}
                  className="absolute top-1 right-1 grid size-6 place-items-center rounded-full bg-black/55 text-white opacity-0 backdrop-blur-md transition-opacity duration-150 group-hover:opacity-100 focus-visible:opacity-100 hover:bg-black/75 motion-reduce:transition-none pointer-coarse:opacity-100"
                >
                  <Trash2 className="size-3" aria-hidden />
                </button>
              </Tooltip>
            )}
          </li>
        ))}
      </ul>
    </TraySection>
  )
}

/** Every picture once, under the take that holds it first. */
export function imageItems(outputs: GeneratedOutput[]): StudioImageItem[] {
  const items = new Map<string, StudioImageItem>()
  for (const { id, media } of outputs) {
    for (const url of media?.type === 'image' ? media.urls : []) {
      const normalizedUrl = normalizeMediaUrl(url)
      // The first output in the list wins: when two outputs hold the same picture, one item
      // remains, with the id of the earlier one. The Map keeps this order for the row, and an
      // address that normalizes to nothing is skipped.
      if (normalizedUrl && !items.has(normalizedUrl)) {
        items.set(normalizedUrl, { entryId: id, url: url.trim(), normalizedUrl })
      }
    }
  }
  return [...items.values()]
}
