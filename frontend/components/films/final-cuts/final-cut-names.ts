import type { FinalCut } from '@/frontend/lib/films/cuts/use-final-cuts'
import { text } from '@/frontend/lib/language/text'

/** In English, where the film has no name of its own. */
export const finalCutName = ({ name }: Pick<FinalCut, 'name'>) => name || text('Final Cut')

/** Where the film comes from, in English. */
export function finalCutOrigin({ original_cut_id: cutId, export_settings: settings }: FinalCut): string {
  if (cutId) return text('Exported movie')
  return settings.source === 'generated' ? text('Made with AI') : text('Uploaded film')
}

/** What the film is called as a file. */
export function finalCutFileName({ name, export_settings: settings }: FinalCut): string {
  const words = finalCutName({ name }).toLowerCase().replace(/\s+/g, '-')
  return `${words}-final-cut.${settings.format || 'mp4'}`
}
