import { readCutEditor } from './cut-editor-store'
import { inspectClip } from './inspect-clip'

/** Leads to a clip that needs a look, with its settings. */
export function showClip(clipId: string, time: number): void {
  const { pause, selectClip, setCurrentTime } = readCutEditor()
  pause()
  selectClip(clipId)
  setCurrentTime(time)
  inspectClip()
}
