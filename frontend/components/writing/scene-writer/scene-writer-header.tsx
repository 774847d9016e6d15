/*
 * Draws the bar above the scene writer: the way back, the title, the save status and the tools. It
 * can be drawn before the scene has loaded, since title, status and tools may each be missing and
 * then leave their place empty. The way back leads to the page named in the address, or else to
 * the movie's Script tab.
 */
import { ScrollText } from 'lucide-react'
import { WorkspaceHeader } from '@/frontend/components/ui/workspace-header'
import { SaveStatus } from '@/frontend/components/writing/writer-frame/save-status'
import { FrameHeader } from '@/frontend/components/writing/writer-frame/writer-frame'
import { WriterTools, type WriterToolsProps } from '@/frontend/components/writing/writer-frame/writer-tools'
import { sceneTitle } from '@/frontend/lib/films/scenes/scene-title'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { resolveBackTo } from '@/frontend/lib/navigation/back-links'
import { useSearchParams } from '@/frontend/lib/navigation/navigation'
import type { WriterSaveStatus } from '@/frontend/lib/writing/scripts/script-status'
import { type MovieRoute, scriptTabHref } from './scene-routes'

/**
 * The ids and slugs of the route are known before the scene is, which is why the route alone is
 * required.
 */
interface SceneWriterHeaderProps {
  route: MovieRoute
  /** Missing while the scene loads. */
  title?: string
  /** Missing for a script that can't be read. */
  status?: WriterSaveStatus
  /**
   * Handed to the save status, so it has no effect while there is no status to show.
   */
  onRetry?: () => void
  /** Missing while the scene loads. */
  tools?: Omit<WriterToolsProps, 'entityKind' | 'focusOn'>
}

/**
 * An undefined title is drawn as nothing, while a loaded one goes through the function that names
 * scenes, so a scene still loading isn't mistaken for an untitled one.
 */
export function SceneWriterHeader({ route, title, status, onRetry, tools }: SceneWriterHeaderProps) {
  const copy = useStudioCopy()
  const cameFrom = resolveBackTo(useSearchParams(), '')
  return (
    <FrameHeader>
      <WorkspaceHeader
        back={
          cameFrom
            ? { href: cameFrom, label: copy('Go back'), tooltip: copy('Go back') }
            : {
                href: scriptTabHref(route),
                label: copy('Back to movie Script tab'),
                tooltip: copy('Back to Script'),
              }
        }
        icon={<ScrollText aria-hidden />}
        title={title === undefined ? '' : sceneTitle({ title }, copy)}
        status={status && <SaveStatus status={status} onRetry={onRetry} />}
      >
        {tools && <WriterTools entityKind="scene" focusOn="script" {...tools} />}
      </WorkspaceHeader>
    </FrameHeader>
  )
}
