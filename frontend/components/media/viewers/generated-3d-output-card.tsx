/*
 * Shows one made 3D file as a tile and opens it in a dialog. The tile hands the address to the
 * viewer as it came, and the viewer turns it into a proxy address itself, while the dialog gets
 * one that is already turned. Two pieces of state steer the card: the time of opening, which also
 * tells whether the dialog is open, and whether loading has failed, which swaps the live view for
 * a still. Deleting is left to the owner, as the card merely calls back.
 */
import { Maximize2, Trash2 } from 'lucide-react'
import { type ComponentProps, useState } from 'react'
import { Viewer3D } from '@/frontend/components/media/viewers-3d/viewer-3d'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { toProxy3DMediaUrl } from '@/frontend/lib/media/media-urls'
import type { Gallery3dEntry } from '@/frontend/lib/records/entity-records'
import { cn } from '@/frontend/lib/styling/cn'
import { threeDLabels, ThreeDStill } from './three-d-still'
import { ThreeDViewerDialog } from './three-d-viewer-dialog'

interface Generated3DOutputCardProps {
  url: string
  kind: Gallery3dEntry['kind']
  /** Its place among the results. */
  index: number
  entityName?: string
  /** A small tile without a caption. */
  compact?: boolean
  /**
   * Lifts the width limit of max-w-55. A compact tile has its own size and isn't changed by it.
   */
  fullWidth?: boolean
  onDelete?: () => void
  isDeleting?: boolean
  /** Its file can't be shown. */
  onLoadError?: () => void
}

/** A 3D model or splat that was made, as a square tile that opens large. */
export function Generated3DOutputCard({
  url,
  kind,
  index,
  entityName,
  compact = false,
  fullWidth = false,
  onDelete,
  isDeleting = false,
  onLoadError,
}: Generated3DOutputCardProps) {
  const copy = useStudioCopy()
  // Empty means closed. Otherwise it is the time of the last opening, which the dialog's entry
  // takes as its created_at, so one state serves both.
  const [openedAt, setOpenedAt] = useState('')
  // Nothing sets this back, so a failed card stays with its still. The grid keys its cards by
  // address, and another file thus gets a card that starts afresh.
  const [hasFailed, setFailed] = useState(false)
  // Reached for models; Viewer3D doesn't pass it on to splats.
  const fail = () => {
    setFailed(true)
    onLoadError?.()
  }
  const open = () => setOpenedAt(new Date().toISOString())
  const label = copy(threeDLabels[kind])
  return (
    <div
      className={cn(
        'group/card dark relative aspect-square overflow-hidden rounded-surface bg-surface-2 text-ink',
        compact ? 'size-16 shrink-0 rounded-control' : 'w-full',
        !compact && !fullWidth && 'max-w-55',
      )}
    >
      <button
        type="button"
        aria-label={copy('Open {0} preview', label)}
        onClick={open}
        className="block size-full rounded-[inherit] focus-visible:-outline-offset-4"
      >
        {hasFailed ? (
          <ThreeDStill label={!compact && copy('Preview unavailable')} />
        ) : (
          <Viewer3D kind={kind} url={url} onLoadError={fail} />
        )}
        {!compact && (
          <span className="absolute inset-x-0 bottom-0 truncate bg-linear-to-t from-black/70 to-transparent px-3 pt-6 pb-2 text-left text-ui-12 font-medium">
            {label}
          </span>
        )}
      </button>
      <CornerButton
        aria-label={copy('Fullscreen {0}', label)}
        onClick={open}
        className={compact ? 'top-1 left-1 size-6' : 'top-2 left-2'}
      >
        <Maximize2 aria-hidden className="size-3.5" />
      </CornerButton>
      {onDelete && (
        <CornerButton
          aria-label={copy('Delete generated {0}', label)}
          disabled={isDeleting}
          onClick={onDelete}
          className={cn('text-fault', compact ? 'top-1 right-1 size-6' : 'top-2 right-2')}
        >
          <Trash2 aria-hidden className="size-3.5" />
        </CornerButton>
      )}
      <ThreeDViewerDialog
        entry={
          openedAt
            ? {
                id: `output-${index}-${kind}`,
                kind,
                url: toProxy3DMediaUrl(url),
                source: 'generated',
                provider: 'fal',
                created_at: openedAt,
              }
            : null
        }
        entityName={entityName ?? copy('Generated 3D')}
        onClose={() => setOpenedAt('')}
      />
    </div>
  )
}

/** Where there is a pointer that hovers, the corners stay free until it comes. */
function CornerButton({ className, ...button }: ComponentProps<'button'>) {
  // Hidden corners are faded rather than removed, so they can still take the focus, and they show
  // when they do. The fading applies just where the device can hover; on a touch screen the
  // corners stay visible.
  return (
    <StudioButton
      variant="glass"
      size="sm"
      iconOnly
      className={cn(
        'absolute transition-opacity focus-visible:opacity-100 [@media(hover:hover)]:not-focus-visible:not-group-hover/card:opacity-0',
        className,
      )}
      {...button}
    />
  )
}
