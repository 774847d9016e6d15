/*
 * Runs a fill from a component: builds the question, orders the answer and hands the caller a
 * change to apply to its newest prompt. State carries progress and the error to show, while a ref
 * remembers the last answer for the next run. Failures of any step after the question is built end
 * up as a message and don't reject.
 */
import { useRef, useState } from 'react'
import { saidIn } from '@/frontend/lib/api/record-request'
import { text } from '@/frontend/lib/language/text'
import { orderAiJson } from '../generations/order-ai-json'
import { buildAutofillContext, clearPreviousAutofill, type FillAnswer, mergeAutofillResult } from './fill'
import type { FillTable } from './fill-table'
import { readJsonReply } from './json-reply'

interface AutofillOptions<Prompt> {
  prompt: Prompt
  entityType?: string
  pageContext?: string
  /** Is given a change for the newest prompt: people write on while the model answers. */
  onPromptChange: (change: (newest: Prompt) => Prompt) => void
  /** Lets a fill replace what the last one wrote and nobody has changed since. */
  replacesLastFill?: boolean
}

/** Lets a text model propose values for the fields that are still empty. */
export function useAutofill<Prompt extends { scene?: string }>(
  table: FillTable<Prompt>,
  { prompt, entityType, pageContext, onPromptChange, replacesLastFill = false }: AutofillOptions<Prompt>,
) {
  const [isAutofilling, setIsAutofilling] = useState(false)
  const [error, setError] = useState<string | null>(null)
  const lastAnswer = useRef<FillAnswer>({})

  async function runAutofill() {
    if (isAutofilling) return
    setIsAutofilling(true)
    setError(null)
    // With an empty record no field has an answer, so clearing changes nothing.
    const last = replacesLastFill ? lastAnswer.current : {}
    // Used twice: on the prompt of this render for the question, and on the newest one when the
    // answer is merged. Otherwise old proposals would be told as filled or block the new ones.
    const withoutLast = (current: Prompt) => clearPreviousAutofill(table, current, last)
    const context = buildAutofillContext(table, { prompt: withoutLast(prompt), entityType, pageContext })
    try {
      const answer = await askTextModel(context, table.maxTokens)
      onPromptChange((newest) => mergeAutofillResult(table, withoutLast(newest), answer))
      // Set only after success, so a failed run leaves the earlier answer replaceable.
      lastAnswer.current = answer
    } catch (failure) {
      const said = failure instanceof Error && failure.message
      setError(said || text('Something went wrong while filling the composer.'))
    } finally {
      setIsAutofilling(false)
    }
  }
  return { isAutofilling, error, runAutofill, clearError: () => setError(null) }
}

async function askTextModel(context: string, maxTokens: number): Promise<FillAnswer> {
  const question = { type: 'content', model: 'gpt-6-luna', temperature: 0.7, maxTokens, context }
  const failure = saidIn(['error'], text('Autofill request failed.'))
  const reply = await orderAiJson<{ text?: string; content?: string }>('/api/ai/generate-text', question, {
    failure,
  })
  // An empty `text` falls through to `content`; if both are blank, that is told apart from an
  // answer without JSON.
  const words = reply.text || reply.content || ''
  if (!words.trim()) throw new Error(text('AI returned an empty response.'))
  const answer = readJsonReply(words)
  if (answer) return answer
  console.error('AI fill answered without JSON:', words)
  throw new Error(text('AI response was not valid JSON.'))
}
