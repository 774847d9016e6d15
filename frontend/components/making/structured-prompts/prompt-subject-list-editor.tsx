/*
 * Draws a titled list of subject cards, either characters or items, with a button to add one.
 * Cards, modes and picture addresses arrive as parallel lists, and a card's index is what joins
 * them and what the callbacks report back. Each card lets its first field be told in words or
 * shown as a picture, while details, pose and position are words only. Nothing is stored here, so
 * the parent has to keep the lists in step when a card is added or removed.
 */
import { Plus } from 'lucide-react'
import type { ReactNode } from 'react'
import { PROMPT_FIELD_LABEL_CLASS } from '@/frontend/components/making/prompt-fields/prompt-field-classes'
import { SubjectCard } from '@/frontend/components/making/prompt-fields/subject-card'
import { noBackgroundShortcuts } from '@/frontend/components/ui/background-shortcuts'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { SUBJECT_POSES, SUBJECT_POSITIONS } from '@/frontend/lib/making/prompts/direction-options'
import type { PromptSubject } from '@/frontend/lib/making/prompts/structured-prompts'
import type { SubjectKind } from '@/frontend/lib/making/prompts/subject-references'
import { CompactField, compactLineClass, PROMPT_SUBJECT_CARD_CLASS } from './compact-field'
import { ToldOrShown } from './told-or-shown'
import type { PromptFieldEvent } from './use-structured-image-prompt-state'

interface PromptSubjectListEditorProps {
  kind: SubjectKind
  title: string
  icon?: ReactNode
  subjects: readonly PromptSubject[]
  /**
   * Read at the same index as subjects. The list may be shorter: a card without an entry is told
   * in words.
   */
  inputModes: readonly string[]
  imageUrls: readonly string[]
  showImageControls: boolean
  canBrowseUniverseImages: boolean
  /**
   * The number by which the prompt can speak of a card's picture, or null where it has none to
   * show.
   */
  getImageIndex: (kind: SubjectKind, index: number) => number | null
  firstFieldLabel: string
  firstFieldPlaceholder: string
  detailsPlaceholder: string
  posePlaceholder: string
  onAdd: () => void
  onRemove: (index: number) => void
  onFieldChange: (event: PromptFieldEvent) => void
  onToggleInputMode: (index: number) => void
  onRemoveImage: (index: number) => void
  onBrowseImage: (index: number) => void
  onManualImageInput: (index: number, address: string) => void
}

/**
 * Keyed by kind, so a further SubjectKind would need its own button text here.
 */
const additions = { character: text('Add Character'), item: text('Add Item') }

/** The people or the things of a picture. */
export function PromptSubjectListEditor(props: PromptSubjectListEditorProps) {
  const { kind, title, icon, subjects, onAdd, onRemove } = props
  const copy = useStudioCopy()
  return (
    <section aria-label={copy(title)} className="flex flex-col gap-2">
      <div className="flex items-center justify-between gap-2">
        <h4 className={`flex items-center gap-1.5 [&_svg]:size-3.5 ${PROMPT_FIELD_LABEL_CLASS}`}>
          {icon}
          {copy(title)}
        </h4>
        <StudioButton size="sm" variant="ghost" onClick={onAdd}>
          <Plus aria-hidden />
          {copy(additions[kind])}
        </StudioButton>
      </div>
      {subjects.map((subject, index) => (
        // Subjects have nothing but their place to be known by, and their fields hold no state of their own.
        // oxlint-disable-next-line react/no-array-index-key
        <SubjectCard
          key={index}
          kind={kind}
          index={index}
          onRemove={onRemove}
          className={PROMPT_SUBJECT_CARD_CLASS}
        >
          <SubjectFields {...props} subject={subject} index={index} />
        </SubjectCard>
      ))}
    </section>
  )
}

function SubjectFields({
  subject,
  index,
  kind,
  onFieldChange,
  ...props
}: PromptSubjectListEditorProps & { subject: PromptSubject; index: number }) {
  const copy = useStudioCopy()
  // Binds an input to one property of this subject. All fields share one handler, which can tell
  // them apart by the two data attributes; the DOM hands the index back as a string, so 2 arrives
  // as "2". The first field is bound with kind itself, which is both the kind of subject and the
  // name of the property.
  const field = (name: keyof PromptSubject) => ({
    value: subject[name],
    onChange: onFieldChange,
    'data-index': index,
    'data-field': name,
  })
  const label = copy(props.firstFieldLabel)
  // Both must hold: a stored mode of image has no effect while image controls are off, and the
  // card then shows its words.
  const isShown = props.showImageControls && props.inputModes[index] === 'image'
  // Built for every card but passed on only while isShown holds. A picture list shorter than the
  // cards gives an empty address.
  const picture = {
    imageUrl: props.imageUrls[index] ?? '',
    imageNumber: props.getImageIndex(kind, index),
    onBrowse: props.canBrowseUniverseImages ? () => props.onBrowseImage(index) : undefined,
    // These wrappers add the card's index, since ToldOrShown and its picture know nothing of
    // lists.
    onManualInput: (address: string) => props.onManualImageInput(index, address),
    onRemove: () => props.onRemoveImage(index),
  }
  return (
    <div className="grid gap-3 sm:grid-cols-2">
      <ToldOrShown
        label={label}
        picture={isShown ? picture : undefined}
        onToggle={props.showImageControls ? () => props.onToggleInputMode(index) : undefined}
      >
        <input
          aria-label={label}
          placeholder={copy(props.firstFieldPlaceholder)}
          className={compactLineClass}
          {...field(kind)}
          {...noBackgroundShortcuts}
        />
      </ToldOrShown>
      <CompactField label={text('Details')} placeholder={props.detailsPlaceholder} {...field('details')} />
      <CompactField
        label={text('Pose')}
        placeholder={props.posePlaceholder}
        options={SUBJECT_POSES}
        {...field('pose')}
      />
      <CompactField
        label={text('Position')}
        placeholder="foreground"
        options={SUBJECT_POSITIONS}
        {...field('position')}
      />
    </div>
  )
}
