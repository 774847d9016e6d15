/*
 * Draws the labelled, multi-line scene text that the image and video prompt forms share, and
 * reports each edit as a plain string rather than an event.
 */
import { useId } from 'react'
import {
  PROMPT_FIELD_LABEL_CLASS,
  PROMPT_FIELD_STACK_CLASS,
  PROMPT_TEXTAREA_CLASS,
} from '@/frontend/components/making/prompt-fields/prompt-field-classes'
import { noBackgroundShortcuts } from '@/frontend/components/ui/background-shortcuts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

export function SceneField({
  scene = '',
  placeholder,
  onChange,
}: {
  scene?: string
  placeholder: string
  onChange: (scene: string) => void
}) {
  const copy = useStudioCopy()
  // Ties the label to its textarea. A generated id keeps the two paired even when several of these
  // fields are on one page.
  const id = useId()
  return (
    <div className={PROMPT_FIELD_STACK_CLASS}>
      <label htmlFor={id} className={PROMPT_FIELD_LABEL_CLASS}>
        {copy('Scene')}
      </label>
      <textarea
        id={id}
        rows={6}
        placeholder={copy(placeholder)}
        value={scene}
        onChange={(event) => onChange(event.target.value)}
        className={`${PROMPT_TEXTAREA_CLASS} min-h-40!`}
        {...noBackgroundShortcuts}
      />
    </div>
  )
}
