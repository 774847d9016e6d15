/*
 * Shows the references of one kind as a row of chips under a heading, with buttons to add and
 * remove where the caller allows it. It keeps no list of its own: a press calls the caller, and
 * the chips change when new references arrive. Chips fade in and out as they come and go, except
 * those present at the first render. Further section attributes are passed through, which lets a
 * parent attach drop handlers to the whole group.
 */
import { Plus, X } from 'lucide-react'
import { AnimatePresence, domAnimation, LazyMotion, MotionConfig } from 'motion/react'
import * as m from 'motion/react-m'
import { type ComponentProps, useId, useRef } from 'react'
import { FallbackImage } from '@/frontend/components/media/tiles/fallback-image'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { SceneReference } from '@/frontend/lib/records/scene'
import { cn } from '@/frontend/lib/styling/cn'
import { EntityImagePlaceholder } from './entity-image-placeholder'
import type { ReferenceKind } from './reference-kinds'

interface ReferenceGroupProps extends ComponentProps<'section'> {
  kind: ReferenceKind
  references: readonly SceneReference[]
  /** Without them, the group is only shown. */
  onAdd?: () => void
  /**
   * Independent of onAdd: a group can allow removing without adding, and then has no button to
   * take the focus.
   */
  onRemove?: (id: string) => void
}

/** The characters, places or items of a scene or chapter. */
export function ReferenceGroup({
  kind,
  references,
  onAdd,
  onRemove,
  className,
  ...attributes
}: ReferenceGroupProps) {
  const copy = useStudioCopy()
  // Ties the section to its heading, which makes it a region named after its kind. The id is made
  // per instance, so several groups can share a page.
  const titleId = useId()
  // Stays null while onAdd is missing, which is why the focus call on it is optional.
  const addButton = useRef<HTMLButtonElement>(null)
  const { icon: Icon, label, addLabel } = kind
  return (
    <section aria-labelledby={titleId} className={cn('min-w-0', className)} {...attributes}>
      <h3 id={titleId} className="flex items-center gap-1.5 text-ui-12 font-medium text-ink-2">
        <Icon aria-hidden className="size-3.5" />
        {copy(label)}
        {references.length > 0 && <span className="tabular-nums">{references.length}</span>}
      </h3>
      <LazyMotion features={domAnimation}>
        <MotionConfig reducedMotion="user">
          <ul className="mt-2 flex flex-wrap items-center gap-1.5">
            <AnimatePresence initial={false}>
              {references.map((reference) => (
                <m.li key={reference.id} {...chipMotion} className="max-w-full">
                  <ReferenceChip
                    kind={kind}
                    reference={reference}
                    onRemove={
                      onRemove &&
                      (() => {
                        // The button that was pressed goes, and the focus would be lost with it.
                        addButton.current?.focus()
                        // Runs after the focus has moved, while the pressed button is still in the
                        // document. The chip is keyed by the same id, so ids must be unique within
                        // a group for the right chip to leave.
                        onRemove(reference.id)
                      })
                    }
                  />
                </m.li>
              ))}
            </AnimatePresence>
            {onAdd && (
              <li>
                <StudioButton ref={addButton} size="sm" variant="ghost" onClick={onAdd} className="-ml-3">
                  <Plus aria-hidden />
                  {copy(addLabel)}
                </StudioButton>
              </li>
            )}
            {!onAdd && references.length === 0 && <li className="text-ui-13 text-ink-2">{copy('None')}</li>}
          </ul>
        </MotionConfig>
      </LazyMotion>
    </section>
  )
}

/** Where an upright picture of a person shows the face. */
export const headOfFigure = { x: 50, y: 20 }

/**
 * Shared by the start and the end of the motion, so a chip leaves the way it came.
 */
const away = { opacity: 0, scale: 0.92 }
/**
 * Takes 0.15 seconds in each direction. A chip being removed remains on screen for that time
 * although its reference has already gone from the list.
 */
const chipMotion = {
  initial: away,
  animate: { opacity: 1, scale: 1 },
  exit: away,
  transition: { duration: 0.15 },
}

interface ReferenceChipProps {
  kind: ReferenceKind
  reference: SceneReference
  /**
   * Without it the chip has no button, and the name gets extra padding on the right to fill the
   * space.
   */
  onRemove?: () => void
}

/**
 * Shows the small round picture, or the icon of the kind where there is none to show, followed by
 * the name. Long names are cut off and can be read in full from the title.
 */
function ReferenceChip({ kind, reference: { name, profile_image }, onRemove }: ReferenceChipProps) {
  const copy = useStudioCopy()
  // Carries the name, so that each remove button is told apart by screen readers: "Remove Mara"
  // and not just "Remove".
  const remove = copy('Remove {0}', name)
  return (
    <span className="flex max-w-full items-center gap-2 rounded-full bg-ink/6 pr-1 text-ui-13">
      <span className="size-8 shrink-0 overflow-hidden rounded-full">
        <FallbackImage
          imageUrl={profile_image}
          alt={name}
          focalPoint={headOfFigure}
          fallback={<EntityImagePlaceholder kind={kind.type} compact />}
        />
      </span>
      <span title={name} className={cn('truncate', !onRemove && 'pr-2')}>
        {name}
      </span>
      {onRemove && (
        <button
          type="button"
          aria-label={remove}
          title={remove}
          onClick={onRemove}
          className="grid size-6 shrink-0 place-items-center rounded-full text-ink-2 hover:bg-ink/10 hover:text-ink"
        >
          <X aria-hidden className="size-3.5" />
        </button>
      )}
    </span>
  )
}
