/*
 * Draws the bar of a place and, below it, what the current room calls for. `workspace` decides on
 * the room, the view and the set, the jobs come from the shared work, and the parent hands in the
 * layout revision. From these it works out which job is on screen and whether the layout has
 * changed since. The stage differs from the other rooms: once seen, it stays mounted and is merely
 * hidden.
 */
import { useState } from 'react'
import { useMediaDownload } from '@/frontend/components/media/tiles/use-media-download'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceNotice } from '@/frontend/components/ui/workspace-notice'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { layoutLinkState } from '@/frontend/lib/sets/building/job-lineage'
import type { SceneLayoutRevision } from '@/frontend/lib/sets/building/layout-document'
import { useSplatHistory } from '@/frontend/lib/sets/building/use-shown-set'
import { fileStem } from '../file-stem'
import { SetPanels } from '../panels/set-panels'
import { VersionsPanel } from '../panels/versions-panel'
import { useSetWork } from '../set-work'
import type { OpenWorkspaceProps } from '../use-place-set-workspace'
import { PlaceBar } from '../workspace-bar'
import { PictureViews } from './picture-views'
import { StageRoom } from './stage-room'

interface PlaceRoomsProps extends OpenWorkspaceProps {
  /**
   * While this is undefined, the bar gets version 0 and the link is judged without a layout id.
   */
  layout: SceneLayoutRevision | undefined
}

/** What there is of a place beside its layout: the set, its pictures, its films and all earlier versions. */
export function PlaceRooms({ layout, ...props }: PlaceRoomsProps) {
  const copy = useStudioCopy()
  const { workspace, initialSplatURL, entityName, onDownload } = props
  const { room, view, show, showSet, splat, isStageShown, isInitialSplat, leaving } = workspace
  const { jobs, job, isLocked } = useSetWork()
  const { downloadFile } = useMediaDownload()
  const listed = jobs.data ?? []
  const { job: splatJob, history } = useSplatHistory(jobs.data, splat)
  // Turns true when the stage is first shown and never back, so a stage nobody has looked at isn't
  // loaded, and one with work on it survives a change of room. The condition below is false on the
  // next pass, which ends the extra render.
  const [hasStage, setHasStage] = useState(isStageShown)
  if (isStageShown && !hasStage) setHasStage(true)

  const isLayoutUnsaved = leaving.unsaved.layout
  // On the stage the job that built the set counts, elsewhere the chosen one. They differ when a
  // newer job is chosen while an older set stays staged.
  const seen = isStageShown ? splatJob : job
  const link = layoutLinkState([...listed, ...history], seen?.id, layout?.id, isLayoutUnsaved)
  // The set with which the workspace was opened uses the download handed in with it. Once another
  // version is on the stage, the file is fetched by its URL, and a stem of "harbour" gives
  // "harbour-set.spz".
  const download = () =>
    onDownload && initialSplatURL && isInitialSplat
      ? onDownload()
      : splat && void downloadFile(splat, `${fileStem(entityName)}-set.spz`)
  // The "picture" room falls back to `SetPanels` whenever the stage isn't shown, also if the view
  // is "splat" but there is no set.
  return (
    <>
      <PlaceBar
        room={room}
        onShow={show}
        version={layout?.version ?? 0}
        isLayoutUnsaved={isLayoutUnsaved}
        onDownload={splat && view === 'splat' ? download : undefined}
      />
      {link === 'changed' && (room === 'picture' || room === 'video') && (
        <div className="pt-2">
          <WorkspaceNotice
            choices={
              <StudioButton size="sm" disabled={isLocked} onClick={() => show('layout')}>
                {copy('Review layout')}
              </StudioButton>
            }
          >
            {copy(
              'The layout has changed since these views were made. This version stays available; review new views before reconstructing.',
            )}
          </WorkspaceNotice>
        </div>
      )}
      {room === 'picture' && splat && (
        <PictureViews view={view} splatJob={splatJob} onShowSet={showSet} onUseSet={workspace.useSet} />
      )}
      {hasStage && <StageRoom {...props} />}
      {room === 'video' && !splat && (
        <ReadList
          query={jobs}
          isEmpty
          failed={copy('Could not load versions')}
          className="flex-1"
          empty={
            <EmptyStateMessage
              className="flex-1"
              title={copy('Reconstruct a set to plan camera movement')}
              hint={copy(
                'Review your pictures, then create a draft or refined set. Camera path preview does not use credits.',
              )}
              action={<StudioButton onClick={() => show('picture')}>{copy('Review pictures')}</StudioButton>}
            />
          }
        />
      )}
      {room === 'versions' && (
        <div className="min-h-0 flex-1 overflow-y-auto overscroll-contain px-5 py-4">
          <VersionsPanel layoutRevision={layout?.id} isLayoutUnsaved={isLayoutUnsaved} />
        </div>
      )}
      {(room === 'references' || (room === 'picture' && !isStageShown)) && <SetPanels {...props} />}
    </>
  )
}
