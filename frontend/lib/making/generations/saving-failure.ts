import type { StudioCopy } from '@/frontend/lib/language/translator'

const beginning = 'This was generated, but saving it failed: '

/** Says that a paid result exists, though its page couldn't store it. In English. */
export const savingFailure = (reason: string) => beginning + reason

/** The result exists and is paid for; only its file is still on its way, or couldn't be stored. */
export function isResultSavingMessage(message: string): boolean {
  return message.includes('was generated') && /being saved|saving it failed/.test(message)
}

export function translateFailure(message: string, copy: StudioCopy): string {
  if (!message.startsWith(beginning)) return copy(message)
  return copy('This was generated, but saving it failed: {0}', copy(message.slice(beginning.length)))
}
