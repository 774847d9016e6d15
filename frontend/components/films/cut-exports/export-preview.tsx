/*
 * A read-only player with its own play button and slider, for use inside the export dialog.
 * Position and playing state are those of the editor store, not copies, so moving the slider here
 * moves the editor's playhead as well.
 */
import { Pause, Play } from 'lucide-react'
import { EditorSlider } from '@/frontend/components/films/cut-panels/editor-slider'
import { CutPreviewPlayer } from '@/frontend/components/films/cut-preview/cut-preview-player'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { videoTime } from '@/frontend/lib/media/play-time'

/** The film as it will be, to be watched once more before it is made. */
export function ExportPreview({ duration }: { duration: number }) {
  const copy = useStudioCopy()
  const isPlaying = useCutEditorStore((editor) => editor.isPlaying)
  // The playhead may lie beyond the film's end. At 12.5 of a film of 10 seconds this gives 10,
  // which keeps the slider and the clock in range.
  const time = useCutEditorStore((editor) => Math.min(editor.currentTime, duration))
  const togglePlay = useCutEditorStore((editor) => editor.togglePlay)
  const setCurrentTime = useCutEditorStore((editor) => editor.setCurrentTime)
  // A film without length leaves the slider no range and the player nothing to play, so both
  // controls are disabled.
  const isEmpty = duration === 0
  const label = copy(isPlaying ? 'Pause' : 'Play')
  return (
    <div className="flex flex-col gap-2">
      <div className="aspect-video max-h-[42vh] w-full">
        <CutPreviewPlayer readOnly />
      </div>
      <div className="flex items-center gap-3">
        <StudioButton
          variant="ghost"
          size="sm"
          iconOnly
          aria-label={label}
          title={label}
          disabled={isEmpty}
          onClick={() => {
            // Play at the end starts over. With the playhead at 12.5 of 10, `time` is 10 and the
            // film begins at 0. The jump comes before the toggle, so that playing starts from
            // there. A press that pauses leaves the position alone.
            if (!isPlaying && time >= duration) setCurrentTime(0)
            togglePlay()
          }}
        >
          {isPlaying ? <Pause aria-hidden /> : <Play aria-hidden />}
        </StudioButton>
        <EditorSlider
          aria-label={copy('Preview')}
          min={0}
          max={duration}
          step={0.01}
          value={time}
          disabled={isEmpty}
          onChange={(event) => setCurrentTime(event.currentTarget.valueAsNumber)}
        />
        <span className="text-ui-12 whitespace-nowrap text-ink-2 tabular-nums">
          {videoTime(time)} / {videoTime(duration)}
        </span>
      </div>
    </div>
  )
}
