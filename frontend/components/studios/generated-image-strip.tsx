/*
 * Lays out the generated pictures as a row of tiles to select, enlarge or delete. The outputs are
 * flattened into unique items on each render, and those that failed to load are left out. The
 * selection belongs to the parent and is only reported; the failures and the place of the enlarged
 * picture are kept here. Two forms of each address travel along: the normalised one identifies a
 * picture, the stored one is displayed and handed to the delete callback.
 */
import { Maximize2, Trash2 } from 'lucide-react'
import { type ComponentProps, useState } from 'react'
import { MediaPicture } from '@/frontend/components/media/media-picture'
import { lazyScreen } from '@/frontend/components/route-switch/lazy-screen'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import type { GeneratedOutput } from '@/frontend/lib/generations/generated-output'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'
import { TraySection } from './tray-section'

/**
 * Drawn only once a picture is enlarged, so its code is loaded apart from the strip.
 */
const ImagePreviewModal = lazyScreen(
  () => import('@/frontend/components/media-viewers/image-preview-modal'),
  'ImagePreviewModal',
  '',
)

interface StudioImageItem {
  entryId: string
  /** As it is stored. */
  url: string
  /**
   * Serves as identity throughout: as list key, in the set of failures and in comparison with the
   * selected address.
   */
  normalizedUrl: string
}

interface GeneratedImageStripProps {
  generatedOutputs: GeneratedOutput[]
  /**
   * Compared with normalised addresses, so a stored one that differs from its normalised form
   * would mark no tile.
   */
  selectedOutputUrl: string | null
  onSelectOutput: (url: string | null) => void
  /**
   * Without it the tiles have no delete button. It gets the stored address, not the normalised
   * one.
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
  // Holds normalised addresses and is never emptied while the strip is mounted, so a picture that
  // failed once stays away even when new outputs arrive.
  const [failed, setFailed] = useState<ReadonlySet<string>>(new Set())
  /** The place of the picture that is shown as large as the window. */
  const [previewed, setPreviewed] = useState<number>()
  // The enlarged picture's place, the number in each description and the count in the heading all
  // refer to this filtered list. Leave the early return below the hooks, which must run on every
  // render.
  const items = imageItems(generatedOutputs).filter(({ normalizedUrl }) => !failed.has(normalizedUrl))
  if (items.length === 0) return null

  const drop = (url: string) => {
    // Copied, not changed in place: React would take the same set for no change and keep the
    // broken tile.
    setFailed((current) => new Set(current).add(url))
    // A picture that is no longer offered must not stay selected in the parent.
    if (url === selectedOutputUrl) onSelectOutput(null)
  }
  // A double click fires the single clicks as well, so it selects the picture besides enlarging
  // it.
  return (
    <TraySection label={copy('Made so far')} meta={items.length}>
      <ul className="flex gap-2 overflow-x-auto p-0.5 pb-2">
        {items.map(({ entryId, url, normalizedUrl }, index) => (
          <li key={normalizedUrl} className="group relative shrink-0">
            <button
              type="button"
              aria-pressed={normalizedUrl === selectedOutputUrl}
              onClick={() => onSelectOutput(normalizedUrl)}
              onDoubleClick={() => setPreviewed(index)}
              className={cn(
                'block size-22 overflow-hidden rounded-control bg-surface-2 ring-ink transition-shadow duration-150 motion-reduce:transition-none',
                normalizedUrl === selectedOutputUrl && 'ring-2',
              )}
            >
              <MediaPicture
                src={url}
                alt={copy('Generated image {0}', index + 1)}
                onError={() => drop(normalizedUrl)}
              />
            </button>
            <TileButton label={copy('Preview')} className="left-1" onClick={() => setPreviewed(index)}>
              <Maximize2 className="size-3" aria-hidden />
            </TileButton>
            {onDeleteGenerated && (
              <TileButton
                label={copy('Delete')}
                className="right-1"
                onClick={() => void onDeleteGenerated(entryId, url, 'image')}
              >
                <Trash2 className="size-3" aria-hidden />
              </TileButton>
            )}
          </li>
        ))}
      </ul>
      {previewed !== undefined && (
        <ImagePreviewModal
          imageUrl={items[previewed]?.url}
          title={copy('Generated images')}
          galleryImages={items.map(({ url }) => url)}
          currentIndex={previewed}
          onNavigate={setPreviewed}
          onClose={() => setPreviewed(undefined)}
        />
      )}
    </TraySection>
  )
}

/** Shows itself under the pointer, and always where there is none. */
function TileButton({ label, className, ...button }: ComponentProps<'button'> & { label: string }) {
  // `className` is taken out of the rest and merged. Left in, it would replace the button's own
  // classes, since the rest is spread last.
  return (
    <Tooltip label={label}>
      <button
        type="button"
        aria-label={label}
        className={cn(
          'absolute top-1 grid size-6 place-items-center rounded-full bg-black/55 text-white opacity-0 backdrop-blur-md transition-opacity duration-150 group-hover:opacity-100 focus-visible:opacity-100 hover:bg-black/75 motion-reduce:transition-none pointer-coarse:opacity-100',
          className,
        )}
        {...button}
      />
    </Tooltip>
  )
}

/** Every picture once, under the take that holds it first. */
export function imageItems(outputs: GeneratedOutput[]): StudioImageItem[] {
  // A map returns its values in the order they were first added, so the pictures keep the order of
  // the outputs given.
  const items = new Map<string, StudioImageItem>()
  for (const { id, media } of outputs) {
    // Outputs without media, or with another type of it, add nothing.
    for (const url of media?.type === 'image' ? media.urls : []) {
      const normalizedUrl = normalizeMediaUrl(url)
      // The first one wins: a take A with x and y followed by B with y and z gives x and y under A
      // and only z under B. An address that normalises to nothing is skipped.
      if (normalizedUrl && !items.has(normalizedUrl)) {
        items.set(normalizedUrl, { entryId: id, url: url.trim(), normalizedUrl })
      }
    }
  }
  return [...items.values()]
}
