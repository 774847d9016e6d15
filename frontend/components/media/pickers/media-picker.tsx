import { RefreshCw } from 'lucide-react'
import { type ReactNode, useMemo } from 'react'
import { LoadMoreButton } from '@/frontend/components/media/tiles/load-more-button'
import { ActionIconButton } from '@/frontend/components/ui/action-cluster'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import { SheetModal, type SheetModalProps } from '@/frontend/components/ui/sheet-modal'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { Reading } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'
import { MediaGroups } from './media-groups'
import type { PickKind } from './pick-kinds'
import { PickerGroupHeading } from './picker-group-heading'
import type { PickerGroup, PickerItem } from './picker-groups'
import { StagedPickBar } from './staged-pick-bar'
import { type StagedPick, useStagedPick } from './use-staged-pick'

/** What a caller asks of every picker. */
export interface PickerCall {
  isOpen: boolean
  onCloseAction: () => void
  /** Whether a picked medium is shown once more before it is used. */
  confirm?: boolean
  /** For callers from which Escape leads out step by step. */
  closeOnEscape?: boolean
}

/** Callers that collect several media: the picker stays open, and marks what they have. */
export interface SeveralPicks {
  multiSelect?: boolean
  selectedUrls?: readonly string[]
}

export interface PickerTile {
  isSelected: boolean
  onChoose: () => void
}

interface MediaPickerProps<Item extends PickerItem>
  extends
    PickerCall,
    SeveralPicks,
    Pick<SheetModalProps, 'icon' | 'title' | 'description' | 'badge' | 'toolbar' | 'presentation'> {
  refresh?: { label: string; isRefreshing: boolean; onRefresh: () => void }
  kind: PickKind
  onUse: (pick: StagedPick) => void
  query: Reading
  /** Says that the media are on their way, and that they couldn't be read. */
  waiting: string
  failed: string
  /** Says why there is nothing to show. */
  empty: string
  /** Says where media come from. */
  hint?: string
  /** Given where filters may be why. */
  onClearFilters?: () => void
  groups: readonly PickerGroup<Item>[]
  /** Names the entities, where there can be several. */
  isGrouped?: boolean
  columns: string
  /** How high a tile is, as for any wall. Without it, all tiles stay in the page: they play, or load for long. */
  heightOf?: (item: Item, width: number) => number
  renderTile: (item: Item, tile: PickerTile, group: PickerGroup<Item>) => ReactNode
  /** Tells in the bar that confirms where a medium comes from. */
  labelOf: (item: Item, group: PickerGroup<Item>) => string
  nextPage?: Parameters<typeof LoadMoreButton>[0] | false
}

/** The sheet of every picker: what there is to pick, in groups, and the bar that confirms. */
export function MediaPicker<Item extends PickerItem>({
  isOpen,
  onCloseAction,
  confirm = true,
  multiSelect = false,
  selectedUrls,
  kind,
  onUse,
  groups,
  isGrouped = false,
  columns,
  heightOf,
  renderTile,
  labelOf,
  nextPage,
  query,
  waiting,
  failed,
  empty,
  hint,
  onClearFilters,
  refresh,
  ...sheet
}: MediaPickerProps<Item>) {
  const copy = useStudioCopy()
  const pick = useStagedPick({
    enabled: confirm && !multiSelect,
    isOpen,
    onUse: (staged) => {
      onUse(staged)
      if (!multiSelect) onCloseAction()
    },
  })
  const selected = useMemo(() => new Set(selectedUrls?.map(normalizeMediaUrl)), [selectedUrls])
  const tileOf = (item: Item, group: PickerGroup<Item>): PickerTile => ({
    isSelected: selected.has(normalizeMediaUrl(item.url)) || pick.isStaged(item.url),
    onChoose: () =>
      pick.choose({ url: item.url, kind: item.kind ?? kind, label: labelOf(item, group), meta: group.type }),
  })
  return (
    <SheetModal
      {...sheet}
      isOpen={isOpen}
      onClose={onCloseAction}
      toolbarBottomBorder={false}
      bodyClassName="pt-3"
      headerActions={refresh && <RefreshAction {...refresh} />}
      footer={pick.staged && <StagedPickBar staged={pick.staged} onUse={pick.use} onCancel={pick.clear} />}
    >
      <ReadList
        query={query}
        isEmpty={groups.length === 0}
        waiting={waiting}
        failed={failed}
        empty={
          <EmptyStateMessage
            icon={sheet.icon}
            title={empty}
            hint={!onClearFilters && hint}
            action={
              onClearFilters && <StudioButton onClick={onClearFilters}>{copy('Clear filters')}</StudioButton>
            }
            className="h-full min-h-40"
          />
        }
        className="h-full"
      >
        <MediaGroups
          groups={groups}
          heightOf={heightOf}
          className={columns}
          renderHeading={isGrouped ? (group) => <PickerGroupHeading group={group} kind={kind} /> : undefined}
          renderTile={(item, group) => renderTile(item, tileOf(item, group), group)}
        />
      </ReadList>
      {nextPage && <LoadMoreButton {...nextPage} />}
    </SheetModal>
  )
}

function RefreshAction({
  label,
  isRefreshing,
  onRefresh,
}: NonNullable<MediaPickerProps<PickerItem>['refresh']>) {
  return (
    <ActionIconButton title={label} disabled={isRefreshing} onClick={onRefresh}>
      <RefreshCw aria-hidden className={cn(isRefreshing && 'animate-spin')} />
    </ActionIconButton>
  )
}
