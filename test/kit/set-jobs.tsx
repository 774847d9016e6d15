/*
 * Puts the panels for references, results, versions and older sets on one page around a single
 * piece of set work. The work is opened here and handed to the provider, so the panels and the
 * price dialog share it. Importing the service for its effect alone replaces window.fetch before
 * the first render, and without that import the requests would go to the real network.
 */
import { OlderSetsPanel } from '@/frontend/components/set-workspace/older-sets-panel'
import { ReferencesPanel } from '@/frontend/components/set-workspace/references-panel'
import { ResultsPanel } from '@/frontend/components/set-workspace/results-panel'
import { RequestFailure, SetPriceDialog } from '@/frontend/components/set-workspace/set-price-dialog'
import { SetWorkProvider, useOpenSetWork } from '@/frontend/components/set-workspace/set-work'
import { VersionsPanel } from '@/frontend/components/set-workspace/versions-panel'
import { useSetReferences } from '@/frontend/lib/sets/use-set-references'
import { Section } from './section'
import './set-jobs-service'

/**
 * The universe has to be 'kit', since the service answers '/api/media' for that universe alone.
 */
const scope = { universe_id: 'kit', entity_type: 'place', entity_id: 'kit' } as const

/** The way from pictures to a set, with a service of its own. */
export function SetJobs() {
  const work = useOpenSetWork({ scope })
  const references = useSetReferences({ universeId: 'kit' })
  // A failure gets its own line only while there is no quote. The layout revision 'second' differs
  // from the 'first' of the sample job, so that job belongs to another state of the layout.
  return (
    <SetWorkProvider value={work}>
      <OlderSetsPanel />
      <div className="grid gap-8 md:grid-cols-2">
        <ReferencesPanel references={references} />
        <ResultsPanel onClose={() => {}} />
      </div>
      <Section title="Versions">
        <div className="w-full">
          <VersionsPanel layoutRevision="second" isLayoutUnsaved={false} />
        </div>
      </Section>
      {work.error !== undefined && !work.quote && (
        <p role="alert">
          <RequestFailure />
        </p>
      )}
      <SetPriceDialog />
    </SetWorkProvider>
  )
}
