import { textIn } from '@/frontend/lib/values/stored-values'
import { titleCaseWords } from '@/frontend/lib/values/title-case-words'

/** `main_villain` → `Main Villain`, to be shown by `copy`. */
export const formatCharacterRole = (role: string | null | undefined): string =>
  titleCaseWords(textIn(role) ?? '').replace(/^Background$/, 'Background role')
