/*
 * Draws the loudness of a clip as upright bars that shrink and grow faint along its fades. Levels
 * stored with the medium come first, cut to the part that the clip plays. Without them the sound
 * is read here, but only once preprocessing has ended, well or badly; until then a note is shown.
 * Both ways end in the same drawing of bars.
 */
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
  // A duration of 0 or none at all gives way to that of the clip, so the stored levels aren't
  // spread over no time.
  const stored = useMemo(
    () => sliceStoredWaveform(waveform, clip.in, clip.out, media.duration || clip.duration),
    [waveform, clip.in, clip.out, clip.duration, media.duration],
  )
  if (stored.length > 0) return <Bars clip={clip} levels={stored} />
  if (preprocessingStatus === 'ready' || preprocessingStatus === 'failed')
    return <ReadWaveform clip={clip} media={media} />
  return <Note>{copy('Loading waveform...')}</Note>
}

/**
 * Stands outside the component, so that the hook gets the same function at every drawing.
 */
const ignoreLength = () => {}

function ReadWaveform({ clip, media }: SoundOfClip) {
  const copy = useStudioCopy()
  const levels = useClipWaveform({ audioUrl: media.url, in: clip.in, duration: clip.duration }, ignoreLength)
  if (levels) return <Bars clip={clip} levels={levels} />
  // Undefined means that the sound is still being read. Any other empty result counts as a failure
  // and gets made-up bars with a note over them.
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

/** One drawing for all that are equally faint, since a long Cut shows thousands of them. */
function Bars({ clip, levels }: { clip: TimelineClip; levels: readonly number[] }) {
  const paths = useMemo(() => {
    // At least 1, as a single level would otherwise divide 0 by 0. Five levels on a clip of 4 s
    // are taken at 0, 1, 2, 3 and 4 s, so the last bar gets the gain of the very end.
    const last = Math.max(1, levels.length - 1)
    const paths = new Map<number, string>()
    for (const [bar, level] of levels.entries()) {
      const gain = clipAudioGainAt(clip, (clip.duration * bar) / last, 1)
      // A level of 0.5 at full gain gives a height of 45 and a line from 27.5 to 72.5, at opacity
      // 0.9. Near silence 6 are kept, so that the row of bars has no holes.
      const height = clamp(level * gain * 90, 6, 90)
      const opacity = Math.round((0.8 + 0.2 * level) * gain * 10) / 10
      const line = `M${bar + 0.5} ${50 - height / 2}V${50 + height / 2}`
      // Opacity is rounded to tenths above, so many bars share a key and are joined into one path.
      paths.set(opacity, (paths.get(opacity) ?? '') + line)
    }
    return [...paths]
  }, [clip, levels])
  // One unit of width for each bar, stretched to whatever width the clip has; a new zoom needs no
  // new paths.
  return (
    <svg
      aria-hidden
      viewBox={`0 0 ${levels.length} 100`}
      preserveAspectRatio="none"
      className="absolute inset-0 size-full text-(--clip)"
    >
      {paths.map(([opacity, path]) => (
        <path key={opacity} d={path} stroke="currentColor" strokeWidth={0.7} opacity={opacity} />
      ))}
    </svg>
  )
}
