/*
 * Condenses render readiness into one status line that opens into a list of what needs a look. The
 * view and the render report become a tone, a text and a list of things, plus one line joined from
 * compile status and relation counts. A thing that refers to an item with a card gets a button,
 * and its item id goes to the parent through onShowItem. The component keeps no state of its own.
 */
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { CompositionView, RenderReadiness } from '@/frontend/lib/films/compositions/composition'
import type { SectionCards } from '@/frontend/lib/films/compositions/composition-cards'
import { joinParts } from '@/frontend/lib/films/compositions/describe-proposal'
import {
  describeCompileStatus,
  describeCompositionReadiness,
  summarizeRelationCounts,
} from '@/frontend/lib/films/compositions/describe-readiness'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface CompositionReadinessSummaryProps {
  view: CompositionView
  render?: RenderReadiness | null
  /**
   * Used only to learn which items have a card; the cards themselves are not drawn here.
   */
  sections: readonly SectionCards[]
  onShowItem: (itemId: string) => void
}

/** Whether the film can be rendered, and behind it what needs a look. */
export function CompositionReadinessSummary({
  view,
  render,
  sections,
  onShowItem,
}: CompositionReadinessSummaryProps) {
  const copy = useStudioCopy()
  // Items outside of sections have no card to show.
  const shown = new Set(sections.flatMap(({ cards }) => cards.map(({ item }) => item.id)))
  // A thing's id doubles as a switch: 'drift' adds the hint about new Shots below its text. Its
  // ref is optional and names the item it is about.
  const { tone, text, things } = describeCompositionReadiness(view, render)
  const compiled = joinParts([
    describeCompileStatus(render?.latest, render?.compatibility),
    summarizeRelationCounts(render?.summary),
  ])
  const label = <StatusDot data-testid="composition-readiness" tone={tone} label={text} />
  // With no things and no compiled line there is nothing to unfold, so the label stands alone.
  // Either one is enough for the panel, whose list is then empty if only the compiled line exists.
  if (things.length === 0 && !compiled) return <p className="flex min-h-8 items-center">{label}</p>
  return (
    <EmptyStatePanel summary={label} className="-ml-2 max-w-[68ch]">
      <ul
        data-testid="composition-render-blockers"
        className="flex flex-col gap-1 pt-1 pr-2 pl-7.5 text-ui-13"
      >
        {things.map((thing) => (
          <li key={thing.id} className="flex items-start gap-2">
            <span className={thing.tone === 'error' ? 'py-1.5 text-fault' : 'py-1.5'}>
              {thing.text}
              {thing.id === 'drift' && (
                <span className="block text-ink-2">
                  {copy(
                    'New Shots join once their Clip is approved. Ravo moves the others, and whole scenes, as in “Move Sea before Gate”.',
                  )}
                </span>
              )}
            </span>
            {thing.ref && shown.has(thing.ref) && (
              <StudioButton
                variant="ghost"
                size="sm"
                className="ml-auto"
                onClick={() => onShowItem(thing.ref ?? '')}
              >
                {copy('Show')}
              </StudioButton>
            )}
          </li>
        ))}
      </ul>
      {compiled && (
        <p data-testid="composition-render-realization" className="py-1 pl-7.5 text-ui-12 text-ink-2">
          {compiled}
        </p>
      )}
    </EmptyStatePanel>
  )
}
