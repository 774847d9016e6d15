/*
 * Draws one proposed Shot as a button: its preview with number, length and mark on top, then the
 * title, the purpose and a short list of changed fields. Everything shown is derived from the item
 * and its comparison rows on each render. The card holds no selection of its own; it reports a
 * click through onSelect and shows whatever isSelected says.
 */
import { Check } from 'lucide-react'
import { PLAN_MARKS } from '@/frontend/lib/films/sequence-plans/plan-marks'
import type { ProposalItem } from '@/frontend/lib/films/sequence-plans/proposal-items'
import type { ShotChangeRow } from '@/frontend/lib/films/sequence-plans/shot-change-rows'
import { changedLabels } from '@/frontend/lib/films/sequence-plans/shot-impact'
import { capitalized } from '@/frontend/lib/films/shots/key-words'
import { formatShotNumber } from '@/frontend/lib/films/shots/shot-labels'
import { formatSecondsTenth } from '@/frontend/lib/films/storyboards/sequence-timing'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { ProposalMark } from './proposal-mark'
import { ShotPreview } from './shot-preview'

interface ProposedShotCardProps {
  item: ProposalItem
  /**
   * Read only when the item's mark is 'changed'. For other marks the rows have no effect on the
   * card.
   */
  rows: readonly ShotChangeRow[]
  isSelected: boolean
  onSelect: () => void
}

/** How many changed fields a card names before it only counts them. */
const namedFields = 3

export function ProposedShotCard({ item, rows, isSelected, onSelect }: ProposedShotCardProps) {
  const copy = useStudioCopy()
  const { current, mark, purpose } = item
  // The formatter counts from 0 and positions from 1, so position 4 is passed as 3.
  const number = formatShotNumber(item.position - 1)
  // The title comes from the current Shot. A label of nothing but spaces trims to an empty string,
  // which || treats as missing, so the fallback text appears; ?? would leave the title blank.
  const title = current?.label?.trim() || copy(mark === 'new' ? 'New Shot' : 'Untitled Shot')
  const length = formatSecondsTenth(item.seconds)
  // An empty list hides the whole line of field names below, so new, moved, kept and removed Shots
  // never show one.
  const changed = mark === 'changed' ? changedLabels(rows, copy) : []
  // With five changed fields this is 2, so the card names three and adds "+2". With two fields it
  // is -1, which is why the suffix is rendered only above 0. The span's title attribute still
  // holds the full list.
  const more = changed.length - namedFields
  return (
    <button
      type="button"
      aria-current={isSelected || undefined}
      aria-label={copy('Shot {0}, {1}, {2}, {3}', number, title, length, copy(PLAN_MARKS[mark].label))}
      onClick={onSelect}
      className={cn('min-w-0 self-start rounded-surface text-left', mark === 'removal' && 'opacity-60')}
    >
      <ShotPreview
        shot={current}
        emptyLabel={copy(mark === 'new' ? 'New Shot' : 'No take yet')}
        className={isSelected ? 'chosen' : undefined}
      >
        <Badge className="top-2 left-2">{number}</Badge>
        <Badge className="top-2 right-2">{length}</Badge>
        <span className="absolute bottom-2 left-2">
          <ProposalMark mark={mark} onPicture />
        </span>
      </ShotPreview>
      <span className="mt-2 flex items-center gap-1.5 text-ui-13 font-semibold">
        <span className="truncate">{title}</span>
        {isSelected && <Check aria-hidden className="size-3.5 shrink-0" />}
      </span>
      <span className={cn('block truncate text-ui-12', purpose ? 'text-ink' : 'text-ink-2')}>
        {purpose || copy('No purpose yet')}
      </span>
      {changed.length > 0 && (
        <span title={changed.join(', ')} className="block truncate text-ui-12 text-ink-2">
          {capitalized(changed.slice(0, namedFields).join(', '))}
          {more > 0 && ` +${more}`}
        </span>
      )}
    </button>
  )
}

/**
 * Positions itself absolutely, so the caller passes the corner as className, and the parent must
 * be the positioned box it belongs to.
 */
const Badge = ({ className, children }: { className: string; children: string }) => (
  <span
    className={cn(
      'absolute rounded-full bg-glass px-2 py-0.5 text-ui-11 font-medium text-white tabular-nums',
      className,
    )}
  >
    {children}
  </span>
)
