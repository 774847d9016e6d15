/*
 * Lets the user choose which of a scene's references one shot shows, and offers to save that
 * choice once it differs from the stored one. The section keeps no state of its own: the parent
 * holds both lists, and both are cut down to what the scene still has before they are counted or
 * compared. A press on a card or on one of the two bulk buttons builds a whole new list and hands
 * it to onSelect, and the next render shows the outcome. Saving is a separate step through onSave.
 * A scene without references gets a link to the place where they are added.
 */
import { Check } from 'lucide-react'
import { FallbackImage } from '@/frontend/components/media/tiles/fallback-image'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { EntityImagePlaceholder } from '@/frontend/components/writing/entity-references/entity-image-placeholder'
import { directionWord } from '@/frontend/lib/films/shots/direction-words'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  type EntityReference,
  type EntityReferenceCandidate,
  entityReferenceKey,
  getEntityReferenceImages,
  hasEntityReference,
  toEntityReferences,
  toggleEntityReference,
} from '@/frontend/lib/making/generations/entity-references'
import { Link } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'

interface ReferencesSectionProps {
  /** All that the scene refers to. */
  candidates: readonly EntityReferenceCandidate[]
  /** The shot's own choice; while it has none, all of them count. */
  stored: readonly EntityReference[] | undefined
  /** What is selected now. */
  selected: readonly EntityReference[] | undefined
  /**
   * Takes the complete new choice, not the change. An empty list means that nothing is chosen,
   * which differs from undefined, where the whole scene counts.
   */
  onSelect: (references: EntityReference[]) => void
  isSaving: boolean
  /** Where the scene's references are chosen. */
  scenePath: string
  /**
   * Gets no arguments, since the parent already holds the selection that onSelect gave it.
   */
  onSave: () => void
}

/** Which of the scene's characters, places and items a shot shows. */
export function ReferencesSection({
  candidates,
  isSaving,
  scenePath,
  onSelect,
  onSave,
  ...choices
}: ReferencesSectionProps) {
  const copy = useStudioCopy()
  // The full list in the scene's order. It is the measure for the count, for Select all and for
  // both filtered lists below.
  const all = toEntityReferences(candidates)
  // The default steps in for undefined alone, so an empty list stays empty. With three candidates,
  // undefined gives three references, [] gives none, and a list of two gives those two. Filtering
  // the scene's list, instead of the chosen one, drops references that the scene no longer has.
  const among = (chosen: readonly EntityReference[] = all) =>
    all.filter(({ entity_type, entity_id }) => hasEntityReference(chosen, entity_type, entity_id))
  // Both go through the same filter, so a reference that has left the scene can't make the two
  // differ and call up the save button. Say nothing is stored or selected in a scene of three:
  // both hold three and no button shows. Switching one card off leaves two against three, and the
  // button appears; switching it on again hides it.
  const [saved, selected] = [among(choices.stored), among(choices.selected)]

  // With no candidates there is nothing to count or toggle, so the way to the scene's details
  // takes the place of the grid.
  if (candidates.length === 0) {
    return (
      <p className="text-ui-13 text-ink-2">
        {copy('The scene has no references yet.')}{' '}
        <Link href={scenePath} className="font-medium text-ink underline">
          {copy('Add them in Scene details')}
        </Link>
        {copy(', then attach them to this Shot.')}
      </p>
    )
  }
  return (
    <>
      <div className="flex flex-wrap items-center gap-x-3 gap-y-1">
        <p className="min-w-40 flex-1 text-ui-12 text-ink-2">
          {copy('Choose the scene references relevant to this Shot.')}{' '}
          <span className="whitespace-nowrap tabular-nums">
            {copy('{0} of {1}', selected.length, all.length)}
          </span>
        </p>
        <div className="-mr-2 flex gap-1">
          <StudioButton
            variant="ghost"
            size="sm"
            disabled={isSaving || selected.length === all.length}
            onClick={() => onSelect(all)}
          >
            {copy('Select all')}
          </StudioButton>
          <StudioButton
            variant="ghost"
            size="sm"
            disabled={isSaving || selected.length === 0}
            onClick={() => onSelect([])}
          >
            {copy('Clear')}
          </StudioButton>
        </div>
      </div>
      <div className="grid grid-cols-[repeat(auto-fill,minmax(7rem,1fr))] gap-2">
        {candidates.map(({ entity_type, entity }) => (
          <ReferenceCard
            key={`${entity_type}:${entity.id}`}
            candidate={{ entity_type, entity }}
            isSelected={hasEntityReference(selected, entity_type, entity.id)}
            onToggle={() => onSelect(toggleEntityReference(selected, entity_type, entity.id))}
          />
        ))}
      </div>
      <footer className="flex min-h-7.5 items-center justify-between gap-3">
        <Link href={scenePath} className="text-ui-12 font-medium text-ink-2 hover:text-ink">
          {copy('Edit scene references')}
        </Link>
        {contentOf(selected) !== contentOf(saved) && (
          <div className="flex items-center gap-3">
            <span className="text-ui-12 text-attention">{copy('Not saved yet')}</span>
            <StudioButton variant="primary" size="sm" disabled={isSaving} onClick={onSave}>
              {isSaving ? copy('Saving…') : copy('Save references')}
            </StudioButton>
          </div>
        )}
      </footer>
    </>
  )
}

/** The same for the same references, in whatever order. */
const contentOf = (references: readonly EntityReference[]) =>
  references.map(entityReferenceKey).sort().join('|')

/** Portraits stand upright, and the card lies across. */
const keepsHead = { x: 50, y: 0 }

/**
 * One candidate as a toggle button. It keeps no pressed state itself: the look, the check mark and
 * aria-pressed all follow isSelected, so they can't disagree.
 */
function ReferenceCard({
  candidate: { entity_type, entity },
  isSelected,
  onToggle,
}: {
  candidate: EntityReferenceCandidate
  isSelected: boolean
  onToggle: () => void
}) {
  const copy = useStudioCopy()
  // Used twice: spread into the image as its sources, and asked for imageUrl to decide whether the
  // last line names the kind of reference or says that a picture is lacking.
  const pictures = getEntityReferenceImages(entity)
  return (
    <button
      type="button"
      aria-pressed={isSelected}
      onClick={onToggle}
      className={cn(
        'relative flex min-w-0 flex-col overflow-hidden rounded-control bg-ink/5 text-left transition-opacity duration-150 hover:bg-ink/9 motion-reduce:transition-none',
        isSelected ? 'chosen-inside' : 'opacity-55 grayscale hover:opacity-80',
      )}
    >
      <span className="block aspect-4/3 w-full overflow-hidden">
        <FallbackImage
          {...pictures}
          size={160}
          focalPoint={keepsHead}
          fallback={<EntityImagePlaceholder kind={entity_type} />}
        />
      </span>
      <span className="flex min-w-0 flex-col px-2.5 py-2">
        <span className="flex items-center gap-1 text-ui-12 font-semibold">
          <span className="min-w-0 flex-1 truncate">{entity.name}</span>
          {isSelected && <Check aria-hidden className="size-3.5 shrink-0" />}
        </span>
        {pictures.imageUrl ? (
          <span className="truncate text-ui-11 text-ink-2">{copy(directionWord(entity_type))}</span>
        ) : (
          <span className="truncate text-ui-11 text-attention">{copy('No picture yet')}</span>
        )}
      </span>
    </button>
  )
}
