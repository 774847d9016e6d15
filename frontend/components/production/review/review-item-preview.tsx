import { Code, FileText, Maximize2 } from 'lucide-react'
import { useState } from 'react'
import { MediaFrame } from '@/frontend/components/media/media-frame'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ProductionReviewItem } from '@/frontend/lib/production/review-item'
import { isBoilerplateSummary, previewKindOf } from '@/frontend/lib/production/review-texts'
import { cn } from '@/frontend/lib/styling/cn'
import { useOpenFile } from '../open-file'

interface ReviewItemPreviewProps {
  deliverable: ProductionReviewItem
  compact?: boolean
}

/** What there is to judge, as far as it fits. */
export function ReviewItemPreview({ deliverable, compact = false }: ReviewItemPreviewProps) {
  const copy = useStudioCopy()
  const { openFile, viewer } = useOpenFile()
  const { title, previews, script_revision: script } = deliverable
  const [place, setPlace] = useState(0)
  const preview = previews[place] ?? deliverable.preview
  const kind = previewKindOf({ preview })
  const url = preview?.url
  const height = compact ? 'h-40' : 'h-64'
  const unavailable = copy('Preview is not available yet.')

  if (url && (kind === 'image' || kind === 'video')) {
    return (
      <>
        <MediaFrame
          kind={kind}
          live
          controls
          muted={false}
          src={url}
          alt={title}
          fit="contain"
          errorLabel={unavailable}
          className={cn('rounded-control', height)}
        >
          {kind === 'image' && (
            <button
              type="button"
              aria-label={copy('Open {0}', title)}
              onClick={() => openFile({ kind, url, name: title })}
              className="group absolute inset-0 cursor-zoom-in rounded-control focus-visible:-outline-offset-2"
            >
              <span className="absolute top-2 right-2 grid size-8 place-items-center rounded-full bg-glass text-white opacity-0 backdrop-blur-md transition-opacity group-hover:opacity-100 group-focus-visible:opacity-100 motion-reduce:transition-none">
                <Maximize2 aria-hidden className="size-4" />
              </span>
            </button>
          )}
        </MediaFrame>
        {previews.length > 1 && (
          <div className="flex gap-1.5 overflow-x-auto p-0.5">
            {previews.map((one, index) => (
              <button
                key={one.url}
                type="button"
                aria-label={`${title} ${index + 1}/${previews.length}`}
                aria-pressed={one === preview}
                onClick={() => setPlace(index)}
                className="aspect-video h-12 shrink-0 overflow-hidden rounded-control outline-offset-1 aria-pressed:outline-2 aria-pressed:outline-ink"
              >
                <MediaFrame
                  kind={one.preview_url ? 'image' : kind}
                  src={one.preview_url ?? one.url}
                  alt=""
                  className="size-full"
                />
              </button>
            ))}
          </div>
        )}
        {viewer}
      </>
    )
  }
  if (url) {
    return (
      <>
        <StudioButton onClick={() => openFile({ kind: preview.kind, url, name: title })}>
          <FileText aria-hidden />
          {copy('Open {0} preview', preview.kind || copy('media'))}
        </StudioButton>
        {viewer}
      </>
    )
  }
  const words =
    script?.content?.trim() ||
    (isBoilerplateSummary(deliverable.preview?.text) ? '' : deliverable.preview?.text)
  if (words) {
    return (
      <div
        role="group"
        aria-label={title}
        // Long texts are scrolled, also with the keys.
        tabIndex={0}
        className={cn(
          'overflow-y-auto rounded-control bg-ink/5 p-3 text-ui-13 wrap-anywhere whitespace-pre-wrap',
          compact ? 'max-h-40' : 'max-h-64',
        )}
      >
        {words}
      </div>
    )
  }
  return (
    <p className="flex items-center justify-center gap-2 rounded-control bg-ink/5 px-3 py-6 text-ui-12 text-ink-2">
      <Code aria-hidden className="size-4" />
      {unavailable}
    </p>
  )
}
