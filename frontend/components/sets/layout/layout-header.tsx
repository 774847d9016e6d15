/*
 * Draws the two bars at the top of the layout editor: objects, save state, save, undo and redo in
 * one, saved views and help in the other. It keeps no state of its own. Each render derives
 * labels, pressed looks and disabled buttons from the shared editor, and a click calls back into
 * that editor, whose change brings the next render.
 */
import { Camera, Check, CircleHelp, Layers, Redo2, Save, Undo2 } from 'lucide-react'
import { shortcutKeyCaps } from '@/frontend/components/shortcuts/shortcut-key-caps'
import { detectShortcutPlatform } from '@/frontend/components/ui/shortcut-platform'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { LayoutBar, LayoutTool, onLayout } from './layout-bar'
import { useLayoutEditor } from './layout-editor'

export function LayoutHeader() {
  const copy = useStudioCopy()
  const editor = useLayoutEditor()
  const { document, history, revision, isBusy, isLocked, isUnsaved, panel, togglePanel } = editor
  // Kept apart from isUnsaved because a new scene may be saved before anything in it is edited:
  // the save button opens when either holds, and shows the check mark when neither does.
  const isNew = revision.id === ''
  // Turns a combination such as mod+z into the caps of the visitor's own platform, translates each
  // cap and joins them with spaces for the tooltips. The bindings themselves are in useLayoutKeys,
  // so both places must name the same combination.
  const keys = (combo: string) =>
    shortcutKeyCaps(combo, detectShortcutPlatform(navigator))
      .map((cap) => copy(cap))
      .join(' ')
  // The order decides what is read: work in progress hides everything else, and unsaved edits hide
  // the version. At version 3 with a fresh edit this reads Unsaved, and without one Saved · v3;
  // version 0 without edits reads New scene.
  const state = isBusy
    ? copy('Working…')
    : isUnsaved
      ? copy('Unsaved')
      : revision.version > 0
        ? copy('Saved · v{0}', revision.version)
        : copy('New scene')
  return (
    <div className="flex flex-wrap items-start justify-between gap-2">
      <LayoutBar>
        <LayoutTool
          icon={<Layers />}
          name={copy('Scene objects')}
          pressed={panel === 'objects'}
          onClick={() => togglePanel('objects')}
        />
        <span role="status" className="px-2 text-ui-12 whitespace-nowrap text-white">
          {state}
        </span>
        <StudioButton
          variant="ghost"
          size="sm"
          className={onLayout}
          disabled={isLocked || !(isNew || isUnsaved)}
          onClick={() => void editor.save()}
        >
          {isBusy ? <Spinner size="sm" /> : isNew || isUnsaved ? <Save /> : <Check />}
          {copy('Save layout')}
        </StudioButton>
        <LayoutTool
          icon={<Undo2 />}
          name={copy('Undo')}
          title={`${copy('Undo')} · ${keys('mod+z')}`}
          disabled={isLocked || history.past.length === 0}
          onClick={editor.undo}
        />
        <LayoutTool
          icon={<Redo2 />}
          name={copy('Redo')}
          title={`${copy('Redo')} · ${keys('mod+shift+z')}`}
          disabled={isLocked || history.future.length === 0}
          onClick={editor.redo}
        />
      </LayoutBar>
      <LayoutBar>
        <StudioButton
          variant="ghost"
          size="sm"
          className={onLayout}
          pressed={panel === 'views'}
          disabled={isLocked}
          onClick={() => togglePanel('views')}
        >
          <Camera />
          {copy(document.cameras.length === 1 ? '1 view' : '{0} views', document.cameras.length)}
        </StudioButton>
        <span className="hidden studio-wide:contents">
          <LayoutTool
            icon={<CircleHelp />}
            name={copy('Scene editor help')}
            title={copy('Navigation help')}
            pressed={panel === 'help'}
            onClick={() => togglePanel('help')}
          />
        </span>
      </LayoutBar>
    </div>
  )
}
