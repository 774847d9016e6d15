/*
 * Draws the bar that switches between the rooms of a workspace, in one form for scenes and another
 * for places. Both hand lists of room and label pairs to `RoomButtons`, which reports a click
 * through `onShow` and leaves the change of `room` to the parent. The place form adds the state of
 * the layout and, when there is a handler, a download button.
 */
import { Download } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { SetRoom } from './rooms/workspace-room'
import { useSetWork } from './set-work'

interface WorkspaceBarProps {
  room: SetRoom
  onShow: (room: SetRoom) => void
}

/**
 * Each pair holds the room to show and its English label, which is translated when the button is
 * drawn.
 */
type Rooms = readonly (readonly [SetRoom, string])[]

const ways: Rooms = [
  ['layout', text('Layout of a set')],
  ['picture', text('Picture')],
  ['video', text('Video')],
]
const sources: Rooms = [
  ['references', text('References')],
  ['versions', text('Versions')],
]
const ofScene: Rooms = [
  ['references', text('References & results')],
  ['layout', text('Edit scene layout')],
]

const barClass = 'flex flex-wrap items-center gap-2 border-b border-hairline px-5 py-2'

/**
 * A list without the current room shows no pressed button. With `room` at 'versions', for
 * instance, `PlaceBar` presses a button in its second group and none in its first.
 */
function RoomButtons({ rooms, room, onShow }: WorkspaceBarProps & { rooms: Rooms }) {
  const copy = useStudioCopy()
  const { isLocked } = useSetWork()
  return rooms.map(([other, label]) => (
    <StudioButton
      key={other}
      size="sm"
      variant="ghost"
      pressed={other === room}
      disabled={isLocked}
      onClick={() => onShow(other)}
    >
      {copy(label)}
    </StudioButton>
  ))
}

export const SceneBar = (props: WorkspaceBarProps) => (
  <div className={barClass}>
    <RoomButtons rooms={ofScene} {...props} />
  </div>
)

interface PlaceBarProps extends WorkspaceBarProps {
  /** Of the layout, as it was last saved. */
  version: number
  isLayoutUnsaved: boolean
  /** None while no set is shown. */
  onDownload?: () => void
}

/**
 * `rooms` gathers `room` and `onShow`, so both groups of buttons follow the same current room.
 */
export function PlaceBar({ version, isLayoutUnsaved, onDownload, ...rooms }: PlaceBarProps) {
  const copy = useStudioCopy()
  // Version 3 is reported as the saved layout v3, while version 0 gets the general name of a place
  // set. Unsaved changes take precedence over either text below.
  const saved = version > 0 ? copy('Layout v{0} · saved', version) : copy('Reusable Place set')
  return (
    <div className={barClass}>
      <RoomButtons rooms={ways} {...rooms} />
      <p role="status" className="mr-auto truncate px-2 text-ui-12 text-ink-2 tabular-nums">
        {isLayoutUnsaved ? copy('Layout · unsaved changes') : saved}
      </p>
      <RoomButtons rooms={sources} {...rooms} />
      {onDownload && (
        <Tooltip label={copy('Download')}>
          <StudioButton size="sm" variant="ghost" iconOnly aria-label={copy('Download')} onClick={onDownload}>
            <Download aria-hidden />
          </StudioButton>
        </Tooltip>
      )}
    </div>
  )
}
