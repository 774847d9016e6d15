/*
 * Offers the entry of a prompt in two pieces: a plain field with a badge for content warnings, and
 * a card that sets a selector of 3D templates above that field. In the card, selector and field
 * write through the same setter into the template of the generation context. A chosen template
 * therefore appears in the field, where typing goes on from it.
 */
import { useExpandablePromptTextarea } from '@/frontend/components/making/prompt-fields/expandable-prompt-textarea'
import { PROMPT_CARD_LABEL_CLASS } from '@/frontend/components/making/prompt-fields/prompt-field-classes'
import { PromptNsfwBadge } from '@/frontend/components/making/prompt-fields/prompt-nsfw-badge'
import { PromptTemplateSelector } from '@/frontend/components/making/prompt-templates/prompt-template-selector'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  useGenerationContext,
  type NsfwCheckResult,
} from '@/frontend/lib/making/generations/generation-context'
import { getPromptPlaceholder } from '@/frontend/lib/making/generations/prompt-card'
import { resolvePromptEntityType } from '@/frontend/lib/making/prompts/prompt-entity-types'
import {
  templateSelectionKeyFromId,
  type TemplateSelectionKey,
} from '@/frontend/lib/making/prompts/template-selection-key'

/**
 * The field keeps no text of its own: value comes from the caller, and each edit must come back
 * through it to be seen.
 */
interface PlainPromptFieldProps {
  value: string
  onChange: (text: string) => void
  placeholder: string
  setNsfwWarningAction: (warning: NsfwCheckResult | null) => void
}

/** A prompt without fields of its own. */
export function PlainPromptField({
  value,
  onChange,
  placeholder,
  setNsfwWarningAction,
}: PlainPromptFieldProps) {
  // The hook returns two elements that work on the same value and onChange. The badge gets that
  // value too, so its check concerns the text now in the field.
  const { textarea, fullscreenModal } = useExpandablePromptTextarea({
    value,
    onChange,
    placeholder,
    rows: 5,
    footerControls: <PromptNsfwBadge text={value} setNsfwWarningAction={setNsfwWarningAction} />,
  })
  // Both elements have to be placed, or the expanded view would have nowhere to appear.
  return (
    <>
      {textarea}
      {fullscreenModal}
    </>
  )
}

/** Asks what a place's 3D set should look like, and offers templates for it. */
export function PromptCard({
  onPromptTemplateChange,
}: {
  /**
   * Hears of the selected template apart from its text. Selection is single, so the first id is
   * the whole choice, and with nothing selected the key is made from undefined.
   */
  onPromptTemplateChange?: (key: TemplateSelectionKey | null) => void
}) {
  const copy = useStudioCopy()
  const { template, setTemplateAction, entityType, sceneData, context, setNsfwWarningAction } =
    useGenerationContext()
  return (
    <div className="flex flex-col gap-4">
      <div className="flex flex-col gap-2">
        <p className={PROMPT_CARD_LABEL_CLASS}>{copy('3D Templates')}</p>
        <PromptTemplateSelector
          type="3d"
          selectionMode="single"
          entityType={resolvePromptEntityType(entityType, sceneData)}
          context={context}
          onTagsSelected={setTemplateAction}
          onSelectionMetaChange={({ ids }) => onPromptTemplateChange?.(templateSelectionKeyFromId(ids[0]))}
        />
      </div>
      <PlainPromptField
        value={template}
        onChange={setTemplateAction}
        placeholder={getPromptPlaceholder('image')}
        setNsfwWarningAction={setNsfwWarningAction}
      />
    </div>
  )
}
