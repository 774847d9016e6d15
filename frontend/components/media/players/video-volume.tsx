/*
 * Draws the mute button of a video player together with its volume slider. On a wide player the
 * slider stands beside the button and a press toggles mute; on a narrow one a press opens or
 * closes the slider above the button. Both sliders take the same props, which turn the owner's
 * volume into whole percent and back. The volume itself stays with the owner, and only the open
 * state is kept here.
 */
import { Volume2, VolumeX } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { TrackSlider } from './track-slider'
import { VideoButton } from './video-buttons'

interface VideoVolumeProps {
  /** 0 while muted. */
  volume: number
  /** The slider then opens above the button. */
  isNarrow: boolean
  areControlsShown: boolean
  onChange: (volume: number) => void
  onToggleMute: () => void
}

export function VideoVolume({
  volume,
  isNarrow,
  areControlsShown,
  onChange,
  onToggleMute,
}: VideoVolumeProps) {
  const copy = useStudioCopy()
  const group = useRef<HTMLDivElement>(null)
  const [isOpen, setOpen] = useState(false)
  // Set while rendering, so React renders again before the page is painted and the slider isn't
  // seen once the controls hide or the player widens. The check of isOpen keeps this from
  // repeating. When the controls return, the slider stays closed until it is pressed open again.
  if (isOpen && !(isNarrow && areControlsShown)) setOpen(false)

  useEffect(() => {
    if (!isOpen) return undefined
    const closeFromOutside = ({ target }: Event) => {
      // A press on the button counts as inside. Were it to close the slider here, the click that
      // follows would open it again.
      if (!(target instanceof Node && group.current?.contains(target))) setOpen(false)
    }
    document.addEventListener('pointerdown', closeFromOutside)
    return () => document.removeEventListener('pointerdown', closeFromOutside)
  }, [isOpen])

  // A volume of 0.35 becomes 35 here, and a chosen 40 goes out as 0.4.
  const slider = {
    label: copy('Volume'),
    value: Math.round(volume * 100),
    max: 100,
    step: 5,
    onChange: (percent: number) => onChange(percent / 100),
  }
  const percent = `${slider.value}%`
  return (
    <div ref={group} className="relative flex items-center sm:gap-1">
      <VideoButton
        label={copy(volume === 0 ? 'Unmute' : 'Mute')}
        aria-expanded={isNarrow ? isOpen : undefined}
        onClick={isNarrow ? () => setOpen(!isOpen) : onToggleMute}
      >
        {volume === 0 ? <VolumeX /> : <Volume2 />}
      </VideoButton>
      {!isNarrow && (
        <TrackSlider {...slider} className="mr-1 w-20 rounded-full py-3">
          <span className="block h-1 overflow-hidden rounded-full bg-white/30">
            <span className="block h-full bg-white" style={{ width: percent }} />
          </span>
        </TrackSlider>
      )}
      {isOpen && (
        <div className="absolute bottom-full left-1/2 mb-1 -translate-x-1/2 rounded-control bg-black/75 py-3 backdrop-blur-md">
          <TrackSlider
            {...slider}
            isVertical
            className="h-20 rounded-full px-4 focus-visible:outline-offset-0"
          >
            <span className="flex h-full w-1 items-end overflow-hidden rounded-full bg-white/30">
              <span className="w-full bg-white" style={{ height: percent }} />
            </span>
          </TrackSlider>
        </div>
      )}
    </div>
  )
}
