/*
 * Lines up the states a screen can be in besides showing its content: status dots, skeletons,
 * lists, and empty and error panels. Nothing is loaded here. The lists get hand-made query
 * objects, all derived from one failed query, and the retry buttons call a function that does
 * nothing.
 */
import { Globe } from 'lucide-react'
import { EmptyStatePanel, StudioEmptyState, StudioEmptyStateCta } from '@/frontend/components/ui/empty-state'
import { ErrorStateBlock, StudioErrorState } from '@/frontend/components/ui/error-state'
import { PanelErrorState } from '@/frontend/components/ui/panel-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { Section } from './section'

/**
 * Does nothing, so pressing a button leaves the error in view.
 */
const retry = () => {}
/**
 * The base for the lists below. It has no data, so each variant changes only what sets it apart:
 * isLoading true, error null, or some data.
 */
const failed = { isLoading: false, error: new Error('HTTP 500'), refetch: retry }

/**
 * The loading list and the one with data keep the error of the base, so they also show which state
 * ReadList puts first when two apply. With error null and no data, only the empty text is left to
 * show. The same failure is given twice, once with room set to 'lines', to compare the two
 * layouts. Among the panels, one summary has a word of thirty letters, which tests a narrow width,
 * and the raw error messages show what each block makes of technical text.
 */
export function States() {
  return (
    <>
      <Section title="Status">
        {(['neutral', 'ready', 'busy', 'attention', 'ravo', 'error'] as const).map((tone) => (
          <StatusDot key={tone} tone={tone} label={tone} className="mr-3" />
        ))}
        <StatusDot tone="attention" title="Needs attention" />
      </Section>
      <Section title="Loading">
        {[1, 2, 3].map((card) => (
          <div key={card} className="flex w-48 flex-col gap-2">
            <Skeleton className="aspect-2/3 rounded-surface" />
            <Skeleton className="h-3 w-3/4" />
          </div>
        ))}
      </Section>
      <Section title="Lists">
        <ReadList query={{ ...failed, isLoading: true }} waiting="Loading scenes…" empty="No scenes yet" />
        <ReadList query={failed} failed="The scenes couldn’t be loaded." empty="No scenes yet" />
        <ReadList query={{ ...failed, error: null }} empty="No scenes yet" />
        <ReadList query={{ ...failed, data: ['The lamp room'] }} empty="No scenes yet">
          The lamp room
        </ReadList>
        <ReadList room="lines" query={failed} failed="The scenes couldn’t be loaded." empty="No scenes yet" />
      </Section>
      <div className="grid gap-6 md:grid-cols-2">
        <StudioEmptyState
          icon={<Globe aria-hidden />}
          label="No universes yet"
          hint="A universe holds the characters, places and items that your stories share."
          cta={<StudioEmptyStateCta spaced={false}>New universe</StudioEmptyStateCta>}
        />
        <StudioErrorState message="TypeError: Failed to fetch" />
        <ErrorStateBlock reason="The list could not be loaded." onRetry={retry} technical="HTTP 500" />
        <div className="self-start rounded-surface bg-surface-1 p-2">
          <EmptyStatePanel summary="Continuity" meta="3 notes" attention defaultOpen>
            <p className="px-8 py-2 text-ink-2">Mira wears the red coat in scene 4.</p>
          </EmptyStatePanel>
          <EmptyStatePanel summary="Produktionsplanungsanmerkungen der Regieassistenz" meta="12" />
        </div>
        <PanelErrorState message="Failed to fetch" entityLabel="scene" onRetry={retry} />
        <PanelErrorState
          message="Unexpected token < in JSON at position 0"
          entityLabel="scene"
          onRetry={retry}
        />
      </div>
    </>
  )
}
