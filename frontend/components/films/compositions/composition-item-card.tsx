/*
 * Draws one composition item as a pressable card with its picture, title, state, tags and first
 * relations. The card reports presses by item id and leaves the selection to its parent.
 * CardPicture decides between a poster, the first frame of the clip and an empty label, depending
 * on what is known about the poster and whether the card has come into view.
 */
import { Check, Pin } from 'lucide-react'
import { memo } from 'react'
import { withFirstFrameFragment } from '@/frontend/components/media/tiles/first-video-frame'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { useInViewOnce } from '@/frontend/components/media/tiles/use-in-view-once'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import type { CompositionCard } from '@/frontend/lib/films/compositions/composition-cards'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { RelationLine } from './relation-line'

/**
 * Relations drawn in full on a card. With five of them, two lines appear, followed by "+3 more".
 */
const shownRelations = 2

interface CompositionItemCardProps {
  card: CompositionCard
  /** The picture of its clip; undefined while nobody knows it. */
  poster?: string
  isSelected: boolean
  /**
   * Takes the id so that one function can serve all cards. A new closure for each card would give
   * memo a changed prop on every render of the parent and make it useless.
   */
  onToggle: (itemId: string) => void
}

/** An item with what it shows now; pressing it opens its details. A long film has hundreds. */
export const CompositionItemCard = memo(function CompositionItemCard({
  card,
  poster,
  isSelected,
  onToggle,
}: CompositionItemCardProps) {
  const copy = useStudioCopy()
  const { item, title, state, tags, relations } = card
  // Pads to two digits: 7 becomes "07", while 12 and 120 stay as they are.
  const number = String(card.number).padStart(2, '0')
  return (
    <li className="-m-1 min-w-0 p-1 [contain-intrinsic-size:auto_13rem] [content-visibility:auto]">
      <button
        type="button"
        data-testid="composition-item"
        data-item-id={item.id}
        data-selected={isSelected}
        aria-pressed={isSelected}
        aria-label={copy('{0}, {1}. {2}. Select so Ravo knows what “this” means', title, number, state.text)}
        onClick={() => onToggle(item.id)}
        className="flex w-full scroll-my-24 flex-col gap-1 rounded-surface text-left text-ui-12"
      >
        <CardPicture card={card} poster={poster} number={number} isSelected={isSelected} />
        <span className="mt-1 flex w-full items-center gap-1.5 text-ui-13 font-medium">
          <span title={title} className="truncate">
            {title}
          </span>
          {isSelected && <Check aria-hidden className="size-3.5 shrink-0" />}
        </span>
        <StatusDot
          data-testid="composition-resolution"
          tone={state.tone}
          label={<span className="truncate">{state.text}</span>}
          title={state.detail}
          className="max-w-full"
        />
        {tags.length > 0 && (
          <span data-testid="composition-group-tag" className="w-full truncate text-ink-2">
            {tags.join(' · ')}
          </span>
        )}
        {relations.slice(0, shownRelations).map((line) => (
          <RelationLine key={line.relationId} line={line} />
        ))}
        {relations.length > shownRelations && (
          <span className="text-ink-2">{copy('+{0} more', relations.length - shownRelations)}</span>
        )}
      </button>
    </li>
  )
})

/** A clip shows its poster, or rests on its first frame where it has none. */
function CardPicture({
  card: { poster: shown, state, pinned },
  poster,
  number,
  isSelected,
}: Omit<CompositionItemCardProps, 'onToggle'> & { number: string }) {
  const copy = useStudioCopy()
  const { ref, isVisible } = useInViewOnce()
  const [hasFailed, setFailed] = useStateOf(poster ?? '', false)
  // The item's own medium, called shown here to keep it apart from the poster prop, which is the
  // still picture for a clip.
  const { kind, url = '' } = shown
  // Three cases matter below: undefined means not known yet, an empty string means there is none,
  // and anything else is an address. A poster that failed to load is treated as none, which opens
  // the way to the first frame.
  const picture = hasFailed ? '' : poster
  // Compares with the empty string on purpose. A looser test would also accept undefined, and
  // visible cards would start loading their clips before the poster lookup had answered.
  const isLive = kind === 'video' && isVisible && picture === ''
  // A clip that has no picture yet and may not load its video yet, because the poster is unknown
  // or the card has not been in view. Its label stays blank, so the card doesn't say "No preview"
  // too early.
  const isPending = kind === 'video' && !isLive && !picture
  return (
    <span ref={ref} className="block">
      <MediaFrame
        kind={kind === 'video' ? 'video' : 'image'}
        src={isLive ? withFirstFrameFragment(url) : url}
        poster={picture}
        live={isLive}
        emptyLabel={isPending ? '' : copy(state.tone === 'attention' ? 'No Clip yet' : 'No preview')}
        showEmptyLabel
        errorLabel={copy('Preview unavailable')}
        onStatusChange={(status) => {
          // Counts only while a poster is in use. After a failed poster the picture is empty, so a
          // later error from the clip itself doesn't set this again.
          if (status === 'error' && picture) setFailed(() => true)
        }}
        className={isSelected ? 'chosen' : undefined}
      >
        <span className={cn(mark, 'top-2 left-2 tabular-nums')}>{number}</span>
        {pinned && (
          <span title={copy('Pinned to this Take')} className={cn(mark, 'top-2 right-2')}>
            <Pin aria-hidden className="size-3" />
          </span>
        )}
        {shown.frameOnly && <span className={cn(mark, 'bottom-2 left-2')}>{copy('Frame only')}</span>}
      </MediaFrame>
    </span>
  )
}

const mark = 'absolute flex h-5 items-center rounded-full bg-glass px-2 text-ui-11 font-medium text-white'
