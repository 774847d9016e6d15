/*
 * Wraps a single-choice PromptTemplateSelector in a labelled group and places the editor passed as
 * children beneath it. Picked text travels from the selector through onTagsSelected to
 * onComposedPromptChange; the other callbacks pass through unchanged. The field holds no state of
 * its own.
 */
import { useId, type ReactNode } from 'react'
import {
  PROMPT_CARD_LABEL_CLASS,
  PROMPT_FIELD_LABEL_CLASS,
  PROMPT_FIELD_STACK_CLASS,
} from '@/frontend/components/making/prompt-fields/prompt-field-classes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PromptType } from '@/frontend/lib/making/prompts/prompt-template'
import { PromptTemplateSelector } from './prompt-template-selector'
import type { TemplateCallbacks } from './use-template-selection'

/**
 * onTagsSelected is left out because the same callback is offered here as onComposedPromptChange.
 * That also keeps the spread of the remaining callbacks from overriding it.
 */
interface TemplateLibraryFieldProps extends Omit<TemplateCallbacks, 'onTagsSelected'> {
  mediaType: PromptType
  promptEntityType: string
  pageContext?: string
  onComposedPromptChange?: (text: string) => void
  /** Gives the field the small label and the plain look of a card's other fields. */
  hideSectionLabels?: boolean
  hideLabel?: boolean
  /** The editor that a picked template fills. */
  children?: ReactNode
}

export function TemplateLibraryField({
  mediaType,
  promptEntityType,
  pageContext = '',
  onComposedPromptChange,
  hideSectionLabels = false,
  hideLabel = false,
  children,
  ...callbacks
}: TemplateLibraryFieldProps) {
  const copy = useStudioCopy()
  // Links the group to its visible label. With hideLabel that paragraph isn't rendered, so the
  // group carries the text in aria-label instead and nothing points to a missing id.
  const labelId = useId()
  // hideSectionLabels doesn't hide the label: it shortens the text, picks the smaller label class
  // and switches the selector to its merged look. Only hideLabel removes the label from view.
  const label = hideSectionLabels ? copy('Template') : copy('Template Library')
  return (
    <div className="flex flex-col gap-4">
      <div
        role="group"
        aria-label={hideLabel ? label : undefined}
        aria-labelledby={hideLabel ? undefined : labelId}
        className={PROMPT_FIELD_STACK_CLASS}
      >
        {!hideLabel && (
          <p id={labelId} className={hideSectionLabels ? PROMPT_FIELD_LABEL_CLASS : PROMPT_CARD_LABEL_CLASS}>
            {label}
          </p>
        )}
        <PromptTemplateSelector
          type={mediaType}
          entityType={promptEntityType}
          selectionMode="single"
          context={pageContext.trim()}
          appearance={hideSectionLabels ? 'merged' : 'default'}
          onTagsSelected={onComposedPromptChange}
          {...callbacks}
        />
      </div>
      {children}
    </div>
  )
}
