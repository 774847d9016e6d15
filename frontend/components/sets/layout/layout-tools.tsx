/*
 * Draws the upright toolbar that opens the add and properties panels, picks how objects are
 * transformed, frames the scene and switches snapping. Mode and snaps live in the shared editor,
 * and the viewport passes them on to the 3D view. Framing calls the view directly, so a click does
 * nothing while no view is open.
 */
import { Grid3x3, Maximize, Move3d, Plus, Rotate3d, Scale3d, SlidersHorizontal } from 'lucide-react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { LayoutBar, LayoutTool } from './layout-bar'
import { useLayoutEditor } from './layout-editor'
import type { TransformMode } from './view/layout-handles'

/**
 * Holds English labels that are translated at render, because this constant is built once, before
 * any language is known. The Record type makes the compiler ask for a label when a mode is added.
 */
export const modeLabels: Record<TransformMode, string> = {
  translate: text('Move'),
  rotate: text('Rotate'),
  scale: text('Scale'),
}

/**
 * The keys here are only shown in the tooltips. useLayoutKeys binds w, e and r to the same modes,
 * so a change of key belongs in both places.
 */
const modes = [
  { mode: 'translate', icon: <Move3d />, key: 'W' },
  { mode: 'rotate', icon: <Rotate3d />, key: 'E' },
  { mode: 'scale', icon: <Scale3d />, key: 'R' },
] as const

export function LayoutTools() {
  const copy = useStudioCopy()
  const { document, selected, panel, togglePanel, mode, setMode, snaps, setSnaps, view, isLocked } =
    useLayoutEditor()
  // An empty scene leaves nothing to frame, so that button is disabled at 0 objects. The
  // properties button appears only while an object is selected, as its panel describes that
  // object.
  return (
    <LayoutBar role="toolbar" aria-label={copy('Scene tools')} className="flex-col">
      <LayoutTool
        icon={<Plus />}
        name={copy('Add to scene')}
        title={copy('Add objects')}
        side="right"
        pressed={panel === 'add'}
        disabled={isLocked}
        onClick={() => togglePanel('add')}
      />
      {modes.map(({ mode: each, icon, key }) => (
        <LayoutTool
          key={each}
          icon={icon}
          name={copy(modeLabels[each])}
          title={`${copy(modeLabels[each])} · ${key}`}
          side="right"
          pressed={mode === each}
          disabled={isLocked}
          onClick={() => setMode(each)}
        />
      ))}
      <LayoutTool
        icon={<Maximize />}
        name={copy('Frame scene')}
        title={`${copy('Frame scene')} · F`}
        side="right"
        disabled={isLocked || document.objects.length === 0}
        onClick={() => view?.frame()}
      />
      <LayoutTool
        icon={<Grid3x3 />}
        name={copy('Snap to grid')}
        side="right"
        pressed={snaps}
        disabled={isLocked}
        onClick={() => setSnaps(!snaps)}
      />
      {selected && (
        <LayoutTool
          icon={<SlidersHorizontal />}
          name={copy('Object properties')}
          side="right"
          pressed={panel === 'object'}
          disabled={isLocked}
          onClick={() => togglePanel('object')}
        />
      )}
    </LayoutBar>
  )
}
