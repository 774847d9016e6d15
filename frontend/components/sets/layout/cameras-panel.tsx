/*
 * Shows the cameras of the open layout as numbered tiles, to look through, replace, remove or add
 * to. Document and view come from the layout editor's context, and changes go back through its
 * `edit`, while looking through a camera goes to the view alone. Prepared pictures belong to one
 * document object, so once an edit has put another in its place, the tiles fall back to a camera
 * icon until views are prepared again.
 */
import { Camera, Plus, RefreshCw, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { StudioSegmentedControl } from '@/frontend/components/ui/segmented-control'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { AtlasCamera } from '@/frontend/lib/sets/building/atlas-camera'
import {
  addCamera,
  mostCameras,
  removeCamera,
  replaceCamera,
  takeCameras,
} from '@/frontend/lib/sets/building/layout-edits'
import { cn } from '@/frontend/lib/styling/cn'
import { useLayoutEditor } from './layout-editor'
import { LayoutPanelFrame } from './layout-panel'

/** From where the layout is to be photographed, and what is seen from there. */
export function CamerasPanel({ offered }: { offered: readonly AtlasCamera[] }) {
  const copy = useStudioCopy()
  const { document, prepared, view, isLocked, isUnsaved, edit, handOff } = useLayoutEditor()
  // Matters only while there are pictures, as the switch is hidden without them. The choice
  // outlasts an edit, so views prepared again appear in the same kind while the panel stays open.
  const [shown, setShown] = useState<'layout' | 'depth'>('layout')
  // Holds the camera object and not its index, and the tiles are compared with it by reference. An
  // index would pass the mark on to whichever camera moves into that place after a removal.
  const [active, setActive] = useState<AtlasCamera>()
  const { cameras } = document
  // Both lists are read by the index of a camera, so they must keep the order of
  // `document.cameras`: `pictures[2]` fills the tile labelled 03. Without prepared views this is
  // undefined and each tile draws its icon.
  const pictures =
    shown === 'layout' ? prepared?.previews : prepared?.views.map(({ depth_png: picture }) => picture)
  // The buttons keep the list between one camera and `mostCameras`. Offered cameras are cloned
  // before they enter the document, so that it shares no objects with the `offered` prop. The last
  // button repeats that of the direction bar, which is out of sight in a small window while a
  // panel is open.
  return (
    <LayoutPanelFrame
      name={text('Camera review panel')}
      closeLabel={text('Close camera review')}
      title={copy(prepared ? 'Review camera views' : 'Camera views')}
      detail={`${cameras.length}/${mostCameras}`}
    >
      {prepared && (
        <StudioSegmentedControl
          value={shown}
          onChange={setShown}
          options={[
            { value: 'layout', label: copy('Layout of a set') },
            { value: 'depth', label: copy('Depth guides') },
          ]}
        />
      )}
      <ol className="flex flex-col gap-4">
        {cameras.map((camera, index) => (
          <li key={index}>
            <button
              type="button"
              aria-label={copy('View {0}', index + 1)}
              aria-pressed={camera === active}
              disabled={!view}
              onClick={() => {
                // Nothing here passes through `edit`, so the tile needs a view but not an unlocked
                // layout, and can be used while an action runs.
                view?.preview(camera)
                setActive(camera)
              }}
              className={cn(
                'relative grid aspect-video w-full place-items-center overflow-hidden rounded-control bg-ink/5 text-ink-2',
                'inset-ring inset-ring-hairline hover:text-ink',
                camera === active && 'chosen',
              )}
            >
              {pictures?.[index] ? (
                <img src={pictures[index]} alt="" className="size-full object-contain" />
              ) : (
                <Camera aria-hidden className="size-6" />
              )}
              <span className="absolute bottom-1.5 left-1.5 rounded-full bg-glass px-2 text-ui-11 text-white tabular-nums backdrop-blur-md">
                {`${String(index + 1).padStart(2, '0')} · ${copy('Camera')}`}
              </span>
            </button>
            <div className="mt-1.5 flex items-center gap-1">
              <StudioButton
                variant="ghost"
                size="sm"
                className="min-w-0 shrink"
                aria-label={copy('Replace camera {0} with current view', index + 1)}
                disabled={isLocked || !view}
                onClick={() => {
                  // The disabled button does not narrow the type, so `view` is checked again.
                  if (!view) return
                  // Read once, before the edit, so that the layout and the mark below are given
                  // the same object.
                  const current = view.camera()
                  edit((layout) => replaceCamera(layout, index, current))
                  setActive(current)
                }}
              >
                <RefreshCw />
                <span className="truncate">{copy('Update from viewport')}</span>
              </StudioButton>
              <StudioButton
                variant="ghost"
                size="sm"
                iconOnly
                className="ml-auto"
                aria-label={copy('Remove camera {0}', index + 1)}
                disabled={isLocked || cameras.length === 1}
                onClick={() => edit((layout) => removeCamera(layout, index))}
              >
                <Trash2 />
              </StudioButton>
            </div>
          </li>
        ))}
      </ol>
      <div className="flex flex-col gap-2">
        <StudioButton
          size="sm"
          disabled={isLocked || !view || cameras.length >= mostCameras}
          onClick={() => view && edit((layout) => addCamera(layout, view.camera()))}
        >
          <Plus />
          {copy('Add current view')}
        </StudioButton>
        {offered.length > 0 && (
          <StudioButton
            size="sm"
            disabled={isLocked}
            className="h-auto min-h-7.5 py-1.5 whitespace-normal"
            onClick={() => edit((layout) => takeCameras(layout, structuredClone(offered)))}
          >
            {copy('Use selected result cameras')}
          </StudioButton>
        )}
        {prepared && (
          <StudioButton
            variant="primary"
            className="studio-wide:hidden"
            disabled={isLocked || isUnsaved}
            onClick={() => void handOff()}
          >
            {copy('Review generation price')}
          </StudioButton>
        )}
      </div>
    </LayoutPanelFrame>
  )
}
