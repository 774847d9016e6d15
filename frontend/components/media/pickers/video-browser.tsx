/*
 * Chooses the browser by `entityType` and passes all props on unchanged. Characters, places, items
 * and scenes share the entity browser, which is the default case.
 */
import { EntityVideoBrowser, FinalCutVideoBrowser, ProjectVideoBrowser } from './own-video-browsers'
import { UniverseVideoBrowser } from './universe-video-browser'
import type { VideoBrowserProps } from './video-browser-props'

/** Picks from stored clips. */
export function VideoBrowser(props: VideoBrowserProps) {
  switch (props.entityType) {
    case 'universe':
      return <UniverseVideoBrowser {...props} />
    case 'project':
      return <ProjectVideoBrowser {...props} />
    case 'finalCut':
      return <FinalCutVideoBrowser {...props} />
    default:
      return <EntityVideoBrowser {...props} />
  }
}
