/*
 * Lays out the name of a scene above its script and hands each edit straight to the `SceneWriter`
 * it is given. The title and the text live in that writer, so the fields here are controlled and
 * hold no draft of their own. Leaving a field calls the writer again: `onBlur` for the title,
 * `flush` for the script.
 */
import { ArrowUpRight } from 'lucide-react'
import { SceneNameField } from '@/frontend/components/panel-scripts/scene-name-field'
import { SceneScriptEditor } from '@/frontend/components/panel-scripts/scene-script-editor'
import { ScriptWorkspaceFrame } from '@/frontend/components/panel-scripts/script-workspace-frame'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { SceneWriter } from './use-scene-writer'

interface SceneScriptDraftWorkspaceProps {
  /**
   * Shared with whoever renders this, so other parts of the page can read the same title and text.
   */
  writer: SceneWriter
  /** Its place in the movie, from 1. */
  sceneNumber: number
  /** None where nothing but the text is shown. */
  sceneHref?: string
}

/** A scene's name, and its script below. */
export function SceneScriptDraftWorkspace({
  writer,
  sceneNumber,
  sceneHref,
}: SceneScriptDraftWorkspaceProps) {
  const copy = useStudioCopy()
  // `title` and `writing` are separate halves with their own handlers. The name stays editable
  // while the script is loading or unreadable.
  const { title, writing } = writer
  // The editor appears only once `writing.isOpen` holds, so nobody can type before there is a text
  // to change. Otherwise an unread script offers another try, and the skeleton covers what
  // remains. The name field asks for focus only while the title is exactly 'Untitled Scene',
  // compared untranslated.
  return (
    <ScriptWorkspaceFrame
      nameField={
        <div className="flex flex-wrap items-start gap-x-4 gap-y-2">
          <div className="min-w-0 flex-1 basis-64">
            <SceneNameField
              prominent
              hideLabel
              autoFocus={title.title === 'Untitled Scene'}
              value={title.title}
              onChange={title.write}
              onFocus={title.onFocus}
              onBlur={() => void title.onBlur()}
            />
            <p className="mt-1 text-ui-13 text-ink-2">{`${copy('Scene')} ${sceneNumber}`}</p>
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
      {writing.isOpen ? (
        <SceneScriptEditor
          value={writing.text}
          onChange={writing.write}
          onBlur={() => void writing.flush()}
          showDurations
          minHeight={520}
        />
      ) : writing.isUnread ? (
        <ErrorStateBlock
          title={copy('The script couldn’t be read')}
          reason={copy('Nothing was lost. Try again.')}
          onRetry={() => void writing.readAgain()}
        />
      ) : (
        <ScriptSkeleton />
      )}
    </ScriptWorkspaceFrame>
  )
}

/**
 * Two blocks, each a short heading bar with text bars below: three, then two, so seven bars in
 * all. The numbers also serve as React keys and therefore have to differ from each other.
 */
function ScriptSkeleton() {
  return (
    <div className="flex flex-col gap-8 pl-9">
      {[3, 2].map((lines) => (
        <div key={lines} className="flex flex-col gap-3">
          <Skeleton className="h-5 w-2/5" />
          {Array.from({ length: lines }, (_, line) => (
            // oxlint-disable-next-line react/no-array-index-key
            <Skeleton key={line} className="h-4 w-full" />
          ))}
        </div>
      ))}
    </div>
  )
}
