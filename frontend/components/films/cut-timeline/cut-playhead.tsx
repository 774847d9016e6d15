import { type RefObject, useEffect } from 'react'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { roomForClips, showTime } from './scroll-timeline'

const betweenPages = 1000

/** The line at the moment that is shown. It alone follows the clock, and the timeline scrolls along with it. */
export function CutPlayhead({ zoom, scroller }: { zoom: number; scroller: RefObject<HTMLElement | null> }) {
  const copy = useStudioCopy()
  const time = useCutEditorStore((editor) => editor.currentTime)
  const isPlaying = useCutEditorStore((editor) => editor.isPlaying)

  useEffect(() => {
    if (!isPlaying) return undefined
    const timer = setInterval(() => {
      const view = scroller.current
      const { currentTime, zoom } = readCutEditor()
      if (!view) return
      view.scrollTo({ left: Math.max(0, currentTime * zoom - roomForClips(view) / 2), behavior: 'smooth' })
    }, betweenPages)
    return () => clearInterval(timer)
  }, [isPlaying, scroller])

  // A jump, such as to the end, leads there, and a drag beyond the borders goes on. Whoever scrolls away stays there.
  useEffect(() => {
    const view = scroller.current
    const { isPlaying, isDraggingPlayhead } = readCutEditor()
    if (view && (!isPlaying || isDraggingPlayhead)) showTime(view, time)
  }, [time, scroller])

  return (
    <div
      className="pointer-events-none absolute inset-y-0 left-0 z-10 w-px bg-ink"
      style={{ transform: `translateX(${time * zoom}px)` }}
    >
      <span
        data-playhead
        data-scrubs
        title={copy('Drag to move playhead')}
        className="pointer-events-auto sticky top-0 block h-7 w-3 -translate-x-1.5 cursor-ew-resize touch-none"
      >
        <span className="absolute inset-x-0 bottom-0 mx-auto h-4 w-3 rounded-t-[3px] bg-ink [clip-path:polygon(0_0,100%_0,100%_60%,50%_100%,0_60%)]" />
      </span>
    </div>
  )
}
