/*
 * Opens the general generation dialog preset to upscale one frame, but runs the generation here.
 * Each picture that comes back is added to the shot before the result is returned to the dialog.
 * Because this work hangs on the promise and not on the dialog, it goes on after the dialog has
 * closed, and failures are then told by toast.
 */
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { toast } from '@/frontend/components/ui/toast'
import { useIsShown } from '@/frontend/components/ui/use-is-shown'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { rereadSpending } from '@/frontend/lib/making/generations/after-generation'
import type { GenerationRequest } from '@/frontend/lib/making/generations/generation-request'
import { toGeneratedMedia } from '@/frontend/lib/making/generations/to-generated-media'
import { CRYSTAL_UPSCALER_MODEL } from '@/frontend/lib/making/models/image-models'
import type { FrameAdjustDialogProps } from './frame-tool'

const AIGenerateModal = lazyScreen(
  () => import('@/frontend/components/making/ai-generate/ai-generate-modal'),
  'AIGenerateModal',
  '',
)

/** Enlarges a frame. What is paid for reaches its shot also when the dialog was closed meanwhile. */
export function FrameUpscaleDialog({ source, entity, onClose, onCreated }: FrameAdjustDialogProps) {
  const copy = useStudioCopy()
  const isShown = useIsShown()

  const generate = async (request: GenerationRequest) => {
    // Adding is awaited inside the try but catches its own errors, so a finished upscale is not
    // reported as a failed generation because the shot refused the picture.
    try {
      const { orchestrator } = await import('@/frontend/lib/making/generations/orchestrator')
      const result = await orchestrator.generate(request)
      await addAll(toGeneratedMedia('upscale', result)?.urls ?? [])
      return result
    } catch (error) {
      // While the dialog is still shown, the rethrown error is left to it; a toast as well would
      // tell the same failure twice. Once it is gone, the toast is the only message.
      if (!isShown.current) toast.error(copy(humanizeError(error)))
      throw error
    } finally {
      // Runs after success and failure alike.
      rereadSpending()
    }
  }
  const addAll = async (urls: readonly string[]) => {
    // Pictures are added one after another, in the order of the result, and one that fails does
    // not keep the next from being tried.
    for (const url of urls) {
      try {
        await onCreated(url, source.shotId)
      } catch {
        toast.error(
          copy(
            'Upscaling finished, but the Frame could not be added to this Shot. Add the result from your library.',
          ),
        )
      }
    }
  }
  return (
    <AIGenerateModal
      isOpen
      onClose={onClose}
      type="upscale"
      entityType="scene"
      entityId={entity.entityId}
      entityName="Storyboard Frame"
      universeId={entity.universeId}
      projectId={entity.projectId}
      purpose="gallery"
      context="Upscale the selected storyboard Frame while preserving its appearance."
      prefillImageModel={CRYSTAL_UPSCALER_MODEL}
      prefillImageUrl={source.url}
      onGenerate={generate}
    />
  )
}
