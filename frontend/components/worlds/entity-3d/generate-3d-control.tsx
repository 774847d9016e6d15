/*
 * Shows the button that starts a 3D generation for an entity, together with the dialog it opens.
 * Whether the dialog is open is the caller's state, and both the button and the dialog ask for a
 * change through onOpenChange. The dialog is mounted at the first opening and then kept while
 * closed, so its callbacks stay connected.
 */
import { Sparkles } from 'lucide-react'
import { useState } from 'react'
import type { AIGenerateModalProps } from '@/frontend/components/making/ai-generate/dialog-props'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { get3DGenerationHint } from '@/frontend/lib/making/generations/model-3d-request'
import { PIXAL3D_MODEL } from '@/frontend/lib/making/models/models-3d'
import type { MediaTarget } from '@/frontend/lib/worlds/entity-media/entity-media-requests'

const AIGenerateModal = lazyScreen(
  () => import('@/frontend/components/making/ai-generate/ai-generate-modal'),
  'AIGenerateModal',
  '',
)

interface Generate3DControlProps
  extends MediaTarget, Pick<AIGenerateModalProps, 'onModelGenerated' | 'onDeleteGenerated'> {
  entityName: string
  /** The picture to begin with. */
  sourceImage?: string
  isOpen: boolean
  onOpenChange: (isOpen: boolean) => void
  /**
   * Shows the spinner and the busy mark only; whether the button can be pressed rests on disabled
   * alone.
   */
  isGenerating: boolean
  disabled: boolean
}

/** Makes 3D models of an entity's pictures. */
export function Generate3DControl({
  sourceImage,
  isOpen,
  onOpenChange,
  isGenerating,
  disabled,
  ...generation
}: Generate3DControlProps) {
  const copy = useStudioCopy()
  // The rest object goes to the dialog whole; these two are read here as well, for the hint.
  const { entityType, entityName } = generation
  // It stays once it was open: a model that is still being made finds its gallery.
  const [hasOpened, setHasOpened] = useState(isOpen)
  // Setting state while rendering is allowed here because the condition ends itself: React renders
  // again at once with hasOpened true. It is never set back, so closing only changes isOpen.
  if (isOpen && !hasOpened) setHasOpened(true)
  return (
    <>
      <StudioButton
        variant="primary"
        title={copy('Generate 3D Model')}
        aria-busy={isGenerating}
        disabled={disabled}
        onClick={() => onOpenChange(true)}
      >
        {isGenerating ? <Spinner size="sm" /> : <Sparkles aria-hidden />}
        {copy('Generate')}
      </StudioButton>
      {hasOpened && (
        <AIGenerateModal
          {...generation}
          type="image"
          purpose="gallery_3d"
          projectId=""
          context={get3DGenerationHint(entityType, entityName)}
          lockedTabId="generation"
          prefillImageModel={PIXAL3D_MODEL}
          prefillImageUrl={sourceImage}
          isOpen={isOpen}
          onClose={() => onOpenChange(false)}
          // The dialog sends for 3D models itself.
          onGenerate={async () => undefined}
        />
      )}
    </>
  )
}
