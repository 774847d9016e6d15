/*
 * Lists the audio outputs as tiles with a name, and with a waveform and duration once the sound is
 * decoded. Names are worked out once per render from the outputs, their labels and the custom
 * voices, then shared by the strip and the tiles through nameOf. Selecting and deleting are passed
 * on to the caller.
 */
import { Music } from 'lucide-react'
import { SoundBars } from '@/frontend/components/media/players/sound-bars'
import { useWaveform } from '@/frontend/components/media/players/use-waveform'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import { takeItems } from '@/frontend/lib/making/generations/takes'
import { useCustomVoices } from '@/frontend/lib/making/voices/use-custom-voices'
import { soundTime } from '@/frontend/lib/media/play-time'
import { TakesStrip } from '../takes-strip'

interface AudioTakesStripProps extends Pick<
  DialogStudioProps,
  'generatedOutputs' | 'selectedOutputUrl' | 'onDeleteGenerated'
> {
  onSelectOutput: (url: string) => void
}

/** All sounds made since the dialog opened. */
export function AudioTakesStrip(props: AudioTakesStripProps) {
  const { generatedOutputs, selectedOutputUrl, onSelectOutput, onDeleteGenerated } = props
  const copy = useStudioCopy()
  const items = takeItems(generatedOutputs, 'audio')
  const { customVoices } = useCustomVoices()
  // Items know only the id of their entry, so the label is looked up by it. A missing label
  // becomes an empty string, which the name then leaves out.
  const labels = new Map(generatedOutputs.map(({ id, takeLabel = '' }) => [id, takeLabel]))
  // Numbers count down along the list: of three items the first is "Take 3" and the last "Take 1".
  // Deleting one therefore renumbers those before it.
  const names = new Map(
    items.map(({ normalizedUrl, entryId }, index) => {
      const label = labels.get(entryId)
      // A label may be the id of a custom voice, in which case the voice's name is shown. Other
      // labels are translated as they are, and so is an id whose voice is not in the list. The
      // result reads like "Take 3 · Narrator", or just "Take 3" without a label.
      const voice = customVoices.find(({ voice_id }) => voice_id === label)
      const about = voice?.name || (label && copy(label))
      return [normalizedUrl, [copy('Take {0}', items.length - index), about].filter(Boolean).join(' · ')]
    }),
  )
  const nameOf = ({ normalizedUrl }: { normalizedUrl: string }) => names.get(normalizedUrl) ?? ''
  return (
    <TakesStrip
      items={items}
      emptyHint={copy('Your generated audio will appear here.')}
      selectedOutputUrl={selectedOutputUrl}
      onSelect={onSelectOutput}
      onDelete={({ entryId, url }) => void onDeleteGenerated(entryId, url, 'audio')}
      nameOf={nameOf}
      tileClassName="h-20 w-56 p-3 text-left"
      renderTile={(item) => (
        <AudioTake
          address={item.normalizedUrl}
          name={nameOf(item)}
          isShown={item.normalizedUrl === selectedOutputUrl}
        />
      )}
    />
  )
}

/**
 * Shows a note icon and no duration until there is a waveform. The bars are filled completely for
 * the shown take and not at all for others; they do not follow playback.
 */
function AudioTake({ address, name, isShown }: { address: string; name: string; isShown: boolean }) {
  // A sound is decoded once somebody listens to it.
  const sound = useWaveform(address, isShown)
  return (
    <span className="flex h-full flex-col justify-between gap-2">
      <span aria-hidden className="flex h-6.5 items-center gap-px text-ink-2">
        {sound ? (
          <SoundBars heights={sound.waveform} played={isShown ? 1 : 0} tone="ink" />
        ) : (
          <Music className="size-4" />
        )}
      </span>
      <span className="flex gap-2 text-ui-12">
        <span className="min-w-0 flex-1 truncate font-medium">{name}</span>
        {sound && <span className="text-ink-2 tabular-nums">{soundTime(sound.duration)}</span>}
      </span>
    </span>
  )
}
