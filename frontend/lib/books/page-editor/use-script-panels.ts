import { useMemo } from 'react'
import { buildDialoguePanels } from '@/frontend/lib/writing/texts/dialogue-lines'
import { parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import { useChapterScript } from '../chapters/use-chapter-script'
import type { PagesAddress } from './pages-address'

/** What the chapter's script tells of its panels. A cover has none. */
export function useScriptPanels({ universeId, projectId, chapterId }: PagesAddress) {
  const reading = useChapterScript(universeId, projectId, chapterId)
  const { draft, current_revision: current, approved_revision: approved } = reading.data ?? {}
  const text = draft?.content ?? current?.content ?? approved?.content ?? ''
  return {
    reading,
    scriptPanels: useMemo(() => parsePanelScript(text), [text]),
    dialoguePanels: useMemo(() => buildDialoguePanels(text), [text]),
    /** The version that panels were linked to. */
    scriptRevisionId: draft?.base_revision_id ?? current?.id ?? approved?.id,
  }
}
