/*
 * Binds the stage to the store of its work: staging and camera bookmarks are read from there, and
 * changes to them are written back after the host's own callback has heard of them. The stage gets
 * the opening values as its initial ones and the current ones as kept, by which changes from
 * elsewhere reach it. Beside it stands the editor of camera paths, which uses controls that the
 * stage hands up and from which previews and films start. What closing could lose is summed up in
 * one flag for the host.
 */
import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react'
import type { CameraPathControls } from '@/frontend/components/sets/camera-paths/camera-path-controls'
import { CameraPathEditor } from '@/frontend/components/sets/camera-paths/camera-path-editor'
import { RenderedCameraVideosPanel } from '@/frontend/components/sets/camera-paths/rendered-camera-videos-panel'
import { useCameraVideoRender } from '@/frontend/components/sets/camera-paths/use-camera-video-render'
import { JoinedConflict } from '@/frontend/components/ui/joined-conflict'
import { useMarkUnsaved } from '@/frontend/lib/autosave/unsaved-work'
import type { SetBuildScope } from '@/frontend/lib/sets/building/set-job'
import { type CameraPath, withoutPath, withSavedPath } from '@/frontend/lib/sets/stages/camera-path'
import { cameraWorkOf } from '@/frontend/lib/sets/stages/camera-work'
import type { SplatWork } from '@/frontend/lib/sets/stages/splat-work'
import type { CameraBookmarks, SplatStaging } from '@/frontend/lib/sets/stages/splat-workspace'
import { cn } from '@/frontend/lib/styling/cn'
import type { SplatPlaygroundProps } from '../playground-props'
import { SplatPlayground } from '../splat-playground'
import { FilmingCover, PreviewCover } from './workspace-covers'
import { WorkspaceStatus } from './workspace-status'

export interface WorkspaceStageProps extends SplatPlaygroundProps {
  work: SplatWork
  /** Whether the work is kept, or gone with the stage. */
  isStored: boolean
  /** Of the set's file. */
  mediaId?: string
  /** Of the place that the set belongs to. Its films are kept there. */
  scope?: SetBuildScope
  /** Shows the paths of the camera beside the stage. */
  videoMode?: boolean
  /** Whether closing now would lose something. */
  onPathDirtyChange?: (isDirty: boolean) => void
  onPathDialogChange?: (isOpen: boolean) => void
  onVideoBusyChange?: (isBusy: boolean) => void
  onVideoRendered?: () => void
  /** Lets somebody go to another page once nothing is lost with this one. */
  onLeavePage?: (go: () => void) => void
}

/**
 * One shared array, so a set without paths gives the editor the same reference on each render.
 */
const noPaths: readonly CameraPath[] = []

/** The stage with the paths of its camera, and what becomes of the changes. */
export function WorkspaceStage({
  work,
  isStored,
  mediaId,
  scope,
  videoMode = false,
  onPathDirtyChange,
  onPathDialogChange,
  onVideoBusyChange,
  onVideoRendered,
  onLeavePage,
  ...stage
}: WorkspaceStageProps) {
  // React compares what read returns by identity, so the store must return the same object until
  // something has changed.
  const { value, status } = useSyncExternalStore(work.subscribe, work.read)
  // The value at mount, held as long as this stage stands. It feeds the initial props, and the
  // status line compares the current value with it.
  const [opened] = useState(value)
  const [controls, setControls] = useState<CameraPathControls>()
  const [preview, setPreview] = useState<CameraPath>()
  // Leaving video mode ends a preview. Setting state while rendering makes React render again at
  // once, and by then the condition is false, so this doesn't loop.
  if (preview && !videoMode) setPreview(undefined)
  const [isPathDirty, setPathDirty] = useState(false)
  const films = useCameraVideoRender({
    mediaId,
    scope,
    controls,
    onBusyChange: onVideoBusyChange,
    onRendered: onVideoRendered,
  })
  const isFilming = films.phase !== 'idle'
  // Rendering is offered only for a stored set with both a file and a place; otherwise the editor
  // gets neither the action nor the panel of films.
  const canFilm = Boolean(isStored && mediaId && scope)

  const hasConflict = status === 'conflict'
  // Without a record, work is at risk as soon as its status is anything but 'saved'. That is why
  // keepStaging adopts the opening report instead of writing it.
  const isTemporary = !isStored && status !== 'saved'
  // For stored work, 'unsaved' and 'saving' are not counted here, only an error or a conflict.
  // Path drafts and pending films count either way.
  const isAtRisk = isPathDirty || films.isPending || status === 'error' || hasConflict || isTemporary
  // As an effect event it calls the newest callback, while the effect runs at mount and when the
  // flag flips, not when the host passes another function.
  const tellRisk = useEffectEvent((isNow: boolean) => onPathDirtyChange?.(isNow))
  useEffect(() => tellRisk(isAtRisk), [isAtRisk])
  // All else waits in the window.
  useMarkUnsaved(isTemporary || isFilming)

  const keepCameras = (changes: Partial<CameraBookmarks>) => {
    // Taken from the store and not from the last render, so two changes in a row build on each
    // other. With the rendered value, the second could drop the first.
    const { staging, bookmarks } = work.read().value
    work.write({ staging, bookmarks: { ...bookmarks, ...changes } })
  }
  const firstPlacements = useRef<SplatStaging['placements']>(undefined)
  const keepStaging = (staging: SplatStaging) => {
    // Set by the first report only and compared by reference below. On opening, the report carries
    // this very array while the status is still 'saved', so it is adopted; an edit that brings
    // another array is written.
    firstPlacements.current ??= staging.placements
    const next = { ...work.read().value, staging }
    // The stage first tells what it was opened with, completed. Only what is kept has a use for that.
    if (!isStored && work.read().status === 'saved' && staging.placements === firstPlacements.current)
      work.adopt(next)
    else work.write(next)
  }
  const { paths = noPaths } = value.bookmarks
  return (
    <div className="flex size-full flex-col bg-surface-1">
      <JoinedConflict hasConflict={hasConflict} choose={work.choose} className="mt-2" />
      <div className="flex min-h-0 flex-1 max-md:flex-col">
        <div className="relative min-h-0 min-w-0 flex-1">
          <SplatPlayground
            {...stage}
            kept={{ ...value.staging, presets: value.bookmarks.presets }}
            initialPlacements={opened.staging.placements}
            initialGroundPlane={opened.staging.groundPlane ?? stage.initialGroundPlane}
            initialCameraPresets={opened.bookmarks.presets}
            initialActiveCameraPresetId={opened.bookmarks.activePresetId}
            onCameraPresetsChange={(presets, activePresetId) => {
              stage.onCameraPresetsChange?.(presets, activePresetId)
              // Only the presets and the active id are replaced; the paths among the bookmarks
              // stay.
              keepCameras({ presets, activePresetId })
            }}
            onPlacementsChange={(placements, groundPlane) => {
              stage.onPlacementsChange?.(placements, groundPlane)
              keepStaging({ ...work.read().value.staging, placements, groundPlane })
            }}
            onGroundPlaneChange={(groundPlane) => {
              stage.onGroundPlaneChange?.(groundPlane)
              // The floor can change without the placements, so it has its own way into the store.
              // The stage doesn't report the floor it was opened with, so this needs no check for
              // an opening report.
              work.write({ ...work.read().value, staging: { ...work.read().value.staging, groundPlane } })
            }}
            onCameraPathControls={setControls}
            cameraPathMode={videoMode}
            cameraPathPreview={preview}
            onCameraPathPreviewEnd={() => setPreview(undefined)}
          />
          {isFilming && <FilmingCover films={films} />}
          {preview && <PreviewCover onStop={() => setPreview(undefined)} />}
        </div>
        <div
          className={cn(
            'flex min-h-0 flex-col border-hairline max-md:h-1/2 max-md:border-t md:w-80 md:border-l',
            !videoMode && 'hidden',
          )}
        >
          <CameraPathEditor
            paths={paths}
            draftKey={mediaId && scope && cameraWorkOf(scope, mediaId).path}
            controls={controls}
            sourceURL={stage.url}
            onSave={(path) => keepCameras({ paths: withSavedPath(paths, path) })}
            onDelete={(id) => keepCameras({ paths: withoutPath(paths, id) })}
            previewing={preview !== undefined}
            onPreview={setPreview}
            onStop={() => setPreview(undefined)}
            onDirtyChange={setPathDirty}
            onDialogChange={(isOpen) => onPathDialogChange?.(isOpen)}
            onRender={canFilm ? (path) => void films.render(path) : undefined}
            rendering={isFilming}
            renderPanel={
              canFilm &&
              stage.universeId && (
                <RenderedCameraVideosPanel
                  render={films}
                  isShown={videoMode}
                  universeId={stage.universeId}
                  onLeavePage={onLeavePage}
                />
              )
            }
          />
        </div>
      </div>
      <WorkspaceStatus
        isStored={isStored}
        status={status}
        hasChanged={value !== opened}
        onRetry={() => void work.flush()}
      />
    </div>
  )
}
