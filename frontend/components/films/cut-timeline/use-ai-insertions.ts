import { useState } from 'react'
import { type ClipContext, selectedVideoClipContext } from '@/frontend/lib/films/cut-editor/clip-context'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { resolveExtensionTarget } from '@/frontend/lib/films/cut-editor/extension-target'
import type { SaveTarget } from '@/frontend/lib/films/cut-editor/save-cut-copy'
import { text } from '@/frontend/lib/language/text'
import { useClipFrame } from '@/frontend/lib/media/use-clip-frame'
import { type AiInsertion, clipExtension } from './ai-insertion'
import { useAiWork } from './use-ai-work'

/** A frame at the very end may be missing already. */
const beforeEnd = 0.05

function selected() {
  const { project, selectedClips } = readCutEditor()
  return selectedVideoClipContext(project, selectedClips)
}

export type AiInsertions = ReturnType<typeof useAiInsertions>

/** What is made with AI for a place on the timeline, and the dialog that asks for it. */
export function useAiInsertions(target: SaveTarget) {
  const [opened, open] = useState<AiInsertion>()
  const readFrame = useClipFrame()
  const [underWay, setUnderWay] = useState(0)
  const [failure, setFailure] = useState<unknown>()
  const forget = () => setFailure(undefined)

  const extension = useAiWork(async (context: ClipContext) => {
    const { clip, media } = context
    const found = resolveExtensionTarget(media, target.universeId, target.projectId)
    if (!found) throw new Error(text("Could not resolve where this clip's extension should be saved."))
    const { universeId, entityId, entityType } = found.entityRef
    const out = Math.min(clip.out, media.duration || Infinity)
    const timestamp = Math.max(clip.in, out - beforeEnd)
    const frame = await readFrame({ videoUrl: media.url, timestamp, universeId, entityId, entityType })
    if (readCutEditor().cutId === target.cutId) open(clipExtension(context, found, frame, target))
  })
  return {
    target,
    opened,
    open,
    /** A result may come when another dialog is open already. */
    close: (own: AiInsertion) => {
      forget()
      open((now) => (now === own ? undefined : now))
    },
    /** What the timeline tells once the dialog is closed: it was paid for, and comes by itself. */
    making: { isBusy: underWay > 0, busyText: text('Making your new clip…'), failure, forget },
    follow: async <Result>(work: Promise<Result>) => {
      forget()
      setUnderWay((count) => count + 1)
      try {
        return await work
      } catch (error) {
        setFailure(error)
        throw error
      } finally {
        setUnderWay((count) => count - 1)
      }
    },
    extension,
    /** For the key, which asks no menu. */
    canExtendSelected: () => selected() !== undefined,
    extendSelected: () => {
      const context = selected()
      if (context) void extension.run(context)
    },
  }
}
