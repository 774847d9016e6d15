/*
 * Writes the models of a response as one line joined by arrows, with short names where known.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/**
 * A model without an entry is shown by its id.
 */
const names: Partial<Record<string, string>> = { 'gpt-6.1-terra': 'Terra', 'gpt-6-luna': 'Luna' }

/** Which models have answered, in their order. */
export function ModelsUsed({ models }: { models: string[] | undefined }) {
  const copy = useStudioCopy()
  // The check also covers a value that is no array.
  if (!Array.isArray(models) || models.length === 0) return null
  return (
    <p role="note" aria-label={copy('Models used for this response')} className="text-ui-11 text-ink-2">
      {models.map((model) => names[model] ?? model).join(' → ')}
    </p>
  )
}
