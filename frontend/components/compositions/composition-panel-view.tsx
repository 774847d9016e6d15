/*
 * Shows a heading and one line on how ready the film composition is. The line is worked out from
 * `view` at each drawing, so the section keeps no state and follows what its parent passes.
 */
import type { CompositionView } from '@/frontend/lib/compositions/composition'
import { summarizeCompositionReadiness } from '@/frontend/lib/compositions/describe-readiness'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface CompositionPanelViewProps {
  universeId: string
  projectId: string
  view: CompositionView
}

export function CompositionPanelView({ view }: CompositionPanelViewProps) {
  const copy = useStudioCopy()
  return (
    <section data-testid="composition-panel" data-ws-root="" className="mb-8">
      <h2 className="text-ui-18">{copy('Film composition')}</h2>
      <p className="text-ui-13 text-ink-2">{summarizeCompositionReadiness(view)}</p>
    </section>
  )
}
