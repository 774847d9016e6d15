import { englishTranslator, type StudioCopy } from '../language/translator'

/** A length of exported film, as in "2 min 5 sec". */
export function formatExportDuration(seconds: number, copy: StudioCopy = englishTranslator): string {
  const whole = Math.max(0, Math.trunc(seconds))
  return copy('{0} min {1} sec', Math.floor(whole / 60), whole % 60)
}
