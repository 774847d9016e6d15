/*
 * Shows the details of the selected item in a column that stays in view beside the cards. The card
 * supplies the prepared title, medium, state and connection lines, while the raw relations add
 * further facts to those lines. The open-shot link and the pin toggle sit under the item's source.
 * Closing is left to the parent, which owns the selection.
 */
import { X } from 'lucide-react'
import type { ReactNode } from 'react'
import { CustomVideoPlayer } from '@/frontend/components/media/players/custom-video-player'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { cardClass } from '@/frontend/components/ui/card'
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { CompositionRelation } from '@/frontend/lib/films/compositions/composition'
import type { CompositionCard } from '@/frontend/lib/films/compositions/composition-cards'
import { shortIdSuffix } from '@/frontend/lib/films/compositions/composition-text'
import { isTakeBoundItem } from '@/frontend/lib/films/compositions/composition-tree'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'
import { OpenShotLink } from './open-shot-link'
import { PinTakeToggle } from './pin-take-toggle'
import { allRelationFacts, ReviewNote } from './relation-line'
import { TechnicalFacts } from './technical-facts'
import type { TakePinning } from './use-take-pinning'

interface CompositionItemPanelProps {
  card: CompositionCard
  /**
   * Relations as the composition holds them, not only those of this item. The lines on the card
   * point into this list by id.
   */
  relations: readonly CompositionRelation[]
  /**
   * Created by the parent rather than here, so it outlasts the panel when another item is selected
   * or the details are closed.
   */
  pinning: TakePinning
  onClose: () => void
}

/** Everything about one item: its medium, where it comes from, and how it connects with others. */
export function CompositionItemPanel({ card, relations, pinning, onClose }: CompositionItemPanelProps) {
  const copy = useStudioCopy()
  // The poster is the item's medium, with a kind and an address. A video with an address gets a
  // player; everything else, including a video without an address, gets a MediaFrame that can show
  // an empty label. The player is keyed by the address, so choosing an item with another clip
  // mounts a new player instead of carrying over the position and state of the old one.
  const { item, title, poster, state, tags } = card
  return (
    <aside
      data-testid="composition-item-panel"
      aria-label={copy('{0} details', title)}
      className={cn(
        cardClass,
        'sticky top-[calc(var(--page-top,0px)+1rem)] flex max-h-[calc(100dvh-var(--page-top,0px)-2rem)] w-60 shrink-0 flex-col gap-5 self-start overflow-y-auto p-4 text-ui-13 lg:w-80',
      )}
    >
      <header className="flex items-start gap-2">
        <div className="min-w-0 grow">
          <p className="text-ui-12 text-ink-2 tabular-nums">
            {copy('Composition item {0}', String(card.number).padStart(2, '0'))}
          </p>
          <h3 className="text-ui-15 font-semibold wrap-anywhere">{title}</h3>
        </div>
        <StudioButton
          variant="ghost"
          size="sm"
          iconOnly
          aria-label={copy('Close details')}
          title={copy('Close details')}
          onClick={onClose}
          className="-mt-1 -mr-1"
        >
          <X aria-hidden />
        </StudioButton>
      </header>
      {poster.kind === 'video' && poster.url ? (
        <CustomVideoPlayer
          key={poster.url}
          src={toProxyMediaUrl(poster.url)}
          className="aspect-video w-full shrink-0 rounded-control"
        />
      ) : (
        <MediaFrame
          src={poster.url}
          emptyLabel={copy(state.tone === 'attention' ? 'No Clip yet' : 'No preview')}
          showEmptyLabel
          errorLabel={copy('Preview unavailable')}
          className="shrink-0 rounded-control"
        />
      )}
      <PanelSection title={copy('Source of the item')}>
        <StatusDot tone={state.tone} label={state.text} />
        {state.detail && <p className="text-ink-2">{state.detail}</p>}
        {tags.length > 0 && <p className="text-ink-2">{tags.join(' · ')}</p>}
        <div className="flex flex-wrap gap-2">
          <OpenShotLink item={item} />
          {isTakeBoundItem(item) && <PinTakeToggle card={card} pinning={pinning} />}
        </div>
      </PanelSection>
      {card.relations.length > 0 && (
        <PanelSection title={copy('Connections')}>
          <ul className="flex flex-col gap-3">
            {card.relations.map((line) => {
              // Undefined when the list has no relation with this id. The line's own text and note
              // are still shown then, and only the additional facts are left out.
              const relation = relations.find(({ id }) => id === line.relationId)
              // The key joins id and text, because the id alone would clash if one relation gave
              // two lines on the same card.
              return (
                <li key={`${line.relationId} ${line.text}`}>
                  <p>{line.text}</p>
                  {relation && <p className="text-ui-12 text-ink-2">{allRelationFacts(relation)}</p>}
                  {line.note && <ReviewNote note={line.note} tone={line.tone} />}
                </li>
              )
            })}
          </ul>
        </PanelSection>
      )}
      <EmptyStatePanel summary={copy('Technical details')} className="-mx-2">
        <TechnicalFacts
          facts={[
            [copy('Composition item'), `…${shortIdSuffix(item.id)}`],
            [copy('Edit number'), `revision ${item.node_revision}`],
            [
              copy('Take'),
              item.resolution?.shot_media_id && `…${shortIdSuffix(item.resolution.shot_media_id)}`,
            ],
          ]}
        />
      </EmptyStatePanel>
    </aside>
  )
}

/**
 * A heading with its content below. The callers decide whether a section appears at all:
 * "Connections" is left out when the card has no relations, while the source of the item is always
 * drawn.
 */
function PanelSection({ title, children }: { title: string; children: ReactNode }) {
  return (
    <section className="flex flex-col items-start gap-2">
      <h4 className="text-ui-12 font-medium text-ink-2">{title}</h4>
      {children}
    </section>
  )
}
