/*
 * Draws a numbered article picture with its caption and, once pressed, the same picture in a
 * dialog with zoom controls. The figure looks the screenshot up by article and id, lays the fields
 * for the person's language and the translated texts over it, and passes that one merged record to
 * the dialog. Whether the dialog is open is the figure's state. The zoom is the dialog's own state
 * and starts at fit on every opening, because the dialog is mounted only while it is open.
 */
import { Maximize2, ZoomIn, ZoomOut } from 'lucide-react'
import { useRef, useState } from 'react'
import { Image } from '@/frontend/components/media/tiles/image'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { screenshotsForArticle, type WikiScreenshot } from '@/frontend/lib/wiki/screenshots'
import { translateWikiText } from '@/frontend/lib/wiki/wiki-texts'

interface WikiScreenshotFigureProps {
  slug: string
  screenshotId: string
  /** From 1, in the order of the text. */
  number: number
}

/** A picture of the Studio, in the person’s language where there is one. A press enlarges it. */
export function WikiScreenshotFigure({ slug, screenshotId, number }: WikiScreenshotFigureProps) {
  const copy = useStudioCopy()
  const { language } = useLanguage()
  const [isEnlarged, setEnlarged] = useState(false)
  // Kept so that closing the dialog can give the focus back to the button that opened it.
  const button = useRef<HTMLButtonElement>(null)
  // An id that isn't among the article's screenshots draws nothing. The early return stands below
  // the hooks, so React meets them in the same order whether or not a picture is found.
  const screenshot = screenshotsForArticle(slug).find(({ id }) => id === screenshotId)
  if (!screenshot) return null

  // Undefined when the picture has no variant for this language. The base picture is then shown
  // and, unless the language is English, the caption says that the illustration is in English.
  const localized = screenshot.localized?.[language]
  // The order of the spreads matters: fields of the variant replace those of the base, and a
  // missing variant adds nothing. Title, alt and caption come last and are translated from the
  // base screenshot, so a variant can't change them.
  const picture: WikiScreenshot = {
    ...screenshot,
    ...localized,
    title: translateWikiText(language, screenshot.title),
    alt: translateWikiText(language, screenshot.alt),
    caption: translateWikiText(language, screenshot.caption),
  }
  const { src, width, height, title, alt, caption } = picture
  const close = () => {
    setEnlarged(false)
    // Waits for the next frame, to let React take the dialog away before the focus moves. Without
    // preventScroll the page could jump to the button.
    requestAnimationFrame(() => button.current?.focus({ preventScroll: true }))
  }
  return (
    <section aria-label={copy('Figure {0}', number)} className="my-6">
      <figure id={`figure-${screenshotId}`} className="mx-auto scroll-mt-32" style={{ maxWidth: width }}>
        <button
          ref={button}
          type="button"
          aria-label={copy('Enlarge: {0}', title)}
          onClick={() => setEnlarged(true)}
          className="group relative block w-full cursor-zoom-in overflow-hidden rounded-surface border border-hairline"
        >
          <Image
            src={src}
            alt={alt}
            width={width}
            height={height}
            priority={number === 1}
            className="h-auto w-full"
          />
          <span className="shown-on-approach absolute right-2 bottom-2 grid size-7 place-items-center rounded-full bg-glass text-white">
            <Maximize2 aria-hidden className="size-3.5" />
          </span>
        </button>
        <figcaption className="mt-2 text-ui-12 text-ink-2">
          <span className="block font-medium text-ink">
            {copy('Figure {0}', number)} · {title}
          </span>
          {caption}
          {language !== 'en' && !localized && (
            <span className="block">{copy('Illustration in English')}</span>
          )}
        </figcaption>
      </figure>
      {isEnlarged && <EnlargedScreenshot picture={picture} onClose={close} />}
    </section>
  )
}

/**
 * Both the change for one press and the smallest zoom: 0.25 is a quarter of the picture's stated
 * width.
 */
const step = 0.25

function EnlargedScreenshot({ picture, onClose }: { picture: WikiScreenshot; onClose: () => void }) {
  const copy = useStudioCopy()
  // With 'fit' the classes bound the picture by the dialog's width and by 65dvh. A number sets its
  // width instead: a picture 1200 wide at 1.5 is drawn 1800 pixels wide, and the region around it
  // scrolls.
  const [zoom, setZoom] = useState<number | 'fit'>('fit')
  const { src, width, height, title, alt, caption } = picture
  // Fit counts as 1 here, however small the fitted picture is: the first press from fit gives 1.25
  // or 0.75. The result is held between 0.25 and 3, so zooming in at 3 changes nothing.
  const zoomBy = (change: number) =>
    setZoom(Math.min(3, Math.max(step, (zoom === 'fit' ? 1 : zoom) + change)))
  return (
    <WorkspaceDialog
      open
      onClose={onClose}
      size="wide"
      title={title}
      closeButton={{ 'aria-label': copy('Close screenshot') }}
    >
      <div
        role="group"
        aria-label={copy('Screenshot zoom')}
        className="flex flex-wrap items-center justify-end gap-1"
      >
        <StudioButton size="sm" variant="ghost" pressed={zoom === 'fit'} onClick={() => setZoom('fit')}>
          {copy('Fit')}
        </StudioButton>
        <StudioButton size="sm" variant="ghost" pressed={zoom === 1} onClick={() => setZoom(1)}>
          100%
        </StudioButton>
        <ZoomButton label={copy('Zoom out')} onClick={() => zoomBy(-step)} icon={<ZoomOut aria-hidden />} />
        <output aria-live="polite" className="min-w-12 text-center text-ui-12 tabular-nums">
          {zoom === 'fit' ? copy('Fit') : `${Math.round(zoom * 100)}%`}
        </output>
        <ZoomButton label={copy('Zoom in')} onClick={() => zoomBy(step)} icon={<ZoomIn aria-hidden />} />
      </div>
      <div
        role="region"
        aria-label={copy('Screenshot image; scroll to inspect when zoomed')}
        tabIndex={0}
        className="flex max-h-[65dvh] shrink-0 overflow-auto rounded-control"
      >
        <Image
          priority
          src={src}
          alt={alt}
          width={width}
          height={height}
          className={
            zoom === 'fit' ? 'm-auto h-auto max-h-[65dvh] w-auto max-w-full' : 'm-auto h-auto max-w-none'
          }
          style={zoom === 'fit' ? undefined : { width: width * zoom }}
        />
      </div>
      <p className="text-ui-13 text-ink-2">{caption}</p>
    </WorkspaceDialog>
  )
}

/**
 * The button shows only an icon, so the label serves twice: as the tooltip and as the accessible
 * name.
 */
const ZoomButton = ({
  label,
  icon,
  onClick,
}: {
  label: string
  icon: React.ReactNode
  onClick: () => void
}) => (
  <Tooltip label={label}>
    <StudioButton size="sm" variant="ghost" iconOnly aria-label={label} onClick={onClick}>
      {icon}
    </StudioButton>
  </Tooltip>
)
