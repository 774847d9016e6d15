import { useState } from 'react'
import {
  buildUserPromptPayload,
  initialPromptFormState,
  isPromptFormValid,
  type PromptFormSource,
  type PromptFormState,
} from '@/frontend/lib/making/prompts/prompt-form'
import type { PromptType } from '@/frontend/lib/making/prompts/prompt-template'

/** A prompt in the editor. Each opening begins with what it is given; later changes of that don't touch the form. */
export function usePromptEditorForm({ isOpen, ...source }: PromptFormSource & { isOpen: boolean }) {
  const [held, setHeld] = useState(() => opened(source))
  const key = isOpen ? openKey(source) : ''
  if (held.key !== key) setHeld(isOpen ? opened(source) : { ...held, key })

  const { form, section } = held
  const change = (fields: Partial<PromptFormState>) =>
    setHeld((now) => ({ ...now, form: { ...now.form, ...fields } }))
  return {
    ...form,
    /** Which part is shown: "template", or a section of the structured prompt. */
    section,
    setSection: (next: string) => setHeld((now) => ({ ...now, section: next })),
    change,
    handleTypeChange: (type: PromptType) =>
      setHeld((now) => ({ ...now, section: 'template', form: { ...now.form, type } })),
    isValid: isPromptFormValid(form),
    savePayload: buildUserPromptPayload(form),
  }
}

const opened = (source: PromptFormSource) => ({
  key: openKey(source),
  form: initialPromptFormState(source),
  section: 'template',
})

function openKey({
  editingPrompt,
  initialPromptData,
  initialPromptSeed,
  initialEntityType,
}: PromptFormSource) {
  if (editingPrompt) return `edit:${editingPrompt.id}`
  return `new:${initialEntityType ?? 'general'}:${initialPromptData?.type ?? initialPromptSeed?.type ?? 'text'}`
}

export type PromptEditorForm = ReturnType<typeof usePromptEditorForm>
