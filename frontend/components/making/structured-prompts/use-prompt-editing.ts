/*
 * Holds the newest editing state in a ref and shows its prompt through React state, while the form
 * decides how host values and edits change it. Host updates come in through follow, user changes
 * through edit or clear, and all of them end in step. Step stores the result first and calls the
 * host only when the form has something to hand over.
 */
import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import type { EditedPrompt, PromptEditing, PromptForm } from '@/frontend/lib/making/prompts/prompt-editing'

interface PromptHost<Prompt> {
  record?: Prompt | null
  text?: string
  onChange: (prompt: Prompt) => void
  onTextChange?: (text: string) => void
}

type Changes<Prompt> = Partial<Prompt> | ((newest: Prompt) => Partial<Prompt>)

/** Keeps a form's prompt and its host in step. Changes build on the newest prompt, however many come at once. */
export function usePromptEditing<Prompt extends EditedPrompt>(
  form: PromptForm<Prompt>,
  { record, text, onChange, onTextChange }: PromptHost<Prompt>,
) {
  const [start] = useState(() => form.start({ record, text }))
  // Callbacks read this ref, because the prompt in state stays the old one until the next render.
  const newest = useRef(start)
  const [prompt, show] = useState(start.prompt)

  const step = (next: PromptEditing<Prompt>) => {
    newest.current = next
    show(next.prompt)
    const { handOver } = next
    if (!handOver) return
    onChange(handOver.prompt)
    if (handOver.text !== undefined) onTextChange?.(handOver.text)
  }
  // The effect event sees the form and callbacks of the latest render, so the layout effect can
  // depend on record and text alone and a new onChange does not make it run again.
  const follow = useEffectEvent((host: Pick<PromptHost<Prompt>, 'record' | 'text'>) =>
    step(form.follow(newest.current, host)),
  )
  // Before the next key is pressed.
  useLayoutEffect(() => follow({ record, text }), [record, text])

  const edit = (changes: Changes<Prompt>) => {
    const fields = typeof changes === 'function' ? changes(newest.current.prompt) : changes
    step(form.edit(newest.current, fields))
  }
  return { prompt, edit, clear: () => step(form.clear(newest.current)) }
}
