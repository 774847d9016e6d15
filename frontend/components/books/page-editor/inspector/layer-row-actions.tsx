/*
 * Draws the buttons at the end of a layer's row, in two lines laid over the row: visibility, lock
 * and expanding above; moving, duplicating and deleting below. The row's data says what the layer
 * is and what is allowed, and every press goes to the editor's actions or to a command that is
 * given the editor. Nothing is kept here, so the buttons change when the row is drawn with new
 * data.
 */
import {
  ArrowDown,
  ArrowUp,
  ChevronRight,
  Copy,
  CornerLeftUp,
  Eye,
  EyeOff,
  Lock,
  LockOpen,
  Trash2,
} from 'lucide-react'
import type { ComponentProps } from 'react'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { deleteLayers } from '@/frontend/lib/books/page-editor/layer-commands'
import { useOpenPageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { duplicateLayer } from '@/frontend/lib/books/pages/copy-layers'
import type { LayerRow } from '@/frontend/lib/books/pages/layer-rows'
import { moveLayerStep } from '@/frontend/lib/books/pages/stack-layers'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { toggled } from '@/frontend/lib/values/toggled'

/** Shown once the pointer or the focus is in the row. */
const quiet =
  'opacity-0 group-focus-within/layer:opacity-100 group-hover/layer:opacity-100 focus-visible:opacity-100'

/** What can be done with a layer from its row. Two short lines at the end of it. */
export function LayerRowActions({
  layer,
  name,
  isSeen,
  canDelete,
  holdsOthers,
  isOpen,
  nameId,
}: LayerRow & { name: string; nameId: string }) {
  const copy = useStudioCopy()
  const editor = useOpenPageEditor()
  const { actions, getState } = editor
  const { id, visible, locked, parentId } = layer
  // The layer's own switch is on, yet it isn't seen, so something above it hides it. The eye is
  // then crossed out and switched off, as turning this layer's own flag would not bring it into
  // view. With `visible` false the button stays usable and offers to show the layer.
  const isHiddenByHolder = visible && !isSeen
  // The open ids are read at the moment of the press, so the toggle starts from the current list
  // and not from one of an earlier draw.
  const toggleOpen = () => actions.show({ expandedLayerIds: toggled(getState().expandedLayerIds, id) })
  // `up` is the button for moving forward and `down` the one for moving backward. The change is
  // handed over as a function of the page, so it works on the page it is given.
  const step = (direction: 'up' | 'down') =>
    actions.updateActivePage((page) => moveLayerStep(page, id, direction))
  /** Each row has the same buttons. */
  const ofLayer = { 'aria-describedby': nameId }
  // The buttons with `quiet` answer to the `group/layer` class that `LayerTreeRow` puts on its
  // list item. An eye or lock that tells of a hidden or locked layer goes without it and stays in
  // sight. The empty span is as wide as a button, which keeps eye and lock in line with those of
  // rows that can be expanded.
  return (
    <>
      <div className="absolute top-0.5 right-1 flex">
        <RowButton
          {...ofLayer}
          title={copy(isHiddenByHolder ? 'Hidden by parent layer' : visible ? 'Hide layer' : 'Show layer')}
          disabled={isHiddenByHolder}
          onClick={() => actions.handleLayerPatch(id, { visible: !visible })}
          className={isSeen ? quiet : undefined}
        >
          {isSeen ? <Eye aria-hidden /> : <EyeOff aria-hidden />}
        </RowButton>
        <RowButton
          {...ofLayer}
          title={copy(locked ? 'Unlock layer' : 'Lock layer')}
          onClick={() => actions.handleLayerPatch(id, { locked: !locked })}
          className={locked ? undefined : quiet}
        >
          {locked ? <Lock aria-hidden /> : <LockOpen aria-hidden />}
        </RowButton>
        {!holdsOthers ? (
          <span className="size-6" />
        ) : (
          <RowButton
            title={copy(isOpen ? 'Collapse {0}' : 'Expand {0}', name)}
            aria-expanded={isOpen}
            onClick={toggleOpen}
          >
            <ChevronRight aria-hidden className={cn('transition-transform', isOpen && 'rotate-90')} />
          </RowButton>
        )}
      </div>
      <div className={cn('absolute right-1 bottom-0.5 flex', quiet)}>
        {parentId && (
          <RowButton
            {...ofLayer}
            title={copy('Move to page level')}
            onClick={() => actions.makeLayerRoot(id)}
          >
            <CornerLeftUp aria-hidden />
          </RowButton>
        )}
        <RowButton {...ofLayer} title={copy('Move forward')} onClick={() => step('up')}>
          <ArrowUp aria-hidden />
        </RowButton>
        <RowButton {...ofLayer} title={copy('Move backward')} onClick={() => step('down')}>
          <ArrowDown aria-hidden />
        </RowButton>
        <RowButton
          {...ofLayer}
          title={copy('Duplicate layer')}
          onClick={() => actions.changeLayers((page) => duplicateLayer(page, id))}
        >
          <Copy aria-hidden />
        </RowButton>
        <RowButton
          {...ofLayer}
          title={copy(canDelete ? 'Delete layer' : 'Unlock to delete')}
          disabled={!canDelete}
          onClick={() => deleteLayers(editor, [id])}
        >
          <Trash2 aria-hidden />
        </RowButton>
      </div>
    </>
  )
}

/** Also tells why it is switched off. */
function RowButton({
  className,
  title,
  disabled,
  ...attributes
}: ComponentProps<typeof ActionClusterButton>) {
  // The reason sits on the span because a disabled button may not react to the pointer.
  // `className` goes there as well, so it fades the whole button and can't replace the button's
  // size.
  return (
    <span title={disabled ? title : undefined} className={cn('flex', className)}>
      <ActionClusterButton
        title={title}
        disabled={disabled}
        className="size-6 [&_svg:not([class*='size-'])]:size-3.5"
        {...attributes}
      />
    </span>
  )
}
