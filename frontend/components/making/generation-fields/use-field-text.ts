import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { FieldText } from '@/frontend/lib/making/generation-fields/generation-field'

/** Translates the texts of the field tables. */
export function useFieldText() {
  const copy = useStudioCopy()
  return (words: FieldText) => (typeof words === 'string' ? copy(words) : copy(...words))
}
