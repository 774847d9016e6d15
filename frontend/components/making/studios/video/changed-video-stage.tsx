/*
 * Shows either the source of a change or one of its results, with the strips for choosing among
 * takes and recent generations below. What stands on the stage is derived on each render from the
 * selected output, the source in the settings and a switch between the two views. Choosing a take
 * from either strip also turns that switch back to results.
 */
import { Video } from 'lucide-react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { videoSource } from '@/frontend/lib/making/generation-settings/video-source'
import { withEarlierTake } from '@/frontend/lib/making/generations/takes'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { BackToStudio } from '../back-to-studio'
import { RecentGenerationsStrip } from '../recent-generations-strip'
import { ShowSourceButton } from '../show-source-button'
import { StagePlayer } from '../stage-player'
import { StudioHero } from '../studio-hero'
import { useSourceView } from '../use-source-view'
import type { VideoStudioProps } from './studio-props'
import { VideoTakesStrip } from './video-takes-strip'

interface ChangedVideoStageProps extends VideoStudioProps {
  /** English, marked with `text`. */
  alt: string
  busyLabel: string
  emptyTitle: string
  emptyHint: string
}

/** A clip that is being changed, and what has come of it so far. */
export function ChangedVideoStage(props: ChangedVideoStageProps) {
  const { store, generatedOutputs, selectedOutputUrl, setSelectedOutputUrl, isGenerating } = props
  const copy = useStudioCopy()
  const { isSourceShown, showSource, showResults } = useSourceView(generatedOutputs, 'video')
  const source = normalizeMediaUrl(videoSource(store.settings))
  // The switch to the source counts only if there is a source. With source S and selected take R
  // the stage shows R; after `showSource`, `result` is null and S is shown. With no source, R
  // stays.
  const result = source && isSourceShown ? null : selectedOutputUrl
  const shown = result || source

  // Leaving the source view is part of choosing; otherwise a newly selected take would stay hidden
  // behind the source.
  const choose = (url: string | null) => {
    showResults()
    setSelectedOutputUrl(url)
  }
  return (
    <>
      <StudioHero
        media={
          shown && <StagePlayer src={shown} poster={props.posterUrls.get(shown)} label={copy(props.alt)} />
        }
        busy={isGenerating}
        busyLabel={copy(props.busyLabel)}
        emptyIcon={<Video />}
        emptyTitle={copy(props.emptyTitle)}
        emptyHint={copy(props.emptyHint)}
      >
        {result && source && <ShowSourceButton onClick={showSource} />}
      </StudioHero>
      <BackToStudio label={text('Back to video studio')} onBack={props.onExitEditMode} />
      <VideoTakesStrip {...props} selectedOutputUrl={result} onSelectOutput={choose} />
      <RecentGenerationsStrip
        kind="video"
        onOpenHistory={(urls) => {
          // The opened generation joins the takes before its first video is selected. An empty
          // list selects null, which leaves the source on the stage.
          props.setGeneratedOutputs(withEarlierTake(generatedOutputs, 'video', urls))
          choose(urls[0] ?? null)
        }}
      />
    </>
  )
}
