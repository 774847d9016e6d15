/*
 * Shows the media of a node below its card, in a form that fits their type and number. Addresses
 * are normalized first; then 3D files go to a stack of viewers, a single other file to the media
 * grid, several pictures to a stack of buttons with a shared preview, and several films or sounds
 * to a stack of players.
 */
import { useState } from 'react'
import { AudioPlayer } from '@/frontend/components/media/players/audio-player'
import { Image } from '@/frontend/components/media/tiles/image'
import { Generated3DOutputCard } from '@/frontend/components/media/viewers/generated-3d-output-card'
import { GeneratedMediaGrid } from '@/frontend/components/media/viewers/generated-media-grid'
import { ImagePreviewModal } from '@/frontend/components/media/viewers/image-preview-modal'
import { ShapedVideo } from '@/frontend/components/media/viewers/shaped-video'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { detect3DKind } from '@/frontend/lib/media/detect-3d-kind'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import type { PreviewMediaType } from '@/frontend/lib/workflows/preview-media'

interface NodeAssetPreviewsProps {
  type: PreviewMediaType
  urls: readonly string[]
  entityName: string
}

export function NodeAssetPreviews({ type, urls: stored, entityName }: NodeAssetPreviewsProps) {
  // Done once up front, so that keys, sources and the preview's comparison all use the same form
  // of an address.
  const urls = stored.map(normalizeMediaUrl)
  // Comes before the test for a single file, so even one 3D file gets the output card. A splat is
  // known from the type, while for glb the kind is detected from each address.
  if (type === 'glb' || type === 'splat') {
    return (
      <div className="flex flex-col gap-2">
        {urls.map((url, index) => (
          <Generated3DOutputCard
            key={url}
            url={url}
            kind={type === 'splat' ? type : detect3DKind(url)}
            index={index}
            entityName={entityName}
            fullWidth
          />
        ))}
      </div>
    )
  }
  if (urls.length === 1) return <GeneratedMediaGrid generatedMedia={{ type, urls: [...urls] }} />
  if (type === 'image') return <Pictures urls={urls} />
  return (
    <div className="flex flex-col gap-2">
      {urls.map((url) =>
        type === 'video' ? <ShapedVideo key={url} src={url} /> : <AudioPlayer key={url} src={url} />,
      )}
    </div>
  )
}

function Pictures({ urls }: { urls: readonly string[] }) {
  const copy = useStudioCopy()
  // Remembers the address, not the position: if the list changes while a picture is open, the same
  // one stays open at its new index. Once its address is gone, the modal gets undefined and the
  // index -1.
  const [previewed, setPreviewed] = useState('')
  return (
    <div className="flex flex-col gap-2">
      {urls.map((url, index) => (
        <button
          key={url}
          type="button"
          onClick={() => setPreviewed(url)}
          className="block w-full overflow-hidden rounded-surface"
        >
          <Image src={url} alt={copy('Asset {0}', index + 1)} className="w-full" />
          <span className="sr-only">{copy('Open preview')}</span>
        </button>
      ))}
      <ImagePreviewModal
        imageUrl={urls.find((url) => url === previewed)}
        title={copy('Selected assets')}
        galleryImages={[...urls]}
        currentIndex={urls.indexOf(previewed)}
        onNavigate={(_, url) => setPreviewed(url)}
        onClose={() => setPreviewed('')}
      />
    </div>
  )
}
