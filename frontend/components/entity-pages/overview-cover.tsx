/*
 * Draws the cover picture of a character, place or item at a width that respects the window's
 * height, and lays one button over all of it. With a picture the button opens it; without one it
 * asks for a picture to be made.
 */
import type { CSSProperties } from 'react'
import { MediaFrame } from '@/frontend/components/media/media-frame'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { type EntityOverviewModel, OVERVIEW_PICTURE_LABELS } from './entity-overview-model'
import type { LinkedEntityKind } from './entity-page-href'

interface OverviewCoverProps {
  kind: LinkedEntityKind
  hero: EntityOverviewModel
  onPreview?: () => void
  onGenerate?: () => void
}

/** The picture by which an entity is known. The whole of it can be pressed. */
export function OverviewCover({ kind, hero, onPreview, onGenerate }: OverviewCoverProps) {
  const copy = useStudioCopy()
  const { name, coverUrl, ratio } = hero
  // If the handler for the present case is missing, no button is drawn.
  const press = coverUrl ? onPreview : onGenerate
  const ask = kind === 'character' ? 'Generate a portrait of {0}' : 'Generate a picture of {0}'
  // Never taller than two thirds of the window, whatever its shape.
  const tallest = `${66 * ratio}vh`
  // Also serves as the sizes hint for the image.
  const widest = kind === 'place' ? '34rem' : '28rem'
  // Width is height times ratio, so capping the width caps the height: a ratio of 0.75 allows
  // 49.5vh of width and thus 66vh of height. The limits travel as custom properties because the
  // Tailwind classes are fixed text and can't hold values known only at run time.
  return (
    <div
      data-card-reveal-target=""
      style={
        { '--narrow': `min(28rem, ${tallest})`, '--wide': `min(42%, ${widest}, ${tallest})` } as CSSProperties
      }
      className="w-full max-w-(--narrow) shrink-0 self-center md:w-(--wide) md:max-w-none md:self-start"
    >
      <MediaFrame
        src={coverUrl ?? undefined}
        ratio={ratio}
        fit="cover"
        focalPoint={hero.focalPoint ?? undefined}
        priority
        sizes={widest}
        rounded="sheet"
        emptyLabel={copy(OVERVIEW_PICTURE_LABELS[kind].empty)}
        showEmptyLabel
        emptyType={kind}
        errorLabel={copy('Picture unavailable')}
      >
        {press && (
          <button
            type="button"
            aria-label={copy(coverUrl ? 'View {0} full size' : ask, name)}
            onClick={press}
            className="absolute inset-0 rounded-sheet transition-colors duration-150 outline-none hover:bg-ink/4 focus-visible:inset-ring-2 focus-visible:inset-ring-ravo motion-reduce:transition-none"
          />
        )}
      </MediaFrame>
    </div>
  )
}
