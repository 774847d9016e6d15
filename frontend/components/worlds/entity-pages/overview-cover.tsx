/*
 * Draws an entity's cover as a picture that can be pressed as a whole, and the skeleton that holds
 * its place during loading. Both sit in `CoverPlace`, which derives the width from the kind, so
 * the skeleton is as wide as the cover that follows it.
 */
import type { CSSProperties, ReactNode } from 'react'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import {
  type EntityOverviewModel,
  OVERVIEW_HERO_RATIOS,
  OVERVIEW_PICTURE_LABELS,
} from './entity-overview-model'

interface OverviewCoverProps {
  kind: ConnectedKind
  hero: EntityOverviewModel
  onPreview?: () => void
  onGenerate?: () => void
}

/** The picture by which an entity is known. The whole of it can be pressed. */
export function OverviewCover({ kind, hero, onPreview, onGenerate }: OverviewCoverProps) {
  const copy = useStudioCopy()
  const { name, coverUrl, focalPoint, ratio } = hero
  // With a picture, a press previews it; without one, a press starts making one. If the callback
  // for the case at hand is absent, no button is laid over the frame.
  const press = coverUrl ? onPreview : onGenerate
  const generate = copy(
    kind === 'character' ? 'Generate a portrait of {0}' : 'Generate a picture of {0}',
    name,
  )
  return (
    <CoverPlace kind={kind}>
      <MediaFrame
        src={coverUrl ?? undefined}
        ratio={ratio}
        fit="cover"
        focalPoint={focalPoint ?? undefined}
        priority
        sizes={widest[kind]}
        rounded="sheet"
        emptyLabel={copy(OVERVIEW_PICTURE_LABELS[kind].empty)}
        showEmptyLabel
        emptyType={kind}
        errorLabel={copy('Picture unavailable')}
      >
        {press && (
          <button
            type="button"
            aria-label={coverUrl ? copy('View {0} full size', name) : generate}
            onClick={press}
            className="absolute inset-0 rounded-sheet -outline-offset-2 transition-colors duration-150 hover:bg-ink/4 motion-reduce:transition-none"
          />
        )}
      </MediaFrame>
    </CoverPlace>
  )
}

/**
 * Neither layout draws a cover wider than this: stacked, it stops at 28rem, and beside the text at
 * this very value. That makes it a fitting `sizes` hint for the browser's choice of image file.
 */
const widest: Record<ConnectedKind, string> = { character: '28rem', place: '34rem', item: '28rem' }

/** Never makes a cover taller than two thirds of the window, whatever its shape. */
function CoverPlace({ kind, children }: { kind: ConnectedKind; children: ReactNode }) {
  // Height is width divided by ratio, so limiting the width to 66vh times the ratio limits the
  // height to 66vh. A ratio of 0.75, for example, gives 49.5vh of width and 66vh of height.
  const tallest = `${66 * OVERVIEW_HERO_RATIOS[kind]}vh`
  // The classes below read these by name: `--above` while the cover is stacked over the text,
  // `--beside` from the `md` breakpoint on.
  const widths = { '--above': `min(28rem, ${tallest})`, '--beside': `min(42%, ${widest[kind]}, ${tallest})` }
  return (
    <div
      data-card-reveal-target=""
      style={widths as CSSProperties}
      className="w-full max-w-(--above) shrink-0 self-center md:w-(--beside) md:max-w-none md:self-start"
    >
      {children}
    </div>
  )
}

/** Stands in for the overview's first part while the entity loads. */
export function OverviewSkeleton({ kind }: { kind: ConnectedKind }) {
  // The shape comes from the kind, because without an entity there is no `hero.ratio` to go by.
  return (
    <div aria-hidden className="flex flex-col gap-6 md:flex-row md:gap-8 lg:gap-12">
      <CoverPlace kind={kind}>
        <Skeleton className="w-full rounded-sheet" style={{ aspectRatio: OVERVIEW_HERO_RATIOS[kind] }} />
      </CoverPlace>
      <div className="flex flex-1 flex-col gap-4 md:py-2">
        <Skeleton className="h-4 w-32" />
        <Skeleton className="h-8 w-64 max-w-full" />
        <Skeleton className="mt-2 h-9 w-56 rounded-full" />
        <Skeleton className="mt-4 h-40 w-full max-w-[64ch]" />
      </div>
    </div>
  )
}
