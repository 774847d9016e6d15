import { useEffect, useRef, useState } from 'react'
import type { PromptType } from '@/frontend/lib/making/prompts/prompt-template'
import type {
  StructuredImagePrompt,
  StructuredVideoPrompt,
} from '@/frontend/lib/making/prompts/structured-prompts'
import {
  templatePromptText,
  templateStructuredImagePrompt,
  templateStructuredVideoPrompt,
  type AnyTemplate,
} from '@/frontend/lib/making/prompts/template-prompts'

export type StructuredTemplatePrompt = StructuredImagePrompt | StructuredVideoPrompt

export interface TemplateSelectionMeta {
  ids: string[]
  hasSelection: boolean
}

export interface TemplateCallbacks {
  /** Hears the words of the picked templates; none once they are cleared. */
  onTagsSelected?: (text: string) => void
  /** Hears the fields of a picture's or a clip's template. */
  onStructuredPromptSelected?: (prompt: StructuredTemplatePrompt | undefined) => void
  /** Hears both at once, in place of the two above. */
  onSelectionResolved?: (text: string, prompt: StructuredTemplatePrompt | undefined) => void
  onSelectionMetaChange?: (meta: TemplateSelectionMeta) => void
}

interface TemplateSelectionOptions extends TemplateCallbacks {
  type: PromptType
  context: string
  isSingle: boolean
  offered: readonly AnyTemplate[]
}

/**
 * Which templates are picked, and what their owner is told of them. The owner's prompt belongs to the person from then
 * on: it hears words only when somebody picks or clears, or when the work at hand has changed, and never twice the same.
 */
export function useTemplateSelection({
  type,
  context,
  isSingle,
  offered,
  ...owner
}: TemplateSelectionOptions) {
  // Kept as they were when picked: what becomes of a template later doesn't change a prompt made of it.
  const [picked, setPicked] = useState<readonly AnyTemplate[]>([])
  const places = new Map(offered.map(({ id }, place) => [id, place]))
  const selected = picked.filter(({ id }) => places.has(id))

  const told = useRef({ text: '', prompt: '' })
  const tellWords = (templates: readonly AnyTemplate[]) => {
    const texts = templates
      .toSorted((one, other) => (places.get(one.id) ?? 0) - (places.get(other.id) ?? 0))
      .map((template) => templatePromptText(template, context))
    const text = texts.filter((words) => words.trim()).join('\n\n')
    const [only] = isSingle ? templates : []
    const prompt = only && structuredPromptOf(only, type, context)

    const last = told.current
    told.current = { text, prompt: JSON.stringify(prompt) ?? '' }
    const hasNewText = last.text !== text
    const hasNewPrompt = last.prompt !== told.current.prompt
    if (owner.onSelectionResolved) {
      if (hasNewText || hasNewPrompt) owner.onSelectionResolved(text, prompt)
      return
    }
    if (hasNewText) owner.onTagsSelected?.(text)
    if (hasNewPrompt) owner.onStructuredPromptSelected?.(prompt)
  }
  const select = (templates: readonly AnyTemplate[]) => {
    setPicked(templates)
    tellWords(templates)
  }

  const workAtHand = JSON.stringify([type, context])
  const lastWork = useRef(workAtHand)
  const lastMeta = useRef<string>(undefined)
  useEffect(() => {
    if (lastWork.current !== workAtHand && selected.length > 0) tellWords(selected)
    lastWork.current = workAtHand

    const ids = selected.map(({ id }) => id)
    if (lastMeta.current === ids.join('\n')) return
    lastMeta.current = ids.join('\n')
    owner.onSelectionMetaChange?.({ ids, hasSelection: ids.length > 0 })
  })

  return { selected, select }
}

function structuredPromptOf(template: AnyTemplate, type: PromptType, context: string) {
  if (type === 'image') return templateStructuredImagePrompt(template, context)
  return type === 'video' ? templateStructuredVideoPrompt(template, context) : undefined
}
