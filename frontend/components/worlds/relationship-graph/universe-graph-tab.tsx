/*
 * Shows the graph within the page or in a dialog, one at a time. The parent holds whether the
 * dialog is open; here it is only remembered that it has been, so that the canvas in the page can
 * take the focus back when it returns.
 */
import { useState } from 'react'
import { TabHead } from '@/frontend/components/ui/tab-toolbar'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { GraphNavigation } from '@/frontend/lib/worlds/relationships/graph-links'
import { EntityGraphDialog } from './entity-graph-dialog'
import { UniverseGraphCanvas } from './lazy-graph-canvas'

interface UniverseGraphTabProps {
  universeId: string
  fullscreenOpen: boolean
  onFullscreenOpenChange: (open: boolean) => void
}

/**
 * Kept outside the component so that it stays the same object: the cards are memoized by it, and a
 * new one on each render would build them all again.
 */
const navigation: GraphNavigation = { mode: 'universe-tab' }

/** The graph on the universe's own page. It moves into the dialog: two canvases would each keep places of their own. */
export function UniverseGraphTab({
  universeId,
  fullscreenOpen,
  onFullscreenOpenChange,
}: UniverseGraphTabProps) {
  const copy = useStudioCopy()
  const [hasBeenFullscreen, setBeenFullscreen] = useState(fullscreenOpen)
  // Goes one way only. On a first visit it is still false, so the button does not grab the focus
  // as the page opens.
  if (fullscreenOpen && !hasBeenFullscreen) setBeenFullscreen(true)
  const graph = { universeId, navigation }
  return (
    <section>
      <TabHead>
        <h2 className="text-ui-18">{copy('Graph')}</h2>
      </TabHead>
      <div className="relative h-[max(26rem,68dvh)] overflow-hidden rounded-surface border border-hairline">
        {!fullscreenOpen && (
          <UniverseGraphCanvas
            flowId="universe-graph"
            onRequestFullscreen={() => onFullscreenOpenChange(true)}
            isBackFromFullscreen={hasBeenFullscreen}
            {...graph}
          />
        )}
      </div>
      <EntityGraphDialog open={fullscreenOpen} onOpenChange={onFullscreenOpenChange} {...graph} />
    </section>
  )
}
