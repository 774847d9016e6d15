/*
 * Draws an entity's header as a banner of two heights, with name, badge, back link and menu laid
 * over the picture. The fold comes from `useCollapsedBanner`, which reads localStorage for its
 * first state and writes to it at each toggle. While a first picture is being uploaded or
 * generated, a spinner takes the place of name and badge; with a picture already there, they stay.
 */
import { ChevronDown, ChevronUp } from 'lucide-react'
import { useState } from 'react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { entityTypeWord } from '@/frontend/components/entity-marks/entity-type-words'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { type EntityHeaderFormProps, typesWithIcon } from './entity-header-bar'

/** The profile picture across the page, with the name on it. A device remembers whether it is folded up. */
export function EntityHeaderBanner({
  name,
  entityType,
  picture,
  focalPoint,
  isGenerating,
  isUploading,
  badge,
  backLink,
  menu,
}: EntityHeaderFormProps) {
  const copy = useStudioCopy()
  const [isCollapsed, toggle] = useCollapsedBanner()
  // Percentages for `object-position`. Without a focal point the middle of the picture stays in
  // view; a `y` of 20 would favour its upper part.
  const { x, y } = focalPoint ?? { x: 50, y: 50 }
  const word = copy(entityTypeWord(entityType))
  const Chevron = isCollapsed ? ChevronDown : ChevronUp
  // Says what a click will do, both as tooltip and as accessible name. The present state is told
  // by `aria-expanded`.
  const toggleLabel = copy(isCollapsed ? 'Expand the header' : 'Collapse')
  return (
    <div
      className={cn(
        'group/banner relative overflow-hidden rounded-surface bg-surface-2',
        isCollapsed ? 'h-12' : 'h-28 md:h-32',
        picture && 'text-white',
      )}
    >
      {picture && (
        <>
          <img
            src={picture}
            alt=""
            style={{ objectPosition: `${x}% ${y}%` }}
            className={cn('absolute inset-0 size-full object-cover', isCollapsed && 'scale-110 blur-lg')}
          />
          <div
            className={cn(
              'absolute inset-0',
              isCollapsed ? 'bg-black/55' : 'bg-linear-to-t from-black/75 to-transparent',
            )}
          />
        </>
      )}
      {backLink && <div className="absolute top-2.5 left-2.5 z-1">{backLink}</div>}
      {menu && <div className="absolute top-2 right-2 z-1">{menu}</div>}
      <div
        className={cn(
          'absolute flex gap-2 pr-20 pl-4',
          isCollapsed ? 'inset-0 items-center' : 'inset-x-0 bottom-3 flex-col items-start',
          isCollapsed && backLink && 'pl-12',
        )}
      >
        {!picture && (isUploading || isGenerating) ? (
          <LabeledSpinner
            size="sm"
            text={copy(isUploading ? 'Uploading {0} profile...' : 'Generating {0} portrait...', word)}
          />
        ) : (
          <>
            <h1 title={name} className="flex max-w-full min-w-0 items-center gap-2 text-ui-18">
              {picture && typesWithIcon.has(entityType) && (
                <EntityTypeIcon type={entityType} className="shrink-0" />
              )}
              <span className="truncate">{name}</span>
            </h1>
            {badge && <div className="flex min-w-0 items-center gap-1.5">{badge}</div>}
          </>
        )}
      </div>
      <Tooltip label={toggleLabel}>
        <button
          type="button"
          aria-label={toggleLabel}
          aria-expanded={!isCollapsed}
          onClick={toggle}
          className="absolute bottom-0 left-1/2 grid h-4 w-10 -translate-x-1/2 place-items-center rounded-t-[8px] bg-glass text-white opacity-40 transition-opacity group-hover/banner:opacity-100 focus-visible:opacity-100 motion-reduce:transition-none"
        >
          <Chevron aria-hidden className="size-3.5" />
        </button>
      </Tooltip>
    </div>
  )
}

/**
 * The key names no entity, so a banner folded on one page is folded on the next one too.
 */
const collapsedKey = 'entity-header-collapsed'

function useCollapsedBanner() {
  // The function itself is handed over, not its result, so that React calls it for the first state
  // and storage is not read again at each render.
  const [isCollapsed, setCollapsed] = useState(readCollapsed)
  const toggle = () => {
    // Set before storage is touched: where writing throws, as with full or blocked storage, the
    // banner still folds, and the choice lasts until it is unmounted.
    setCollapsed(!isCollapsed)
    try {
      // `isCollapsed` still has the value of this render, so state and storage get the same new
      // one: from true, both become false.
      localStorage.setItem(collapsedKey, JSON.stringify(!isCollapsed))
    } catch (failure) {
      console.warn('Failed to save entity header state to localStorage:', failure)
    }
  }
  return [isCollapsed, toggle] as const
}

function readCollapsed(): boolean {
  try {
    // Only a stored `false` unfolds the banner. With nothing stored the text is "true", and other
    // JSON such as `null` or `0` counts as folded too.
    return JSON.parse(localStorage.getItem(collapsedKey) ?? 'true') !== false
  } catch (failure) {
    console.warn('Failed to load entity header state from localStorage:', failure)
    // Text that is not JSON and storage that cannot be read end here, folded as for a person who
    // has not chosen yet.
    return true
  }
}
