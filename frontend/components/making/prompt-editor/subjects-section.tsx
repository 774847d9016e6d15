/*
 * Edits the characters and items of a prompt as two lists of cards. Both lists use the same
 * editor, told apart by `kind`, which selects the wording and also the field that holds the
 * subject's description. Nothing is stored here: each edit builds a new list, and the section
 * reports that list alone under its own name.
 */
import { Plus } from 'lucide-react'
import { Fold } from '@/frontend/components/making/prompt-fields/fold'
import {
  ComboboxField,
  PromptTextField,
} from '@/frontend/components/making/prompt-fields/prompt-editor-fields'
import { PromptEditorSection } from '@/frontend/components/making/prompt-fields/prompt-editor-section'
import { SubjectCard } from '@/frontend/components/making/prompt-fields/subject-card'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { SUBJECT_POSES, SUBJECT_POSITIONS } from '@/frontend/lib/making/prompts/direction-options'
import { createPromptSubject } from '@/frontend/lib/making/prompts/empty-prompts'
import type { PromptSubject } from '@/frontend/lib/making/prompts/structured-prompts'
import type { SubjectKind } from '@/frontend/lib/making/prompts/subject-references'

/**
 * Asks for no more than the two lists, so any prompt type that has them fits.
 */
interface Subjects {
  characters?: PromptSubject[]
  items?: PromptSubject[]
}

export function SubjectsSection({
  prompt,
  onChange,
}: {
  prompt: Subjects
  /**
   * Receives only the list that changed, as `{ characters }` or `{ items }`. The caller has to
   * merge it into the prompt.
   */
  onChange: (changes: Subjects) => void
}) {
  const copy = useStudioCopy()
  return (
    <PromptEditorSection title={copy('Subjects')}>
      <p className="text-ui-13 text-ink-2">
        {copy(
          'Add people and objects when they matter to the prompt. The asset can be chosen when this template is used.',
        )}
      </p>
      <SubjectListEditor
        kind="character"
        subjects={prompt.characters ?? []}
        onChange={(characters) => onChange({ characters })}
      />
      <hr className="border-hairline" />
      <SubjectListEditor
        kind="item"
        subjects={prompt.items ?? []}
        onChange={(items) => onChange({ items })}
      />
    </PromptEditorSection>
  )
}

/**
 * Looked up by subject kind, so a new kind needs an entry here. The heading also serves as the
 * accessible name of its list.
 */
const words = {
  character: {
    heading: text('Characters'),
    label: text('Character'),
    placeholder: text('A tired survivor'),
    add: text('Add character'),
  },
  item: {
    heading: text('Items'),
    label: text('Item'),
    placeholder: text('A weathered sword'),
    add: text('Add item'),
  },
}

/**
 * Cards are known by position. Removing the second of three subjects moves the third to index 1,
 * where React reuses the card that was there. The values stay right because they come from
 * `subjects`, but state kept inside a card belongs to the place and not to the subject.
 */
export function SubjectListEditor({
  kind,
  subjects,
  onChange,
}: {
  kind: SubjectKind
  subjects: readonly PromptSubject[]
  onChange: (subjects: PromptSubject[]) => void
}) {
  const copy = useStudioCopy()
  const { heading, label, placeholder, add } = words[kind]
  return (
    <section aria-label={copy(heading)} className="flex flex-col gap-3">
      <h4 className="text-ui-13 font-semibold">{copy(heading)}</h4>
      {subjects.map((subject, index) => {
        // Makes the `value` and `onChange` pair for one property of this subject, ready to spread
        // into a field. A missing property becomes an empty string, which keeps the input
        // controlled. `field(kind)` works because `character` and `item` are property names of a
        // subject as well as kinds.
        const field = (name: keyof PromptSubject) => ({
          value: subject[name] ?? '',
          // Replaces one entry and leaves the rest as the same objects. Editing the pose at index
          // 1 of three swaps in a copy of the second subject with the new pose. Without the third
          // argument, as in `onRemove`, the same call drops the entry.
          onChange: (value: string) => onChange(subjects.toSpliced(index, 1, { ...subject, [name]: value })),
        })
        return (
          <SubjectCard
            // Subjects have nothing but their place to be known by.
            // oxlint-disable-next-line react/no-array-index-key
            key={index}
            kind={kind}
            index={index}
            onRemove={() => onChange(subjects.toSpliced(index, 1))}
            className="rounded-surface border border-hairline p-4"
          >
            <PromptTextField
              label={copy(label)}
              description={copy('Describe the subject, or leave a placeholder for the asset used later.')}
              placeholder={copy(placeholder)}
              {...field(kind)}
            />
            <PromptTextField
              label={copy('Details')}
              placeholder={copy('Distinguishing features, clothing, expression…')}
              {...field('details')}
            />
            <Fold summary={copy('Pose & placement')}>
              <ComboboxField
                label={copy('Pose')}
                options={SUBJECT_POSES}
                placeholder={copy('Pose or action')}
                {...field('pose')}
              />
              <ComboboxField
                label={copy('Position')}
                options={SUBJECT_POSITIONS}
                placeholder={copy('Where in the frame?')}
                {...field('position')}
              />
            </Fold>
          </SubjectCard>
        )
      })}
      <button
        type="button"
        onClick={() => onChange([...subjects, createPromptSubject()])}
        className="flex h-10 items-center justify-center gap-2 rounded-surface border border-dashed border-ink/20 text-ui-13 font-medium text-ink-2 transition-colors hover:border-ink/40 hover:text-ink motion-reduce:transition-none"
      >
        <Plus className="size-4" aria-hidden />
        {copy(add)}
      </button>
    </section>
  )
}
