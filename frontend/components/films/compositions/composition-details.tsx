/*
 * Lists identifiers and versions of a composition and its render inside a panel titled "Technical
 * details". Ids are shortened with shortIdSuffix and marked with a leading ellipsis.
 */
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import type { CompositionView, RenderReadiness } from '@/frontend/lib/films/compositions/composition'
import { shortIdSuffix } from '@/frontend/lib/films/compositions/composition-text'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { TechnicalFacts } from './technical-facts'

/** What support may ask for. */
export function CompositionDetails({
  view: { composition, last_checkpoint: checkpoint },
  render,
}: {
  view: CompositionView
  /**
   * Undefined or null while no render readiness is at hand; the compile and renderer facts then
   * have no value.
   */
  render?: RenderReadiness | null
}) {
  const copy = useStudioCopy()
  // Checkpoint and compile are tested before their text is built, so a missing one passes on its
  // empty value instead of a string such as "#undefined".
  const latest = render?.latest
  return (
    <EmptyStatePanel summary={copy('Technical details')} className="-mx-2">
      <div data-testid="composition-details">
        <TechnicalFacts
          facts={[
            [
              copy('Film composition'),
              `…${shortIdSuffix(composition.id)} · edit ${composition.semantic_version}`,
            ],
            [copy('Last checkpoint'), checkpoint && `#${checkpoint.checkpoint_number}`],
            [copy('Last compile'), latest && `…${shortIdSuffix(latest.id)} · ${latest.compiler_version}`],
            [copy('Renderer'), render?.capability_version],
          ]}
        />
      </div>
    </EmptyStatePanel>
  )
}
