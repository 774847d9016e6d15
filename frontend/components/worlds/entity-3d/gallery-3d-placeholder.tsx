/*
 * Picks the one message that an empty 3D gallery shows. The reasons are tried in a fixed order and
 * the first that holds wins: filters, archive, work under way, a saved layout, and last an
 * invitation to add something. It keeps no state, and its only action, clearing the filters, is
 * carried out by the caller.
 */
import { Box } from 'lucide-react'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

interface Gallery3DPlaceholderProps {
  /** There are entries, and filters hide them all. */
  isFiltered: boolean
  /** There are entries, and all are archived. */
  isArchived: boolean
  isLoading: boolean
  isUploading: boolean
  isGenerating: boolean
  /** It belongs to a place. */
  buildsSets: boolean
  /** Somebody has laid out a set, of which nothing has been made yet. */
  hasLayout: boolean
  onClearFilters: () => void
}

/** Stands in a 3D gallery that shows nothing, and says why. */
export function Gallery3DPlaceholder({
  isFiltered,
  isArchived,
  buildsSets,
  hasLayout,
  onClearFilters,
  ...underWay
}: Gallery3DPlaceholderProps) {
  const copy = useStudioCopy()
  // Tried before the archive, so that when both flags are set the reader gets the button that
  // clears the filters.
  if (isFiltered) {
    return (
      <EmptyStateMessage
        icon={<Box aria-hidden />}
        title={copy('No 3D media matches these filters')}
        hint={copy('Change or clear the filters to see more.')}
        action={<StudioButton onClick={onClearFilters}>{copy('Clear filters')}</StudioButton>}
        className="py-16"
      />
    )
  }
  if (isArchived) {
    return (
      <EmptyStateMessage
        icon={<Box aria-hidden />}
        title={copy('No visible 3D media')}
        hint={copy('Use the filter to view archived media.')}
        className="py-16"
      />
    )
  }
  // underWay gathers the three busy flags that were not taken out by name above. Asking for them
  // before the last two messages keeps a gallery that is still loading from being called empty.
  const label = labelUnderWay(underWay)
  if (label) {
    return (
      <div className="grid min-h-56 place-items-center">
        <LabeledSpinner text={copy(label)} />
      </div>
    )
  }
  if (hasLayout) {
    return (
      <EmptyStateMessage
        icon={<Box aria-hidden />}
        title={copy('Your layout is saved')}
        hint={copy('Use Build a set above to go on with it.')}
        className="py-16"
      />
    )
  }
  return (
    <EmptyStateMessage
      icon={<Box aria-hidden />}
      title={copy('No 3D media yet')}
      hint={copy(
        buildsSets
          ? 'Use Build a set above, or upload a 3D file.'
          : 'Use Generate above, or upload a 3D file.',
      )}
      className="py-16"
    />
  )
}

/**
 * Names a single activity even when several run at once: with isLoading and isGenerating both true
 * it gives the loading text. Undefined means that nothing is going on, and lets the caller move on
 * to its next message.
 */
function labelUnderWay({
  isLoading,
  isUploading,
  isGenerating,
}: Record<'isLoading' | 'isUploading' | 'isGenerating', boolean>): string | undefined {
  if (isLoading) return text('Loading 3D media...')
  if (isUploading) return text('Uploading 3D media...')
  return isGenerating ? text('Generating 3D media...') : undefined
}
