import { useEffect, useRef, useState } from 'react'
import { CutPreviewPlayer } from '@/frontend/components/films/cut-preview/cut-preview-player'
import { CutTimeline } from '@/frontend/components/films/cut-timeline/cut-timeline'
import { PreviewDivider } from '@/frontend/components/media/timelines/preview-divider'
import { useIsStudioWide } from '@/frontend/components/ui/use-is-studio-wide'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import type { SaveTarget } from '@/frontend/lib/films/cut-editor/save-cut-copy'
import { CutSidePanel } from './cut-side-panel'

interface CutEditorLayoutProps {
  target: SaveTarget
  /** The export shows it instead. */
  previewInDialog: boolean
}

/** The picture above the timeline, and beside them what can be used and changed. */
export function CutEditorLayout({ target, previewInDialog }: CutEditorLayoutProps) {
  const timeline = useCutEditorStore((editor) => editor.project?.timeline)
  const preview = useRef<HTMLDivElement>(null)
  const [previewHeight, setPreviewHeight] = useState<number>()
  const isSeen = useIsStudioWide()
  // Nobody could stop what plays unseen.
  useEffect(() => (isSeen ? () => readCutEditor().pause() : undefined), [isSeen])
  return (
    <div className="flex min-h-0 min-w-0 flex-1">
      <div className="flex min-w-0 flex-1 flex-col px-2 pt-2 pb-3">
        <div
          ref={preview}
          // In a low window it makes room for a track or two.
          className="min-h-30"
          style={{ height: previewHeight ?? 'clamp(220px, 36vh, 480px)' }}
        >
          {!previewInDialog && <CutPreviewPlayer />}
        </div>
        <PreviewDivider preview={preview} onResize={setPreviewHeight} />
        <div className="flex min-h-50 flex-1 flex-col">
          {timeline && <CutTimeline timeline={timeline} target={target} />}
        </div>
      </div>
      <CutSidePanel />
    </div>
  )
}
