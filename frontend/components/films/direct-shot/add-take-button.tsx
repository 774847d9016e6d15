/*
 * Offers a dashed button of a given size for adding a Take, in one of three forms. While a frame
 * is being extracted it is disabled and shows a spinner; with no neighbouring frame to extract it
 * calls `onAdd` at once; otherwise it opens a menu with the frames and the library. All three
 * share one size, so the row doesn't shift when the form changes.
 */
import { Plus } from 'lucide-react'
import type { ComponentProps } from 'react'
import { DropdownMenuItem } from '@/frontend/components/ui/dropdown-menu'
import { MenuOnDemand } from '@/frontend/components/ui/menu-on-demand'
import { Spinner } from '@/frontend/components/ui/spinner'
import { SteadyButton } from '@/frontend/components/ui/steady-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { type FrameExtraction, NeighbourFrameItems } from './neighbour-frame-items'

export interface AddTakeProps extends FrameExtraction {
  onAdd: () => void
  /** Says what `onAdd` adds. */
  addLabel?: string
  /** In pixels. */
  size: { width: number; height: number }
}

/** Adds a Take that exists already, or a frame of a neighbouring clip. */
export function AddTakeButton({ onAdd, addLabel, size, ...extraction }: AddTakeProps) {
  const copy = useStudioCopy()
  // Checked first, so that neither a second extraction nor `onAdd` can be started from here
  // meanwhile.
  if (extraction.extractingFrame) {
    return (
      <DashedButton size={size} disabled>
        <Spinner size="sm" /> {copy('Extracting frame…')}
      </DashedButton>
    )
  }
  // One of the two callbacks is enough for the menu. `addLabel` shows only without it, since the
  // menu has wording of its own.
  if (!extraction.onExtractLastFrame && !extraction.onExtractNextFirstFrame) {
    return (
      <DashedButton size={size} onClick={onAdd}>
        <Plus aria-hidden className="size-4" /> {addLabel ?? copy('Add a Take')}
      </DashedButton>
    )
  }
  return (
    <MenuOnDemand
      button={
        <DashedButton size={size}>
          <Plus aria-hidden className="size-4" /> {copy('Add a Frame')}
        </DashedButton>
      }
    >
      {() => (
        <>
          <NeighbourFrameItems {...extraction} />
          <DropdownMenuItem onSelect={onAdd}>{copy('Add from library')}</DropdownMenuItem>
        </>
      )}
    </MenuOnDemand>
  )
}

/**
 * `style` and `className` come after the spread and so can't be replaced by a caller, whereas
 * `type` could be.
 */
function DashedButton({ size, ...attributes }: ComponentProps<'button'> & Pick<AddTakeProps, 'size'>) {
  return (
    <SteadyButton
      type="button"
      {...attributes}
      style={size}
      className="flex shrink-0 flex-col items-center justify-center gap-1 rounded-control border border-dashed border-ink/25 px-1 text-center text-ui-11 text-balance text-ink-2 transition-colors hover:border-ink/50 hover:text-ink disabled:pointer-events-none"
    />
  )
}
