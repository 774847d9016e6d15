/*
 * Shows what all prompt types share, such as name, type and the asset they go with, plus the
 * fields that depend on the type. Types written in sections get a button leading to their first
 * direction section; the others get a text area for their words. Values come from the form object,
 * and edits go back as partial changes, except for the type, which has its own handler, and the
 * section, which is set directly.
 */
import { ArrowRight, ChevronDown } from 'lucide-react'
import { useId, useState, type ReactNode } from 'react'
import { PromptTextField } from '@/frontend/components/making/prompt-fields/prompt-editor-fields'
import { FilterChip } from '@/frontend/components/ui/chip'
import { Input } from '@/frontend/components/ui/input'
import { Label } from '@/frontend/components/ui/label'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { PROMPT_ENTITY_TYPE_OPTIONS } from '@/frontend/lib/making/prompts/prompt-entity-types'
import { PROMPT_MEDIA_TYPES } from '@/frontend/lib/making/prompts/prompt-template'
import { PromptTypeIcon } from '@/frontend/lib/making/prompts/prompt-type-icon'
import { cn } from '@/frontend/lib/styling/cn'
import { ContextHint } from './context-hint'
import type { PromptEditorForm } from './use-prompt-editor-form'

/**
 * Shown for audio prompts only; the values are what the form stores.
 */
const audioUses = [
  { value: 'music', label: text('Music') },
  { value: 'noise', label: text('Sound effect') },
] as const

/**
 * Adds an icon to each type so the options fit `Pills`. Built once on loading, as nothing in it
 * depends on the language or the form.
 */
const mediaTypes = PROMPT_MEDIA_TYPES.map((option) => ({
  ...option,
  icon: <PromptTypeIcon type={option.value} />,
}))

/**
 * Holds the types whose words are written in sections. Its entries are button labels, but a
 * missing entry matters too: it tells the form to show the plain text area.
 */
const directionButtons = new Map<string, string>([
  ['image', text('Edit image direction')],
  ['video', text('Edit shot & action')],
])

/** What a prompt is called and used for, and the words of those that are plain text. */
export function TemplateFields({ form }: { form: PromptEditorForm }) {
  const copy = useStudioCopy()
  const nameId = useId()
  const { title, type, entityType, audioUse, content, change, setSection } = form
  // For `video` this is "Edit shot & action" and the text area is left out. For `text` or `audio`
  // it is undefined, so the text area appears and the button does not.
  const directionButton = directionButtons.get(type)
  return (
    <div className="flex flex-col gap-6">
      <Field label={copy('Name')} id={nameId}>
        <Input
          id={nameId}
          data-initial-focus
          placeholder={copy('Name this prompt')}
          value={title}
          onChange={(event) => change({ title: event.target.value })}
        />
      </Field>
      <Pills
        label={copy('Type')}
        groupName={copy('Prompt media type')}
        options={mediaTypes}
        value={type}
        onChange={form.handleTypeChange}
      />
      <EntityTypeField value={entityType} onChange={(next) => change({ entityType: next })} />
      {type === 'audio' && (
        <Pills
          label={copy('Audio use')}
          options={audioUses}
          value={audioUse}
          onChange={(next) => change({ audioUse: next })}
        />
      )}
      {!directionButton && <ContentField value={content} onChange={(next) => change({ content: next })} />}
      <MoreOptions form={form} />
      {directionButton && (
        <StudioButton className="self-start" onClick={() => setSection('direction')}>
          {copy(directionButton)}
          <ArrowRight aria-hidden />
        </StudioButton>
      )}
    </div>
  )
}

/**
 * The label works only if the control inside carries the same `id`, so callers pass it to both.
 */
function Field({ label, id, children }: { label: string; id?: string; children: ReactNode }) {
  return (
    <div className="flex flex-col gap-2">
      <Label htmlFor={id}>{label}</Label>
      {children}
    </div>
  )
}

/**
 * A row of chips of which one is active. The caption is a plain span because a label can point to
 * just one control; the group's `aria-label` names the set instead. `groupName` may say more than
 * the caption, as with "Type" and "Prompt media type". Captions arrive translated, while option
 * labels are translated here.
 */
function Pills<Value extends string>({
  label,
  groupName = label,
  options,
  value,
  onChange,
}: {
  label: string
  groupName?: string
  options: readonly { value: Value; label: string; icon?: ReactNode }[]
  value: string
  onChange: (value: Value) => void
}) {
  const copy = useStudioCopy()
  return (
    <div className="flex flex-col gap-2">
      <span className="text-ui-13 leading-none font-medium">{label}</span>
      <div role="group" aria-label={groupName} className="flex flex-wrap gap-2">
        {options.map((option) => (
          <FilterChip
            key={option.value}
            icon={option.icon}
            label={copy(option.label)}
            active={option.value === value}
            onClick={() => onChange(option.value)}
          />
        ))}
      </div>
    </div>
  )
}

/**
 * The `general` option is displayed as "Any asset", but its stored value stays `general`.
 */
function EntityTypeField({ value, onChange }: { value: string; onChange: (value: string) => void }) {
  const copy = useStudioCopy()
  const id = useId()
  return (
    <Field label={copy('Use with')} id={id}>
      <PlainSelect
        id={id}
        value={value}
        options={PROMPT_ENTITY_TYPE_OPTIONS.map((option) => ({
          value: option.value,
          label: option.value === 'general' ? copy('Any asset') : copy(option.label),
        }))}
        onChange={onChange}
      />
    </Field>
  )
}

/**
 * Used by types without sections, whose whole prompt is this one text. The hint below it shows the
 * placeholder to write where the asset's context belongs.
 */
function ContentField({ value, onChange }: { value: string; onChange: (value: string) => void }) {
  const copy = useStudioCopy()
  const id = useId()
  return (
    <Field label={copy('Prompt')} id={id}>
      <Textarea
        id={id}
        placeholder={copy('Write the instructions to reuse…')}
        value={value}
        onChange={(event) => onChange(event.target.value)}
        className="min-h-40 resize-y"
      />
      <ContextHint hint={text('Use {0} to insert the current asset’s context automatically.')} />
    </Field>
  )
}

/**
 * Keeps the optional fields folded away until wanted. Category applies to every type, while the
 * genre field appears for text prompts only.
 */
function MoreOptions({ form }: { form: PromptEditorForm }) {
  const { type, category, genre, change } = form
  const copy = useStudioCopy()
  // Joins the button to its panel. The panel is hidden and not removed when closed, so
  // `aria-controls` still points to an existing element.
  const id = useId()
  // Starts open if either field is already filled, so saved values are not overlooked. This is
  // read on mounting only: emptying the last field does not close the panel under the writer.
  // Going to another section and back mounts it afresh, and with both fields empty it starts
  // closed again.
  const [isOpen, setOpen] = useState(Boolean(category || genre))
  return (
    <div className="flex flex-col gap-4">
      <StudioButton
        variant="ghost"
        size="sm"
        aria-expanded={isOpen}
        aria-controls={id}
        onClick={() => setOpen(!isOpen)}
        className="-ml-3 self-start"
      >
        {copy('More options')}
        <ChevronDown
          aria-hidden
          className={cn(
            'transition-transform duration-150 motion-reduce:transition-none',
            isOpen && 'rotate-180',
          )}
        />
      </StudioButton>
      <div id={id} hidden={!isOpen} className="grid gap-4 not-[[hidden]]:sm:grid-cols-2">
        <PromptTextField
          label={copy('Category')}
          placeholder={copy('e.g. Theme, Portrait')}
          value={category}
          onChange={(next) => change({ category: next })}
        />
        {type === 'text' && (
          <PromptTextField
            label={copy('Genre')}
            placeholder={copy('e.g. Fantasy')}
            value={genre}
            onChange={(next) => change({ genre: next })}
          />
        )}
      </div>
    </div>
  )
}
