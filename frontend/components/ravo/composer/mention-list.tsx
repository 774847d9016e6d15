/*
 * Draws the offered records as a listbox in a portal, fixed above the field in which somebody
 * types. Rows and highlight come from the component of the field, which also handles the keys; a
 * click is reported through `onChoose`. `usePlaceAbove` measures the field and keeps the list
 * beside it while the layout changes.
 */
import { type CSSProperties, Fragment, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { EntityAvatar } from '@/frontend/components/ravo/messages/entity-reference-chip'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { popupSurfaceClass } from '@/frontend/components/ui/popup-surface'
import { Portal } from '@/frontend/components/ui/portal'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { MentionEntity } from '@/frontend/lib/ravo/chat/use-entity-directory'
import { cn } from '@/frontend/lib/styling/cn'

/**
 * Typed as a full record, so that a new kind of entity doesn't compile until it has a heading.
 * `copy` is applied to these only when they are drawn.
 */
const groups: Record<MentionEntity['type'], string> = {
  character: text('Characters'),
  place: text('Places'),
  item: text('Items'),
  scene: text('Scenes'),
  movie: text('Movies'),
  book: text('Books'),
  universe: text('Universes'),
}

interface MentionListProps {
  /**
   * Also the beginning of each row's id, by which the field names the highlighted row.
   */
  id: string
  /** Above it the list opens. */
  field: () => HTMLElement
  /**
   * Records of one kind must lie together: a heading is drawn wherever the kind differs from that
   * of the row before, so a scattered kind would get several. The first row has none before it and
   * gets its heading that way.
   */
  rows: readonly MentionEntity[]
  highlighted: number
  /** Whether only records of one universe can be mentioned. */
  isInUniverse: boolean
  /**
   * Matters only while there are no rows, and then goes before a failure. Rows that are there are
   * shown in either case.
   */
  isLoading: boolean
  hasFailed: boolean
  onChoose: (entity: MentionEntity) => void
}

/** The records that can be mentioned. The field keeps the focus. */
export function MentionList({ id, field, rows, highlighted, isInUniverse, ...props }: MentionListProps) {
  const copy = useStudioCopy()
  const style = usePlaceAbove(field)
  // Pressing the mouse would normally take the focus from the field, whose blur ends the search
  // and closes the list before the click arrives. Preventing the default of `mousedown` keeps the
  // focus there, and the click still comes.
  return (
    <Portal>
      <div
        style={style}
        onMouseDown={(event) => event.preventDefault()}
        className={cn(
          menuZIndex.popover,
          popupSurfaceClass,
          'fixed flex flex-col overflow-hidden rounded-surface transition-opacity duration-100 motion-reduce:transition-none starting:opacity-0',
        )}
      >
        <p className="flex items-baseline justify-between gap-3 px-3 pt-2.5 pb-1.5 text-ui-11 text-ink-2">
          <span className="font-medium">{copy(isInUniverse ? 'In this universe' : 'Your universes')}</span>
          <span className="truncate">{copy('Type to filter · ↵ to add')}</span>
        </p>
        <div
          id={id}
          role="listbox"
          aria-label={copy('Mention an entity')}
          className="min-h-0 overflow-y-auto overscroll-contain px-1.5 pb-1.5"
        >
          {rows.length === 0 && (
            <p role="status" className="px-2 py-2.5 text-ui-13 text-ink-2">
              {copy(
                props.isLoading
                  ? 'Loading references…'
                  : props.hasFailed
                    ? 'References could not be loaded.'
                    : isInUniverse
                      ? 'No matching references in this universe.'
                      : 'Choose a universe below to mention what is in it.',
              )}
            </p>
          )}
          {rows.map((entity, index) => (
            <Fragment key={`${entity.type} ${entity.id}`}>
              {entity.type !== rows[index - 1]?.type && (
                <p role="presentation" className="px-2 pt-2 pb-1 text-ui-12 font-medium text-ink-2">
                  {copy(groups[entity.type])}
                </p>
              )}
              <MentionRow
                id={`${id}-${index}`}
                entity={entity}
                detail={entity.projectName ?? (isInUniverse ? '' : entity.universeName)}
                isHighlighted={index === highlighted}
                onChoose={props.onChoose}
              />
            </Fragment>
          ))}
        </div>
      </div>
    </Portal>
  )
}

interface MentionRowProps {
  id: string
  entity: MentionEntity
  /**
   * The project of the record or, outside a single universe, the name of its universe. It isn't
   * drawn if it is empty or repeats the record's own name.
   */
  detail: string
  isHighlighted: boolean
  onChoose: (entity: MentionEntity) => void
}

function MentionRow({ id, entity, detail, isHighlighted, onChoose }: MentionRowProps) {
  const row = useRef<HTMLDivElement>(null)
  useEffect(() => {
    // The focus stays in the field, so the browser doesn't scroll to the highlighted row by
    // itself. With `nearest`, a row that is already in sight doesn't move.
    if (isHighlighted) row.current?.scrollIntoView({ block: 'nearest' })
  }, [isHighlighted])
  return (
    <div
      ref={row}
      id={id}
      role="option"
      tabIndex={-1}
      aria-selected={isHighlighted}
      onClick={() => onChoose(entity)}
      className={cn(
        'flex cursor-default items-center gap-2.5 rounded-control px-2 py-1.5 text-ui-13 hover:bg-ink/5',
        isHighlighted && 'bg-ink/8 hover:bg-ink/8',
      )}
    >
      <EntityAvatar entity={entity} size={28} />
      <span className="min-w-0">
        <span className="block truncate">{entity.name}</span>
        {detail && detail !== entity.name && (
          <span className="block truncate text-ui-12 text-ink-2">{detail}</span>
        )}
      </span>
    </div>
  )
}

/**
 * In pixels, like the gap between field and list.
 */
const widest = 440
const gap = 8

/** Directly above a field, also while it grows or what lies around it scrolls. */
function usePlaceAbove(find: () => HTMLElement): CSSProperties | undefined {
  // Undefined until the field has been measured for the first time.
  const [place, setPlace] = useState<CSSProperties>()
  // Runs before the browser paints, so the list isn't seen without its place. It starts over
  // whenever `find` is another function, so callers should pass one that stays the same.
  useLayoutEffect(() => {
    const field = find()
    const measure = () => {
      const { left, top, width } = field.getBoundingClientRect()
      // The list hangs from its lower edge and so grows upwards. In a window 900 high with the
      // field's top at 200, `bottom` is 900 - 200 + 8 = 708 and `maxHeight` is 200 - 16 = 184.
      // That height is held between 120 and 360.
      setPlace({
        left,
        bottom: window.innerHeight - top + gap,
        width: Math.min(width, widest),
        maxHeight: Math.min(360, Math.max(120, top - 2 * gap)),
      })
    }
    measure()
    // Notices when the field grows with its text, but not when it merely moves. The listeners
    // below are there for that.
    const resizing = new ResizeObserver(measure)
    resizing.observe(field)
    const listening = new AbortController()
    const { signal } = listening
    window.addEventListener('resize', measure, { signal })
    // Scroll events of inner elements don't bubble, so the window hears them only while they are
    // captured.
    window.addEventListener('scroll', measure, { signal, capture: true })
    // The panel with the field may have just slid in.
    window.addEventListener('transitionend', measure, { signal })
    // One abort takes off all three listeners; the observer has to be stopped separately.
    return () => {
      resizing.disconnect()
      listening.abort()
    }
  }, [find])
  return place
}
