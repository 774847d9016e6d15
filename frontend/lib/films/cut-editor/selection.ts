import type { EditorStore } from './cut-editor-state'
import { locateClip, without } from './edit-timeline'

export function selectionActions(store: EditorStore) {
  const { getState, setState } = store
  const locate = (clipId: string) => locateClip(getState().project?.timeline, clipId)

  return {
    /** Additive, it adds the clip to the selection or takes it out. */
    selectClip: (clipId: string, additive = false) => {
      const { selectedClips } = getState()
      const track = locate(clipId)?.track
      const toggled = selectedClips.includes(clipId)
        ? without(selectedClips, [clipId])
        : track
          ? [...selectedClips, clipId]
          : selectedClips
      setState({
        selectedClips: additive ? toggled : [clipId],
        ...(track && { selectedTrackId: track.id }),
      })
    },

    /** Selects all clips from the last selected one of the same track to this one. */
    selectClipRange: (clipId: string) => {
      const { selectedClips } = getState()
      const track = locate(clipId)?.track
      if (!track) return
      const ids = track.clips.map(({ id }) => id)
      const anchor = selectedClips.findLast((id) => ids.includes(id))
      if (anchor === undefined) {
        setState({ selectedClips: [clipId] })
        return
      }
      const [from = 0, to = 0] = [ids.indexOf(anchor), ids.indexOf(clipId)].sort((a, b) => a - b)
      setState({ selectedClips: [...new Set([...selectedClips, ...ids.slice(from, to + 1)])] })
    },

    /** All that can be changed: clips of locked and hidden tracks stay out of it. */
    selectAllClips: () => {
      const tracks = getState().project?.timeline.tracks ?? []
      const open = tracks.filter((track) => !track.locked && !track.hidden)
      setState({ selectedClips: open.flatMap(({ clips }) => clips.map(({ id }) => id)) })
    },

    /** For a press on a track's lane, beside all clips. */
    selectTrack: (trackId: string) => {
      if (!getState().project?.timeline.tracks.some(({ id }) => id === trackId)) return
      setState({ selectedTrackId: trackId, selectedClips: [], automationMode: false })
    },
    /** Follows what is shown elsewhere, and leaves the selected clips alone. */
    setSelectedTrackId: (selectedTrackId: string | undefined) => setState({ selectedTrackId }),
    setSelectedClipId: (selectedClipId: string | undefined) => setState({ selectedClipId }),
    clearSelection: () => setState({ selectedClips: [], automationMode: false }),
  }
}
