/*
 * Offers the actions for one Frame behind a small button: using it as the start or end of the
 * Shot, and opening the tools that change it. The menu only reports the choice, with the id of the
 * Take, and the caller does the work. Its content is given as a function, as MenuOnDemand expects.
 */
import { Check, Ellipsis } from 'lucide-react'
import type { ReactNode } from 'react'
import { DropdownMenuItem, DropdownMenuSeparator } from '@/frontend/components/ui/dropdown-menu'
import { MenuOnDemand } from '@/frontend/components/ui/menu-on-demand'
import type { TakeView } from '@/frontend/lib/films/shots/shot-takes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

export type BoundaryRole = 'start_frame' | 'end_frame'
export type FrameTool = 'exposure' | 'upscale'

interface FrameTakeMenuProps {
  take: TakeView
  label: string
  tabIndex: number
  className: string
  onSetBoundary?: (id: string, role: BoundaryRole) => void
  /**
   * Without this handler the tools and their separator are left out, whereas a missing
   * onSetBoundary only disables its entries.
   */
  onFrameTool?: (id: string, tool: FrameTool) => void
}

/** What a Frame can be used for, and what can be made of it. */
export function FrameTakeMenu({
  take: { id, boundary },
  label,
  tabIndex,
  className,
  onSetBoundary,
  onFrameTool,
}: FrameTakeMenuProps) {
  const copy = useStudioCopy()
  // Builds both boundary entries, so they behave alike. The tick shows the present use and doesn't
  // block choosing it again. One Frame can serve as both: with boundary both, each entry is
  // ticked, with start only the first.
  const boundaryItem = (role: BoundaryRole, isSet: boolean, children: ReactNode) => (
    <DropdownMenuItem disabled={!onSetBoundary} onSelect={() => onSetBoundary?.(id, role)}>
      {children}
      {isSet && <Check aria-hidden className="ml-auto" />}
    </DropdownMenuItem>
  )
  return (
    <MenuOnDemand
      button={
        <button type="button" aria-label={label} title={label} tabIndex={tabIndex} className={className}>
          <Ellipsis aria-hidden className="size-3" />
        </button>
      }
    >
      {() => (
        <>
          {boundaryItem(
            'start_frame',
            boundary === 'start' || boundary === 'both',
            copy('Use as Start Frame'),
          )}
          {boundaryItem('end_frame', boundary === 'end' || boundary === 'both', copy('Use as End Frame'))}
          {onFrameTool && (
            <>
              <DropdownMenuSeparator />
              <DropdownMenuItem onSelect={() => onFrameTool(id, 'exposure')}>
                {copy('Adjust brightness…')}
              </DropdownMenuItem>
              <DropdownMenuItem onSelect={() => onFrameTool(id, 'upscale')}>
                {copy('Upscale Frame…')}
              </DropdownMenuItem>
            </>
          )}
        </>
      )}
    </MenuOnDemand>
  )
}
