/*
 * Shows a menu of the things that can be put on a page and reports the chosen kind through one
 * callback. It creates no layer and keeps no state, so whatever a new layer needs beyond its kind
 * is up to the code behind onAdd. The plain shapes sit one level deeper, in a submenu, and report
 * through the same callback.
 */
import { Circle, Image, MessageCircle, PanelTop, Plus, Shapes, Square, Triangle, Type } from 'lucide-react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSub,
  DropdownMenuSubContent,
  DropdownMenuSubTrigger,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import type { NewLayerKind } from '@/frontend/lib/books/pages/add-layer'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { PageTool } from './page-tool'

interface AddToPageMenuProps {
  /** Words would then belong to the selected panel. */
  isPanelSelected: boolean
  /**
   * Gets the kind of the layer, which is not always the word on the menu: "Panel" sends
   * 'placeholder' and "Dialogue" sends 'bubble'.
   */
  onAdd: (kind: NewLayerKind) => void
}

/**
 * The selected panel changes a label here and nothing else. Both wordings of the dialogue item
 * send 'bubble', so the code behind onAdd has to find the panel for itself.
 */
export function AddToPageMenu({ isPanelSelected, onAdd }: AddToPageMenuProps) {
  const copy = useStudioCopy()
  return (
    <DropdownMenu>
      <DropdownMenuTrigger render={<PageTool label={copy('Add to page')} icon={<Plus aria-hidden />} />} />
      <DropdownMenuContent side="right" align="start">
        <DropdownMenuItem onSelect={() => onAdd('placeholder')}>
          <PanelTop aria-hidden /> {copy('Panel')}
        </DropdownMenuItem>
        <DropdownMenuItem onSelect={() => onAdd('bubble')}>
          <MessageCircle aria-hidden /> {copy(isPanelSelected ? 'Dialogue in this panel' : 'Dialogue')}
        </DropdownMenuItem>
        <DropdownMenuItem onSelect={() => onAdd('text')}>
          <Type aria-hidden /> {copy('Text')}
        </DropdownMenuItem>
        <DropdownMenuItem onSelect={() => onAdd('image')}>
          <Image aria-hidden /> {copy('Image')}
        </DropdownMenuItem>
        <DropdownMenuSub>
          <DropdownMenuSubTrigger>
            <Shapes aria-hidden /> {copy('Shapes')}
          </DropdownMenuSubTrigger>
          <DropdownMenuSubContent>
            <DropdownMenuItem onSelect={() => onAdd('rectangle')}>
              <Square aria-hidden /> {copy('Rectangle')}
            </DropdownMenuItem>
            <DropdownMenuItem onSelect={() => onAdd('circle')}>
              <Circle aria-hidden /> {copy('Circle')}
            </DropdownMenuItem>
            <DropdownMenuItem onSelect={() => onAdd('trapezoid')}>
              <Triangle aria-hidden /> {copy('Trapezoid')}
            </DropdownMenuItem>
          </DropdownMenuSubContent>
        </DropdownMenuSub>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
