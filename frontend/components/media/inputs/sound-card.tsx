/*
 * Shows one sound as a card: its title, the buttons that change it and, once there is an address,
 * a player. A single test for a non-blank address switches the border, the title, the second line
 * and the player together, so they can't disagree.
 */
import { AudioPlayer } from '@/frontend/components/media/players/audio-player'
import { cardClass } from '@/frontend/components/ui/card'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { soundTitleFromUrl } from '@/frontend/lib/media/sound-title'
import { cn } from '@/frontend/lib/styling/cn'
import { MediaInputActions } from './media-input-actions'

/** A sound with its player: what is chosen can be heard before it is used. */
export function SoundCard({
  address,
  actions,
}: {
  address: string
  actions: Parameters<typeof MediaInputActions>[0]
}) {
  const copy = useStudioCopy()
  // An address of spaces only counts as none. A chosen one without a title of its own is called
  // "Audio file".
  const isChosen = address.trim() !== ''
  return (
    <div className={cn(cardClass, 'flex w-sm max-w-full flex-col gap-2 p-3', !isChosen && 'border-dashed')}>
      <div className="flex flex-wrap items-center justify-between gap-2">
        <div className="min-w-0">
          <p className="truncate text-ui-13 font-medium">
            {isChosen ? (soundTitleFromUrl(address) ?? copy('Audio file')) : copy('Select voice audio')}
          </p>
          {isChosen && <p className="text-ui-12 text-ink-2">{copy('Selected voice source')}</p>}
        </div>
        <MediaInputActions {...actions} />
      </div>
      {isChosen && <AudioPlayer variant="embedded" src={address} />}
    </div>
  )
}
