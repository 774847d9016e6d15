import { useMemo } from 'react'
import { useClipWaveform } from '@/frontend/components/media/timelines/use-clip-waveform'
import { sliceStoredWaveform } from '@/frontend/lib/films/cut-document/clip-pictures'
import type { TimelineClip, TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import { clipAudioGainAt } from '@/frontend/lib/films/cut-document/fade-curves'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { fallbackClipWaveform } from '@/frontend/lib/media/waveforms'
import { clamp } from '@/frontend/lib/values/clamp'

interface SoundOfClip {
  clip: TimelineClip
  media: TimelineMedia
}

/** How loud a clip is, as it fades. The service measures each sound; only those that it can't are read here. */
export function ClipWaveform({ clip, media }: SoundOfClip) {
  const copy = useStudioCopy()
  const { waveform = [], preprocessingStatus } = media.metadata ?? {}
  const stored = useMemo(
    () => sliceStoredWaveform(waveform, clip.in, clip.out, media.duration || clip.duration),
    [waveform, clip.in, clip.out, clip.duration, media.duration],
  )
  if (stored.length > 0) return <Bars clip={clip} levels={stored} />
  if (preprocessingStatus === 'ready' || preprocessingStatus === 'failed')
    return <ReadWaveform clip={clip} media={media} />
  return <Note>{copy('Loading waveform...')}</Note>
}

const ignoreLength = () => {}

function ReadWaveform({ clip, media }: SoundOfClip) {
  const copy = useStudioCopy()
  const levels = useClipWaveform({ audioUrl: media.url, in: clip.in, duration: clip.duration }, ignoreLength)
  if (levels) return <Bars clip={clip} levels={levels} />
  if (levels === undefined) return <Note>{copy('Generating waveform...')}</Note>
  return (
    <>
      <Bars
        clip={clip}
        levels={fallbackClipWaveform({ clipIn: clip.in, clipOut: clip.out, clipDuration: clip.duration })}
      />
      <Note>{copy('Waveform failed')}</Note>
    </>
  )
}

const Note = ({ children }: { children: string }) => (
  <span className="absolute inset-x-2 bottom-1 truncate text-ui-11 text-ink-2">{children}</span>
)

/** One drawing for all, since a long Cut shows thousands of them. */
function Bars({ clip, levels }: { clip: TimelineClip; levels: readonly number[] }) {
  const path = useMemo(() => {
    const last = Math.max(1, levels.length - 1)
    return levels
      .map((level, bar) => {
        const height = clamp(level * clipAudioGainAt(clip, (clip.duration * bar) / last, 1) * 90, 6, 90)
        return `M${bar + 0.5} ${50 - height / 2}V${50 + height / 2}`
      })
      .join('')
  }, [clip, levels])
  return (
    <svg
      aria-hidden
      viewBox={`0 0 ${levels.length} 100`}
      preserveAspectRatio="none"
      className="absolute inset-0 size-full text-(--clip)"
    >
      <path d={path} stroke="currentColor" strokeWidth={0.7} opacity={0.75} />
    </svg>
  )
}
