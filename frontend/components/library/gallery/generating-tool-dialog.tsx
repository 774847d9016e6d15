/*
 * Runs one generating tool of a gallery in the shared AI dialog. The tool says how the dialog
 * opens, `useGalleryContext` supplies the context text, and `useButtonGeneration` sends the
 * request and reports to the page. `reportsOf` picks the page's callbacks that fit the tool.
 * Extending a clip needs one step more: its last frame is read first and then serves as the source
 * picture.
 */
import type { AIGenerateModalProps } from '@/frontend/components/making/ai-generate/dialog-props'
import { useButtonGeneration } from '@/frontend/components/making/ai-generate/use-button-generation'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { GenerationRequest } from '@/frontend/lib/making/generations/generation-request'
import { get3DGenerationHint } from '@/frontend/lib/making/generations/model-3d-request'
import { toGeneratedMedia } from '@/frontend/lib/making/generations/to-generated-media'
import { preparingLastFrame } from '@/frontend/lib/media/use-clip-frame'
import type { MediaGalleryProps } from './gallery-props'
import type { GeneratingTool } from './generating-tools'
import { useGalleryContext } from './use-gallery-context'
import { useLastFrame } from './use-last-frame'
import type { ToolOpening } from './use-open-tools'

const AIGenerateModal = lazyScreen(
  () => import('@/frontend/components/making/ai-generate/ai-generate-modal'),
  'AIGenerateModal',
  '',
)

/**
 * Passed where a callback is expected but nothing has to happen. At module level it stays the same
 * function in each render.
 */
const ignore = () => undefined

interface GeneratingToolDialogProps {
  tool: GeneratingTool
  opening: ToolOpening
  onClose: () => void
  gallery: MediaGalleryProps
  onDeleteGenerated: AIGenerateModalProps['onDeleteGenerated']
}

/** The AI dialog of one tool. It stays while it is closed: a result that is still made finds its gallery. */
export function GeneratingToolDialog({
  tool,
  opening,
  onClose,
  gallery,
  onDeleteGenerated,
}: GeneratingToolDialogProps) {
  const { name, type, prefills, done } = tool
  const copy = useStudioCopy()
  const { isOpen, asset } = opening
  const source = asset?.canonical_url ?? ''
  const reports = reportsOf(name, gallery)
  const startsClip = name === 'makeVideo' || name === 'extend'
  // The two tools that start a clip from a picture get the context of a video gallery, without the
  // record of how the entity looks. The others use the gallery as it is.
  const galleryContext = useGalleryContext(
    startsClip ? { ...gallery, mediaType: 'video', entityContextSource: undefined } : gallery,
  )
  // A hook has to run in each render, so the other tools and a closed dialog pass an empty address
  // instead of skipping the call.
  const lastFrame = useLastFrame(name === 'extend' && isOpen ? source : '', gallery, onClose)

  // While the frame is still empty, this flag blocks ordering through `notYet` and adds the same
  // note to the context.
  const isPreparing = name === 'extend' && lastFrame === ''
  // The 3D tool gets a hint made of the entity's type and name, and nothing of the gallery's
  // context.
  const context =
    name === 'make3D'
      ? get3DGenerationHint(gallery.entityType, gallery.entityName ?? '')
      : [galleryContext, ...(isPreparing ? [preparingLastFrame] : [])].join('\n\n')

  // `upscale` is a type of the dialog only; the generation itself counts as an image.
  const generation = useButtonGeneration({
    // A clip that is made of a picture is one result, like any other.
    type: type === 'upscale' ? 'image' : type,
    isOpen,
    onSent: ignore,
    callbacks: { ...reports, joinsGallery: true, onGenerated: reports.onGenerated ?? ignore },
    done,
  })
  const generate = async (request: GenerationRequest) => {
    // A result without a usable file, such as one with only a status, would leave the page waiting
    // for a medium, so it is reported as cancelled. An empty result is passed on without that
    // report.
    const result = await generation.generate(request)
    // Nothing is on its way any more.
    if (result && !toGeneratedMedia(request.type, result)) reports.onGenerationCancel?.()
    return result
  }
  return (
    <AIGenerateModal
      purpose="gallery"
      {...prefills(name === 'extend' ? lastFrame : source)}
      type={type}
      isOpen={isOpen}
      onClose={() => {
        generation.finish()
        onClose()
      }}
      // Without it, the clip would go on from nothing.
      notYet={isPreparing ? preparingLastFrame : undefined}
      onGenerate={generate}
      onCancel={generation.cancel}
      onModelGenerated={async () => {
        // 3D models don't come through `generate` above, so the page is told here. The refresh is
        // awaited first, so the toast appears once the gallery has been reloaded, and not at all
        // if the reload rejects.
        await gallery.onGallery3DRefresh?.()
        if (done) toast.success(copy(done))
      }}
      onDeleteGenerated={name === 'makeVideo' ? undefined : onDeleteGenerated}
      entityType={gallery.entityType}
      entityId={gallery.entityId}
      entityName={gallery.entityName}
      universeId={gallery.universeId}
      projectId={gallery.projectId}
      context={context}
      collectionName={gallery.collectionMembers?.length ? gallery.collectionName : undefined}
      collectionMembers={gallery.collectionMembers}
    />
  )
}

/** Clips that are made of pictures belong to the page's video gallery. */
function reportsOf(name: GeneratingTool['name'], gallery: MediaGalleryProps) {
  const own = {
    onGenerated: gallery.onGenerate,
    onGenerationStart: gallery.onGenerationStart,
    onGenerationError: gallery.onGenerationError,
    onGenerationCancel: gallery.onGenerationCancel,
  }
  if (name !== 'makeVideo') return own
  // Start, error and cancel fall back to the gallery's own callbacks. `onGenerated` deliberately
  // has no such fallback, since `onGenerate` would put a clip among the pictures.
  return {
    onGenerated: gallery.onImageToVideoGenerated,
    onGenerationStart: gallery.onImageToVideoGenerationStart ?? own.onGenerationStart,
    onGenerationError: gallery.onImageToVideoGenerationError ?? own.onGenerationError,
    onGenerationCancel: gallery.onImageToVideoGenerationCancel ?? own.onGenerationCancel,
  }
}
