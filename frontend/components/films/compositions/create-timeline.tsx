/*
 * Shows a button that creates a timeline from the composition and then goes to the new cut's page.
 * A failure stays visible as a message under the button, and the user remains where they are.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { CompositionView } from '@/frontend/lib/films/compositions/composition'
import { useCreateTimeline } from '@/frontend/lib/films/compositions/use-create-timeline'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useRouter } from '@/frontend/lib/navigation/navigation'

interface CreateTimelineProps {
  universeId: string
  projectId: string
  /**
   * Handed whole to the mutation, which answers with the id of the new cut.
   */
  composition: CompositionView['composition']
  /** Whether the film could be rendered now. */
  isRenderable: boolean
}

/** Makes the first Cut of a composition and opens it. */
export function CreateTimeline({ universeId, projectId, composition, isRenderable }: CreateTimelineProps) {
  const copy = useStudioCopy()
  const router = useRouter()
  const { mutate, isPending, error } = useCreateTimeline(universeId, projectId)
  // The button is disabled while this runs, so a second click doesn't start another timeline.
  const create = () =>
    mutate(composition, {
      // Navigation waits for success because the address needs the new id. The backTab parameter
      // travels along in the query with the value edition.
      onSuccess: (cutId) =>
        router.push(`/studio/universes/${universeId}/movies/${projectId}/cuts/${cutId}?backTab=edition`),
    })
  return (
    <div data-testid="composition-no-cut" className="flex flex-wrap items-center gap-x-4 gap-y-2 text-ui-13">
      <p className="max-w-[44ch] text-ink-2">
        {copy('Create an editable timeline from these items in order. Existing cuts stay unchanged.')}
      </p>
      <StudioButton variant="primary" size="sm" disabled={!isRenderable || isPending} onClick={create}>
        {isPending ? copy('Creating timeline…') : copy('Create timeline')}
      </StudioButton>
      {error && (
        <p role="alert" className="w-full text-fault">
          {copy(error.message)}
        </p>
      )}
    </div>
  )
}
