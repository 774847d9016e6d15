/*
 * Offers shapes, furniture, walls, rooms and the universe's own 3D models as buttons that put them
 * into the layout. A click hands the editor's `add` a function from one layout to the next, so the
 * edit works on the layout it is given and not on the one last drawn. The buttons go off when the
 * layout is locked or has no room left. The models come from a catalog that loads on its own, so
 * the other groups don't wait for it.
 */
import type { ReactNode } from 'react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { labelWithinSentence } from '@/frontend/lib/language/languages'
import { text } from '@/frontend/lib/language/text'
import type { LayoutShape } from '@/frontend/lib/sets/building/layout-document'
import { addObjects, addRoom, hasRoomForRoom, mostObjects } from '@/frontend/lib/sets/building/layout-edits'
import { newModel, newShape, newWall } from '@/frontend/lib/sets/building/layout-objects'
import { usePlaygroundGlbCatalog } from '@/frontend/lib/sets/stages/use-glb-catalog'
import { cn } from '@/frontend/lib/styling/cn'
import { useLayoutEditor } from './layout-editor'
import { LayoutPanelFrame } from './layout-panel'
import { shapeLabels } from './shape-labels'

/**
 * `as const` keeps the exact names. As plain strings they wouldn't be accepted by `shapeButton`,
 * which takes a `LayoutShape`.
 */
const plainShapes = ['box', 'sphere', 'cylinder'] as const
/**
 * These are made by `newShape` just like the plain shapes, and only stand in a group of their own.
 */
const furniture = ['cauldron', 'fireplace', 'shelf', 'workbench'] as const

/** All that can be put into a layout. */
export function AddPanel({ universeId }: { universeId: string }) {
  const { copy, language } = useLanguage()
  const { document, isLocked, add } = useLayoutEditor()
  // The state of the catalog shows only while it has no entries: first the loading text, then
  // either the retry button after an error or the hint that saved models appear here. Entries that
  // are there stay on show even if there is an error.
  const { catalog, isLoading, error, refreshCatalog } = usePlaygroundGlbCatalog(universeId)
  // Holds for buttons that add one object. The room button asks `hasRoomForRoom` instead, and so
  // has to test the lock itself.
  const isFull = isLocked || document.objects.length >= mostObjects

  // The number given to a new shape is one more than the count of objects in the layout passed in:
  // with four objects, it gets 5. Objects of other kinds count too.
  const shapeButton = (shape: LayoutShape) => {
    // The button shows the bare label, while its accessible name puts the label into "Add {0}", in
    // the form it takes within a sentence.
    const label = copy(shapeLabels[shape])
    return (
      <AddButton
        key={shape}
        name={copy('Add {0}', labelWithinSentence(label, language))}
        disabled={isFull}
        onClick={() => add((layout) => addObjects(layout, [newShape(shape, layout.objects.length + 1)]))}
      >
        {label}
      </AddButton>
    )
  }
  return (
    <LayoutPanelFrame
      name={text('Add objects panel')}
      closeLabel={text('Close scene panel')}
      title={copy('Add to scene')}
    >
      <div className="grid grid-cols-3 gap-2">{plainShapes.map(shapeButton)}</div>
      <Group title={copy('Scene objects')}>{furniture.map(shapeButton)}</Group>
      <Group title={copy('Architecture')}>
        <AddButton disabled={isFull} onClick={() => add((layout) => addObjects(layout, [newWall()]))}>
          {copy('Wall')}
        </AddButton>
        <AddButton disabled={isLocked || !hasRoomForRoom(document)} onClick={() => add(addRoom)}>
          {copy('Room')}
        </AddButton>
      </Group>
      <Group title={copy('Your 3D assets')}>
        {catalog.map(({ entryId, entityType, entityName, thumbnailUrl, glbUrl }) => (
          <AddButton
            key={entryId}
            // Several models of one character have the same name.
            icon={
              thumbnailUrl ? (
                <img src={thumbnailUrl} alt="" className="size-5 rounded-[6px] object-cover" />
              ) : (
                <EntityTypeIcon type={entityType} />
              )
            }
            className="col-span-2 justify-start"
            disabled={isFull}
            onClick={() => add((layout) => addObjects(layout, [newModel(entityName, glbUrl)]))}
          >
            {entityName}
          </AddButton>
        ))}
        {catalog.length === 0 && (
          <div className="col-span-2 text-ui-12 text-ink-2">
            {error && !isLoading ? (
              <StudioButton size="sm" onClick={() => void refreshCatalog()}>
                {copy('Retry loading 3D assets')}
              </StudioButton>
            ) : (
              copy(isLoading ? 'Loading models…' : 'Saved models from this universe appear here.')
            )}
          </div>
        )}
      </Group>
    </LayoutPanelFrame>
  )
}

/**
 * Lays its children out in two columns. The models and the catalog's messages span both, which
 * leaves more width for long names.
 */
const Group = ({ title, children }: { title: string; children: ReactNode }) => (
  <section>
    <h3 className="mb-2 text-ui-12 font-medium text-ink-2">{title}</h3>
    <div className="grid grid-cols-2 gap-2">{children}</div>
  </section>
)

interface AddButtonProps {
  /**
   * Without it there is no `aria-label`, and the button is known by its visible text, as with the
   * wall, the room and the models.
   */
  name?: string
  icon?: ReactNode
  className?: string
  disabled: boolean
  onClick: () => void
  /**
   * Plain text, as it goes into a span that cuts off what doesn't fit.
   */
  children: string
}

/**
 * `className` goes last into `cn`, after the shared classes. What isn't taken out here, `disabled`
 * and `onClick`, is passed straight on to the button.
 */
const AddButton = ({ name, icon, className, children, ...attributes }: AddButtonProps) => (
  <StudioButton size="sm" aria-label={name} className={cn('min-w-0 px-2', className)} {...attributes}>
    {icon}
    <span className="truncate">{children}</span>
  </StudioButton>
)
