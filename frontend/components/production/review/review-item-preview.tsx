/*
 * Chooses how a deliverable is shown from its preview URL and the kind given by previewKindOf.
 * With a URL, images go to ReviewPictures, videos to ReviewClips and the rest to a button that
 * opens the file. Without one the script or the preview text is shown, and a notice if there is
 * neither. The order of the checks matters, as each returns at once.
 */
import { Code, FileText } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { SceneScriptView } from '@/frontend/components/writing/panel-scripts/scene-script-view'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ProductionReviewItem } from '@/frontend/lib/production/review-item'
import { isBoilerplateSummary, previewKindOf } from '@/frontend/lib/production/review-texts'
import { cn } from '@/frontend/lib/styling/cn'
import { useOpenFile } from '../open-file'
import { ReviewClips } from './review-clips'
import { ReviewPictures } from './review-pictures'

interface ReviewItemPreviewProps {
  deliverable: ProductionReviewItem
  compact?: boolean
}

/** What there is to judge: pictures whole, and texts as they are read. */
export function ReviewItemPreview({ deliverable, compact = false }: ReviewItemPreviewProps) {
  const copy = useStudioCopy()
  // Just the button for other files uses this, but the hook must be called before the early
  // returns so that hooks run in the same order on each render.
  const { openFile, viewer } = useOpenFile()
  const { title, preview, previews, script_revision: script } = deliverable
  const kind = previewKindOf(deliverable)
  const url = preview?.url
  const unavailable = copy('Preview is not available yet.')
  const missing = (
    <p className="flex items-center justify-center gap-2 rounded-control border border-hairline px-3 py-6 text-ui-12 text-ink-2">
      <Code aria-hidden className="size-4" />
      {unavailable}
    </p>
  )

  // With no previews, the single URL becomes a list of one, so the branches below treat one and
  // many alike.
  const together = previews.length > 0 ? previews : [{ kind: '', url }]
  if (url && kind === 'image') {
    // Entries without a URL are dropped: 'a', undefined and 'c' give two pages, which
    // ReviewPictures then labels 1 and 2.
    const pages = together.flatMap((one) => one.url ?? [])
    return <ReviewPictures {...{ title, pages, compact, missing }} />
  }
  if (url && kind === 'video') {
    return <ReviewClips {...{ title, clips: together, compact, errorLabel: unavailable }} />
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
  // A missing or blank script is falsy after the trim, so the preview text takes over unless
  // isBoilerplateSummary turns it down. If nothing is left, the notice is returned.
  const words = script?.content?.trim() || (isBoilerplateSummary(preview?.text) ? '' : preview?.text)
  if (!words) return missing
  return (
    <div
      role="group"
      aria-label={title}
      // Long texts are scrolled, also with the keys.
      tabIndex={0}
      className={cn(
        'overflow-y-auto rounded-control border border-hairline',
        compact ? 'max-h-40 p-3' : 'max-h-[min(55vh,44rem)] p-4 sm:px-6 sm:py-5',
      )}
    >
      <SceneScriptView value={words} className={compact ? 'gap-3 text-ui-13' : 'mx-auto max-w-[72ch]'} />
    </div>
  )
}
