/*
 * Offers the panel grids and the dynamic layouts in one dropdown and hands the id of the pressed
 * one to its caller. It keeps no choice of its own: the mark follows currentLayoutId, and both
 * lists share one radio group, so a choice in one takes the mark from the other.
 */
import { LayoutGrid } from 'lucide-react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuLabel,
  DropdownMenuRadioGroup,
  DropdownMenuRadioItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { DYNAMIC_PANEL_LAYOUTS } from '@/frontend/lib/books/pages/dynamic-layouts'
import { PANEL_GRID_LAYOUTS, type PanelLayout } from '@/frontend/lib/books/pages/panel-layouts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { PageTool } from './page-tool'

interface PageLayoutsMenuProps {
  /**
   * An id that is in neither list leaves all rows unmarked.
   */
  currentLayoutId: string
  onApply: (layoutId: string) => void
}

/** Lays the open page out anew with one press. */
export function PageLayoutsMenu({ currentLayoutId, onApply }: PageLayoutsMenuProps) {
  const copy = useStudioCopy()
  // One row for both lists. Its press is heard on the item, because a radio group reports changes
  // of value, and pressing the marked row changes none.
  const rowOf = ({ id, label }: PanelLayout) => (
    // The one that is chosen can be laid on the next page, too.
    <DropdownMenuRadioItem key={id} value={id} onClick={() => onApply(id)}>
      {copy(label)}
    </DropdownMenuRadioItem>
  )
  return (
    <DropdownMenu>
      <DropdownMenuTrigger
        render={<PageTool label={copy('Page layouts')} icon={<LayoutGrid aria-hidden />} />}
      />
      <DropdownMenuContent side="right" align="start">
        <DropdownMenuRadioGroup value={currentLayoutId}>
          <DropdownMenuLabel>{copy('Panel grids')}</DropdownMenuLabel>
          {PANEL_GRID_LAYOUTS.map(rowOf)}
          <DropdownMenuSeparator />
          <DropdownMenuLabel>{copy('Dynamic layouts')}</DropdownMenuLabel>
          {DYNAMIC_PANEL_LAYOUTS.map(rowOf)}
        </DropdownMenuRadioGroup>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
