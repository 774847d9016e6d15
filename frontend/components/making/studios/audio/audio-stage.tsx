/*
 * Shows either the selected take or the source clip in the hero, with the strip of takes below.
 * Which of them shows depends on the model, the selected output and the source view's switch. The
 * button to the source and the choice of a take flip that switch in opposite directions.
 */
import { AudioLines } from 'lucide-react'
import { AudioPlayer } from '@/frontend/components/media/players/audio-player'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { isVideoToAudioModel } from '@/frontend/lib/making/models/audio-models'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { ShowSourceButton } from '../show-source-button'
import { StagePlayer } from '../stage-player'
import { StudioHero } from '../studio-hero'
import { useSourceView } from '../use-source-view'
import { AudioTakesStrip } from './audio-takes-strip'
import type { AudioStudioProps } from './studio-props'

/** The sound being listened to, or the clip that is to get one. */
export function AudioStage(props: AudioStudioProps) {
  const { store, generatedOutputs, selectedOutputUrl, setSelectedOutputUrl } = props
  const copy = useStudioCopy()
  const { isSourceShown, showSource, showResults } = useSourceView(generatedOutputs, 'audio')
  const { model, videoUrl } = store.settings
  // Empty for models that do not work from a video, even if a video is still in the settings,
  // which rules out the source view for them.
  const clip = isVideoToAudioModel(model) ? normalizeMediaUrl(videoUrl) : ''
  // The source hides the take only if there is a clip to show instead. The strip gets this value
  // too, so no take is marked as selected while the source is on stage.
  const take = clip && isSourceShown ? null : selectedOutputUrl
  return (
    <>
      <StudioHero
        media={
          take ? (
            <div role="group" aria-label={copy('Current audio')} className="w-full max-w-2xl px-4 lg:px-8">
              <AudioPlayer compareTakes src={take} />
            </div>
          ) : (
            clip && <StagePlayer src={clip} label={copy('Source video')} />
          )
        }
        busy={props.isGenerating}
        busyLabel={copy('Making your audio…')}
        emptyIcon={<AudioLines />}
        emptyTitle={copy('Your audio will play here')}
        emptyHint={copy('Describe the sound in Next generation.')}
        compactEmpty
        compactMedia
      >
        {take && clip && <ShowSourceButton onClick={showSource} />}
      </StudioHero>
      <AudioTakesStrip
        generatedOutputs={generatedOutputs}
        selectedOutputUrl={take}
        onSelectOutput={(url) => {
          // Selecting alone would not be enough: while the source is shown, take stays null
          // whatever output is selected.
          showResults()
          setSelectedOutputUrl(url)
        }}
        onDeleteGenerated={props.onDeleteGenerated}
      />
    </>
  )
}
