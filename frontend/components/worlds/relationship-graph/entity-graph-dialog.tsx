/*
 * Opens the relationship graph in a modal over the whole window, with a header that names the
 * universe and holds the close button. Whether it is open is up to the caller: the modal shell and
 * the button both end in onOpenChange with false. The universe, navigation and focus go on to the
 * canvas untouched.
 */
import { Share2, X } from 'lucide-react'
import { menuZIndex } from '@/frontend/components/ui/layers'
import {
  studioModalHeaderClass,
  studioModalIconClass,
  StudioModalShell,
} from '@/frontend/components/ui/modal-shell'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { GraphNavigation } from '@/frontend/lib/worlds/relationships/graph-links'
import type { GraphEntity } from '@/frontend/lib/worlds/relationships/graph-nodes'
import { useUniverseOverview } from '@/frontend/lib/worlds/universes/use-universe-overview'
import { UniverseGraphCanvas } from './lazy-graph-canvas'

interface EntityGraphDialogProps {
  open: boolean
  onOpenChange: (open: boolean) => void
  universeId: string
  navigation: GraphNavigation
  /** Whom the graph shows first. */
  focus?: GraphEntity
}

/** The graph over the whole window. */
export function EntityGraphDialog({ open, onOpenChange, ...graph }: EntityGraphDialogProps) {
  // One function for the shell and for the header's button, so both ways of closing tell the
  // caller the same thing.
  const close = () => onOpenChange(false)
  return (
    <StudioModalShell
      isOpen={open}
      onClose={close}
      ariaLabel="Graph fullscreen"
      panelZClass={menuZIndex.overlay}
      backdropZClass={menuZIndex.overlay}
      renderHeader={({ titleId }) => (
        <GraphHeader titleId={titleId} universeId={graph.universeId} onClose={close} />
      )}
    >
      <div data-tembrel-fullscreen-modal="true" data-no-sheet-drag="" className="relative min-h-0 flex-1">
        <UniverseGraphCanvas flowId="universe-graph-fullscreen" {...graph} />
      </div>
    </StudioModalShell>
  )
}

/**
 * A component of its own, so that reading the universe's name redraws just this header when it
 * arrives, and not the canvas.
 */
function GraphHeader({
  titleId,
  universeId,
  onClose,
}: {
  /**
   * Handed out by the modal shell for the heading, and set on the h2 below. Without it, the
   * shell's id would point at nothing.
   */
  titleId: string
  universeId: string
  onClose: () => void
}) {
  const copy = useStudioCopy()
  // Undefined until the overview is read, and empty if the name is only spaces. In both cases the
  // chip is left out and the heading stands alone.
  const name = useUniverseOverview(universeId).universe?.name?.trim()
  return (
    <header className={studioModalHeaderClass}>
      <div className="flex min-w-0 items-center gap-3">
        <span className={studioModalIconClass}>
          <Share2 aria-hidden />
        </span>
        <h2 id={titleId} className="text-ui-15">
          {copy('Graph')}
        </h2>
        {name && (
          <span className="truncate rounded-full bg-ink/7 px-2.5 py-1 text-ui-12 text-ink-2">{name}</span>
        )}
      </div>
      <StudioButton
        variant="ghost"
        iconOnly
        title={copy('Close graph')}
        aria-label={copy('Close graph')}
        onClick={onClose}
      >
        <X aria-hidden />
      </StudioButton>
    </header>
  )
}
