/*
 * Makes the picture on a card a button with a menu of three ways to replace it. The menu carries
 * out none of them itself: it passes the entity's kind and id to functions from the graph's
 * context. Its content is given as a function, so the items aren't built along with the card but
 * only when MenuOnDemand calls for them, which matters with hundreds of cards.
 */
import { Image, Sparkles, Upload } from 'lucide-react'
import { DropdownMenuItem, DropdownMenuSeparator } from '@/frontend/components/ui/dropdown-menu'
import { MenuOnDemand } from '@/frontend/components/ui/menu-on-demand'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useGraphActions } from './graph-actions'
import type { UniverseGraphNodeData } from './graph-elements'
import { GraphPicture } from './graph-picture'

/** The profile picture of a card, which offers other ones when it is pressed. */
export function GraphPictureMenu({ kind, entity }: Pick<UniverseGraphNodeData, 'kind' | 'entity'>) {
  const copy = useStudioCopy()
  // This throws without a GraphActionsContext around it, so the menu can't be drawn outside a
  // graph.
  const { choosePicture, uploadPicture, generatePicture } = useGraphActions()
  // The actions get this pair and not the record, so they have to look up anything else they need.
  const target = { kind, id: entity.id }
  return (
    <MenuOnDemand
      align="start"
      modal={false}
      button={
        <button
          type="button"
          title={copy('Profile image')}
          aria-label={copy('Profile image')}
          aria-description={entity.name}
          className="nodrag nopan grid size-14 shrink-0 cursor-pointer place-items-center overflow-hidden rounded-control bg-surface-2 hover:brightness-95 dark:hover:brightness-115"
        >
          <GraphPicture entity={entity} size={56} />
        </button>
      }
    >
      {() => (
        <>
          <DropdownMenuItem onSelect={() => choosePicture(target)}>
            <Image aria-hidden />
            {copy('Choose from gallery')}
          </DropdownMenuItem>
          <DropdownMenuItem onSelect={() => uploadPicture(target)}>
            <Upload aria-hidden />
            {copy('Upload image')}
          </DropdownMenuItem>
          <DropdownMenuSeparator />
          <DropdownMenuItem onSelect={() => generatePicture(target)}>
            <Sparkles aria-hidden />
            {copy('Generate profile image')}
          </DropdownMenuItem>
        </>
      )}
    </MenuOnDemand>
  )
}
