/*
 * Shows a single generation, chosen by the id in the route. The page component settles which state
 * applies, in a fixed order: no session, data, loading, failure, not found. Only when there is
 * data does LoadedGeneration take over, which lays out the details, the prompt and the result and
 * holds the set of pictures open in the viewer. The failure and not-found states share the header
 * with the way back to the list.
 */
import { TriangleAlert } from 'lucide-react'
import { type ComponentProps, useState } from 'react'
import { CancelGenerationButton } from '@/frontend/components/library/ai-generations/cancel-generation-button'
import { GenerationDetails } from '@/frontend/components/library/ai-generations/generation-details'
import { GenerationPromptPanel } from '@/frontend/components/library/ai-generations/generation-prompt-panel'
import { GenerationResult } from '@/frontend/components/library/ai-generations/generation-result'
import {
  type PictureSet,
  PictureSetViewer,
} from '@/frontend/components/library/ai-generations/picture-set-viewer'
import { StudioEmptyState } from '@/frontend/components/ui/empty-state'
import { StudioErrorState } from '@/frontend/components/ui/error-state'
import { PageHeaderWithBack, type StudioPageHeader } from '@/frontend/components/ui/page-header'
import { Spinner } from '@/frontend/components/ui/spinner'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { errorText } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { AiGeneration } from '@/frontend/lib/making/generations/ai-generation'
import {
  formatGenerationDate,
  generationTypeLabel,
} from '@/frontend/lib/making/generations/generation-labels'
import { generationTypeIcon } from '@/frontend/lib/making/generations/generation-type-icon'
import { stripModelProvider } from '@/frontend/lib/making/generations/model-names'
import { useAiGeneration } from '@/frontend/lib/making/generations/use-ai-generations'
import { useParams } from '@/frontend/lib/navigation/navigation'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'

/** One generation: what was asked, what came of it, and what it cost. */
export function AiGenerationDetailPage() {
  const copy = useStudioCopy()
  const { id } = useParams()
  const { data: session } = useDesktopSession()
  const { data: generation, isLoading, error, refetch } = useAiGeneration(id)

  // Stands after the hooks because React needs the same hooks in the same order on each render.
  // The read above is therefore set up without a session as well.
  if (!session) return <StudioErrorState message={copy('Please sign in to view this generation.')} />
  // Data is asked about before loading and errors, so a generation once read stays on screen
  // through later refetches, failed ones included.
  if (generation) return <LoadedGeneration generation={generation} />
  if (isLoading) return <Spinner variant="gray" className="mx-auto mt-[20vh]" />
  // Only errors other than not-found offer a retry; a not-found error falls through to the last
  // return.
  if (error && !isNotFound(error)) {
    return (
      <div className="flex flex-col gap-6">
        <HeaderWithBack title={copy('AI Generations')} />
        <StudioErrorState message={errorText(error)} onRetry={() => void refetch()} />
      </div>
    )
  }
  // Also reached when the read has stopped loading with neither data nor an error.
  return (
    <div className="flex flex-col gap-6">
      <HeaderWithBack title={copy('Generation not found')} icon={TriangleAlert} />
      <StudioEmptyState
        icon={<TriangleAlert />}
        label={copy('This generation doesn’t exist, or you don’t have access to it.')}
      />
    </div>
  )
}

function LoadedGeneration({ generation }: { generation: AiGeneration }) {
  const copy = useStudioCopy()
  // Undefined until pictures are opened. The prompt panel and the result both write it, and the
  // viewer gets the setter itself, so it can replace or clear the set.
  const [shownPictures, setShownPictures] = useState<PictureSet>()
  // The two keys below differ on purpose. The prompt panel starts afresh when the id or the prompt
  // changes; the result does so only for another id, so it keeps its state while the same
  // generation is updated. `model` may be missing, hence the fallback before its provider is
  // stripped.
  const { id, operation, model, prompt, created_at } = generation
  return (
    <div data-ws-root="" className="flex flex-col gap-8">
      <HeaderWithBack
        title={copy(generationTypeLabel(operation))}
        subtitle={`${stripModelProvider(model ?? '')} · ${formatGenerationDate(created_at)}`}
        icon={generationTypeIcon(operation)}
        actions={<CancelGenerationButton generation={generation} />}
      />
      <GenerationDetails generation={generation} />
      {prompt && (
        <GenerationPromptPanel
          key={id + prompt}
          prompt={prompt}
          onPreview={(urls, index) => setShownPictures({ title: copy('Reference Image'), urls, index })}
        />
      )}
      <GenerationResult key={id} generation={generation} onOpenPictures={setShownPictures} />
      <PictureSetViewer set={shownPictures} onChange={setShownPictures} />
    </div>
  )
}

/**
 * The caller's props are spread last, so one with the same name as a prop set here would win.
 */
function HeaderWithBack(header: ComponentProps<typeof StudioPageHeader>) {
  const copy = useStudioCopy()
  return (
    <PageHeaderWithBack
      backHref="/studio/ai-generations"
      backLabel={copy('Back to AI Generations')}
      {...header}
    />
  )
}
