/*
 * Renders the tools for the current selection in two groups: what suits its kind, and what can be
 * done with any selection. The caller has already worked out the kind, the single selected layer
 * and whether deleting is allowed; this code only maps them to buttons. Commands that change
 * layers or start a picture get the open editor, while edit mode and inspector are switched
 * through its actions.
 */
import {
  Copy,
  Images,
  Lock,
  LockOpen,
  MessageCirclePlus,
  RotateCw,
  Scaling,
  Sparkles,
  Spline,
  Trash2,
  Type,
} from 'lucide-react'
import type { ReactNode } from 'react'
import {
  deleteSelection,
  duplicateSelection,
  insertLayer,
} from '@/frontend/lib/books/page-editor/layer-commands'
import type { LayerEditMode } from '@/frontend/lib/books/page-editor/page-editor-state'
import { beginPicture } from '@/frontend/lib/books/page-editor/picture-commands'
import { useOpenPageEditor, usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { PageTool, PageToolGroup } from './page-tool'
import type { PageTools } from './use-page-tools'

/** What can be done with the selected layers. */
export function SelectionTools({ selectionKind, only, panelHasArt, reshapeLabel, canDelete }: PageTools) {
  const copy = useStudioCopy()
  // The commands take the whole editor rather than the selected layers, so no ids are handed to
  // them here. Locking is the exception: it patches the layer `only` by its id.
  const editor = useOpenPageEditor()
  const { actions } = editor
  // Serves as both label and pressed state of the text settings button, which flips the value. It
  // is offered for dialogue and text, not for panels.
  const isInspectorOpen = usePageEditor((state) => state.isInspectorOpen)
  const mode = usePageEditor((state) => state.layerEditMode)
  // A plain function that returns an element, not a component, so it is called rather than used as
  // a tag. Each button sets its own mode, and pressing the active one again leaves that mode on:
  // with 'resize' active, another click on Resize sets 'resize' once more.
  const modeTool = (value: LayerEditMode, label: string, icon: ReactNode) => (
    <PageTool
      label={label}
      icon={icon}
      pressed={mode === value}
      onClick={() => actions.show({ layerEditMode: value })}
    />
  )
  // `only` stands for a single selected layer. Without it, the handles and the lock button are
  // left out, while duplicating and deleting remain. A locked layer loses its handles, and a
  // locked panel can't get new art or another picture, but dialogue can still be added and the
  // lock button stays, as the way to unlock it.
  return (
    <>
      <PageToolGroup label={copy('Selection tools')}>
        {selectionKind === 'panel' && (
          <>
            <PageTool
              label={copy(panelHasArt ? 'Generate new art' : 'Generate art')}
              tooltip={copy(panelHasArt ? 'Generate new art · G' : 'Generate art · G')}
              icon={<Sparkles aria-hidden />}
              disabled={only?.locked}
              onClick={() => beginPicture(editor, 'generate')}
            />
            <PageTool
              label={copy('Choose a picture')}
              icon={<Images aria-hidden />}
              disabled={only?.locked}
              onClick={() => beginPicture(editor, 'browse')}
            />
            <PageTool
              label={copy('Add dialogue')}
              icon={<MessageCirclePlus aria-hidden />}
              onClick={() => insertLayer(editor, 'bubble', copy)}
            />
          </>
        )}
        {only && !only.locked && (
          <div role="group" aria-label={copy('Selection handles')} className="flex flex-col gap-0.5">
            {modeTool('resize', copy('Resize'), <Scaling aria-hidden />)}
            {reshapeLabel && modeTool('shape', reshapeLabel, <Spline aria-hidden />)}
            {modeTool('rotate', copy('Rotate'), <RotateCw aria-hidden />)}
          </div>
        )}
        {(selectionKind === 'dialogue' || selectionKind === 'text') && (
          <PageTool
            label={copy(isInspectorOpen ? 'Hide text settings' : 'Text settings')}
            icon={<Type aria-hidden />}
            aria-expanded={isInspectorOpen}
            pressed={isInspectorOpen}
            onClick={() => actions.show({ isInspectorOpen: !isInspectorOpen })}
          />
        )}
      </PageToolGroup>
      <PageToolGroup label={copy('Selection actions')}>
        <PageTool
          label={copy('Duplicate selection')}
          icon={<Copy aria-hidden />}
          onClick={() => duplicateSelection(editor)}
        />
        {only && (
          <PageTool
            label={copy(only.locked ? 'Unlock selection' : 'Lock selection')}
            icon={only.locked ? <LockOpen aria-hidden /> : <Lock aria-hidden />}
            onClick={() => actions.handleLayerPatch(only.id, { locked: !only.locked })}
          />
        )}
        <PageTool
          label={copy('Delete selection')}
          icon={<Trash2 aria-hidden />}
          disabled={!canDelete}
          onClick={() => deleteSelection(editor)}
        />
      </PageToolGroup>
    </>
  )
}
