/*
 * Shows video players in three sizes, one audio player that switches between takes, and a group of
 * audio players that take turns. The takes are shared by both audio sections, but the selected
 * take and the last started sound are separate states.
 */
import { useState } from 'react'
import { AudioPlayer } from '@/frontend/components/media/players/audio-player'
import { CustomVideoPlayer } from '@/frontend/components/media/players/custom-video-player'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { bellSound } from './bell-sound'
import { Section } from './section'

const clip = new URL('../../cloud/sample-universe/media/row-at-dusk.mp4', import.meta.url).href
/**
 * Each source serves as key and as identity in comparisons, so the takes must differ from one
 * another.
 */
const takes = [bellSound(12, 392), bellSound(20, 523), bellSound(5, 440)]

export function Players() {
  // The default covers a missing first element for the type checker; with these takes the first
  // one is selected.
  const [take = '', setTake] = useState(takes[0])
  // Empty until something plays. Starting the second sound makes pauseWhen true for the first and
  // third and false for the second.
  const [started, setStarted] = useState('')
  return (
    <>
      <Section title="Video">
        <CustomVideoPlayer src={clip} loop className="aspect-video w-full max-w-3xl rounded-surface" />
        <CustomVideoPlayer src={clip} className="aspect-video w-80 rounded-surface" />
        <CustomVideoPlayer compact muted src={clip} loop className="aspect-video w-56 rounded-surface" />
      </Section>
      <Section title="Takes of a sound">
        {takes.map((source, index) => (
          <StudioButton key={source} size="sm" pressed={source === take} onClick={() => setTake(source)}>
            Take {index + 1}
          </StudioButton>
        ))}
        <AudioPlayer src={take} compareTakes className="w-full" />
      </Section>
      <Section title="Sounds, of which one plays">
        {takes.map((source, index) => (
          <AudioPlayer
            key={source}
            src={source}
            variant="embedded"
            size="compact"
            tone={index === 0 ? 'brand' : 'ink'}
            pauseWhen={started !== '' && started !== source}
            onPlay={() => setStarted(source)}
            className="w-full max-w-md"
          />
        ))}
      </Section>
    </>
  )
}
