/*
 * Lists the destinations of the chosen universe below a row of type filters. The destinations, the
 * filter and the selection come from the transfer object; this code works out which rows to show
 * and reports choices back through select and narrow. A scene gets a row with a chip for each of
 * its targets, and other destinations get a plain button. While the transfer is locked, filters
 * and rows are all disabled.
 */
import {
  ChoiceButton,
  ChoiceName,
  ChoicePicture,
  choiceRowClass,
} from '@/frontend/components/media/pickers/choice-button'
import { ChoiceList } from '@/frontend/components/media/pickers/choice-list'
import { ActionCluster, ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { ChipButton } from '@/frontend/components/ui/chip'
import { ReadList } from '@/frontend/components/ui/read-list'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { cn } from '@/frontend/lib/styling/cn'
import {
  canTransferTo,
  destinationTypeLabel,
  matchesTransferFilter,
  TRANSFER_TYPE_FILTERS,
  type TransferDestination,
  type TransferType,
} from './transfer-destinations'
import { isSame, type SceneTarget, type Transfer } from './use-transfer'

/** What of the chosen universe can take the asset. */
export function TransferDestinationList({ transfer, mediaType }: { transfer: Transfer; mediaType: string }) {
  const copy = useStudioCopy()
  const { destinations, selection, isLocked, query, select } = transfer
  // The translated labels serve both the rows and matchesTransferFilter. The cast is needed
  // because Object.fromEntries widens the keys to string.
  const labels = Object.fromEntries(
    Object.entries(destinationTypeLabel).map(([type, label]) => [type, copy(label)]),
  ) as Record<TransferType, string>
  // The transfer itself is passed as the filter, as it carries what narrow has set.
  const shown = destinations.filter((destination) => matchesTransferFilter(destination, transfer, labels))
  const renderRow = (destination: TransferDestination) => {
    const isSelected = isSame(destination, selection?.destination)
    // A scene is selected only together with a target, so its row reports one and the selection
    // holds both. Other destinations are selected without a sceneTarget.
    return destination.type === 'scene' ? (
      <TransferSceneRow
        scene={destination}
        target={isSelected ? selection?.sceneTarget : undefined}
        disabled={isLocked}
        onSelect={(sceneTarget) => select({ destination, sceneTarget })}
      />
    ) : (
      <ChoiceButton
        name={destination.name}
        media={destination.media}
        line={labels[destination.type]}
        active={isSelected}
        disabled={isLocked}
        onSelect={() => select({ destination })}
      />
    )
  }
  // Loading counts as empty, too. The text depends on the unfiltered list: with five destinations
  // and a search that fits none it is 'No matches.', and with no destinations at all it says that
  // the universe has nothing compatible.
  return (
    <>
      <TypeFilter transfer={transfer} mediaType={mediaType} />
      <ReadList
        query={query}
        isEmpty={query.isLoading || shown.length === 0}
        incomplete={copy('Some destinations couldn’t be loaded.')}
        empty={copy(
          destinations.length === 0 ? 'No compatible destinations in this universe.' : 'No matches.',
        )}
      >
        <ChoiceList items={shown} renderRow={renderRow} />
      </ReadList>
    </>
  )
}

function TypeFilter({ transfer, mediaType }: { transfer: Transfer; mediaType: string }) {
  const copy = useStudioCopy()
  // Leaves out filters for types that can't take this medium, as they would lead to an empty list.
  // 'all' is no type of destination, so it is tested first and never reaches canTransferTo.
  const offered = TRANSFER_TYPE_FILTERS.filter(
    ({ value }) => value === 'all' || canTransferTo(value, mediaType),
  )
  return (
    <ActionCluster className="justify-start">
      {offered.map(({ value, label, icon: Icon }) => (
        <ActionClusterButton
          key={value}
          title={copy(label)}
          aria-pressed={value === transfer.type}
          active={value === transfer.type}
          disabled={transfer.isLocked}
          onClick={() => transfer.narrow({ type: value })}
        >
          <Icon aria-hidden />
        </ActionClusterButton>
      ))}
    </ActionCluster>
  )
}

/**
 * The chips of a scene appear in this order, and the value of the pressed one becomes the
 * sceneTarget of the selection.
 */
const sceneTargets: { value: SceneTarget; label: string }[] = [
  { value: 'gallery', label: text('Gallery') },
  { value: 'storyboard', label: text('Storyboard') },
]

/** A scene takes media in two places. */
function TransferSceneRow({
  scene,
  target,
  disabled,
  onSelect,
}: {
  scene: TransferDestination
  /** The chosen one. */
  target: SceneTarget | undefined
  disabled: boolean
  onSelect: (target: SceneTarget) => void
}) {
  const copy = useStudioCopy()
  // Only the chips can be pressed, not the row. Naming the group after the scene tells screen
  // readers whose 'Gallery' a chip is. An undefined target means that this scene is not selected,
  // and neither the row nor a chip is marked.
  return (
    <div role="group" aria-label={scene.name} className={cn(choiceRowClass, target && 'bg-ink/10')}>
      <ChoicePicture name={scene.name} media={scene.media} />
      <ChoiceName name={scene.name} line={copy(destinationTypeLabel.scene)} />
      {sceneTargets.map(({ value, label }) => (
        <ChipButton
          key={value}
          label={copy(label)}
          selected={value === target}
          disabled={disabled}
          onClick={() => onSelect(value)}
        />
      ))}
    </div>
  )
}
