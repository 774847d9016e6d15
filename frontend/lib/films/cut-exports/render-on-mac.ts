import { text } from '@/frontend/lib/language/text'
import { hostFailure } from '@/frontend/lib/session/host-failure'
import type { SaveTarget } from '../cut-editor/save-cut-copy'
import { ExportRefusal } from './start-export'

/** Has the desktop make a film of the stored Cut. False when the person chose no file for it. */
export async function renderOnMac(
  { universeId, projectId, cutId }: SaveTarget,
  version: number | undefined,
  onProgress: (percent: number) => void,
): Promise<boolean> {
  const host = window.tembrelRender
  if (!host) throw new ExportRefusal(text('Local rendering unavailable'))
  const stopListening = host.onProgress(({ operation, progress }) => {
    if (operation === 'cut') onProgress(progress)
  })
  try {
    return await host.renderCut({ universeId, movieId: projectId, cutId, version: version ?? 0 })
  } catch (reason) {
    throw new ExportRefusal(hostFailure(reason) ?? text('Export failed. Please try again.'))
  } finally {
    stopListening()
  }
}
