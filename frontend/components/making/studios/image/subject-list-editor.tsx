/*
 * Edits the characters or the items of the image prompt, one card for each subject, with one
 * shared modal for picking a known record. A subject is identified by its index alone: text
 * changes, the picked name, the reference picture and the modal's target all go by it. Words are
 * kept in the prompt and pictures in `references`, so both have to stay in the same order. The
 * `kind` is also the key under which a subject holds its name.
 */
import { ImagePlus, Plus, UserSearch } from 'lucide-react'
import { useState } from 'react'
import { Fold } from '@/frontend/components/making/prompt-fields/fold'
import {
  ComboboxField,
  PromptTextField,
} from '@/frontend/components/making/prompt-fields/prompt-editor-fields'
import { SubjectCard } from '@/frontend/components/making/prompt-fields/subject-card'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { SUBJECT_POSES, SUBJECT_POSITIONS } from '@/frontend/lib/making/prompts/direction-options'
import type { PromptSubject } from '@/frontend/lib/making/prompts/structured-prompts'
import type { SubjectKind } from '@/frontend/lib/making/prompts/subject-references'
import { EntityPickerModal } from './entity-picker-modal'
import type { EntityPickerChoice } from './entity-pictures'
import { useImageStudioPrompt } from './image-prompt'
import { ReferenceImageField } from './reference-image-field'

/** Examples show how a prompt would say it: in English. */
const kinds = {
  character: {
    list: 'characters',
    choose: text('Choose character'),
    add: text('Add character'),
    label: text('Character'),
    image: text('Character image'),
    namePlaceholder: 'A tired survivor',
    detailsPlaceholder: 'Dust-covered face, happy expression',
    posePlaceholder: 'Looking directly at camera',
  },
  item: {
    list: 'items',
    choose: text('Choose item'),
    add: text('Add item'),
    label: text('Item'),
    image: text('Item image'),
    namePlaceholder: 'A weathered sword',
    detailsPlaceholder: 'Rusted metal, weathered surface',
    posePlaceholder: 'Lying on ground',
  },
} as const

/** The people or the things of the next picture. */
export function SubjectListEditor({ kind, title }: { kind: SubjectKind; title: string }) {
  const copy = useStudioCopy()
  const { universeId } = useGenerationContext()
  const { prompt, references, updatePrompt } = useImageStudioPrompt()
  // Index of the subject that the modal picks for; undefined means that the modal is closed. Test
  // it against undefined and not for truth, since 0 is the first subject. While it is closed, the
  // lookup of `selectedName` uses -1, which finds no subject.
  const [chosenFor, setChosenFor] = useState<number>()
  const { list, add } = kinds[kind]
  // The prompt may have no list of this kind yet; it then counts as empty.
  const subjects = prompt[list] ?? []

  // Starts from the list that the updater receives, not from `subjects` of this render, so that a
  // change made in between is not overwritten. Only the subject at `index` is merged with the
  // changes; an index beyond the list alters none.
  const change = (index: number, changes: Partial<PromptSubject>) =>
    updatePrompt(({ [list]: newest = [] }) => ({
      [list]: newest.map((subject, place) => (place === index ? { ...subject, ...changes } : subject)),
    }))
  // Puts the picked name into the prompt and then settles the picture for the same index. A choice
  // without a picture goes to `tellSubject`, the call that also serves the remove button of the
  // picture field, so the subject does not keep the picture of an earlier pick.
  const select = ({ name, imageUrl }: EntityPickerChoice) => {
    if (chosenFor === undefined) return
    change(chosenFor, { [kind]: name })
    if (imageUrl) references.setSubjectImageUrl(kind, chosenFor, imageUrl)
    else references.tellSubject(kind, chosenFor)
  }
  return (
    <section aria-label={title} className="flex flex-col gap-3">
      <h4 className="text-ui-13 font-semibold">{title}</h4>
      {subjects.map((subject, index) => (
        <SubjectEditor
          // Subjects have nothing but their place to be known by.
          // oxlint-disable-next-line react/no-array-index-key
          key={index}
          kind={kind}
          index={index}
          subject={subject}
          onChange={(changes) => change(index, changes)}
          onChoose={() => setChosenFor(index)}
        />
      ))}
      <StudioButton
        size="sm"
        className="self-start"
        onClick={kind === 'character' ? references.handleAddCharacter : references.handleAddItem}
      >
        <Plus aria-hidden />
        {copy(add)}
      </StudioButton>
      <EntityPickerModal
        kind={kind}
        universeId={universeId}
        open={chosenFor !== undefined}
        selectedName={subjects[chosenFor ?? -1]?.[kind]}
        onClose={() => setChosenFor(undefined)}
        onSelect={select}
      />
    </section>
  )
}

/**
 * One card. It holds no state: words go up through `onChange`, while pictures and removal go
 * straight to `references`.
 */
function SubjectEditor({
  kind,
  index,
  subject,
  onChange,
  onChoose,
}: {
  kind: SubjectKind
  index: number
  subject: PromptSubject
  /**
   * Takes only the fields that changed; the list merges them into the subject, so the others
   * survive.
   */
  onChange: (changes: Partial<PromptSubject>) => void
  onChoose: () => void
}) {
  const copy = useStudioCopy()
  // Picking a known record needs a universe to pick from, so the button is disabled without one.
  const { universeId } = useGenerationContext()
  const { references } = useImageStudioPrompt()
  const { label, choose, image, namePlaceholder, detailsPlaceholder, posePlaceholder } = kinds[kind]
  const isCharacter = kind === 'character'
  // Pictures lie in a list beside the subjects, one list for each kind, matched by index. A
  // missing entry or one of blanks becomes an empty string, which brings back the button for
  // choosing an image where those controls are shown.
  const imageUrl =
    (isCharacter ? references.characterImageUrls : references.itemImageUrls)[index]?.trim() ?? ''
  const browse = () => references.handleBrowseSubjectImage(kind, index)
  // Makes the value and change handler for one key, ready to be spread into an input. For
  // `field('pose')`, typing "kneeling" reports `{ pose: 'kneeling' }`. `field(kind)` edits the
  // name, as that is stored under `character` or `item`.
  const field = (name: keyof PromptSubject) => ({
    value: subject[name] ?? '',
    // An emptied input stores an empty string and does not remove the key.
    onChange: (words: string) => onChange({ [name]: words }),
  })
  // Shows the values in the closed fold and leaves out empty ones: a pose "sitting" without a
  // position reads "Pose & placement · sitting".
  const placement = [subject.pose, subject.position].filter(Boolean)
  return (
    <SubjectCard
      kind={kind}
      index={index}
      onRemove={isCharacter ? references.handleRemoveCharacter : references.handleRemoveItem}
      className="gap-4 rounded-surface border border-hairline p-4"
    >
      <div className="flex flex-wrap gap-2">
        <StudioButton size="sm" disabled={!universeId} onClick={onChoose}>
          <UserSearch aria-hidden />
          {copy(choose)}
        </StudioButton>
        {references.showFluxImageControls && !imageUrl && (
          <StudioButton size="sm" disabled={!references.canBrowseImages} onClick={browse}>
            <ImagePlus aria-hidden />
            {copy('Choose image')}
          </StudioButton>
        )}
      </div>
      <PromptTextField
        label={copy(label)}
        description={copy('Choose an asset above or describe a new subject in your own words.')}
        placeholder={namePlaceholder}
        {...field(kind)}
      />
      <ReferenceImageField
        imageUrl={imageUrl}
        label={subject[kind] || copy(image)}
        canBrowseUniverseImages={references.canBrowseImages}
        onBrowse={browse}
        onRemove={() => references.tellSubject(kind, index)}
      />
      <PromptTextField
        label={copy('Details')}
        description={copy('Distinguishing features — clothing, expression, marks.')}
        placeholder={detailsPlaceholder}
        {...field('details')}
      />
      <Fold summary={[copy('Pose & placement'), ...placement].join(' · ')}>
        <ComboboxField
          label={copy('Pose')}
          description={copy('Body posture or stance.')}
          options={SUBJECT_POSES}
          placeholder={posePlaceholder}
          {...field('pose')}
        />
        <ComboboxField
          label={copy('Position')}
          description={copy('Spatial placement in the frame.')}
          options={SUBJECT_POSITIONS}
          placeholder="foreground"
          {...field('position')}
        />
      </Fold>
    </SubjectCard>
  )
}
