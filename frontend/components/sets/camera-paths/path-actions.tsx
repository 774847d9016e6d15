/*
 * Shows the buttons that preview, save, export and film the draft path, which the caller owns.
 * They are switched on and off by the same few facts: whether the path is whole, whether it
 * differs from its saved copy, and whether a preview or a film is under way. Saving has to come
 * before filming, as the render button stays off while there are unsaved changes. Preview and
 * export take the draft as it stands, saved or not.
 */
import { Download, Play, Square } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { saveFile } from '@/frontend/lib/media/save-file'
import { type CameraPath, exportedPath } from '@/frontend/lib/sets/stages/camera-path'
import type { CameraPathControls } from './camera-path-controls'
import type { PathDraft } from './use-path-draft'

export interface PathActionsProps {
  /** None while the set loads. */
  controls?: CameraPathControls
  /** The address of the set, for exported paths. */
  sourceURL?: string
  previewing: boolean
  /**
   * Gets the draft itself, so a preview also shows edits that aren't saved yet.
   */
  onPreview: (path: CameraPath) => void
  onStop: () => void
  /** Only where films of the set can be kept. */
  onRender?: (path: CameraPath) => void
  /**
   * Left out, it counts as false.
   */
  rendering?: boolean
}

/** What can be done with a path: to see it, to keep it and to film it. */
export function PathActions({
  draft,
  controls,
  sourceURL,
  previewing,
  onPreview,
  onStop,
  onRender,
  rendering = false,
}: PathActionsProps & { draft: PathDraft }) {
  const copy = useStudioCopy()
  // Locks saving, exporting and filming. The preview button tests `rendering` alone, because
  // during a preview the stop button stands in its place.
  const isBusy = previewing || rendering
  // A path that was never saved counts as changed too, so it can be saved but not yet filmed.
  const { path, isWhole, isChanged } = draft
  const exportPath = () => {
    // The draft is read at the moment of the click, so unsaved edits go into the JSON as well.
    const { fileName, content } = exportedPath(path, sourceURL)
    saveFile(new Blob([content], { type: 'application/json' }), fileName)
  }
  return (
    <div className="flex flex-col gap-3">
      <div className="flex flex-wrap gap-2 *:flex-1">
        {previewing ? (
          <StudioButton size="sm" onClick={onStop}>
            <Square />
            {copy('Stop preview')}
          </StudioButton>
        ) : (
          <StudioButton
            size="sm"
            disabled={!isWhole || !controls || rendering}
            onClick={() => onPreview(path)}
          >
            <Play />
            {copy('Preview path')}
          </StudioButton>
        )}
        <StudioButton
          size="sm"
          variant="primary"
          disabled={!isWhole || isBusy || !isChanged || !draft.hasRoom}
          onClick={draft.save}
        >
          {copy('Save path')}
        </StudioButton>
        <StudioButton size="sm" disabled={!isWhole || isBusy} onClick={exportPath}>
          <Download />
          {copy('Export path')}
        </StudioButton>
      </div>
      {onRender && (
        <>
          <Tooltip label={isChanged && copy('Save the camera path before rendering')}>
            {/* A button that is off hears no pointer. */}
            <span className="grid">
              <StudioButton
                variant="primary"
                disabled={!isWhole || !controls || isBusy || isChanged}
                onClick={() => onRender(path)}
              >
                {copy('Render video')}
              </StudioButton>
            </span>
          </Tooltip>
          <p className="text-ui-12 text-ink-2">
            {copy(
              'Save your path, then render an MP4 at 30 fps. This uses the existing set and no generation credits.',
            )}
          </p>
        </>
      )}
      <p className="text-ui-12 text-ink-2">
        {copy(
          'Preview is free. Export path saves camera movement as JSON. Check the path for walls and objects before filming.',
        )}
      </p>
    </div>
  )
}
