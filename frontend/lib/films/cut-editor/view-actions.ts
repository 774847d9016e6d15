import { text } from '@/frontend/lib/language/text'
import { type EditorStore, feedback } from './cut-editor-state'

const flashLength = 500

/** How the editor shows the Cut. None of it is saved. */
export function viewActions({ getState, setState }: EditorStore) {
  const setAutomationMode = (automationMode: boolean) =>
    setState({
      automationMode,
      ...(automationMode &&
        feedback(text('Automation mode — edit picture, text, and volume fades on clips'))),
    })

  return {
    setAutomationMode,
    toggleAutomationMode: () => setAutomationMode(!getState().automationMode),
    setZoom: (zoom: number) => {
      if (Math.abs(zoom - getState().zoom) >= 0.0001) setState({ zoom })
    },
    /** Has the timeline show a time, wherever the playhead is. */
    seekPlace: (time: number) => setState({ soughtPlace: { time } }),
    toggleRightMenu: () => setState({ isRightMenuOpen: !getState().isRightMenuOpen }),
    setIsPreviewMode: (isPreviewMode: boolean) => setState({ isPreviewMode }),
    triggerPreview: () => {
      if (getState().isPreviewMode) return
      setState({ isPreviewMode: true })
      setTimeout(() => setState({ isPreviewMode: false }), flashLength)
    },
    /** Without a clip, it closes the crop. The Cut stands still meanwhile. */
    cropClip: (croppedClipId: string | undefined) => setState({ croppedClipId, isPlaying: false }),
    setEditFeedback: (message: string) => setState(feedback(message)),
    /** Naming a message, it leaves a newer one. */
    clearEditFeedback: (id?: number) => {
      if (id === undefined || id === getState().editFeedback?.id) setState({ editFeedback: undefined })
    },
  }
}
