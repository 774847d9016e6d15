import type { PickerCall, SeveralPicks } from './media-picker'
import type { OwnSceneVideos } from './video-groups'

export interface VideoBrowserProps extends PickerCall, SeveralPicks, OwnSceneVideos {
  /** Hears the address as its source lists it. */
  onSelectVideoAction: (url: string) => void
  /** Whose clips: those of an entity, of a project, of its final cuts, or of the whole universe. */
  entityType: 'character' | 'place' | 'item' | 'scene' | 'project' | 'finalCut' | 'universe'
  entityId?: string
  universeId: string
  projectId?: string
}
