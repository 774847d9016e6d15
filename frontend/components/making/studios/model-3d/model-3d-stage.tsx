/*
 * Shows the current 3D result, or the picture it will be made from, above the way back to the
 * image studio and the strip of takes. The selected output decides what is seen: with one the
 * viewer is passed to the hero, without one there is only the source or the empty text. The `kind`
 * chooses the wording and goes along when the viewer's kind is detected from the address.
 */
import { Box } from 'lucide-react'
import { Viewer3D } from '@/frontend/components/media/viewers-3d/viewer-3d'
import { Badge } from '@/frontend/components/ui/badge'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { detect3DKind } from '@/frontend/lib/media/detect-3d-kind'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { BackToStudio } from '../back-to-studio'
import { StudioHero } from '../studio-hero'
import { Model3DTakesStrip } from './model-3d-takes-strip'
import type { Model3DStudioProps } from './studio-props'

export function Model3DStage(props: Model3DStudioProps) {
  const { store, kind, selectedOutputUrl: result, isGenerating } = props
  const copy = useStudioCopy()
  const isPlace = kind === 'splat'
  // A place shows no source picture, even if the image settings hold one. The empty value also
  // keeps the "ready for 3D" badge away, which needs a source, no result and no generation under
  // way.
  const source = isPlace ? '' : normalizeMediaUrl(store.settings.imageUrl)
  return (
    <>
      <StudioHero
        src={source}
        alt={copy('Source image for the next 3D model')}
        media={
          result && (
            <div
              role="group"
              aria-label={copy(isPlace ? 'Current 3D place' : 'Current 3D model')}
              className="size-full"
            >
              <Viewer3D kind={detect3DKind(result, kind)} url={result} variant="preview" />
            </div>
          )
        }
        busy={isGenerating}
        busyLabel={copy(isPlace ? 'Making your 3D place…' : 'Making your 3D model…')}
        emptyIcon={<Box />}
        emptyTitle={copy(isPlace ? 'Your 3D place appears here' : 'Your 3D model appears here')}
        emptyHint={copy('Choose an input, then Generate.')}
        compactEmpty
        compactMedia
      >
        {!result && source && !isGenerating && (
          <Badge variant="onMedia" className="absolute top-3 left-3">
            {copy('Source image · ready for 3D')}
          </Badge>
        )}
      </StudioHero>
      <BackToStudio label={text('Back to image studio')} onBack={props.onExitEditMode} />
      <Model3DTakesStrip {...props} />
    </>
  )
}
