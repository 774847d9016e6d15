/*
 * Fills a frame with a notice in place of its medium: a group with an optional retry button after
 * an error, or a tinted tile with an icon when there is nothing to show. Labels may be any node,
 * so each branch also works out a plain string for assistive technology.
 */
import { Image, ImageOff, Video } from 'lucide-react'
import type { ReactNode } from 'react'
import { entityTint } from '@/frontend/components/entity-marks/entity-tints'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

export const BrokenPictureIcon = ImageOff

interface MediaFrameStateProps {
  isError: boolean
  kind: 'image' | 'video'
  emptyLabel?: ReactNode
  emptyType?: string
  /**
   * Governs only what is drawn; the label is still read out when this is false.
   */
  showEmptyLabel: boolean
  errorLabel?: ReactNode
  /**
   * Without it the error notice has no button, and the empty tile ignores it.
   */
  onRetry?: () => void
}

/** What a frame shows in the place of a medium that is missing or didn't load. */
export function MediaFrameState({
  isError,
  kind,
  emptyLabel,
  emptyType,
  showEmptyLabel,
  errorLabel,
  onRetry,
}: MediaFrameStateProps) {
  const copy = useStudioCopy()
  // Placed absolutely, so the element around it has to be positioned and have a size of its own.
  const layer = 'absolute inset-0 flex flex-col items-center justify-center gap-2 p-3 text-center text-ui-12'
  if (isError) {
    const label = errorLabel ?? copy('Preview unavailable')
    return (
      <div
        role="group"
        aria-label={typeof label === 'string' ? label : copy('Preview unavailable')}
        className={cn(layer, 'bg-ink/5 text-ink-2')}
      >
        <BrokenPictureIcon aria-hidden className="size-5" />
        {label}
        {onRetry && (
          <StudioButton size="sm" onClick={onRetry}>
            {copy('Retry')}
          </StudioButton>
        )}
      </div>
    )
  }

  // An empty string passes the ?? and leaves the tile without a name, which hides it from
  // assistive technology. A label that is no string is named "Empty" instead.
  const label = emptyLabel ?? copy('Nothing here yet')
  const name = typeof label === 'string' ? label : copy('Empty')
  const Icon = kind === 'video' ? Video : Image
  return (
    <div
      // Without a name there is nothing to read out.
      {...(name ? { role: 'img', 'aria-label': name } : { 'aria-hidden': true })}
      className={cn(layer, entityTint(emptyType))}
    >
      {emptyType ? <EntityTypeIcon type={emptyType} className="size-6" /> : <Icon className="size-6" />}
      {showEmptyLabel && label}
    </div>
  )
}
