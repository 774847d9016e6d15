/*
 * Shows the finished prompt, trimmed and read-only, in a panel with a hint in its corner.
 */
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { StudioInfoHint } from '../direction-section'

/** What the model will read. */
export function CompiledPromptPreview({ text }: { text: string }) {
  const copy = useStudioCopy()
  // Text of nothing but spaces counts as empty, so no panel appears for it.
  if (!text.trim()) return null
  // The hint lies beside the panel, not in its summary, and is placed over the corner.
  return (
    <div className="relative -mx-2">
      <EmptyStatePanel summary={copy('Compiled prompt')}>
        <pre className="mx-2 mt-1 max-h-72 overflow-y-auto rounded-control bg-ink/5 p-3 font-sans text-ui-12 whitespace-pre-wrap text-ink-2">
          {text.trim()}
        </pre>
      </EmptyStatePanel>
      <span className="absolute top-1 right-1">
        <StudioInfoHint
          label={copy(
            'Read-only preview of what we send to the model. Edit creative direction or shot details above.',
          )}
        />
      </span>
    </div>
  )
}
