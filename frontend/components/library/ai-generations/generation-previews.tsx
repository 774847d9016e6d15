/*
 * Shows the results of a generation as small previews, next to a button that cancels it where that
 * is possible. The operation picks the kind of preview, and the status and deliveries decide
 * whether there is anything to show yet. Pictures open in a viewer that the parent owns, while
 * players and 3D viewers turn into a placeholder when their file fails to load.
 */
import { type ReactNode, useState } from 'react'
import { AudioPlayer } from '@/frontend/components/media/players/audio-player'
import { CustomVideoPlayer } from '@/frontend/components/media/players/custom-video-player'
import { DeletedMediaPlaceholder, type MediaKind } from '@/frontend/components/media/tiles/deleted-media'
import { MediaThumb } from '@/frontend/components/media/tiles/media-thumb'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { AiGeneration } from '@/frontend/lib/making/generations/ai-generation'
import { isVideoGenerationType } from '@/frontend/lib/making/generations/generation-labels'
import { generationResults } from '@/frontend/lib/making/generations/generation-outcome'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { smallPicture } from '@/frontend/lib/media/smaller-pictures'
import { CancelGenerationButton } from './cancel-generation-button'
import { GenerationModel } from './generation-model'
import type { PictureSet } from './picture-set-viewer'

interface GenerationPreviewsProps {
  generation: AiGeneration
  /** Says of which generation they are. */
  label: string
  onOpenPictures: (set: PictureSet) => void
}

/** What came of a generation, small, at the end of its row. */
export function GenerationPreviews(previews: GenerationPreviewsProps) {
  // Both children may render nothing. The group then has no content, and empty:hidden takes it out
  // of the layout.
  return (
    // Clicks between the previews shouldn't open the generation's page either.
    <div
      role="group"
      aria-label={previews.label}
      className="relative flex flex-wrap justify-end gap-2 empty:hidden"
    >
      <CancelGenerationButton iconOnly generation={previews.generation} />
      <Results {...previews} />
    </div>
  )
}

function Results({ generation, onOpenPictures }: GenerationPreviewsProps) {
  const { operation, status, deliveries } = generation
  const results = generationResults(generation)
  const [first] = results
  const isComplete = status === 'completed'
  // One ready delivery is enough before the generation is completed. This early showing reaches
  // pictures and videos only, since audio and 3D also ask for isComplete below.
  const isDelivered = isComplete || deliveries?.some((delivery) => delivery.status === 'ready')
  // Without a first result there is nothing to preview, whatever the status says.
  if (!first || !isDelivered) return null

  if (operation === 'image_generation') {
    // Pictures are numbered only when result_urls has entries. A result that comes from elsewhere
    // gets the plain 'View result'.
    const isSet = Boolean(generation.result_urls?.length)
    return <PictureThumbs urls={results.map(toProxyMediaUrl)} isSet={isSet} onOpen={onOpenPictures} />
  }
  if (isVideoGenerationType(operation)) {
    return (
      <Playable kind="video">
        {(onError) => (
          <CustomVideoPlayer
            compact
            src={toProxyMediaUrl(first)}
            onError={onError}
            className="aspect-video w-40 rounded-control"
          />
        )}
      </Playable>
    )
  }
  // Audio that isn't complete falls through to the 3D check and ends there as null.
  if (operation === 'audio_generation' && isComplete) {
    return (
      <Playable kind="audio">
        {(onError) => (
          <AudioPlayer
            variant="embedded"
            size="compact"
            src={first}
            onError={onError}
            className="w-72 max-w-full"
          />
        )}
      </Playable>
    )
  }
  const is3D = operation === 'model3d_generation' || operation === 'splat_generation'
  // Also catches unknown operations, which get no preview here.
  if (!is3D || !isComplete) return null
  return (
    <Playable kind="3d">
      {(onError) => <GenerationModel compact operation={operation} url={first} onLoadError={onError} />}
    </Playable>
  )
}

function PictureThumbs({
  urls,
  isSet,
  onOpen,
}: {
  /**
   * Already proxied by the caller, and passed on unchanged to the viewer.
   */
  urls: string[]
  /** Whether the pictures are counted. */
  isSet: boolean
  onOpen: (set: PictureSet) => void
}) {
  const copy = useStudioCopy()
  // The thumb loads a smaller picture where there is one, but the viewer gets the full urls, so
  // index fits both lists.
  return urls.map((url, index) => (
    <span key={url} title={isSet ? copy('View image {0}', index + 1) : copy('View result')}>
      <MediaThumb
        size="md"
        src={smallPicture(url) ?? url}
        alt={isSet ? copy('Generated image {0}', index + 1) : copy('Generated image')}
        onClick={() => onOpen({ title: copy('Generated Image'), urls, index })}
      />
    </span>
  ))
}

/** A player or viewer, until its file turns out to be gone. */
function Playable({ kind, children }: { kind: MediaKind; children: (onError: () => void) => ReactNode }) {
  // Kept for each preview by itself. Nothing sets it back, so the placeholder stays until the
  // preview is mounted anew.
  const [isGone, setGone] = useState(false)
  // The children are a function so that the player can be given the handler that swaps it for the
  // placeholder.
  return isGone ? <DeletedMediaPlaceholder kind={kind} size="md" /> : children(() => setGone(true))
}
