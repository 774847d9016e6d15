/*
 * Shows the selected clip, the actions for it and the ways to reach other clips. The selected URL
 * drives both the player and the actions bar; without one, the hero is given the start frame and
 * its empty-state wording. Earlier clips, whether from a request found again or from the history
 * strip, enter through one function that adds them to the outputs and then selects one.
 */
import { Video } from 'lucide-react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { withEarlierTake } from '@/frontend/lib/making/generations/takes'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { BackToStudio } from '../back-to-studio'
import { RecentGenerationsStrip } from '../recent-generations-strip'
import { StagePlayer } from '../stage-player'
import { StudioHero } from '../studio-hero'
import { useEarlierRequest } from '../use-earlier-request'
import type { VideoStudioProps } from './studio-props'
import type { ClipExtension } from './use-extend'
import { VideoActionsBar } from './video-actions-bar'
import { VideoTakesStrip } from './video-takes-strip'

export function VideoStage(props: VideoStudioProps & { extension: ClipExtension }) {
  const { store, selectedOutputUrl: clip, generatedOutputs, setSelectedOutputUrl, isGenerating } = props
  const copy = useStudioCopy()
  const { startImageUrl, inputImageUrl } = store.settings
  // Shared by `useEarlierRequest` and the recent generations strip, so both add and select in the
  // same way.
  const openEarlier = (urls: string[]) => {
    props.setGeneratedOutputs(withEarlierTake(generatedOutputs, 'video', urls))
    // The first URL becomes the selection. An empty list gives null, which clears the selection
    // instead of storing undefined.
    setSelectedOutputUrl(urls[0] ?? null)
  }
  // Stays separate from `isGenerating`, since an earlier request may still be running when this
  // dialog has started none. Either one marks the hero as busy.
  const isStillMade = useEarlierRequest('video', openEarlier)
  // `startImageUrl` wins over `inputImageUrl`, and `||` lets an empty string fall through as well
  // as null.
  return (
    <>
      <StudioHero
        src={normalizeMediaUrl(startImageUrl || inputImageUrl)}
        alt={copy('Start frame for the next video')}
        media={
          clip && (
            <StagePlayer src={clip} poster={props.posterUrls.get(clip)} label={copy('Selected video')} />
          )
        }
        busy={isGenerating || isStillMade}
        emptyIcon={<Video />}
        busyLabel={copy('Making your video…')}
        emptyTitle={copy('Your videos appear here')}
        emptyHint={copy('Describe what you want, then Generate.')}
      />
      <div className="flex shrink-0 flex-wrap items-center gap-1">
        <BackToStudio label={text('Back to image studio')} onBack={props.onExitEditMode} />
        <VideoActionsBar
          extension={props.extension}
          selectedOutputUrl={clip}
          onEditVideo={props.onEditVideo}
          onUpscaleVideo={props.onUpscaleVideo}
        />
      </div>
      <VideoTakesStrip {...props} onSelectOutput={setSelectedOutputUrl} />
      <RecentGenerationsStrip kind="video" onOpenHistory={openEarlier} />
    </>
  )
}
