/*
 * Joins the name field and the script editor of one scene into a single page. Both take their
 * values from the writer and hand every change back to it, so no text is kept here. Leaving the
 * script asks the writer to save at once, and Enter in the name moves the cursor on to the script.
 */
import { ArrowUpRight } from 'lucide-react'
import { useRef } from 'react'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { OpenedScript } from '@/frontend/components/writing/panel-scripts/opened-script'
import { SceneNameField } from '@/frontend/components/writing/panel-scripts/scene-name-field'
import { SceneScriptEditor } from '@/frontend/components/writing/panel-scripts/scene-script-editor'
import { ScriptWorkspaceFrame } from '@/frontend/components/writing/panel-scripts/script-workspace-frame'
import { untitledScene } from '@/frontend/lib/films/scenes/scene-title'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { SceneWriter } from './use-scene-writer'

interface SceneScriptDraftWorkspaceProps {
  /**
   * Holds the title and the script as two separate things to write, with their own handlers for
   * changes and for leaving the field.
   */
  writer: SceneWriter
  /** Its place in the movie, from 1; missing while the others are unknown. */
  sceneNumber?: number
  /** None where nothing but the text is shown. */
  sceneHref?: string
}

/** A scene's name, and its script below. */
export function SceneScriptDraftWorkspace({
  writer,
  sceneNumber,
  sceneHref,
}: SceneScriptDraftWorkspaceProps) {
  // Used for the labels alone; the name and the script are shown as they were written.
  const copy = useStudioCopy()
  const { title, writing } = writer
  // Wraps the editor so that Enter in the name can find where to go on. It takes the first
  // textarea or button inside, whichever comes earlier in the page, and does nothing while the
  // script isn't drawn.
  const script = useRef<HTMLDivElement>(null)
  const isUnnamed = title.title === untitledScene
  return (
    <ScriptWorkspaceFrame
      nameField={
        <div className="flex flex-wrap items-start gap-x-4 gap-y-2">
          <div className="min-w-0 flex-1 basis-64">
            <SceneNameField
              prominent
              hideLabel
              autoFocus={isUnnamed}
              value={isUnnamed ? '' : title.title}
              onChange={title.write}
              onFocus={title.onFocus}
              onBlur={title.onBlur}
              onEnter={() => script.current?.querySelector<HTMLElement>('textarea, button')?.focus()}
            />
            <p className="mt-1 min-h-4.5 text-ui-13 text-ink-2">
              {sceneNumber && `${copy('Scene')} ${sceneNumber}`}
            </p>
          </div>
          {sceneHref && (
            <Link href={sceneHref} className={studioButtonVariants({ size: 'sm' })}>
              {copy('Open scene')}
              <ArrowUpRight aria-hidden />
            </Link>
          )}
        </div>
      }
    >
      <OpenedScript writing={writing}>
        <div ref={script}>
          <SceneScriptEditor
            value={writing.text}
            onChange={writing.write}
            onBlur={() => void writing.flush()}
            showDurations
            minHeight={520}
          />
        </div>
      </OpenedScript>
    </ScriptWorkspaceFrame>
  )
}
