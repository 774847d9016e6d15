/*
 * Shows the media of one generation by their type, and lets them be deleted after a question. The
 * grid passes the list down to the layout for its type: pictures and 3D files are shown in full,
 * while of videos and audio files the first is shown. Deletion runs the other way: a button calls
 * back with the address, which goes through the shared hook to the owner's handler. Nothing here
 * keeps a copy of the list, so the display changes when the owner passes a new one.
 */
import { Trash2 } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { AudioPlayer } from '@/frontend/components/media/players/audio-player'
import { useAskedDeletion } from '@/frontend/components/media/tiles/delete-generated-media-dialog'
import { Image } from '@/frontend/components/media/tiles/image'
import { MediaPicture } from '@/frontend/components/media/tiles/media-picture'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { GeneratedMedia } from '@/frontend/lib/making/generations/generated-output'
import { detect3DKind } from '@/frontend/lib/media/detect-3d-kind'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { Generated3DOutputCard } from './generated-3d-output-card'
import { ImagePreviewModal } from './image-preview-modal'
import { ShapedVideo } from './shaped-video'

/**
 * Translates a generation's type into the asset type that askToDelete is given. The words differ
 * for 3D: glb becomes model_3d and splat becomes splat_3d.
 */
const assetTypes = {
  image: 'image',
  video: 'video',
  audio: 'audio',
  glb: 'model_3d',
  splat: 'splat_3d',
} as const

interface GeneratedMediaGridProps {
  generatedMedia?: GeneratedMedia
  entityName?: string
  /** Hears the address as it is stored. Without it, nothing can be deleted here. */
  onDeleteGenerated?: (url: string, type: GeneratedMedia['type']) => unknown
}

/** What one generation has made. Its owner takes deleted media out of the list. */
export function GeneratedMediaGrid({
  generatedMedia,
  entityName,
  onDeleteGenerated,
}: GeneratedMediaGridProps) {
  // The empty fallback lets the hook below run before the early return, as React needs the same
  // hooks in the same order on every render.
  const { type, urls } = generatedMedia ?? { type: 'image', urls: [] }
  const { askToDelete, deletionDialog } = useAskedDeletion(async (url) => onDeleteGenerated?.(url, type))
  if (urls.length === 0) return null
  // Stays undefined without a handler from the owner, and that takes away the delete buttons
  // further down.
  const onDelete = onDeleteGenerated && ((url: string) => void askToDelete(url, assetTypes[type]))
  return (
    <>
      <Media type={type} urls={urls} entityName={entityName} onDelete={onDelete} />
      {deletionDialog}
    </>
  )
}

interface MediaProps extends GeneratedMedia {
  entityName?: string
  onDelete?: (url: string) => void
}

const gridClass = 'grid grid-cols-2 gap-2 sm:grid-cols-3'

function Media({ type, urls, entityName, onDelete }: MediaProps) {
  const copy = useStudioCopy()
  // Videos and audio show just this one. The list isn't empty here, as the grid returns earlier,
  // so the fallback merely satisfies the type. When the owner takes a out of [a, b], b becomes the
  // first and is shown next.
  const [first = ''] = urls
  switch (type) {
    case 'image':
      return <Pictures urls={urls} onDelete={onDelete} />
    case 'video':
      return (
        <Deletable label={copy('Delete generated video')} onDelete={onDelete && (() => onDelete(first))}>
          <ShapedVideo src={first} />
        </Deletable>
      )
    case 'audio':
      return (
        <>
          <Deletable label={copy('Delete generated audio')} onDelete={onDelete && (() => onDelete(first))}>
            <AudioPlayer src={first} className={onDelete && 'pr-12'} />
          </Deletable>
          {urls.length > 1 && (
            <p className="mt-2 text-ui-12 text-ink-2">{copy('{0} audio files generated', urls.length)}</p>
          )}
        </>
      )
    // What remains is glb and splat. For a glb, the kind is read from the address instead of taken
    // from the type.
    default:
      return (
        <div className={gridClass}>
          {urls.map((url, index) => (
            <Generated3DOutputCard
              key={url}
              url={url}
              kind={type === 'splat' ? type : detect3DKind(url)}
              index={index}
              entityName={entityName}
              fullWidth
              onDelete={onDelete && (() => onDelete(url))}
            />
          ))}
        </div>
      )
  }
}

function Pictures({ urls, onDelete }: Pick<MediaProps, 'urls' | 'onDelete'>) {
  const copy = useStudioCopy()
  // Holds an address, not an index, so that the preview stays on its picture when the list
  // changes. If that picture is taken out, find gives undefined and the modal closes.
  const [previewed, setPreviewed] = useState('')
  // A picture alone gets the full width, while several are put into square tiles.
  const isSingle = urls.length === 1
  return (
    <div className={isSingle ? undefined : gridClass}>
      {urls.map((url, index) => (
        <Deletable
          key={url}
          label={copy('Delete generated image {0}', index + 1)}
          onDelete={onDelete && (() => onDelete(url))}
        >
          <button
            type="button"
            onClick={() => setPreviewed(url)}
            className="block w-full overflow-hidden rounded-surface"
          >
            {isSingle ? (
              <Image src={normalizeMediaUrl(url)} alt={copy('Generated image')} className="w-full" />
            ) : (
              <span className="block aspect-square">
                <MediaPicture src={url} alt={copy('Generated {0}', index + 1)} />
              </span>
            )}
            <span className="sr-only">{copy('Open preview')}</span>
          </button>
        </Deletable>
      ))}
      <ImagePreviewModal
        imageUrl={urls.find((url) => url === previewed)}
        title={copy('Generated images')}
        galleryImages={urls}
        currentIndex={urls.indexOf(previewed)}
        onNavigate={(_, url) => setPreviewed(url)}
        onClose={() => setPreviewed('')}
      />
    </div>
  )
}

/**
 * The button lies beside the children and not within them, because a picture is itself a button,
 * and buttons can't be nested in HTML.
 */
function Deletable({
  label,
  onDelete,
  children,
}: {
  label: string
  onDelete?: () => void
  children: ReactNode
}) {
  return (
    <div className="group relative">
      {children}
      {onDelete && (
        <StudioButton
          variant="glass"
          size="sm"
          iconOnly
          aria-label={label}
          onClick={onDelete}
          className="absolute top-2 right-2 transition-opacity focus-visible:opacity-100 [@media(hover:hover)]:not-focus-visible:not-group-hover:opacity-0"
        >
          <Trash2 aria-hidden className="size-3.5" />
        </StudioButton>
      )}
    </div>
  )
}
