import { useQuery } from '@tanstack/react-query'
import { Box } from 'lucide-react'
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { useInViewOnce } from '@/frontend/components/media/tiles/use-in-view-once'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { cn } from '@/frontend/lib/styling/cn'
import { type SplatLead, SplatStage } from './splat-stage'
import { ViewerMessage } from './viewer-parts'

interface SplatViewerProps extends SplatLead {
  /** Of an SPZ file. */
  url: string
  /** A picture among others, or a splat to look at and to fly through. */
  variant?: 'tile' | 'preview'
  /** Fills a tile in place of one that would have to be drawn. */
  picture?: ReactNode
  /** Puts off the drawing of a tile. */
  isResting?: boolean
}

/** A Gaussian splat. It fills the element around it. */
export function SplatViewer({
  url,
  variant = 'tile',
  picture,
  isResting = false,
  ...lead
}: SplatViewerProps) {
  if (variant === 'tile') return picture || <SplatPicture key={url} url={url} isResting={isResting} />
  return <SplatPreview key={url} url={url} {...lead} />
}

/** Nothing moves in a tile, so that it needs no more than one picture. */
function SplatPicture({ url, isResting }: { url: string; isResting: boolean }) {
  const { ref, isVisible } = useInViewOnce({ rootMargin: '0px' })
  const { data: picture, error } = useQuery({
    queryKey: ['splat-picture', url],
    queryFn: async ({ signal }) => (await import('./splat-pictures')).drawSplatPicture(url, signal),
    enabled: isVisible && !isResting,
    staleTime: Infinity,
    retry: false,
  })
  if (picture) {
    const fit = picture.isCut ? 'object-cover' : 'object-contain'
    return <img src={picture.address} alt="" draggable={false} className={cn('size-full', fit)} />
  }
  return (
    <span ref={ref} className="block size-full">
      {error ? <Failure error={error} /> : <Loading />}
    </span>
  )
}

function SplatPreview({ url, ...lead }: SplatLead & { url: string }) {
  const copy = useStudioCopy()
  const [attempt, setAttempt] = useState(0)
  const [error, setError] = useState<unknown>()
  const tellMode = useEffectEvent(() => lead.onNavigationModeChange?.('orbit'))
  // Whoever leads the mode starts anew with each splat.
  useEffect(() => tellMode(), [])
  if (error === undefined) {
    return (
      <SplatStage
        key={attempt}
        {...lead}
        url={url}
        loading={<Loading />}
        onLost={() => setAttempt(attempt + 1)}
        onError={setError}
      />
    )
  }
  return (
    <Failure error={error}>
      <StudioButton size="sm" className="mt-2" onClick={() => setError(undefined)}>
        {copy('Retry 3D loading')}
      </StudioButton>
    </Failure>
  )
}

function Loading() {
  const copy = useStudioCopy()
  return (
    <ViewerMessage icon={<Box strokeWidth={1.25} className="animate-pulse motion-reduce:animate-none" />}>
      {copy('Loading splat...')}
    </ViewerMessage>
  )
}

function Failure({ error, children }: { error: unknown; children?: ReactNode }) {
  const copy = useStudioCopy()
  return (
    <ViewerMessage icon={<Box strokeWidth={1.25} />} role="alert">
      {copy(humanizeError(error, text('Unable to render splat')))}
      {children}
    </ViewerMessage>
  )
}
